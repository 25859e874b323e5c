import { DashboardListingPage } from '../src/agent/dashboard/DashboardListingPage'
import type { Page } from '../src/app/page'
import { figure } from '../src/core/amounts'
import type { PlanCard } from '../src/core/records'
import { ConfirmationPage } from '../src/kits/confirmation/ConfirmationPage'
import { HealthDeclaration } from '../src/kits/declaration/HealthDeclaration'
import type { MemberForm } from '../src/kits/member-entry/form'
import { MemberEntryPage } from '../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../src/kits/nominee/NomineePage'
import { PaymentPage } from '../src/kits/payment/PaymentPage'
import type { BuyingPage } from '../src/kits/plans/BuyingPage'
import { PlanSelectionPage } from '../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../src/kits/review/ProposalReview'
import { signIn } from './sign-in'
import { front, type PageClass, type Started, startApp, until } from './start-app'

/** What an agent enters to sell a product from its first page to the policy. */
export interface Sale {
  /** The product's first page. */
  entry: string
  /** The proposer comes first, as "Proposer" where only the others are insured; a couple with a son where absent. */
  members?: Person[]
  /** Where the proposer is reached. */
  contact?: { email: string; mobile: string; address: string }
  /** Code and amount of the family's sum insured; five lakhs where absent. */
  sum?: [code: string, amount: number]
  /** Who signs in, where not every agent may sell the product. */
  user?: string
  /** What the KYC registry says of the proposer in place of the usual. */
  registry?: Record<string, string>
  /** What is done on pages that the usual steps do not fit, by the names of the pages. */
  steps?: Record<string, Step>
}

interface Person {
  title: string
  born: string
  name: string
  occupation: string
  /** What is entered beside height, weight and birth. */
  answers?: Partial<MemberForm>
}

/** Fills in a page and leaves it for the next. */
type Step = (page: any, sale: Required<Sale>, started: Started) => unknown

export const family: Person[] = [
  {
    title: 'Self',
    born: '12-05-1990',
    name: 'Asha Rao',
    occupation: 'SVCM',
    answers: { marriedStatus: 'Married', gender: 'female' },
  },
  {
    title: 'Spouse',
    born: '03-08-1992',
    name: 'Arun Rao',
    occupation: 'HSWF',
    answers: { gender: 'male' },
  },
  { title: 'Son', born: '01-02-2018', name: 'Kiran Rao', occupation: 'STDN' },
]

/** The couple of that family, some years on. */
export const elders = family
  .slice(0, 2)
  .map(person => ({ ...person, born: person.born.replace('199', '196') }))

/** Somebody of the proposer's family who is not insured. */
export const relative = (firstName: string, { members }: Required<Sale>) =>
  members[0].name.replace(/^\w+/, firstName)

/** As the KYC registry knows the proposer. */
export const registered = { name: 'Asha Rao', gender: 'F' }

export async function insure(page: MemberEntryPage, { members, sum }: Required<Sale>) {
  if (page.sums === 'one') page.selectFamilyInsuredSum(sum[0])
  for (const { title, born, answers } of members.filter(({ title }) => title !== 'Proposer')) {
    const shown = () => page.membersShow.find(member => member.title === title)
    // A second child has a card once it is asked for.
    if (!shown()) page.addMemberClicked(page.membersInsured[page.membersInsured.length - 1])
    const card = shown()
    if (!card) throw new Error(`${title} cannot be insured.`)
    page.fillData(card)
    if (page.sums === 'own') page.selectedAmount(sum[0])
    Object.assign(page.form, { memberAge: born, enteredHeight: "5' 7", personWt: '70', ...answers })
    page.saveMemberDetails()
  }
  await page.getBuyResultClicked()
}

async function choosePremium(page: PlanSelectionPage, sale: Required<Sale>, started: Started) {
  const { sum } = sale
  const isWanted = ({ sumInsured }: PlanCard) => !page.floater || figure(sumInsured) === sum[1]
  await until(() => !started.screen.isLocked && page.cardsOnShow.some(isWanted), `a premium for ${sum[1]}`)
  page.selectSumInsured(page.cardsOnShow.filter(isWanted)[0])
  await buy(page, sale, started)
}

/** Buys the chosen premium. */
export async function buy(page: BuyingPage, sale: Required<Sale>, started: Started) {
  const [{ name }] = sale.members
  const { email, mobile } = sale.contact
  page.buyPopUpOpen()
  page.buyer.contact = { name, email, mobile }
  await passKyc(page, started, { ...registered, name, ...sale.registry })
}

/** Goes on with a buyer, by way of the KYC check where there is one. `known`: what the registry tells. */
export async function passKyc(page: BuyingPage, { app, phone }: Started, known: Record<string, string>) {
  const visits = phone.browsers.length
  page.proceedMemberDetailsPage()
  await until(() => phone.browsers.length > visits || app.nav.top !== page, 'the KYC check')
  if (phone.browsers.length > visits) await phone.browser.press('Verify', known)
}

/** Fills in the proposer's tab and the others, and stays on the last. */
export async function describeFamily(
  page: ProposerPage<any>,
  [proposer, ...others]: Person[] = family,
  { address } = contact,
) {
  Object.assign(page.member, {
    address,
    pincode: '400001',
    occupationCode: proposer.occupation,
    age: page.member.age || proposer.born,
  })
  page.changePinCode()
  await until(() => page.lookup.status === 'known', 'the city')
  page.member.AbhaNo = '12-3456-7890-1234'
  for (const { name, occupation, born } of others) {
    page.continueButtonClick()
    const age = page.member.age || born
    Object.assign(page.member, { proposerName: name, occupationCode: occupation, abhaAgree: 'N', age })
  }
}

async function nominate(page: NomineePage, sale: Required<Sale>) {
  const hasSpouse = sale.members.some(({ title }) => title === 'Spouse')
  page.nomineeRelation = hasSpouse ? 'Spouse' : 'Father'
  page.setNomineeRelation()
  if (!hasSpouse) Object.assign(page, { nomineeName: relative('Ravi', sale), nomineeDate: '02-02-1985' })
  await page.proceedNext()
}

async function review(page: ProposalReview) {
  page.proceedNextTab()
  page.proceedNextTab()
  await page.proceedVerifyPage()
}

async function confirm(page: ConfirmationPage, _: unknown, { backend }: Started) {
  page.abhaCondition = true
  await page.mobileVerify()
  // The message with the quote may come after the one with the password.
  const { text } = backend.state.outbox.findLast(({ text }) => text.includes('password')) ?? {}
  page.otpValue = text?.match(/\d{4}/)?.[0] ?? ''
  await page.submitPassword()
}

async function pay(page: PaymentPage, _: unknown, { phone }: Started) {
  const visits = phone.browsers.length
  page.openBrowser()
  await until(() => phone.browsers.length > visits, 'the gateway')
  await phone.browser.press('Pay')
}

/** How an agent fills in each kind of page. */
const usualSteps: [PageClass, Step][] = [
  [MemberEntryPage, insure],
  [PlanSelectionPage, choosePremium],
  [
    ProposerPage,
    async (page: ProposerPage, { members, contact }) => {
      await describeFamily(page, members, contact)
      await page.proceedNomineeDetailsPage()
    },
  ],
  [NomineePage, nominate],
  [ProposalReview, review],
  [HealthDeclaration, (page: HealthDeclaration) => page.proceedReviewPage()],
  [ConfirmationPage, confirm],
  [PaymentPage, pay],
]

const contact = { email: 'asha@example.in', mobile: '9876543210', address: '4 Lake Road' }

const usualSale: Omit<Required<Sale>, 'entry'> = {
  members: family,
  contact,
  sum: ['si002', 500000],
  steps: {},
  user: '20011001',
  registry: {},
}

/** Fills in the page in front, and taps what leads on. */
export async function takeStep(started: Started, sale: Sale) {
  const { top, topName = '' } = started.app.nav
  const whole = { ...usualSale, ...sale }
  const step = whole.steps[topName] ?? usualSteps.find(([kind]) => top instanceof kind)?.[1]
  if (!step) throw new Error(`Nobody knows what to do on ${topName}.`)
  await step(top, whole, started)
}

/** Goes on with a sale until a page of this kind is in front. */
export async function goOn<T extends Page>(started: Started, sale: Sale, end: PageClass<T>): Promise<T> {
  const { app, toasts } = started
  while (!(app.nav.top instanceof end)) {
    const { top, topName = '' } = app.nav
    await takeStep(started, sale)
    await until(
      () => app.nav.top !== top,
      () => `what follows ${topName}; told: ${(top as any).serviceMessage || toasts.at(-1)}`,
    )
  }
  return app.nav.top as T
}

/** Opens the first page of a sale from the catalogue. */
export async function begin({ app }: Started, { entry }: Sale) {
  const top = await app.nav.push('ProductLandingPage')
  // The app reads its packaged tables after the start. No customer is fast enough to buy before that.
  const tables = ['hor_premium_zone_1', 'AppData_hor', 'AppData_HNR']
  await until(() => tables.every(name => app.store.get(name)), 'the packaged tables')
  app.nav.begin(entry)
  await until(() => app.nav.top !== top, entry)
}

/** A signed-in agent who sells a product as far as the first page of this kind. */
export async function sellUntil<T extends Page>(sale: Sale, end: PageClass<T>, otherForms = false) {
  const started = await startApp({ now: '2026-12-22', otherForms })
  await signIn(started.app, sale.user)
  await begin(started, sale)
  return { ...started, page: await goOn(started, sale, end) }
}

/** A signed-in agent who has chosen a premium for a couple with a son, and knows the proposer. */
export const atProposerPage = (entry: string) => sellUntil({ entry }, ProposerPage)

/** Goes on with the proposal that was saved last. */
export async function continueLatest({ app }: Started) {
  await app.nav.push('DashboardListingPage', { Type: 2 })
  const list = await front(app, DashboardListingPage)
  await until(() => list.list?.found.length, 'the list')
  await list.callHalfFilledDetails(list.list?.found[0] as never)
}
