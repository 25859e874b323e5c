import { resume } from '../../src/agent/dashboard/resume'
import type { Page } from '../../src/app/page'
import { figure } from '../../src/core/amounts'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { PreviousPolicy } from '../../src/products/motor/PreviousPolicy'
import { VehicleCovers } from '../../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../../src/products/motor/VehicleNumber'
import { VehicleProposer } from '../../src/products/motor/VehicleProposer'
import { VehicleQuote } from '../../src/products/motor/VehicleQuote'
import { passKyc, takeStep } from '../selling'
import { goBackTo, type PageClass, type Started, until } from '../start-app'
import { bikeSale, carSale } from '../vehicles'
import { expectSame, Fault } from './form'
import type { Line } from './line'
import { type Detours, Seller, type Station } from './seller'
import { contacts, isExpired, isNew, isPlate, type Question, questions, type Told } from './vehicle-questions'
import { compareSaved } from './vehicle-records'
import type { Trade } from './walk'

const sales = { bike: bikeSale(), car: carSale() }
export type Kind = keyof typeof sales

const owner = ['name', 'email', 'mobile', 'gender', 'pan', 'address', 'ownHome', 'nominee']
const extras = Object.keys(questions.extras)
const covers = ['covers', 'value']

const only = (told: Told, names: string[]): Told =>
  Object.fromEntries(names.flatMap(name => (name in told ? [[name, told[name]]] : [])))

/** Sells a vehicle, and knows what was answered last. */
export class VehicleSeller extends Seller {
  told: Told
  /** What the app has accepted of the answers that identify the vehicle and name its policies. */
  accepted: Told = {}
  /** What the customer agreed to pay. */
  price = 0
  /** The last save, as it must be found the next day. */
  private saved?: { ids: { QuotationID: string; UID: string }; told: Told; accepted: Told; price: number }
  private last?: Page
  protected readonly informing =
    /^CKYC|^Your max discount|Enter Valid Registration|^Model, dates and price|^Please choose the covers again/

  constructor(
    started: Started,
    readonly kind: Kind,
    line?: Line,
  ) {
    super(started, sales[kind], line)
    this.told = { kind }
  }

  stranger() {
    return new VehicleSeller(this.started, this.kind)
  }

  forget(names: string[]) {
    for (const name of names) delete this.told[name]
  }

  async answer(name: string, question: Question, value: string) {
    this.steps.push(`  ${name} ${value}`)
    const became = await question.answer(this.page, value, this.told)
    this.told[name] = typeof became === 'string' ? became : value
    // What a registry told belongs to its number. A car's number that is put right counts at once.
    const { isFound, number } = this.told
    if (name !== 'regNo' || !isPlate(value) || !number || value === number) return
    if (isFound) this.identify(value)
    else if (this.kind === 'car') this.number(value)
  }

  /** Under another number, or none, neither engine nor former policies are known. */
  identify(regNo: string) {
    this.forget([...extras, 'isFound'])
    this.accepted = {}
    this.number(regNo)
  }

  number(regNo: string) {
    Object.assign(this.told, { regNo, number: regNo })
    this.accepted.regNo = regNo
  }

  /** The answers on the extras page are accepted when it is left with everything right, even by going back. */
  noteLeaving() {
    const { last, page, told } = this
    this.last = page
    if (!(last instanceof VehicleExtras) || page === last || openOn(questions.extras, told).length) return
    const names = asked(questions.extras, told).map(([name]) => name)
    this.accepted = only(told, names)
    told.number = told.regNo
  }

  /** Checks that the user is told nothing false, and that every save has what was accepted last. */
  check() {
    const { said, started, price } = this
    started.toasts.length = 0
    if (said.length) throw new Fault(`told "${said}"`)
    this.noteLeaving()
    for (const { path, record } of started.requests.splice(0)) {
      // After another enquiry, the insurer's quotation is no longer for what was saved.
      if (/ENQ_Policy/.test(path) && record.QuotationID === this.saved?.ids.QuotationID)
        this.saved = undefined
      if (!path.endsWith('/Proceed_Policy')) continue
      const { accepted } = this
      const told = { ...this.told, ...Object.fromEntries(extras.map(name => [name, accepted[name]])) }
      compareSaved(record, told)
      this.saved = { ids: record, told, accepted: { ...accepted }, price }
      this.told.isSaved = 'true'
    }
  }

  /** Leaves, and takes the proposal up again the next day. */
  get nextDay(): Detours {
    const { saved, started } = this
    if (!saved) return {}
    return {
      'continued the next day': async () => {
        const { QuotationID, UID } = saved.ids
        const PID = started.backend.state.proposals[QuotationID].pID
        await resume(started.app, { QuotationID, UID, PID }, () => undefined)
        Object.assign(this, { told: { ...saved.told }, accepted: { ...saved.accepted }, price: saved.price })
        // A registry may have told of any car with a number.
        this.told.isFound = this.kind === 'car' && this.told.regNo ? 'true' : undefined
        this.begin()
      },
    }
  }
}

const asked = (all: Record<string, Question>, told: Told) =>
  Object.entries(all).filter(([, { isAsked }]) => isAsked?.(told) ?? true)

/** Questions that have no answer, or one that fits no longer. */
const openOn = (all: Record<string, Question>, told: Told) =>
  asked(all, told).filter(([name, { isOptional, fits }]) => {
    const answer = told[name]
    if (fits && answer !== undefined) return !fits(answer, told)
    return !answer && !isOptional?.(told)
  })

/** A page that asks; `leave` taps what leads on. */
const asking = <P extends Page>(
  all: Record<string, Question<any>>,
  leave: (page: P, seller: VehicleSeller) => unknown,
): Station<P, VehicleSeller> => ({
  /** Every page shows what was answered last, wherever that was, and of another vehicle nothing. */
  async look(page, { told, started }) {
    await until(() => !started.screen.isLocked, 'the page')
    for (const [name, { read, presets }] of asked(all, told)) {
      const shown = read(page) ?? ''
      if (told[name] === undefined && ['', ...(presets?.(told) ?? [])].includes(shown)) continue
      expectSame(name, shown, told[name])
    }
  },
  detours: (_, seller) => ({
    ...Object.fromEntries(
      asked(all, seller.told).flatMap(([name, question]) => {
        const values = question.values(seller.told)
        if (!values.length) return []
        const value = seller.pick(values)
        return [[`${name} ${value}`, () => seller.answer(name, question, value)]]
      }),
    ),
    ...seller.nextDay,
    ...anotherVehicle(seller),
  }),
  async goOn(page, seller) {
    const { pick } = seller
    const answer = ([name, question]: [string, Question]) =>
      seller.answer(name, question, pick(question.values(seller.told)))
    for (let [open] = openOn(all, seller.told); open; [open] = openOn(all, seller.told)) await answer(open)
    // Some tell more than they have to.
    for (const further of asked(all, seller.told)) {
      if (seller.told[further[0]] === undefined && pick([true, false])) await answer(further)
    }
    await leave(page, seller)
  },
})

const LOOK_UP = 'FourWQuoteEnquiry.svc/VerifyRCDetailsValidRCNo_FourW'

/** What the registry knows of a car: of some hardly more than the owner, of others nothing. */
function certificateOf(seller: VehicleSeller, regNo: string): Told | undefined {
  const { faults } = seller.started
  faults.delete(LOOK_UP)
  if (regNo.endsWith('01')) return undefined
  if (regNo.startsWith('MH02')) {
    const result = { rc_owner_name: 'Asha Rao', rc_permanent_address: '4 Lake Road', rc_pincode: '682001' }
    faults.set(LOOK_UP, { ReturnCode: '0', Data: { response_code: '101', response_msg: 'Success', result } })
    return { home: '682001' }
  }
  return {
    home: '400001',
    model: 'C201',
    year: '2021',
    regDate: '12-08-2021',
    engine: `ENG${regNo}`,
    chassis: `MIR${regNo}`,
    insurer: 'Bellis General',
    policyNumber: `BG/${regNo}`,
    lastDay: '14-01-2027',
  }
}

/** Another number, or none, means another vehicle once there is a price, or the registry knew the former one. */
async function enterNumber(page: VehicleNumber, seller: VehicleSeller, regNo: string) {
  const { number, isPriced, isFound } = seller.told
  const isSame = regNo === (number ?? '')
  const isKnown = isSame && isFound
  const found = seller.kind === 'car' && regNo && !isKnown ? certificateOf(seller, regNo) : undefined
  if (!isSame && (isPriced || isFound)) Object.assign(seller, { told: { kind: seller.kind }, accepted: {} })
  seller.number(regNo)
  const { told } = seller
  const isBought = !!told.name
  if (regNo) Object.assign(told, { office: regNo.slice(0, 4) })
  Object.assign(told, found && { ...found, isFound: 'true' })
  if (found && !isBought) Object.assign(told, { name: 'Asha Rao', address: '4 Lake Road' })
  page.regNo = regNo
  await seller.tap(regNo ? page.proceed() : page.skip())
}

const number: Station<VehicleNumber, VehicleSeller> = {
  look: (page, { told }) => expectSame('number', page.regNo, told.number ?? ''),
  detours(page, seller) {
    const regNo = seller.pick(['MH01AS1234', 'MH01AS1235', 'MH02CU1111', ''])
    return { [`number ${regNo}`]: () => enterNumber(page, seller, regNo), ...seller.nextDay }
  },
  goOn(page, seller) {
    const { number, model } = seller.told
    return enterNumber(page, seller, model ? (number ?? '') : 'MH01AS1234')
  },
}

/** Sells another vehicle to the same customer, once much is known of the first that could wrongly stay. */
function anotherVehicle(seller: VehicleSeller): Detours {
  const { accepted, earlier, started, pick, kind } = seller
  const backTo = <P extends Page>(pageClass: PageClass<P>) => {
    const page = goBackTo(started.app, pageClass)
    seller.noteLeaving()
    return page
  }
  if (!accepted.engine || !(earlier[0] instanceof VehicleNumber)) return {}
  const regNo = pick(['MH01CU9999', ''])
  const model = pick(questions.details.model.values({ kind }))
  return {
    [`another vehicle, number ${regNo}`]: () => enterNumber(backTo(VehicleNumber), seller, regNo),
    [`another vehicle, model ${model}`]: () => {
      backTo(VehicleDetails)
      return seller.answer('model', questions.details.model, model)
    },
  }
}

/** Covers and insured value begin anew for another vehicle, and where its policy has lapsed at another time. */
function goToCovers(seller: VehicleSeller) {
  const { told } = seller
  const coversFor = [told.described, isExpired(told) && told.lapse].join()
  if (coversFor !== told.coversFor) seller.forget(covers)
  told.coversFor = coversFor
}

/**
 * Other details are a correction until the proposal has been saved, and another vehicle afterwards, unless a registry
 * knows it by its number.
 */
function leaveDetails(page: VehicleDetails, seller: VehicleSeller) {
  const { office, model, year, regDate, described: before, isSaved, isFound, insurer } = seller.told
  const isInsured = isFound && insurer
  const described = [office, model, year, regDate, isNew({ regDate, isInsured })].join()
  if (described !== before && isSaved && !isFound) {
    seller.identify('')
    seller.forget(['isPriced', 'isSaved'])
  }
  Object.assign(seller.told, { described, isInsured })
  if (isNew(seller.told)) goToCovers(seller)
  return seller.tap(page.onProceedClick())
}

function leavePolicy(page: PreviousPolicy, seller: VehicleSeller) {
  const { told } = seller
  goToCovers(seller)
  seller.accepted.lastDay = told.lastDay
  return seller.tap(page.onProceedClick())
}

async function buy(page: VehicleQuote, seller: VehicleSeller) {
  const { told, pick, started } = seller
  await page.buyPopUpOpen()
  for (const question of ['name', 'email', 'mobile'] as const) {
    if (told[question]) expectSame(`buyer's ${question}`, page.buyer.contact[question], told[question])
  }
  const contact = {
    name: pick([told.name ?? 'Asha Rao', ...contacts.name]),
    email: pick(contacts.email),
    mobile: pick(contacts.mobile),
  }
  page.buyer.contact = contact
  seller.steps.push(`  buyer ${Object.values(contact)}`)
  if (told.name !== contact.name) {
    seller.forget(owner)
    // Two customers share no vehicle.
    if (told.isSaved) seller.identify('')
  }
  Object.assign(told, contact)
  seller.price = figure(page.insuranceDetailsToSend?.CalculatedServiceResp.PremWithServTax)
  await passKyc(page, started, { name: '', gender: '' })
  await seller.tap(undefined, page)
}

const terms = asking(questions.terms, buy)
const quote: Station<VehicleQuote, VehicleSeller> = {
  ...terms,
  async look(page, seller) {
    const { told, started } = seller
    await until(() => page.insuranceDetailsToSend && !started.screen.isLocked, 'the premium')
    if (told.covers === 'third') told.discount = '0'
    else told.value ??= String(figure(page.rangeArray[2]))
    told.discount ??= '0'
    told.isPriced = 'true'
    await terms.look?.(page, seller)
  },
}

const usual = (_: Page, seller: VehicleSeller) => seller.tap(takeStep(seller.started, seller.sale))
const proceed = (page: VehicleCovers, seller: VehicleSeller) => seller.tap(page.onProceedClick())

const stations: [PageClass<any>, Station<any, VehicleSeller>][] = [
  [VehicleNumber, number],
  [VehicleDetails, asking(questions.details, leaveDetails)],
  [PreviousPolicy, asking(questions.policy, leavePolicy)],
  [VehicleCovers, asking(questions.choice, proceed)],
  [VehicleQuote, quote],
  [
    VehicleProposer,
    asking(questions.proposer, async (page: VehicleProposer, seller) => {
      await until(() => page.lookup.status === 'known', 'the city')
      await seller.tap(page.proceedNomineeDetailsPage())
    }),
  ],
  [VehicleExtras, asking(questions.extras, (page: VehicleExtras, seller) => seller.tap(page.onSubmit()))],
  [NomineePage, asking(questions.nominee, (page: NomineePage, seller) => seller.tap(page.proceedNext()))],
  [ProposalReview, asking(questions.review, usual)],
  [ConfirmationPage, asking({}, usual)],
]

export const vehicles: Trade<VehicleSeller> = {
  stationOf: page => stations.find(([kind]) => page instanceof kind)?.[1] ?? { goOn: usual },
  isSold: page => page instanceof ResultPage,
  check: seller => seller.check(),
}
