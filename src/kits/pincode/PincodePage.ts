import { ServicePage } from '../../app/service-page'
import { PincodeLookup, refuseZero } from '../proposer/PincodeLookup'

interface PincodeDefinition {
  /** What is sold, over the page's title. */
  product: string
  title: string
  /** The page that asks who is insured. */
  next: string
}

/** Asks where the proposer lives, for products whose premiums depend on it. */
export abstract class PincodePage extends ServicePage {
  static override view = () => import('./PincodeView.vue')
  abstract readonly definition: PincodeDefinition
  /** Offers the side menu. */
  readonly menu: boolean = true

  /** The proposer's own card: there is no second address. */
  readonly home = this.app.session.sale.members[0]
  protected readonly lookup = new PincodeLookup(this.app, true)
  /** The pincode whose zone was asked last. */
  private asked = ''

  get zone() {
    return this.lookup.zone
  }
  /** Whether the zone of the pincode in the field is known. */
  get isPinValid() {
    return this.lookup.status === 'known' && !!this.home.city
  }

  override load() {
    this.home.pincode ??= ''
  }

  /** Another pincode may have been entered on the proposer page meanwhile. */
  override enter() {
    const { home, lookup, asked } = this
    if (home.city) lookup.remember(home)
    if (home.pincode && home.pincode !== asked) this.changePinCode()
  }

  override leave() {
    this.lookup.dropHalf(this.home)
  }

  /** After each change of the pincode. */
  async validatePinCode() {
    refuseZero(this.app, this.home)
    if (this.home.pincode?.length === 6) this.app.phone.keyboard.hide()
    await this.changePinCode()
  }

  protected async changePinCode() {
    const { home, lookup } = this
    this.asked = home.pincode ?? ''
    const refusal = await lookup.stateCityService(home)
    if (refusal || lookup.status === 'failed') this.refuse(refusal)
  }

  /** Goes on once the zone is known. Until then it says what is missing, or looks the pincode up once more. */
  async proceedButtonClick() {
    const { pincode = '' } = this.home
    if (pincode.length < 6) {
      const toast = pincode ? 'Please enter 6 digit pincode' : 'Please enter your pincode to proceed'
      return this.app.service.showToast({ toast, field: 'pincode' })
    }
    if (!this.isPinValid) await this.changePinCode()
    if (this.isPinValid) return this.app.nav.push(this.definition.next)
  }
}
