import type { Answers } from './answers'

/** No-claim bonus in per cent, a step for each year without a claim. */
export const bonusSteps = ['0', '20', '25', '35', '45', '50']

type Earned = Pick<Answers, 'bikeDetails' | 'claimBonusPageDetails'>

/** Claims and bonus count while the policy runs, and three months longer. */
export const asksBonus = ({ isPolicyExpired, policyExpMonths }: Answers['claimBonusPageDetails']) =>
  !isPolicyExpired || policyExpMonths === 'lessThan90'

const earns = ({ bikeDetails, claimBonusPageDetails }: Earned) =>
  !bikeDetails.isBikeNew && asksBonus(claimBonusPageDetails) && !claimBonusPageDetails.isPolicyClaimMade

export const oldBonus = (answers: Earned) =>
  earns(answers) ? answers.claimBonusPageDetails.NoClaimBonusVal : '0'

/** The next step after that of the previous policy. */
export const newBonus = (answers: Earned) =>
  earns(answers) ? (bonusSteps[bonusSteps.indexOf(oldBonus(answers)) + 1] ?? '50') : '0'
