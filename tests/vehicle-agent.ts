import { expect } from 'vitest'
import { figure } from '../src/core/amounts'
import { NomineePage } from '../src/kits/nominee/NomineePage'
import { ResultPage } from '../src/kits/result/ResultPage'
import { PreviousPolicy } from '../src/products/motor/PreviousPolicy'
import { VehicleCovers } from '../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../src/products/motor/VehicleNumber'
import { VehicleProposer } from '../src/products/motor/VehicleProposer'
import { VehicleQuote } from '../src/products/motor/VehicleQuote'
import { begin, takeStep } from './selling'
import { type Started, until } from './start-app'
import { contacts, isExpired, plateOf, questionsOn, type Told } from './vehicle-questions'
import { bikeSale, carSale } from './vehicles'

/** After so many the agent goes straight on. */
const DETOURS = 12

const sales = { bike: bikeSale(), car: carSale() }

const ofOwner = ['name', 'email', 'mobile', 'gender', 'pan', 'address', 'ownHome', 'nominee']
const ofPolicy = ['expired', 'lapse', 'claim', 'bonus']
const ofCovers = ['covers', 'value']

/** An agent who sells a vehicle with detours, and knows what was answered last. */
export class Agent {
  told: Told
  readonly steps: string[] = []
  /** For which vehicle and lapse the later pages were answered. */
  private described = ''
  private lapse = ''
  private price = 0

  constructor(
    private readonly started: Started,
    private readonly kind: keyof typeof sales,
    private readonly draw: () => number,
  ) {
    this.told = { kind, regNo: '' }
  }

  get page(): any {
    return this.started.app.nav.top
  }
  private pick<T>(choices: T[]): T {
    return choices[Math.floor(this.draw() * choices.length)]
  }
  private forget(questions: string[]) {
    for (const question of questions) delete this.told[question]
  }
  private get questions() {
    const all = questionsOn.find(([kind]) => this.page instanceof kind)?.[1] ?? {}
    return Object.entries(all).filter(([, { isAsked }]) => isAsked?.(this.told) ?? true)
  }

  /** A question of this page that has no answer, or one that fits no longer. */
  private get open() {
    const { told } = this
    return this.questions.find(([name, { values }]) => {
      const isUnfit =
        (name === 'regNo' && !plateOf(told)) ||
        (name === 'lastDay' && isExpired(told) && !values(told).includes(told.lastDay ?? ''))
      return (!told[name] || isUnfit) && values(told).length
    })
  }

  async sell() {
    const { backend } = this.started
    let detours = 0
    await begin(this.started, sales[this.kind])
    while (!(this.page instanceof ResultPage)) {
      await until(() => !this.started.screen.isLocked, 'the page')
      if (this.page instanceof VehicleQuote) await this.seePremium()
      this.compare()
      if (detours === DETOURS || this.draw() < 0.6) await this.goOn()
      else {
        detours++
        if (this.page instanceof VehicleNumber) await this.enterNumber()
        else if (this.draw() < 0.5) this.goBack(this.pick([1, 1, 2, 4, 9]))
        else await this.changeAnswer()
      }
    }
    const { QuotationID, premium } = backend.state.policies.at(-1) ?? ({} as never)
    return { record: JSON.parse(backend.state.proposals[QuotationID].text), premium, agreed: this.price }
  }

  /** Every page shows what was answered last, wherever that was. */
  private compare() {
    for (const [name, question] of this.questions) {
      if (this.told[name] === undefined) continue
      expect(question.read(this.page) ?? '', `${name} on ${this.started.app.nav.topName}`).toBe(
        this.told[name],
      )
    }
  }

  private goBack(pages: number) {
    for (; pages && !(this.page instanceof VehicleNumber); pages--) {
      this.steps.push(`${this.started.app.nav.topName}: back`)
      this.page.onBackClick()
    }
  }

  private async changeAnswer() {
    const [name, question] = this.pick(this.questions) ?? []
    const values = question?.values(this.told) ?? []
    if (name && values.length) await this.answer(name, this.pick(values))
  }

  private async answer(name: string, value: string) {
    const question = Object.fromEntries(this.questions)[name]
    this.steps.push(`${this.started.app.nav.topName}: ${name} ${value}`)
    await question.answer(this.page, value, this.told)
    if (name !== 'value') this.told[name] = value
  }

  /** Another number is another vehicle; without one, all else stays. */
  private async enterNumber() {
    const regNo = this.pick(['MH01AS1234', 'MH02CU1111', ''])
    const before = plateOf(this.told)
    this.steps.push(`number ${regNo}`)
    if (regNo) this.page.regNo = regNo
    if (this.kind === 'car' && (this.told.isFound || (regNo && regNo !== before))) {
      if (!(regNo && regNo === before)) this.takeCertificate(regNo)
    } else if (regNo && before && regNo !== before) this.leaveVehicle()
    this.told.regNo = regNo
    if (regNo) this.told.office = regNo.slice(0, 4)
    await this.tap(regNo ? this.page.proceed() : this.page.skip())
  }

  private leaveVehicle() {
    const { told } = this
    this.told = {
      kind: this.kind,
      ...Object.fromEntries(ofOwner.map(question => [question, told[question]])),
    }
  }

  /** What the registry says of a car. Its owner buys, unless somebody else does already. */
  private takeCertificate(regNo: string) {
    if (this.told.isFound) this.told = { kind: this.kind }
    else if (plateOf(this.told)) this.leaveVehicle()
    if (!regNo) return
    const isBought = this.told.name
    Object.assign(this.told, {
      isFound: 'true',
      home: '400001',
      model: 'C201',
      year: '2021',
      regDate: '12-08-2021',
      engine: `ENG${regNo}`,
      chassis: `MIR${regNo}`,
      insurer: 'Bellis General',
      policyNumber: `BG/${regNo}`,
      lastDay: '14-01-2027',
      ...(!isBought && { name: 'Asha Rao', address: '4 Lake Road' }),
    })
  }

  private async seePremium() {
    const { page, told } = this
    await until(() => page.insuranceDetailsToSend && !this.started.screen.isLocked, 'the premium')
    if (told.covers === 'third') told.discount = '0'
    else told.value ??= page.rangeArray[2]
  }

  /** Answers what was not asked before, and taps what leads on. */
  private async goOn() {
    const { page, told, started } = this
    if (page instanceof VehicleNumber) {
      const isHalf = told.regNo && !plateOf(told)
      return told.model && !isHalf ? this.tapOn(page) : this.enterNumber()
    }
    for (let next = this.open; next; next = this.open) {
      await this.answer(next[0], this.pick(next[1].values(told)))
    }
    if (page instanceof VehicleQuote) return this.buy(page)
    if (page instanceof VehicleDetails) {
      const { office, home, model, year, regDate } = told
      const description = [office, home, model, year, regDate].join()
      if (description !== this.described)
        this.forget([...ofPolicy, ...ofCovers, told.isFound ? '' : 'lastDay'])
      this.described = description
    }
    if (page instanceof PreviousPolicy) {
      const lapse = isExpired(told) ? (told.lapse ?? '') : ''
      if (lapse && lapse !== this.lapse) this.forget(ofCovers)
      this.lapse = lapse
    }
    if (page instanceof VehicleExtras) return this.identify(page)
    this.steps.push(`${started.app.nav.topName}: on`)
    if (page instanceof VehicleProposer) {
      await until(() => page.lookup.status === 'known', 'the city')
      return this.tap(page.proceedNomineeDetailsPage())
    }
    if (page instanceof NomineePage) return this.tap(page.proceedNext())
    if (page instanceof VehicleDetails || page instanceof PreviousPolicy || page instanceof VehicleCovers)
      return this.tap(page.onProceedClick())
    await this.tap(takeStep(started, sales[this.kind]))
  }

  private tapOn(page: VehicleNumber) {
    this.steps.push('same number')
    return this.tap(this.told.regNo ? page.proceed() : page.skip())
  }

  private identify(page: VehicleExtras) {
    const { form } = page
    if (page.hasThirdPartyPolicy && !form.tpPolicyNumber) {
      page.onInsurerSelection('tpinsurerName', 'Bellis General')
      const dates = { tpPolicyStart: '01-07-2022', tpPolicyEnd: '30-06-2027' }
      Object.assign(form, { tpPolicyNumber: 'TP/1', tPPolicyExpiryUploadDoc: 'cGhvdG8=', ...dates })
    }
    this.steps.push('extras: on')
    return this.tap(page.onSubmit())
  }

  private async buy(page: VehicleQuote) {
    const { told, started } = this
    page.buyPopUpOpen()
    for (const question of ['name', 'email', 'mobile'] as const) {
      if (told[question]) expect(page.buyer.contact[question], `buyer's ${question}`).toBe(told[question])
    }
    const contact = {
      name: told.name && this.draw() < 0.8 ? told.name : this.pick(contacts.name),
      email: this.pick(contacts.email),
      mobile: this.pick(contacts.mobile),
    }
    page.buyer.contact = contact
    this.steps.push(`buyer ${Object.values(contact)}`)
    if (this.draw() < 0.2) return page.closeModalPop()
    if (told.name !== contact.name) this.forget(ofOwner)
    Object.assign(told, contact)
    this.price = figure(page.insuranceDetailsToSend?.CalculatedServiceResp.PremWithServTax)
    const { browsers } = started.phone
    const visits = browsers.length
    page.proceedMemberDetailsPage()
    await until(() => browsers.length > visits || this.page !== page, 'the KYC check')
    if (browsers.length > visits) await browsers[visits].press('Verify', { name: '', gender: '' })
    await this.tap(undefined, page)
  }

  /** Waits for the next page. Nobody is refused on the way. */
  private async tap(work: unknown, before = this.page) {
    const { toasts } = this.started
    await work
    await until(
      () => this.page !== before || !(before.serviceResponsePopup ?? true),
      () => `what follows; told: ${toasts.at(-1)}`,
    )
    expect(before.serviceMessage || '').toBe('')
  }
}
