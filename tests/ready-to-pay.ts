import { expect } from 'vitest'
import { addBusiness } from '../backend/data/business'
import { addPayment } from '../backend/services/ledger'
import { purchaseOf } from '../backend/services/purchases'
import { proposal, self } from '../backend/test-client'
import { priceRenewal } from '../src/agent/renewals/premium'
import { RenewalPaymentPage } from '../src/agent/renewals/RenewalPaymentPage'
import { type Renewal, RenewalService } from '../src/agent/renewals/RenewalService'
import type { App } from '../src/app/app'
import { journeys } from '../src/app/journeys'
import { now as clock } from '../src/core/clock'
import { type MemberCard, membersArrayFunction } from '../src/core/members'
import type { PlanCard } from '../src/core/records'
import { ChoicePage } from '../src/kits/mandate/ChoicePage'
import { FollowUpPage } from '../src/kits/mandate/FollowUpPage'
import type { StandingPage } from '../src/kits/mandate/StandingPage'
import { MoneyPage } from '../src/kits/payment/MoneyPage'
import { PaymentPage } from '../src/kits/payment/PaymentPage'
import type { EnquiryData } from '../src/kits/plans/answer'
import { floaterCards } from '../src/kits/plans/cards'
import type { PlanDefinition } from '../src/kits/plans/definition'
import { ResultPage } from '../src/kits/result/ResultPage'
import { reriroPlans } from '../src/products/health-reriro/plans'
import { signIn } from './sign-in'
import { front, type Started, startApp } from './start-app'

export interface ReadyToPay {
  memberDetails: MemberCard[]
  planCardDetails: PlanCard
  /** In place of a proposal. */
  renewal?: Renewal
}

interface Wish {
  /** A policy is renewed, none sold. */
  renews?: boolean
  plans?: PlanDefinition
  installment?: 'FULL' | 'MONTHLY' | 'QUARTERLY'
  CoverType?: string
}

export type PayingClass<T extends MoneyPage = MoneyPage> = new (...values: any[]) => T

const pages = await Promise.all([...journeys].map(async ([name, load]) => (await load())[name]))

/** Every page that takes a first payment. Mandates are followed up on later pages, which are left out. */
export const tills = pages.filter(
  ({ prototype }) => prototype instanceof MoneyPage && !(prototype instanceof FollowUpPage),
) as unknown as PayingClass[]

/** What is paid for there. */
export const wishFor = ({ name, prototype }: PayingClass) => ({
  renews: name === 'RenewalPaymentPage',
  installment: prototype instanceof PaymentPage ? ('FULL' as const) : ('MONTHLY' as const),
})

const now = '2026-12-22'

/** An agent on the page that takes the money of a confirmed proposal. */
export async function atPayment<T extends MoneyPage>(PageClass: PayingClass<T>, wish?: Wish) {
  const started = await startApp({ now })
  await signIn(started.app)
  const proposal = await readyToPay(started, wish)
  started.toasts.length = started.requests.length = 0
  return { ...started, proposal, page: await openPayment(started, proposal, PageClass) }
}

export async function openPayment<T extends MoneyPage>(
  { app }: Started,
  proposal: ReadyToPay,
  PageClass: PayingClass<T>,
) {
  if (proposal.renewal) app.single(RenewalService).updaterenewalPolicyRenew(proposal.renewal)
  const { sale } = app.session
  sale.members = proposal.memberDetails
  sale.purchase.card = proposal.planCardDetails
  await app.nav.push(PageClass.name)
  return front(app, PageClass)
}

/** Signs in and takes the same proposal up again. */
export async function resumed<T extends MoneyPage>(
  started: Started,
  proposal: ReadyToPay,
  PageClass: PayingClass<T>,
) {
  const { app, backend } = started
  await signIn(app)
  const saved = backend.state.proposals[proposal.planCardDetails.QuotationID]
  if (saved) app.session.set('policyID', saved.pID)
  const page = await openPayment(started, proposal, PageClass)
  app.session.sale.purchase.mayBePaid = !proposal.renewal
  return { ...started, page }
}

/** Takes the proposal up again after the app was closed and started anew. */
export const restarted = async <T extends MoneyPage>(
  earlier: Started,
  proposal: ReadyToPay,
  PageClass: PayingClass<T>,
) => resumed(await startApp({ now, earlier }), proposal, PageClass)

/** A proposal that its customer has confirmed, with what its payment page is given. */
export async function readyToPay(
  started: Started,
  { plans = reriroPlans, installment = 'FULL', CoverType = 'MERROW', renews }: Wish = {},
): Promise<ReadyToPay> {
  if (renews) return readyToRenew(started)
  const { app, backend } = started
  const enquiry = await ask<EnquiryData>(app, plans.enquiryPath, {
    Duration: ['1'],
    Installments: [installment],
    QuotationID: '',
    Client: { Address1: { Pincode: '560001' } },
    Risk: {
      PolicyType: plans.policyTypes.individual,
      BeneficiaryDetails: [{ ...self, CoverType }],
    },
  })
  const record = proposal(enquiry, 0, '6', plans.result.key)
  const { pID } = await ask<{ pID: string }>(app, plans.product.savePath('confirmation'), record)
  backend.state.proposals[record.QuotationID].confirmed = true
  app.session.set('policyID', pID)

  const [proposer] = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  Object.assign(proposer, {
    proposerName: 'Asha Rao',
    proposerEmail: 'asha@example.com',
    mobile: '9876543210',
    age: '12-05-1990',
    ageText: '36 years',
    genderText: 'Female',
    address: '4 Lake Road',
    city: 'Bengaluru',
    state: 'Karnataka',
    pincode: '560001',
    pan: 'ABCPR1234K',
    maritalStatus: 'Married',
    maritalCode: 'M',
  } satisfies Partial<MemberCard>)
  return { memberDetails: [proposer], planCardDetails: floaterCards(enquiry, 0, plans)[0] }
}

/** A policy that falls due, with its premium. */
async function readyToRenew({ app, backend }: Started): Promise<ReadyToPay> {
  addBusiness(backend.state, clock())
  const { policies, renewals } = backend.state
  const [{ PolicyNo, end, holder }] = policies
  // Other insurers give each enquiry a new number, and would take the money under every one.
  const last = renewals[PolicyNo]
  if (last) renewals[last.enqID] = last
  delete renewals[PolicyNo]
  const shared = app.single(RenewalService)
  shared.updaterenewalPolicyRenew({
    policyNumber: PolicyNo,
    insertedDate: end.split('-').reverse().join('-'),
    cEmail: holder.email,
    cNumber: holder.mobile,
    flow: 'Normal',
  })
  const renewal = shared.renewalPolicyObj
  const answer = await priceRenewal(app, renewal, 'HKL')
  if (!renewal.enqID) throw new Error(answer?.ReturnMsg)
  return { memberDetails: [], planCardDetails: {} as PlanCard, renewal: { ...renewal } }
}

/** Opens the gateway for the customer, from any page that takes money. */
export function payOnline(page: MoneyPage) {
  if (page instanceof PaymentPage || page instanceof RenewalPaymentPage) return page.openBrowser()
  const standing = page as StandingPage | ChoicePage
  standing.petChange('standingScreen')
  if (standing instanceof ChoicePage) standing.modeType ??= 'standing'
  return standing.goToPaymentPage()
}

/** The customer pays by a link that came from another phone. */
export function payElsewhere({ backend }: Started, { planCardDetails, renewal }: ReadyToPay) {
  const { state } = backend
  const QuotationID = renewal?.enqID ?? planCardDetails.QuotationID
  const purchase = purchaseOf({ QuotationID }, state)
  if (!purchase) throw new Error('There is nothing to pay.')
  const { UID, offer, contact } = purchase
  const payment = { QuotationID, UID, amount: offer.premium, way: 'link', outcome: 'paid' } as const
  addPayment(payment, contact, { state, now: clock() })
}

/** What the customer's bank would show. */
export const charges = ({ backend }: Started) =>
  backend.state.payments.filter(
    ({ way, outcome }) => outcome === 'paid' || (way === 'gateway' && outcome === 'pending'),
  )

/** The policies of this test, without those of earlier years. */
const issued = ({ backend }: Started) =>
  backend.state.policies.filter(({ QuotationID }) => !QuotationID.startsWith('earlier'))

/** Whatever happened: one charge and one policy at most, and nobody is told what is not so. */
export function expectTruth(started: Started) {
  const { app } = started
  expect(charges(started).length, 'charges').toBeLessThanOrEqual(1)
  expect(issued(started).length, 'policies').toBeLessThanOrEqual(1)
  const { top } = app.nav
  if (!(top instanceof ResultPage)) return
  if (top.ending === 'paid') expect(issued(started), 'policies of what was paid').toHaveLength(1)
  if (top.mayRetry) expect(charges(started), 'charges after a failure').toEqual([])
}

async function ask<Data>(app: App, path: string, record: object): Promise<Data> {
  const answer = await app.service.ask<Data>(path, record)
  if (answer?.ReturnCode !== '0') throw new Error(`${path}: ${answer?.ReturnMsg}`)
  return answer.Data
}
