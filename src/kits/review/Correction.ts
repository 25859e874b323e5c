import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { Sale } from '../../core/sale'
import { isSameName } from '../../core/words'
import type { Refusal } from '../../ui/ui'
import { nomineeRefusal } from '../nominee/checks'
import type { ProposalProduct } from '../proposal/definition'
import {
  type Appointee,
  appointeeOf,
  type NomineeForm,
  nameOf,
  nominate,
  personNamed,
  personRelated,
} from '../proposal/nominee'

/** A card under correction. A new nominee also needs a date of birth and, as a minor, an appointee. */
export class Correction {
  /** The card as it was. */
  readonly before: MemberCard
  readonly nominee: Pick<NomineeForm, 'nomineeDate'> & Appointee

  constructor(
    readonly member: MemberCard,
    private readonly product: ProposalProduct,
    private readonly sale: Sale,
  ) {
    this.before = { ...member }
    this.nominee = { nomineeDate: '', ...appointeeOf(product) }
  }

  /** Whether there is a new nominee. One who turns out to be a minor counts as new: the appointee is missing. */
  get namesAnother() {
    const { member, before } = this
    const isOther = member.nominee !== before.nominee || member.NomineeRelation !== before.NomineeRelation
    return isOther || (this.asksAppointee && !before.appointeeName)
  }

  /** The nominee's date of birth, if he or she is a person of the sale: then it need not be entered. */
  get insuredDate() {
    return personNamed(this.product, this.sale.members, this.member)?.age
  }

  private get form(): NomineeForm {
    const { nominee: nomineeName, NomineeRelation: nomineeRelation } = this.member
    const { nominee, insuredDate: nomineeDate = nominee.nomineeDate } = this
    return { nomineeName, nomineeRelation, ...nominee, nomineeDate }
  }

  get asksAppointee() {
    const { classOf = isDateValid } = this.product.nomineeRules ?? {}
    return classOf(this.form.nomineeDate, now()) === '1'
  }

  /** Fills in the name of the insured person who has the new relation. Without one, only a typed name stays. */
  setNomineeRelation() {
    const { product, member } = this
    const { members } = this.sale
    const insured = personRelated(product, members, member, member.NomineeRelation)
    const isTyped = members.every(({ proposerName }) => !isSameName(proposerName, member.nominee))
    if (insured) member.nominee = nameOf(product, members, insured, member)
    else if (!isTyped) member.nominee = ''
  }

  refusal(): Refusal | undefined {
    if (!this.namesAnother) return undefined
    return nomineeRefusal(this.form, { now: now(), whose: this.member.title, ...this.product.nomineeRules })
  }

  /** Writes the other nominee into the card. */
  write() {
    if (this.namesAnother) nominate(this.product, this.sale, this.member, this.form)
  }
}
