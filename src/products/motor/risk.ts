import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { usualAppointees } from '../../kits/proposal/nominee'
import { type Answers, type Extras, noAnswers, noPolicy, noThirdParty } from './answers'
import { asksBonus, keepsBonus } from './bonus'
import { codeIn, nominees } from './nominees'
import { read, rowsOf, type Tree, type VehicleKind, write } from './risk-rows'

/** Own damage alone, third party alone, or both. */
export const coverCode = ({ odCheck, tpCheck }: Answers['coverdetails']) =>
  odCheck && tpCheck ? 'CO' : odCheck ? 'OD' : 'LO'
export const contractType = (cover: string) => (cover === 'OD' ? 'TWO' : 'KTW')

/** Stands for a nominee while there is none. */
export const placeholder = {
  CPARelation: 'SPOU',
  CPANomName: 'Legal Hair',
  CPANomAgeDet: 'Y',
  CPANomAge: '21',
}

export function nomineeNode({
  nominee,
  NomineeRelation,
  nomineeAge,
  appointeeName,
  appointeeRelation,
}: MemberCard) {
  return {
    ...(nominee
      ? {
          CPARelation: codeIn(nominees, NomineeRelation),
          CPANomName: nominee,
          CPANomAgeDet: nomineeAge,
          CPANomAge: `${ageYears(nomineeAge, now()) ?? ''}`,
        }
      : placeholder),
    CPAAppointeeName: appointeeName ?? '',
    CPAAppointeRel: codeIn(usualAppointees, appointeeRelation),
  }
}

/** What was entered on the extras page, without what this vehicle and these covers do not need. */
export function usedExtras(
  { bikeDetails, coverdetails }: Answers,
  { regNo, hypothecationDetails }: Extras,
): Extras {
  return {
    regNo,
    hypothecationDetails: {
      ...hypothecationDetails,
      ...(!hypothecationDetails.isFinanced && { bankNames: '' }),
      ...(bikeDetails.isBikeNew && noPolicy),
      ...(coverCode(coverdetails) !== 'OD' && noThirdParty),
    },
  }
}

/** The answers as they were accepted, without what this vehicle and these covers do not need. */
function asInsured(answers: Answers): Answers {
  const { bikeDetails, coverdetails, IDV_selected_value, accepted } = answers
  // A new vehicle has no former policy.
  const { claimBonusPageDetails: policy } = bikeDetails.isBikeNew ? noAnswers() : answers
  return {
    ...answers,
    ...usedExtras(answers, accepted),
    claimBonusPageDetails: {
      ...policy,
      isPolicyClaimMade: asksBonus(policy) && policy.isPolicyClaimMade,
      NoClaimBonusVal: keepsBonus(policy) ? policy.NoClaimBonusVal : '0',
    },
    // The vehicle's value matters to own damage alone.
    IDV_selected_value: coverdetails.odCheck ? IDV_selected_value : '0',
  }
}

interface Insured {
  answers: Answers
  clientCode: string
}

/** The vehicle with everything about it, as the back end prices and insures it; `card`: the chosen premium. */
export function getRiskNode(kind: VehicleKind, journey: Insured, owner: MemberCard, card?: PlanCard): Tree {
  const risk: Tree = {}
  const insured = asInsured(journey.answers)
  for (const [member, answer] of rowsOf[kind]) {
    const value = read(insured, answer)
    write(risk, member, typeof value === 'boolean' ? (value ? 'Y' : 'N') : value)
  }
  write(risk, 'PreviousInsDtls.RollOverList.ClientCode', journey.clientCode)
  write(risk, 'AdditionalBenefit.CPA', nomineeNode(owner))
  if (kind === 'car') write(risk, 'AdditionalBenefit.InbuiltKit', 'N')
  const Cover = coverCode(insured.coverdetails)
  const chosen: Partial<PlanCard['CalculatedServiceResp']> = card?.CalculatedServiceResp ?? {}
  const { PremWithServTax = '', RiskType = contractType(Cover), CPAYear } = chosen
  // The back end may grant the owner's accident cover for another term than was asked for.
  if (CPAYear) write(risk, 'AdditionalBenefit.CPAYear', CPAYear)
  return { ...risk, TotalPremium: PremWithServTax, Duration: card?.Request.Duration ?? '', RiskType, Cover }
}
