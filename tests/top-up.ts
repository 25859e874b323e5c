import type { MemberCard } from '../src/core/members'
import { MemberEntryPage } from '../src/kits/member-entry/MemberEntryPage'
import { DeductiblePicker } from '../src/products/zelmar-top-up/DeductiblePicker'
import { signIn } from './sign-in'
import { front, startApp } from './start-app'

/** Three lakhs paid by others first, and five by the policy. */
export const pickDeductible = (page: DeductiblePicker) => pick(page, 3, 5)

/** A deductible and a sum insured, in lakhs. */
export function pick(page: DeductiblePicker, deductible: number, sum: number) {
  page.selectDeductionClick(String(deductible * 1e5))
  page.selectSumInsuredClick(String(sum * 1e5))
  return page.proceedButtonClick()
}

/** A signed-in agent who has picked deductible and sum, on the page that asks for the members. */
export async function atMembers(entry: string, deductible: number, sum: number) {
  const started = await startApp({ now: '2026-12-22' })
  await signIn(started.app)
  started.app.nav.push(entry)
  const picker = await front(started.app, DeductiblePicker)
  pick(picker, deductible, sum)
  const page = await front(started.app, MemberEntryPage)
  started.toasts.length = 0
  return { ...started, picker, page }
}

export const cardOf = (page: MemberEntryPage, title: string) =>
  page.membersShow.find(card => card.title === title) as MemberCard

export function insure(page: MemberEntryPage, title: string, entries: object) {
  page.fillData(cardOf(page, title))
  Object.assign(page.form, { enteredHeight: "5' 7", personWt: '70', ...entries })
  page.saveMemberDetails()
}
