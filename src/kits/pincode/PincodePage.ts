import { ServicePage } from '../../app/service-page'
import { PincodeLookup, refuseZero } from '../proposer/PincodeLookup'

export interface PincodeDefinition {
  /** What is sold, over the page's title. */
  product: string
  title: string
  /** The page that asks who is insured. */
  next: string
}

/** Where the proposer lives, for products that are priced by it. */
export abstract class PincodePage extends ServicePage {
  static override view = () => import('./PincodeView.vue')
  abstract readonly definition: PincodeDefinition

  readonly home = { pincode: '', city: '', state: '', zone: '' }
  protected readonly lookup = new PincodeLookup(this.app, true)

  /** Whether the zone of the pincode in the field is known. */
  get isPinValid() {
    return this.lookup.status === 'known' && !!this.home.city
  }

  /** After each change of the pincode. */
  async validatePinCode() {
    refuseZero(this.app, this.home)
    if (this.home.pincode.length === 6) this.app.phone.keyboard.hide()
    await this.changePinCode()
  }

  protected async changePinCode() {
    const { home, lookup, app } = this
    const refusal = await lookup.stateCityService(home)
    if (refusal || lookup.status === 'failed') return this.refuse(refusal)
    const { pincode, city, state } = home
    if (this.isPinValid) Object.assign(app.service.HOR_Add, { pincode, city, state })
  }

  /** Says what is missing, or looks a pincode up once more whose zone is not known. */
  async proceedButtonClick() {
    const { length } = this.home.pincode
    if (length < 6) {
      const toast = length ? 'Please enter 6 digit pincode' : 'Please enter your pincode to proceed'
      return this.app.service.showToast({ toast, field: 'pincode' })
    }
    if (!this.isPinValid) await this.changePinCode()
    if (this.isPinValid) return this.app.nav.push(this.definition.next)
  }
}
