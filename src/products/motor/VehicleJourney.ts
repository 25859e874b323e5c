import type { App } from '../../app/app'
import { Watched } from '../../core/watched'
import type { EarlyAnswers } from '../../kits/quoting/start-again'
import { noAnswers } from './answers'

/**
 * What the pages know of a vehicle and its owner, from the registration number to the payment: one record of each.
 * No page keeps answers of its own, so that the last one counts everywhere.
 */
export abstract class VehicleJourney extends Watched {
  answers = noAnswers()
  /** The number that the registry has found. */
  foundNumber = ''
  /** Of the previous insurance; a saved proposal keeps its own. */
  clientCode: string
  /** Engine and former policies were left half entered: no record takes them. */
  isUnfinished = false
  /** Covers have been proposed for this vehicle, and may have been changed. */
  hasCovers = false
  /** The owner's home has been entered. Before that, it is where the vehicle is kept. */
  knowsHome = false
  /** What the former policy was asked for, and the covers. */
  private describedAs = ''
  private lapse = ''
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

  /** Another vehicle of the same owner has answers of its own. */
  forgetVehicle() {
    this.answers = noAnswers()
    this.hasCovers = false
  }

  /** Covers and insured value are chosen anew. */
  private forgetCovers() {
    const { coverdetails, IDV_selected_value } = noAnswers()
    Object.assign(this.answers, { coverdetails, IDV_selected_value })
    this.hasCovers = false
  }

  /** Where the vehicle turns out to be another one, or kept elsewhere, its policy and covers are asked for anew. */
  acceptDetails() {
    const { answers } = this
    const { bodyType, ...vehicle } = answers.bikeDetails
    const description = JSON.stringify([vehicle, answers.home.pincode])
    if (description === this.describedAs) return
    this.describedAs = description
    answers.claimBonusPageDetails = noAnswers().claimBonusPageDetails
    // What the registry has found belongs to the number, whatever is corrected.
    if (!this.foundNumber) answers.hypothecationDetails.polExpDate = ''
    this.forgetCovers()
  }

  /** Where a policy expired at another time, the covers are chosen anew. */
  acceptPolicy() {
    const { isPolicyExpired, policyExpMonths } = this.answers.claimBonusPageDetails
    const before = this.lapse
    this.lapse = isPolicyExpired ? policyExpMonths : ''
    if (this.lapse && this.lapse !== before) this.forgetCovers()
  }
}

/** Who owns a vehicle proposes, and is not insured. */
export const ownerCard: EarlyAnswers = { card: { isSelected: 'N' } }
