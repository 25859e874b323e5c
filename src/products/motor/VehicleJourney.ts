import type { App } from '../../app/app'
import { Watched } from '../../core/watched'
import type { EarlyAnswers } from '../../kits/quoting/start-again'
import { type Answers, type Covers, noAnswers } from './answers'

/**
 * What the pages know of a vehicle and its owner, from the registration number to the payment: one record of each.
 * No page keeps answers of its own, so that the last one counts everywhere.
 */
export abstract class VehicleJourney extends Watched {
  /** Another vehicle has another record. */
  answers = noAnswers()
  /** Of the previous insurance; a saved proposal keeps its own. */
  clientCode: string
  /** The owner's home has been entered. Before that, it is where the vehicle is kept. */
  knowsHome = false
  /** Chosen for answers that have changed since: the cover page says that they are gone. */
  coversBefore?: Covers
  private readonly sale

  constructor(app: App) {
    super()
    this.sale = app.session.sale
    Object.assign(this.owner, ownerCard.card)
    this.clientCode = app.settings.motorClientCode
  }

  /** The card of whoever buys: every page of the proposal works on it. */
  get owner() {
    return this.sale.members[0]
  }

  /** Whoever buys has been entered, and lives there. */
  get isOwnerKnown() {
    return this.knowsHome && !!this.owner.pincode
  }

  /** Another vehicle of this owner begins, of which no more is known. */
  private begin(known: Partial<Answers>) {
    // Where it is kept says nothing of an owner who was entered.
    this.knowsHome ||= this.sale.purchase.texts.has('policyID')
    this.sale.isSaved = false
    this.noteCovers()
    this.answers = { ...noAnswers(), ...known }
  }

  /** The number, or none, under which the vehicle is described. */
  setNumber(regNo: string) {
    this.answers.regNo = this.answers.accepted.regNo = regNo
  }

  private noteCovers() {
    const { hasCovers, coverdetails } = this.answers
    if (hasCovers) this.coversBefore = coverdetails
  }

  /** Covers and insured value are chosen anew. */
  private forgetCovers() {
    this.noteCovers()
    const { coverdetails, IDV_selected_value, hasCovers } = noAnswers()
    Object.assign(this.answers, { coverdetails, IDV_selected_value, hasCovers })
  }

  /**
   * Another description is a correction until the proposal has been saved, and another vehicle afterwards. Either way
   * it has a quotation of its own: the one before may have been sent to somebody.
   */
  acceptDetails() {
    const { bikeDetails, bikeMasterDetails, home, describedAs: before } = this.answers
    const { bodyType, ...vehicle } = bikeDetails
    const describedAs = JSON.stringify(vehicle)
    if (describedAs === before) return
    if (this.sale.isSaved) this.begin({ bikeDetails, bikeMasterDetails, home })
    Object.assign(this.answers, { describedAs, QuotationID: '' })
    this.forgetCovers()
  }

  /** Where a policy expired at another time, the covers are chosen anew. */
  acceptPolicy(lastDay: string) {
    const { accepted, claimBonusPageDetails, lapse: before } = this.answers
    const { isPolicyExpired, policyExpMonths } = claimBonusPageDetails
    const lapse = isPolicyExpired ? policyExpMonths : ''
    accepted.hypothecationDetails.polExpDate = lastDay
    this.answers.lapse = lapse
    if (lapse && lapse !== before) this.forgetCovers()
  }
}

/** Who owns a vehicle proposes, and is not insured. */
export const ownerCard: EarlyAnswers = { card: { isSelected: 'N' } }
