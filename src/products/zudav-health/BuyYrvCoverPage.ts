import { CoverBuilder } from './CoverBuilder'
import { hasSmallChild, partnerIn } from './family'

export class BuyYrvCoverPage extends CoverBuilder {
  protected readonly next = 'BuyYrvPageResultPage'

  protected get ShowMaternity() {
    return !!partnerIn(this.membersInsured)
  }
  protected get ShowAccompanyingPerson() {
    return hasSmallChild(this.membersInsured)
  }
}
