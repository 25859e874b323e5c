import { pricedAgain } from '../../kits/plans/price-again'
import { dependantChecks, inOrder } from '../../kits/proposer/checks'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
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

  override load() {
    super.load()
    this.pricedFor = this.memberDetails[0].pincode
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

  protected override async beforeSave() {
    const { pincode } = this.memberDetails[0]
    const isPriced = pincode === this.pricedFor || (await this.priceAgain(orvinPlans))
    if (isPriced) this.pricedFor = pincode
    return isPriced
  }

  /** The customer reads what the new home costs; where nobody can tell it, what was chosen. */
  protected override async saveEmailData() {
    const { app, memberDetails: members, selectedCardArray: chosen, pricedFor } = this
    const { pincode } = members[0]
    const { card } = pincode === pricedFor ? {} : await pricedAgain(app, orvinPlans, members, chosen)
    if (card && !(await this.agreeTo(card))) return
    if (card) this.pricedFor = pincode
    await super.saveEmailData()
  }
}
