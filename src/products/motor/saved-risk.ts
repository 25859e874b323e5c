import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import { usualAppointees } from '../../kits/proposal/nominee'
import { type Answers, noAnswers } from './answers'
import { newBonus } from './bonus'
import { isNewVehicle, lapseOf } from './dates'
import { nominees, titleIn } from './nominees'
import { placeholder } from './risk'
import { read, rowsOf, type Tree, type VehicleKind, write } from './risk-rows'

/** The answers behind a saved record. What an older one lacks is as in a new sale, or follows from the rest. */
export function answersFrom(kind: VehicleKind, risk: Tree): Answers {
  const answers = noAnswers()
  for (const [member, answer] of rowsOf[kind]) {
    const value = read(risk, member)
    const usual = read(answers, answer)
    write(answers, answer, typeof usual === 'boolean' ? value === 'Y' : String(value ?? usual))
  }
  const { bikeDetails, claimBonusPageDetails: policy, coverdetails, hypothecationDetails } = answers
  const { NewVehicle, RollOverList } = risk.PreviousInsDtls ?? {}
  const { CPAReq, NewNCB } = risk.AdditionalBenefit ?? {}
  if (!NewVehicle) bikeDetails.isBikeNew = kind === 'bike' || isNewVehicle(bikeDetails.regDate, now())
  policy.isPolicyClaimMade = RollOverList?.ClaimInExpiringPolicy !== 'N'
  const { isPolicyExpired, PolicYExpiryDate } = policy
  // Of an expired policy, claims and bonus were asked for only if it had expired less than 90 days before.
  const wasAsked = policy.isPolicyClaimMade || policy.NoClaimBonusVal !== '0'
  if (isPolicyExpired) policy.policyExpMonths ||= wasAsked ? 'lessThan90' : lapseOf(PolicYExpiryDate, now())
  if (kind === 'car' && NewNCB == null && !bikeDetails.isBikeNew)
    policy.NCBInExpiringPolicy = newBonus(policy)
  // Older records have only `PreviousPolExpDt`. For a car's expired policy, it may be an invented first of a month.
  const isInvented = kind === 'car' && isPolicyExpired && PolicYExpiryDate.startsWith('01-')
  if (RollOverList?.KnownExpDt == null && !isInvented) hypothecationDetails.polExpDate = PolicYExpiryDate
  hypothecationDetails.isFinanced = !!hypothecationDetails.bankNames
  coverdetails.odCheck = ['CO', 'OD'].includes(risk.Cover)
  coverdetails.tpCheck = risk.Cover !== 'OD'
  if (kind === 'car' && CPAReq == null) coverdetails.paOwnerCheck = risk.Cover === 'CO'
  return answers
}

/** The nominee as the owner's card keeps it. */
export function nomineeFrom(risk: Tree): Partial<MemberCard> {
  const { CPARelation, CPANomName, CPANomAgeDet, CPAAppointeeName, CPAAppointeRel } =
    risk.AdditionalBenefit?.CPA ?? {}
  if (!CPANomName || CPANomName === placeholder.CPANomName) return {}
  return {
    nominee: CPANomName,
    NomineeRelation: titleIn(nominees, CPARelation),
    nomineeAge: CPANomAgeDet,
    appointeeName: CPAAppointeeName,
    appointeeRelation: titleIn(usualAppointees, CPAAppointeRel),
  }
}
