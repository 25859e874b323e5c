import type { App } from '../../app/app'
import { Watched } from '../../core/watched'
import type { EarlyAnswers } from '../../kits/quoting/buyer'
import { noAnswers, noExtras } from './answers'

/**
 * What the pages know of a vehicle and its owner, from the registration number to the payment: one record of each.
 * No page keeps answers of its own, so that the last one counts everywhere.
 */
export abstract class VehicleJourney extends Watched {
  /** Another vehicle has another record. */
  answers = noAnswers()
  /** Sent with the former policy. A saved proposal keeps the code that it was saved with. */
  clientCode: string
  /** The owner's home has been entered. Before that, it is where the vehicle is kept. */
  knowsHome = false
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

  /** The same number is the same vehicle. */
  isSame(regNo: string) {
    return !!regNo && regNo === this.answers.accepted.regNo
  }

  /** Under another number, or none, the vehicle is another one: its engine and its policies are not known. */
  identify(regNo: string) {
    Object.assign(this.answers, noExtras(regNo), { accepted: noExtras(regNo), isFound: false })
  }

  /** What was saved stays as it is: from now on another vehicle is sold, with a quotation of its own. */
  sellAnother() {
    this.identify('')
    this.answers.QuotationID = ''
    this.sale.isSaved = false
  }

  /**
   * Until the proposal is saved, other details correct the vehicle; afterwards they describe another one. What a
   * registry has found by its number stays the same vehicle.
   */
  acceptDetails() {
    const { answers, sale } = this
    const { bodyType, ...vehicle } = answers.bikeDetails
    const description = JSON.stringify(vehicle)
    if (description === answers.describedAs) return
    answers.describedAs = description
    if (sale.isSaved && !answers.isFound) this.sellAnother()
  }
}

/** Who owns a vehicle proposes, and is not insured. */
export const ownerCard: EarlyAnswers = { card: { isSelected: 'N' } }
