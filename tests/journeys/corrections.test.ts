/*
 * Drives whole sales journeys and checks that an answer corrected or dropped on one page is
 * treated so on the others. A journey is sold up to a chosen page, an answer is changed there or
 * on an earlier page, and the sale is then carried on, resumed from the dashboard or saved in
 * place. The outcome is read from the page reached, from the recorded requests or from the toasts.
 * Those records pile up over a journey, so several tests empty them just before the step they
 * judge; setting length to 0 keeps the same array, which the running app's helpers go on filling.
 */
import { expect, test } from 'vitest'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { saleFrom } from '../sales'
import { atProposerPage, family, goOn, sellUntil, takeStep } from '../selling'
import { front, goBackTo, until } from '../start-app'

// What was answered on one page, and then made void on another.

test.each(['BuyPage', 'PremiumBuyPage'])(
  'sold from %s, the password goes to the number that was corrected last',
  async entry => {
    const sale = saleFrom(entry)
    const started = await sellUntil(sale, ConfirmationPage)
    started.page.mobile = '91234'
    const review = goBackTo(started.app, ProposalReview)
    review.openTab('Contact')
    review.onEditContactDetails()
    // This edit comes after '91234' was typed on the confirmation page, so the later number has to
    // win although it was entered on an earlier page.
    review.proposer.mobile = '9000000001'
    review.saveContactData()
    const again = await goOn(started, sale, ConfirmationPage)
    expect(again.mobile).toBe('9000000001')

    // Now the order is reversed: the number is typed on the confirmation page and the review is
    // passed without an edit, so the review's older '9000000001' must not come back.
    again.mobile = '9000000002'
    goBackTo(started.app, ProposalReview)
    expect((await goOn(started, sale, ConfirmationPage)).mobile).toBe('9000000002')
  },
)

test('the lender of an accident cover calls the number that the customer has confirmed', async () => {
  const sale = saleFrom('PremiumBuyPage')
  const started = await sellUntil(sale, ConfirmationPage)
  started.page.mobile = '9000000002'
  const { memberDetails } = await goOn(started, sale, PaymentPage)
  expect(memberDetails[0].mobile).toBe('9000000002')
})

test.each(['BuyLunorPage', 'BuyYrvPage'])(
  'sold from %s, a declared illness is still known when the proposal is taken up again',
  async entry => {
    const sale = saleFrom(entry)
    const started = await sellUntil(sale, HealthDeclaration)
    const { app, page, requests } = started
    page.additionalnformationDeclairation = 'Asthma'
    // The illness is left by the back button, not by going on, so it has to be kept on that way
    // out too.
    page.onBackClick()
    const review = await front(app, ProposalReview)
    await review.proceedVerifyPage()
    await app.nav.push('DashboardListingPage', { Type: 2 })
    const list = await front(app, DashboardListingPage)
    await until(() => list.list?.found.length, 'the list')
    await list.callHalfFilledDetails(list.list?.found[0] as never)
    const proposer = await front(app, ProposerPage)
    // Dropping the requests made so far means the stage '2' record found below can only come from
    // the resumed proposal.
    requests.length = 0
    await proposer.proceedNomineeDetailsPage()
    // If no such request was sent, the fallback leaves row undefined and the next line throws, so
    // the test cannot pass by accident.
    const [row] = requests.find(({ record }) => record.stage === '2')?.record.Risk.BeneficiaryDetails ?? []
    expect(row.AdditionalInformation).toBe('Asthma')
  },
)

test.each(['BuyLunorPage', 'BuyMerrowPage'])(
  'sold from %s, an illness in the family is not told of whoever is insured alone afterwards',
  async entry => {
    const sale = saleFrom(entry)
    const started = await sellUntil(sale, HealthDeclaration)
    started.page.additionalnformationDeclairation = 'Asthma'
    const members = goBackTo(started.app, MemberEntryPage)
    // The answer has to be queued before the policy type is changed, so that it is there if the
    // change asks for one.
    started.answers.push(true)
    await members.changePolicyType(members.definition.policyTypes.individual)
    started.requests.length = 0
    // Replaces the first member's answers as a whole rather than merging them, so nothing else the
    // family sale answered for that member is carried along.
    const alone = [{ ...family[0], answers: { marriedStatus: 'Single' } }]
    await goOn(started, { ...sale, members: alone }, NomineePage)
    // Guards the check below, which an empty list would pass: at least three requests must have
    // been sent.
    expect(started.requests.length).toBeGreaterThan(2)
    expect(JSON.stringify(started.requests)).not.toContain('Asthma')
  },
)

test('a typed nationality goes with the choice that is corrected among the members', async () => {
  const started = await atProposerPage('BuyLunorPage')
  const { app, page, requests } = started
  Object.assign(page.member, { proposerNationality: 'O', othersNationality: 'Nepali' })
  const members = goBackTo(app, MemberEntryPage)
  members.editMemberDetails(members.membersShow[0])
  // Shows that the form took over the choice made on the proposer page; otherwise the correction
  // would start from nothing.
  expect(members.form.proposerNationality).toBe('O')
  members.form.proposerNationality = 'Indian'
  members.saveMemberDetails()
  requests.length = 0
  await goOn(started, saleFrom('BuyLunorPage'), NomineePage)
  expect(requests.at(-1)?.record.Client).toMatchObject({
    proposerNationality: 'Indian',
    othersNationality: '',
  })
})

test('an insured son who is named on the review is nominated as he is insured', async () => {
  const sale = saleFrom('BuyPage')
  const started = await sellUntil(sale, ProposalReview)
  const { app, page, toasts, requests } = started
  const { proposer } = page
  page.openTab('Insured')
  page.onEditClick(proposer)
  Object.assign(proposer, { nominee: 'Kiran Rao', NomineeRelation: 'Son', pan: 'ABCDE1234F' })
  // The typed date makes the son ten years older than his insured one. The expectation that
  // follows holds only if the insured date, 01-02-2018, wins and he still counts as a minor.
  Object.assign(page.editing?.nominee ?? {}, { nomineeDate: '01-02-2008' })
  expect(page.editing).toMatchObject({ insuredDate: '01-02-2018', asksAppointee: true })
  page.saveInsuredDetails(proposer)
  expect(toasts.at(-1)).toBe('Please enter appointee name against Self')
  // The refused save must have left the editor open: were editing undefined, these values would go
  // to a throwaway object and the second save would lack an appointee.
  Object.assign(page.editing?.nominee ?? {}, { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' })
  page.saveInsuredDetails(proposer)
  await page.proceedVerifyPage()
  const rows = requests.at(-1)?.record.Risk.BeneficiaryDetails
  expect(rows[0]).toMatchObject({ NomineeName: 'Kiran Rao', NomineeAge: '8', AppointeeName: 'Leela Rao' })
  // The appointee was entered against one person, yet the relation has to appear in all three
  // rows.
  expect(rows.map((row: any) => row.AptRelWithominee)).toEqual(Array(3).fill('Mother'))

  const nominee = goBackTo(app, NomineePage)
  expect(nominee).toMatchObject({ nomineeName: 'Kiran Rao', nomineeDate: '01-02-2018', hideApt: false })
  nominee.onBackClick()
  // Despite its name, age holds a date of birth here. The son's own must still be 2018 after the
  // nominee page is left, not the 2008 typed on the review.
  expect(nominee.memberDetails[2].age).toBe('01-02-2018')
})

test('a minor mother who may be the nominee of a top-up may be so on the review too', async () => {
  const started = await sellUntil(saleFrom('TplandingPage'), ProposalReview)
  const { page, toasts } = started
  page.openTab('Insured')
  page.onEditClick(page.proposer)
  Object.assign(page.proposer, { nominee: 'Leela Rao', NomineeRelation: 'Mother' })
  const nomineeDate = '02-02-2012'
  const appointee = { appointeeName: 'Ravi Rao', appointeeRelation: 'Father' }
  Object.assign(page.editing?.nominee ?? {}, { nomineeDate, ...appointee })
  toasts.length = 0
  page.saveInsuredDetails(page.proposer)
  // An accepted save shows in two ways: no toast was raised and the editor is closed.
  expect([toasts, page.editing]).toEqual([[], undefined])
})

const otherPremiums = 'A date of birth has changed, and the premiums with it.'
const withoutCovers = `${otherPremiums} Optional covers that are not on offer any more have been taken out.`

// Where said is undefined the premiums are unchanged, so no toast is expected and the buyer panel
// should be open. The other rows expect the exact message and a closed panel.
test.each([
  { entry: 'BuyPage', who: 'Son', born: '01-02-2017', said: undefined },
  { entry: 'BuyPage', who: 'Spouse', born: '07-01-1980', said: otherPremiums },
  { entry: 'BuyNerelPage', who: 'Spouse', born: '03-08-1962', said: withoutCovers },
  { entry: 'BuyYrvPage', who: 'Son', born: '01-02-2009', said: withoutCovers },
])(
  'that premiums have changed is told only where they did, with what they lack: $entry, $who, born $born',
  async ({ entry, who, born, said }) => {
    const { app, page, toasts, screen } = await sellUntil(saleFrom(entry), ProposerPage)
    const person = page.memberDetails.find(({ title }) => title === who)
    // The cast only quiets the type checker; if no member has this title, Object.assign throws on
    // undefined and the case fails here.
    Object.assign(person as object, { age: born })
    // Must come before going back, since an old toast would end the wait below too early and be
    // taken for the result.
    toasts.length = 0
    const premiums = goBackTo(app, PlanSelectionPage)
    // Either outcome ends the wait, but not while the screen is locked. For the son born
    // 01-02-2017 the pair compared next is undefined and true; for the spouse born 07-01-1980 it
    // is the message and false.
    await until(() => !screen.isLocked && (premiums.buyer.open || toasts.length), 'the premiums')
    expect([toasts.at(-1), premiums.buyer.open]).toEqual([said, !said])
  },
)

test('a proposal from the dashboard whose date of birth is corrected leads to a new quote', async () => {
  const started = await sellUntil(saleFrom('BuyPage'), NomineePage)
  const { app, toasts } = started
  await app.nav.push('DashboardListingPage', { Type: 2 })
  const list = await front(app, DashboardListingPage)
  await until(() => list.list?.found.length, 'the list')
  await list.callHalfFilledDetails(list.list?.found[0] as never)
  const proposer = await front(app, ProposerPage)
  // The date is changed only after the proposal has been reopened from the list, so it differs
  // from the one the proposal was saved with.
  proposer.member.age = '12-05-1980'
  await takeStep(started, saleFrom('BuyPage'))
  expect(toasts.at(-1)).toMatch(/begin a new quote/)
})
