import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { usualAppointees } from '../../kits/proposal/nominee'
import { type Answers, noAnswers } from './answers'
import { asksBonus } from './bonus'
import { codeIn, nominees } from './nominees'
import { plateOf } from './plates'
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

function nomineeNode({ nominee, NomineeRelation, nomineeAge, appointeeName, appointeeRelation }: MemberCard) {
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

/** The answers without what is half entered, and those that this vehicle or these covers have no use for. */
function asInsured({ answers, isUnfinished }: Insured): Answers {
  const { hypothecationDetails: extras, claimBonusPageDetails: policy } = answers
  const { isBikeNew } = answers.bikeDetails
  const noPolicy = { previousPolicyName: '', previousPolicyNumber: '', PolicyInsurerCode: '' }
  const noThirdParty = {
    tpinsurerName: '',
    tpPolicyNumber: '',
    tpPolicyStart: '',
    tpPolicyEnd: '',
    tpPolicyInsurerCode: '',
    tPPolicyExpiryUploadDoc: '',
  }
  return {
    ...answers,
    regNo: plateOf(answers),
    claimBonusPageDetails: {
      ...policy,
      ...(!asksBonus(policy) && { isPolicyClaimMade: false, NoClaimBonusVal: '0' }),
    },
    // Only damage to the vehicle is insured up to its value.
    IDV_selected_value: answers.coverdetails.odCheck ? answers.IDV_selected_value : '0',
    hypothecationDetails: {
      ...(isUnfinished ? noAnswers().hypothecationDetails : extras),
      ...(!extras.isFinanced && { bankNames: '' }),
      ...(isBikeNew && noPolicy),
      ...(coverCode(answers.coverdetails) !== 'OD' && noThirdParty),
    },
  }
}

interface Insured {
  answers: Answers
  clientCode: string
  isUnfinished?: boolean
}

/** The vehicle with everything about it, as the back end prices and insures it; `card`: what was chosen. */
export function getRiskNode(kind: VehicleKind, journey: Insured, owner: MemberCard, card?: PlanCard): Tree {
  const risk: Tree = {}
  const insured = asInsured(journey)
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
  // The back end may grant the owner another term than was asked for.
  if (CPAYear) write(risk, 'AdditionalBenefit.CPAYear', CPAYear)
  return { ...risk, TotalPremium: PremWithServTax, Duration: card?.Request.Duration ?? '', RiskType, Cover }
}
