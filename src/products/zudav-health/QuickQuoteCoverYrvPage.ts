import { isPartner } from '../../kits/member-entry/members'
import { CoverBuilder } from './CoverBuilder'
import { isSmall } from './family'

export class QuickQuoteCoverYrvPage extends CoverBuilder {
  protected readonly next = 'QuickQuoteResultYrvPage'

  protected get ShowMaternity() {
    const [self, ...others] = this.membersInsured
    return others.some(
      ({ code, male, female }) => isPartner(code) && ((self.male && female) || (self.female && male)),
    )
  }
  protected get ShowAccompanyingPerson() {
    return this.membersInsured.some(isSmall)
  }
}
