import { questionOf } from '../../kits/plans/question'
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

  override load() {
    super.load()
    const { sale } = this
    // A saved proposal was priced for what its cards say.
    sale.asked ||= this.question
    sale.purchase.pricedFor ||= this.question
  }

  private get question() {
    return questionOf(orvinPlans, this.memberDetails)
  }

  /** Whether both the premium and its quotation are for this home. */
  private get isPriced() {
    const { question, sale } = this
    return sale.purchase.pricedFor === question && sale.asked === question
  }

  protected override async beforeSave() {
    return this.isPriced || this.price.renew(orvinPlans)
  }

  /** The e-mail has the premium for the new home, or the chosen one if that cannot be fetched. */
  protected override async beforeEmail() {
    const { card } = this.isPriced ? {} : await this.price.ask(orvinPlans)
    return !card || this.price.agreeTo(card)
  }
}
