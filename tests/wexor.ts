import type { Relation } from '../src/products/health-wexor/sums'
import type { WexquickquotePage } from '../src/products/health-wexor/WexquickquotePage'
import type { Sale } from './selling'

const sums: Record<string, number> = { Self: 25000, Spouse: 25000, Son: 10000 }

/** Chooses a sum for each member, and buys the cover for a year. */
export async function chooseSums(page: WexquickquotePage, { members }: Required<Sale>) {
  for (const { title } of members.filter(({ title }) => title !== 'Proposer')) {
    await page.updateMembersArray(title.toUpperCase() as Relation, sums[title])
  }
  page.navigateToNextPage()
  page.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  await page.proceedMemberDetailsPage()
}
