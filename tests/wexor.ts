import type { Relation } from '../src/products/health-wexor/sums'
import type { WexquickquotePage } from '../src/products/health-wexor/WexquickquotePage'
import type { Sale } from './selling'

/** Adults are insured for 25,000, children for 10,000. */
export async function insureForSums(page: WexquickquotePage, titles: string[]) {
  for (const title of titles) {
    const isChild = /^(Son|Daughter)/.test(title)
    await page.updateMembersArray(title.toUpperCase() as Relation, isChild ? 10000 : 25000)
  }
}

export async function buyWexor(
  page: WexquickquotePage,
  contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' },
) {
  page.navigateToNextPage()
  page.buyer.contact = contact
  await page.proceedMemberDetailsPage()
}

export const wexorSale = {
  title: 'Health Wexor',
  entry: 'WexquickquotePage',
  steps: {
    async WexquickquotePage(
      page: WexquickquotePage,
      { members, contact: { email, mobile } }: Required<Sale>,
    ) {
      await insureForSums(
        page,
        members.map(({ title }) => title).filter(title => title !== 'Proposer'),
      )
      await buyWexor(page, { name: members[0].name, email, mobile })
    },
  },
}
