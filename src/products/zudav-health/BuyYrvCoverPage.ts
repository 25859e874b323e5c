import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import { isPartner } from '../../kits/member-entry/members'
import { CoverBuilder } from './CoverBuilder'

export class BuyYrvCoverPage extends CoverBuilder {
  protected readonly next = 'BuyYrvPageResultPage'

  protected get ShowMaternity() {
    return this.membersInsured.some(({ code }) => isPartner(code))
  }
  protected get ShowAccompanyingPerson() {
    return this.membersInsured.some(({ age }) => (ageYears(age, now()) ?? 12) < 12)
  }
}
