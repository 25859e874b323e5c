import type { App } from '../../app/app'
import { Watched } from '../../core/watched'
import type { EarlyAnswers } from '../../kits/quoting/buyer'
import { noAnswers, noExtras } from './answers'

/**
 * What the pages know of a vehicle and its owner, from the registration number to the payment: one record of each.
 * No page keeps answers of its own, so that a correction counts everywhere.
 */
export abstract class VehicleJourney extends Watched {
  answers = noAnswers()
  /** Sent with the former policy. A saved proposal keeps the code that it was saved with. */
  clientCode: string
  /** The owner's home has been entered. Until then, the place where the vehicle is kept stands for it. */
  knowsHome = false
  private readonly sale

  constructor(app: App) {
    super()
    this.sale = app.session.sale
    Object.assign(this.owner, ownerCard.card)
    this.clientCode = app.settings.motorClientCode
  }

  /** The card of the buyer, who owns the vehicle. Every page of the proposal works on it. */
  get owner() {
    return this.sale.members[0]
  }

  /** Whether the owner's card has his or her own home. Another buyer's card begins without a pincode. */
  get isOwnerKnown() {
    return this.knowsHome && !!this.owner.pincode
  }

  /** Whether this is the number of the vehicle that is being sold. */
  isSame(regNo: string) {
    return !!regNo && regNo === this.answers.accepted.regNo
  }

  /** Begins another vehicle, with this number or none: its engine and policies have to be entered anew. */
  identify(regNo: string) {
    Object.assign(this.answers, noExtras(regNo), { accepted: noExtras(regNo), isFound: false })
  }

  /** Leaves the saved proposal as it is, and sells another vehicle with a quotation of its own. */
  sellAnother() {
    this.identify('')
    this.answers.QuotationID = ''
    this.sale.isSaved = false
  }

  /**
   * Until the proposal is saved, changed details correct the vehicle. Afterwards they describe another one, unless
   * the registry has found this one by its number.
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

/** How the owner's card begins: an owner proposes, and is not insured. */
export const ownerCard: EarlyAnswers = { card: { isSelected: 'N' } }
