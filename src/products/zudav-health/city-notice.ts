import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'

/** From this sum on a policy is sold in the city as anywhere else. */
const lowest: Record<string, { YRI: number; YRF: number }> = {
  Surat: { YRI: 5e5, YRF: 1e6 },
  Vadodara: { YRI: 5e5, YRF: 5e5 },
}

/** Sums that are low for the proposer's city. */
export function cityNotice({ city = '' }: MemberCard, { Request }: PlanCard): string | undefined {
  const [{ SumInsured }] = [Request.BeneficiaryDetails.Member].flat()
  const limit = lowest[city]?.[Request.PolicyType as 'YRI' | 'YRF']
  return limit && Number(SumInsured) < limit
    ? `In ${city}, policies of this sum insured follow a guideline of their own. Please ask your branch.`
    : undefined
}
