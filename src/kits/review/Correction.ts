import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { Refusal } from '../../ui/ui'
import { nomineeRefusal } from '../nominee/checks'
import type { ProposalProduct } from '../proposal/definition'
import { type Appointee, appointeeOf, type NomineeForm } from '../proposal/nominee'

/** A card under correction. Another nominee has a date of birth, and perhaps an appointee, of their own. */
export class Correction {
  /** The card as it was. */
  readonly before: MemberCard
  readonly nominee: Pick<NomineeForm, 'nomineeDate'> & Appointee

  constructor(
    readonly member: MemberCard,
    private readonly product: ProposalProduct,
  ) {
    this.before = { ...member }
    this.nominee = { nomineeDate: '', ...appointeeOf(product) }
  }

  get namesAnother() {
    const { member, before } = this
    return member.nominee !== before.nominee || member.NomineeRelation !== before.NomineeRelation
  }

  get asksAppointee() {
    const { classOf = isDateValid } = this.product.nomineeRules ?? {}
    return classOf(this.nominee.nomineeDate, now()) === '1'
  }

  refusal(): Refusal | undefined {
    if (!this.namesAnother) return undefined
    const { title: whose, nominee: nomineeName, NomineeRelation: nomineeRelation } = this.member
    const rules = { now: now(), whose, ...this.product.nomineeRules }
    return nomineeRefusal({ nomineeName, nomineeRelation, ...this.nominee }, rules)
  }

  /** Writes the other nominee into the card. */
  write() {
    if (!this.namesAnother) return
    const appointee = appointeeOf(this.product, this.asksAppointee ? this.nominee : {})
    Object.assign(this.member, {
      nomineeInsured: false,
      nomineeAge: this.nominee.nomineeDate,
      ...appointee,
      appointeeMember: appointee.appointeeName,
      AptRelWithominee: appointee.appointeeRelation,
    })
  }
}
