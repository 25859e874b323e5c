import type { PlanCard } from '../src/core/records'
import { MemberEntryPage } from '../src/kits/member-entry/MemberEntryPage'
import { PlanSelectionPage } from '../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../src/kits/proposer/ProposerPage'
import { signIn } from './sign-in'
import { front, startApp, until } from './start-app'

const fiveLakhs = 'si002'
/** As the KYC registry knows the proposer. */
export const registered = { name: 'Asha Rao', gender: 'F' }

function insure(page: MemberEntryPage, title: string, memberAge: string) {
  const card = page.membersShow.find(member => member.title === title)
  if (card) page.fillData(card)
  Object.assign(page.form, { memberAge, enteredHeight: "5' 7", personWt: '70' })
  if (title === 'Self') page.form.marriedStatus = 'Married'
  page.saveMemberDetails()
}

/** A signed-in agent who has chosen a premium for a couple with a son, and knows the proposer. */
export async function atProposerPage(entry: string) {
  const started = await startApp({ now: '2026-12-22' })
  const { app, phone } = started
  await signIn(app)
  app.nav.push(entry)
  const members = await front(app, MemberEntryPage)
  members.selectFamilyInsuredSum(fiveLakhs)
  insure(members, 'Self', '12-05-1990')
  insure(members, 'Spouse', '03-08-1992')
  insure(members, 'Son', '01-02-2018')
  await members.getBuyResultClicked()

  const premiums = await front(app, PlanSelectionPage)
  const isFiveLakhs = ({ sumInsured }: PlanCard) => Number(sumInsured) === 500000
  await until(() => premiums.cardsOnShow.some(isFiveLakhs))
  premiums.selectSumInsured(premiums.cardsOnShow.filter(isFiveLakhs)[0])
  premiums.buyPopUpOpen()
  premiums.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  premiums.proceedMemberDetailsPage()
  await phone.browser.press('Verify', registered)
  return { ...started, page: await front(app, ProposerPage) }
}

/** Fills in the proposer's tab and the others, and stays on the last. */
export async function describeFamily(page: ProposerPage) {
  Object.assign(page.member, { address: '4 Lake Road', pincode: '400001', occupationCode: 'SVCM' })
  page.changePinCode()
  await until(() => page.lookup.status === 'known')
  page.member.AbhaNo = '12-3456-7890-1234'
  page.continueButtonClick()
  for (const [proposerName, occupationCode] of [
    ['Arun Rao', 'HSWF'],
    ['Kiran Rao', 'STDN'],
  ]) {
    Object.assign(page.member, { proposerName, occupationCode, abhaAgree: 'N' })
    if (proposerName === 'Arun Rao') page.continueButtonClick()
  }
}
