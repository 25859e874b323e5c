import { expect, test } from 'vitest'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { AccidentMembers } from '../../src/products/accident-orvin/AccidentMembers'
import { saleFrom } from '../sales'
import { describeFamily, family, goOn, sellUntil } from '../selling'
import { goBack } from '../start-app'

/** An agent who has described a whole family, and went back to change who is insured. */
async function backAtMembers(entry: string) {
  const sale = saleFrom(entry)
  const started = await sellUntil(sale, ProposerPage)
  const { page, app } = started
  await describeFamily(page, sale.members)
  goBack(app, page => page instanceof MemberEntryPage || page instanceof AccidentMembers)
  const names = async (changed = sale) => {
    const { memberDetails } = await goOn(started, changed, ProposerPage)
    return memberDetails.map(({ proposerName }) => proposerName ?? '')
  }
  return { sale, members: app.nav.top as MemberEntryPage | AccidentMembers, names }
}

test.each(['BuyPage', 'CbPincodePage'])('from %s, a second son has nothing of the first', async entry => {
  const { sale, names } = await backAtMembers(entry)
  const members = [...(sale.members ?? family), { ...family[2], title: 'Son2', born: '02-03-2020' }]
  expect(await names({ ...sale, members })).toEqual(['Asha Rao', 'Arun Rao', 'Kiran Rao', ''])
})

test.each([
  ['BuyPage', ['Asha Rao', 'Arun Rao', '']],
  ['CbPincodePage', ['Asha Rao', 'Arun Rao', '']],
  ['PremiumBuyPage', ['Asha Rao', 'Arun Rao', 'Kiran Rao', '']],
])(
  'from %s, whoever takes the place of somebody else is entered anew, and nobody else',
  async (entry, left) => {
    const { members, names } = await backAtMembers(entry)
    const last = members.membersShow.findLast(({ detailsSaved }) => detailsSaved)
    if (last) members.clearMemberDetails(last)
    expect(await names()).toEqual(left)
  },
)
