import { Page } from '../../app/page'
import { type Fault, refusalOf } from '../../core/refusals'
import { years } from '../../core/words'
import { type Covers, noAnswers } from './answers'
import { allowed, type Extra, extrasFor, ownerDriverYears } from './covers'
import { hasLongThirdParty } from './dates'
import type { AddOn, Vehicle } from './definition'
import { passengerSums } from './models'
import type { VehicleJourney } from './VehicleJourney'

const ANEW = 'Please choose the covers again: they begin anew after your change.'
const PLAN_1 = 'Plan 1 cover is mandatory to select.'

/** What the policy covers. */
export abstract class VehicleCovers extends Page {
  static override view = () => import('./VehicleCoversView.vue')
  abstract readonly vehicle: Vehicle

  journey!: VehicleJourney
  /** The titles of the further covers that are on: each of them asks for a value. */
  open: string[] = []

  get form() {
    return this.journey.answers.coverdetails
  }
  private get isNew() {
    return this.journey.answers.bikeDetails.isBikeNew
  }
  get years() {
    return ownerDriverYears(this.form, this.isNew).map(code => ({ code, title: years(code) }))
  }
  get passengerSums() {
    return passengerSums(this.app, this.vehicle.kind)
  }
  get extras(): Extra[] {
    return extrasFor(this.form, this.vehicle)
  }

  override load() {
    this.journey = this.app.ofSale(this.vehicle.Journey)
    this.beginAnew()
    this.open = this.extras.filter(({ fields }) => this.form[fields[0].name]).map(({ title }) => title)
  }

  /** Resets covers and insured value if the vehicle has changed, or the answer how long ago its policy expired. */
  private beginAnew() {
    const { answers } = this.journey
    const { describedAs, claimBonusPageDetails, coversFor: before, coverdetails: chosen } = answers
    const { isPolicyExpired, policyExpMonths } = claimBonusPageDetails
    answers.coversFor = JSON.stringify([describedAs, isPolicyExpired && policyExpMonths])
    if (answers.coversFor === before) return
    const { coverdetails, IDV_selected_value } = noAnswers()
    Object.assign(answers, { IDV_selected_value, coverdetails: { ...coverdetails, ...this.atFirst } })
    if (before && JSON.stringify(chosen) !== JSON.stringify(this.form))
      this.app.service.showToast({ toast: ANEW, field: 'covers' })
  }

  /** The main covers at first: cars have own damage alone, bikes third party, and newer bikes both. */
  protected get atFirst(): Partial<Covers> {
    if (this.vehicle.kind === 'car') return { tpCheck: false, paOwnerCheck: false }
    return { odCheck: hasLongThirdParty(this.journey.answers.bikeDetails.regDate) }
  }

  /** Switches off whatever depends on a cover that is off now. */
  onCoverChange() {
    Object.assign(this.form, allowed(this.form, this.vehicle, this.isNew))
    this.open = this.open.filter(title => this.extras.some(extra => extra.title === title))
  }

  /** Nobody drops the accident cover of the owner by mistake. */
  async onPaOwnerCheck() {
    if (this.vehicle.kind === 'bike' || this.form.paOwnerCheck) return this.onCoverChange()
    const isMeant = await this.app.ui.confirm({
      title: 'Without owner-driver cover?',
      message: 'The law asks every owner who drives for accident cover. Does the customer have it already?',
      cancel: 'No, keep it',
      ok: 'Yes',
    })
    if (!isMeant) this.form.paOwnerCheck = true
    this.onCoverChange()
  }

  toggle({ title, fields }: Extra) {
    const isOpen = this.open.includes(title)
    this.open = isOpen ? this.open.filter(other => other !== title) : [...this.open, title]
    if (isOpen) for (const { name } of fields) this.form[name] = ''
  }

  /** Cars have either roadside assistance, or "Plan 1" with its riders. */
  onAddOn({ name, rider }: AddOn) {
    const { form, vehicle } = this
    if (vehicle.kind === 'bike') return
    if (rider && !form.zeroDpCheck) this.app.service.showToast({ toast: PLAN_1, field: 'addOns' })
    if (!form[name]) return
    for (const other of vehicle.addOns) {
      const excludes = name === 'roadSideAssCheck' ? other.name !== name : other.name === 'roadSideAssCheck'
      if (excludes) form[other.name] = false
    }
  }

  private refusal() {
    const { form, vehicle } = this
    const hasRider = vehicle.addOns.some(({ name, rider }) => rider && form[name])
    const lacksYears = form.paOwnerCheck && form.tpCheck && !form.cpaYear
    return refusalOf(
      [
        [!form.odCheck && !form.tpCheck, 'Please select atleast one option from OD and TP', 'covers'],
        [lacksYears, 'Please select Duration of CPA', 'cpaYear'],
        ...this.extras.flatMap(extra => this.faultsOf(extra)),
        [hasRider && !form.zeroDpCheck, PLAN_1, 'addOns'],
      ],
      form,
    )
  }

  private faultsOf({ title, fields }: Extra): Fault[] {
    if (!this.open.includes(title)) return []
    return fields.flatMap(({ name, missing }): Fault[] => {
      const value = Number(this.form[name])
      const isOut = /accessories/.test(title) && !(value >= 1 && value <= 25000)
      return [
        [!this.form[name], missing, name],
        [isOut, 'Value should be between 1 to 25,000.', name],
        [name === 'fuelKitCount' && value <= 10, 'Fuel kit value not greater than 10', name],
      ]
    })
  }

  onProceedClick() {
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    Object.assign(this.form, allowed(this.form, this.vehicle, this.isNew))
    return this.app.nav.push(this.vehicle.pages.quote)
  }
}
