import { pricedAgain } from '../../kits/plans/price-again'
import { dependantChecks, inOrder } from '../../kits/proposer/checks'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { AskedHome } from './AskedHome'
import { orvinPlans } from './plans'
import { orvinProposal } from './proposal'

export class HorBuyProposerDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: orvinProposal,
    dependantsOnly: () => true,
    checks(usual, tab) {
      const checks = dependantChecks(usual, tab)
      return tab.title === 'Self' ? checks : inOrder(checks, ['proposerName', 'AbhaNo'])
    },
    pan: 'optional',
    healthAccount: 'shared',
    writesGenders: true,
    resendsNominees: true,
    next: 'HorNomineeDetailsPage',
  }

  /** The pincode that the premium is for. */
  private pricedFor?: string
  private readonly asked = this.app.ofSale(AskedHome)

  override load() {
    super.load()
    this.pricedFor = this.memberDetails[0].pincode
    this.asked.pincode ??= this.pricedFor
    this.keepHome()
  }

  override async changePinCode() {
    await super.changePinCode()
    if (this.lookup.status === 'known') this.keepHome()
  }

  /** For the premium page, which prices by it. */
  private keepHome() {
    const { pincode, city, state } = this.memberDetails[0]
    Object.assign(this.app.service.HOR_Add, { pincode, city, state })
  }

  /** Whether both the premium and its quotation are for this home. */
  private get isPriced() {
    const { pincode } = this.memberDetails[0]
    return pincode === this.pricedFor && pincode === this.asked.pincode
  }

  protected override async beforeSave() {
    if (this.isPriced) return true
    const { pincode } = this.memberDetails[0]
    this.asked.pincode = pincode
    const isAgreed = await this.priceAgain(orvinPlans)
    if (isAgreed) this.pricedFor = pincode
    return isAgreed
  }

  /** The customer reads what the new home costs; where nobody can tell it, what was chosen. */
  protected override async saveEmailData() {
    const { app, memberDetails: members, selectedCardArray: chosen, isPriced } = this
    const { pincode } = members[0]
    this.asked.pincode = pincode
    const { card } = isPriced ? {} : await pricedAgain(app, orvinPlans, members, chosen)
    if (card && !(await this.agreeTo(card))) return
    if (card) this.pricedFor = pincode
    await super.saveEmailData()
  }
}
