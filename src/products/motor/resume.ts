import type { App } from '../../app/app'
import { now } from '../../core/clock'
import { dashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { ProceedRequest } from '../../core/records'
import type { ProposerParams } from '../../kits/proposer/definition'
import { TOTAL } from './break-up'
import { vehicleCard } from './card'
import { hasEnded, lapseOf } from './dates'
import type { Vehicle } from './definition'
import { insurerCalled, masterDetails, modelsOf } from './models'
import { EXPIRED } from './PreviousPolicy'
import type { Tree } from './risk-rows'
import { answersFrom, nomineeFrom } from './saved-risk'

/** What the dashboard hands over: the last save, and the quote's number beside it. */
export interface SavedVehicle {
  saved: ProceedRequest
  referenceNo: string
}

/** Fills the journey from a saved proposal, and gives owner and premium as the proposer page wants them. */
export function resumeVehicle(
  app: App,
  vehicle: Vehicle,
  { saved, referenceNo }: SavedVehicle,
): ProposerParams {
  const journey = app.ofSale(vehicle.Journey)
  const { Client, QuotationID, UID } = saved
  const risk = saved.Risk as Tree
  const known = ownerFrom(app, Client, risk)
  const { pincode = '', city = '', state = '' } = known
  const answers = { ...answersFrom(vehicle.kind, risk), QuotationID, home: { pincode, city, state } }
  const { regNo, hypothecationDetails, bikeMasterDetails, claimBonusPageDetails: policy } = answers
  // Since the quote the former policy may have ended.
  if (!policy.isPolicyExpired && hasEnded(policy.PolicYExpiryDate, now())) {
    Object.assign(policy, {
      isPolicyExpired: true,
      policyExpMonths: lapseOf(policy.PolicYExpiryDate, now()),
    })
    app.service.showToast(EXPIRED)
  }
  // Earlier versions kept the former insurer in place of the bank.
  if (insurerCalled(app, hypothecationDetails.bankNames))
    Object.assign(hypothecationDetails, { isFinanced: false, bankNames: '' })
  // Until the third save, earlier versions sent engine and chassis numbers that were not the vehicle's own.
  const isOlder = risk.PreviousInsDtls?.RollOverList?.KnownExpDt == null
  if (isOlder && !(Number(saved.stage) > 2))
    Object.assign(hypothecationDetails, { engineNumber: '', chasisNumber: '' })
  const model = modelsOf(app, vehicle.kind).find(({ VehCode }) => VehCode === risk.Vehicle?.ModelCode)
  if (model && !risk.Vehicle.CC) Object.assign(bikeMasterDetails, masterDetails(model))
  // What was saved had been accepted.
  const accepted = { regNo, hypothecationDetails: { ...hypothecationDetails } }
  // No record tells whether the registry had found the car: with a number, it counts as found.
  journey.answers = { ...answers, accepted, isFound: !!vehicle.hasRegistry && !!regNo }
  journey.clientCode = risk.PreviousInsDtls?.RollOverList?.ClientCode || journey.clientCode
  const offer = {
    UID,
    Duration: risk.Duration || '1',
    RiskType: risk.RiskType,
    CPAYear: risk.AdditionalBenefit?.CPAYear,
    Premium: { [TOTAL]: risk.TotalPremium ?? '' },
  }
  return {
    buyPageMemberDetailsResult: [{ ...journey.owner, ...known }],
    buyPageCardDetailsResult: vehicleCard({ QuotationID, RefrenceNo: referenceNo }, offer, risk.Cover),
  }
}

/** The owner as saved. The first save of earlier versions had an invented contact, which is left out. */
function ownerFrom({ settings }: App, Client: ProceedRequest['Client'], risk: object): Partial<MemberCard> {
  const { AddrLine1, AddrLine2, AddrLine3, Pincode, City, State, MobileNo, EmailAddr } = Client.Address1 ?? {}
  const isMadeUp = MobileNo === settings.unknownOwner.mobile
  return {
    proposerName: Client.FirstName,
    Gender: Client.Gender,
    age: dashed(Client.DOB ?? ''),
    pan: Client.PANNo,
    address: AddrLine1,
    address2: AddrLine2,
    address3: AddrLine3,
    pincode: Pincode,
    city: City,
    state: State,
    mobile: isMadeUp ? '' : MobileNo,
    proposerEmail: isMadeUp || !EmailAddr?.includes('@') ? '' : EmailAddr,
    ...nomineeFrom(risk),
  }
}
