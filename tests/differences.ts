import { purchaseOf } from '../backend/services/purchases'
import { ServicePage } from '../src/app/service-page'
import { HealthDeclaration } from '../src/kits/declaration/HealthDeclaration'
import { MemberEntryPage } from '../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../src/kits/nominee/NomineePage'
import { PincodePage } from '../src/kits/pincode/PincodePage'
import { BuyingPage } from '../src/kits/plans/BuyingPage'
import { ProposerPage } from '../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../src/kits/review/ProposalReview'
import { AccidentMembers } from '../src/products/accident-orvin/AccidentMembers'
import { AccidentNominees } from '../src/products/accident-orvin/AccidentNominees'
import { CoverChoice } from '../src/products/accident-orvin/CoverChoice'
import { CbBaseProductHealthReriroPage } from '../src/products/combined/CbBaseProductHealthReriroPage'
import { PreviousPolicy } from '../src/products/motor/PreviousPolicy'
import { VehicleCovers } from '../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../src/products/motor/VehicleExtras'
import { OptionalCovers } from '../src/products/zadido-dazar/OptionalCovers'
import { DeductiblePicker } from '../src/products/zelmar-top-up/DeductiblePicker'
import { CoverBuilder } from '../src/products/zudav-health/CoverBuilder'
import { passTabs } from './accident'
import { buy, family, type Sale, takeStep } from './selling'
import { type PageClass, type Started, until } from './start-app'

/** What leads on from each kind of page when it is filled in already. */
const taps: [PageClass, (page: any, started: Started, sale: Sale) => unknown][] = [
  [PincodePage, (page: PincodePage) => page.proceedButtonClick()],
  [DeductiblePicker, (page: DeductiblePicker) => page.proceedButtonClick()],
  [MemberEntryPage, (page: MemberEntryPage) => page.getBuyResultClicked()],
  [AccidentMembers, (page: AccidentMembers) => page.proceed()],
  [CoverChoice, passCovers],
  [CoverBuilder, (page: CoverBuilder) => page.proceedClick()],
  [OptionalCovers, (page: OptionalCovers) => page.proceedPremiumPage()],
  [CbBaseProductHealthReriroPage, passBundle],
  [VehicleDetails, (page: VehicleDetails) => page.onProceedClick()],
  [PreviousPolicy, (page: PreviousPolicy) => page.onProceedClick()],
  [VehicleCovers, (page: VehicleCovers) => page.onProceedClick()],
  [VehicleExtras, (page: VehicleExtras) => page.onSubmit()],
  [BuyingPage, buyAgain],
  [ProposerPage, (page: ProposerPage) => page.proceedNomineeDetailsPage()],
  [NomineePage, (page: NomineePage) => page.proceedNext()],
  [AccidentNominees, (page: AccidentNominees) => page.proceedNext()],
  [ProposalReview, passReview],
  [HealthDeclaration, (page: HealthDeclaration) => page.proceedReviewPage()],
]

async function passCovers(page: CoverChoice, { screen }: Started) {
  await until(() => !screen.isLocked, 'the covers')
  if (page.action === 'Recalculate') await page.nextPageClick()
  await passTabs(page)
}

async function passBundle(page: CbBaseProductHealthReriroPage) {
  await until(() => page.isPriced, 'the premiums')
  await page.navBuild()
}

/** Opens the last tab, as every agent does: the texts that it shows are saved, too. */
function passReview(page: ProposalReview) {
  page.openTab('Insured')
  return page.proceedVerifyPage()
}

/** Sells to the customer who is known already, for the premium that was chosen before, if there is one. */
async function buyAgain(page: BuyingPage, started: Started, sale: Sale) {
  const { app, screen } = started
  await until(() => !screen.isLocked, 'the premiums')
  const [{ proposerName, proposerEmail, mobile }] = app.session.sale.members
  const [first, ...others] = sale.members ?? family
  const known = {
    ...sale,
    members: [{ ...first, name: proposerName || first.name }, ...others],
    ...(proposerEmail && mobile && { contact: { email: proposerEmail, mobile, address: '' } }),
  }
  return page.insuranceDetailsToSend ? buy(page, known as Required<Sale>, started) : takeStep(started, known)
}

/** Taps what leads on, and enters nothing again. */
export function tapOn(started: Started, sale: Sale) {
  const { top } = started.app.nav
  const tap = taps.find(([kind]) => top instanceof kind)?.[1]
  return tap ? tap(top, started, sale) : takeStep(started, sale)
}

/** Goes on with nothing entered again until a page of this kind is in front. */
export async function tapUntil(started: Started, sale: Sale, end: PageClass) {
  const { app, toasts } = started
  const told = () => [...toasts, app.nav.top instanceof ServicePage && app.nav.top.serviceMessage].join(' ')
  while (!(app.nav.top instanceof end)) {
    const { top, topName } = app.nav
    toasts.length = 0
    await tapOn(started, sale)
    await until(
      () => app.nav.top !== top,
      () => `what follows ${topName}; told: ${told()}`,
    )
  }
}

/** Members that may differ between equal sales: numbers given out on the way, and marks and texts of the screen. */
const ownMembers = [
  ...['verifiedNumber', 'CKYCNo', 'ckyc_number', 'api_result'],
  ...['selected', 'clickColorChange', 'insuredAmtText'],
]

/** A record without what differs between any two sales, and with one form for each date and amount. */
const masked = (record: object) =>
  JSON.parse(JSON.stringify(record).replace(/[QRP]\d{7}/g, 'ID'), (name, value) => {
    if (ownMembers.includes(name)) return undefined
    if (typeof value !== 'string') return typeof value === 'number' ? String(value) : value
    return value.replace(/(\d\d)\/(\d\d)\/(\d{4})/g, '$1-$2-$3').replace(/^(\d+)\.0+$/, '$1')
  })

/** The last record that the insurer got of the sale in front, and what its policy would say. */
export function lastRecord({ app, backend: { state } }: Started) {
  const { QuotationID = '' } = app.session.sale.purchase.card ?? {}
  const policy = purchaseOf({ QuotationID }, state)?.policy(new Date(2027, 0, 1))
  return masked({ record: JSON.parse(state.proposals[QuotationID].text), policy })
}

/** The last policy, what was paid for it, and the record that it was made from. */
export function sold({ backend: { state } }: Started) {
  const { PolicyNo, document, QuotationID, ...policy } = state.policies.at(-1) ?? ({} as never)
  const { amount, outcome } = state.payments.at(-1) ?? {}
  return masked({ policy, amount, outcome, record: JSON.parse(state.proposals[QuotationID].text) })
}

const isNode = (value: unknown): value is object => typeof value === 'object' && value !== null

/** Where two records differ: the path of each member, with its value before and after. */
export function differences(
  before: unknown,
  after: unknown,
  path = '',
): [path: string, before: unknown, after: unknown][] {
  if (!isNode(before) || !isNode(after)) return before === after ? [] : [[path, before, after]]
  const names = new Set([...Object.keys(before), ...Object.keys(after)]) as Set<keyof object>
  return [...names].flatMap(name => differences(before[name], after[name], `${path}.${name}`))
}
