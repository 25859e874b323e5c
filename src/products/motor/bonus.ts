import type { PolicyAnswers } from './answers'

/** No-claim bonus in per cent, a step for each year without a claim. */
export const bonusSteps = ['0', '20', '25', '35', '45', '50']

/** Claims and bonus count while the policy runs, and three months longer. */
export const asksBonus = ({
  isPolicyExpired,
  policyExpMonths,
}: Pick<PolicyAnswers, 'isPolicyExpired' | 'policyExpMonths'>) =>
  !isPolicyExpired || policyExpMonths === 'lessThan90'

/** A claim or a long lapse costs the whole bonus. */
export const keepsBonus = (policy: PolicyAnswers) => asksBonus(policy) && !policy.isPolicyClaimMade

/** The bonus of the new policy: one step more than that of the previous one. */
export function newBonus(policy: PolicyAnswers): string {
  if (!keepsBonus(policy)) return '0'
  return bonusSteps[bonusSteps.indexOf(policy.NoClaimBonusVal) + 1] ?? '50'
}

/** How long ago a policy can have expired. */
export const lapses = [
  { code: 'lessThan90', title: 'Less than 90 days' },
  { code: 'moreThan90', title: 'More than 90 days' },
]
