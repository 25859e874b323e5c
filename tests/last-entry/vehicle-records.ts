import { figure } from '../../src/core/amounts'
import { bonusSteps } from '../../src/products/motor/bonus'
import { expectSame } from './form'
import { covers, hasBonus, hasThirdParty, isExpired, isNew, otherEnds, type Told } from './vehicle-questions'

const codes: Record<string, string> = { 'Arden General': 'N11', 'Bellis General': 'N12' }
const flag = (isOn?: boolean) => (isOn ? 'Y' : 'N')

/** What the insurer must have of a vehicle, by the names of its record. */
function vehicleOf(told: Told) {
  const isUsed = !isNew(told)
  const isCar = told.kind === 'car'
  const { paOwnerCheck, zeroDpCheck, odCheck, electricalAcCount, cpaYear } = covers[told.covers ?? '']
  const hasClaim = isUsed && hasBonus(told) && told.claim === 'true'
  const before = isUsed && hasBonus(told) && !hasClaim ? (told.bonus ?? '0') : '0'
  const earned = hasBonus(told) && !hasClaim ? (bonusSteps[bonusSteps.indexOf(before) + 1] ?? '50') : '0'
  const ofUsed = (answer?: string) => (isUsed ? (answer ?? '') : '')
  const ofOther = (answer?: string) => (hasThirdParty(told) ? (answer ?? '') : '')
  return {
    Vehicle: {
      RegistrationNo: told.regNo ?? '',
      RTOCode: told.office,
      ModelCode: told.model,
      ManufacturingYear: told.year,
      RegistrationDate: told.regDate,
      IDV: odCheck ? told.value : '0',
      EngineNo: told.engine ?? '',
      ChassiNo: told.chassis ?? '',
      ...(!isCar && { BodyType: told.body }),
    },
    PreviousInsDtls: {
      NewVehicle: flag(!isUsed),
      IsPolicyExpired: flag(isUsed && isExpired(told)),
    },
    RollOverList: {
      ClaimInExpiringPolicy: flag(hasClaim),
      InsuredName: ofUsed(told.insurer),
      InsurerCode: ofUsed(codes[told.insurer ?? '']),
      PolicyNo: ofUsed(told.policyNumber),
      KnownExpDt: ofUsed(told.lastDay),
      ...(!isCar && { NCBInExpiringPolicy: before }),
    },
    PreviousTPInsDtls: {
      PreviousInsurer: ofOther(told.otherInsurer),
      InsurerCode: ofOther(codes[told.otherInsurer ?? '']),
      TPPolicyNumber: ofOther(told.otherNumber),
      TPPolicyEffdate: ofOther(told.otherStart),
      TPPolicyExpiryDate: ofOther(otherEnds[told.otherStart ?? '']),
      Document: ofOther(told.photo),
    },
    InterestParty: { BankName: told.bank ?? '' },
    AdditionalBenefit: {
      ...(isCar && { NCB: before }),
      ...(isUsed && { [isCar ? 'NewNCB' : 'NCB']: earned }),
      CPAReq: flag(paOwnerCheck),
      ...(paOwnerCheck && { CPAYear: cpaYear }),
      ZeroDepreciation: flag(zeroDpCheck),
      ElectricalAccessoriesValues: electricalAcCount,
      Discount: told.discount,
    },
  }
}

/** Compares a proposal with what was answered last, and accepted. */
export function compareSaved(record: any, told: Told) {
  const { Client, Risk, stage } = record
  const { Address1 } = Client
  const sent: Record<string, any> = {
    ...Risk,
    RollOverList: Risk.PreviousInsDtls.RollOverList,
    Client,
    Address1,
  }
  sent.Vehicle = { ...Risk.Vehicle, IDV: String(figure(Risk.Vehicle.IDV)) }
  // The owner may have been entered before the premium was chosen again.
  const isFirst = stage === '1' && !told.ownHome
  const expected = {
    ...vehicleOf(told),
    Client: { FirstName: told.name, ...(!isFirst && { Gender: told.gender ?? 'M', PANNo: told.pan ?? '' }) },
    Address1: {
      MobileNo: told.mobile,
      EmailAddr: told.email,
      ...(!isFirst && { AddrLine1: told.address ?? '', Pincode: told.ownHome }),
    },
  }
  for (const [part, members] of Object.entries(expected)) {
    for (const [member, answer] of Object.entries(members))
      expectSame(`stage ${stage}, ${part}.${member}`, sent[part][member], answer)
  }
  if (stage > 2 && !isNew(told)) expectSame('last day', sent.RollOverList.PreviousPolExpDt, told.lastDay)
  const { CPAReq, CPA } = Risk.AdditionalBenefit
  if (stage === '6' && CPAReq === 'Y') expectSame('nominee', CPA.CPANomName, told.nominee)
}
