import { BuyingPage } from '../../kits/plans/BuyingPage'
import type { BuyingDefinition } from '../../kits/plans/definition'
import { type CkycResult, registeredDate } from '../../kits/plans/kyc'
import { startAgain } from '../../kits/quoting/buyer'
import { largestDiscount, offerOf, type VehicleQuotation } from './card'
import { BIKE_OWNERS_BIRTH, getClientNode } from './client'
import type { Vehicle } from './definition'
import { vehicleProposal } from './proposal'
import { getRiskNode } from './risk'
import { ownerCard, type VehicleJourney } from './VehicleJourney'

const OTHER_CUSTOMER = 'This is another customer, whose premium is worked out anew. Please tap Buy once more.'

/** What can be changed beside the premium. */
interface Terms {
  IDV_selected_value: string
  discount: string
}

/** The premium, with the insured value and the discount that it was worked out for. */
export abstract class VehicleQuote extends BuyingPage {
  static override view = () => import('./VehicleQuoteView.vue')
  abstract readonly vehicle: Vehicle

  journey!: VehicleJourney
  /** The insured values on offer; none before the first answer. */
  rangeArray: string[] = []
  position = 0
  discountAmount = '0'
  max_discount = 0
  /** The last enquiry got no answer: the insurer may have priced the quotation for other terms than those on show. */
  private isLost = false
  private lastEnquiry: Promise<unknown> = Promise.resolve()

  get definition(): BuyingDefinition {
    return {
      ...vehicleProposal(this.vehicle),
      ...ownerCard,
      next: this.vehicle.pages.proposer,
      staysClosed: true,
    }
  }
  /** Empty: the owner's home and date of birth do not change the price. */
  protected override get question() {
    return ''
  }

  override load() {
    this.journey = this.app.ofSale(this.vehicle.Journey)
    this.showTerms()
    this.loadDisplayMemberData()
  }

  /** Prices the vehicle with the answers of the pages before. */
  async loadDisplayMemberData() {
    await this.getPremiumBrkp()
    await this.lowerDiscount()
  }

  /** The premium on show, if it belongs to the present quotation. */
  private get quoted() {
    const { insuranceDetailsToSend: card, journey } = this
    return card?.QuotationID === journey.answers.QuotationID ? card : undefined
  }

  /** Whether the insurer's quotation has the premium on show. */
  private get isCertain() {
    return !!this.quoted && !this.isLost
  }

  /** Sets slider and discount to what was priced last. */
  private showTerms() {
    const { IDV_selected_value, discount } = this.journey.answers
    this.position = this.rangeArray.indexOf(IDV_selected_value)
    this.discountAmount = discount
  }

  /** Prices the vehicle with these terms once the last enquiry has ended: none may overtake another. */
  getPremiumBrkp(terms: Partial<Terms> = {}) {
    const enquiry = this.lastEnquiry.then(() => this.price(terms))
    this.lastEnquiry = enquiry
    return enquiry
  }

  /** If this fails, the premium on show stays, with the terms that it was priced for. */
  private async price(terms: Partial<Terms>) {
    const { app, journey, vehicle } = this
    const { answers } = journey
    const before = this.quoted
    const asked = { ...answers, ...terms }
    const answer = await app.service.ask<VehicleQuotation>(
      `${vehicle.selling}/${vehicle.enquiry}`,
      {
        QuotationID: answers.QuotationID,
        ProductType: vehicle.productType,
        RefrenceNo: '',
        Client: this.unknownOwner,
        Risk: getRiskNode(vehicle.kind, { ...journey, answers: asked }, journey.owner),
      },
      { needs: 'PurchaseResponse' },
    )
    const granted = answer?.ReturnCode === '0' ? answer.Data : undefined
    // Meanwhile the quotation may have been given up for another vehicle's.
    const { QuotationID } = answers
    const offer = granted && offerOf(granted, { ...asked, QuotationID }, before)
    // An answer without a complete offer counts as none.
    const refusal = granted ? undefined : answer
    // A refusal leaves the quotation as it was, certain or not.
    if (!refusal) this.isLost = !offer
    if (!offer) {
      this.showTerms()
      return this.refuse(refusal)
    }
    this.max_discount = largestDiscount(granted)
    this.rangeArray = offer.values
    const { card, value: IDV_selected_value } = offer
    Object.assign(answers, { QuotationID: card.QuotationID, IDV_selected_value, discount: asked.discount })
    this.showTerms()
    this.selectSumInsured(card)
  }

  /** The owner in an enquiry: without a name, at the vehicle's place, and with a date of birth once KYC has told it. */
  private get unknownOwner() {
    const { app, journey, vehicle } = this
    const { mobile, email } = app.settings.unknownOwner
    const proposerEmail = vehicle.kind === 'car' ? email : BIKE_OWNERS_BIRTH
    const { age } = journey.owner
    return getClientNode(app, vehicle.kind, { mobile, proposerEmail, age, ...journey.answers.home })
  }

  async sliderUpdate() {
    await this.discountPremium()
    await this.lowerDiscount()
  }

  /** Prices the vehicle again if the last answer allows less discount than it was asked for. */
  private async lowerDiscount() {
    const isTooHigh = Number(this.discountAmount) > this.max_discount
    if (this.insuranceDetailsToSend && isTooHigh) await this.discountPremium()
  }

  /** Prices the vehicle again if slider or discount has changed. */
  discountPremium() {
    const { discount: last, IDV_selected_value: value } = this.journey.answers
    const discount = this.allowedDiscount()
    this.discountAmount = discount
    const IDV_selected_value = this.rangeArray[this.position] ?? value
    if (discount !== last || IDV_selected_value !== value)
      return this.getPremiumBrkp({ IDV_selected_value, discount })
  }

  /** The typed discount. Where it is too high, a car gets the highest, and a bike keeps the last. */
  private allowedDiscount(): string {
    const { discountAmount, max_discount, journey, app, vehicle } = this
    const typed = /^\d{1,10}$/.test(discountAmount) ? Number(discountAmount) : 0
    if (typed <= max_discount) return String(typed)
    app.service.showToast(`Your max discount is ${max_discount}`)
    if (vehicle.kind === 'car') return String(max_discount)
    const { discount: last } = journey.answers
    return Number(last) > max_discount ? '0' : last
  }

  /** A premium that may not be the insurer's any more is asked for again before it is bought or sent. */
  override async buyPopUpOpen(purpose = {}) {
    if (!this.isCertain) await this.getPremiumBrkp()
    if (this.isCertain) super.buyPopUpOpen(purpose)
  }

  /** Another buyer has another vehicle, too. */
  protected override async quoteAgain() {
    this.journey.sellAnother()
    await this.getPremiumBrkp()
    return this.isCertain
  }

  protected override async sendStage1Data() {
    if (this.isCertain) return super.sendStage1Data()
    this.showServicePopup(OTHER_CUSTOMER)
  }

  /** Takes the buyer's date of birth from the KYC registry, too. Another one than before means another customer. */
  protected override takeRegistered(result: CkycResult) {
    const { owner } = this.journey
    const birth = registeredDate(result)
    if (owner.age && birth && owner.age !== birth) this.sellToNamesake()
    super.takeRegistered(result)
    owner.age = birth || owner.age
  }

  /** Sells to another customer, who has the name of the last buyer but not the date of birth. */
  private sellToNamesake() {
    const { sale, journey, buyer, definition } = this
    const wasProposed = sale.isSaved && sale.purchase.texts.has('policyID')
    startAgain(sale, definition)
    this.nameBuyer(buyer.contact)
    // Until the proposer page has saved, this only corrects who was meant: the vehicle is the same.
    if (wasProposed) journey.sellAnother()
    else sale.isSaved = false
  }
}
