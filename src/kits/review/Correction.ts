import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { Refusal } from '../../ui/ui'
import { nomineeRefusal } from '../nominee/checks'

/** A card under correction. Another nominee has a date of birth, and perhaps an appointee, of their own. */
export class Correction {
  /** The card as it was. */
  readonly before: MemberCard
  readonly nominee = { nomineeDate: '', appointeeName: '', appointeeRelation: '' }

  constructor(readonly member: MemberCard) {
    this.before = { ...member }
  }

  get namesAnother() {
    const { member, before } = this
    return member.nominee !== before.nominee || member.NomineeRelation !== before.NomineeRelation
  }

  get asksAppointee() {
    return isDateValid(this.nominee.nomineeDate, now()) === '1'
  }

  refusal(): Refusal | undefined {
    if (!this.namesAnother) return undefined
    const { title: whose, nominee: nomineeName, NomineeRelation: nomineeRelation } = this.member
    return nomineeRefusal({ nomineeName, nomineeRelation, ...this.nominee }, { now: now(), whose })
  }

  /** Writes the other nominee into the card. */
  write() {
    if (!this.namesAnother) return
    const { nomineeDate, ...entered } = this.nominee
    const appointee = this.asksAppointee ? entered : { appointeeName: '', appointeeRelation: '' }
    Object.assign(this.member, {
      nomineeInsured: false,
      nomineeAge: nomineeDate,
      ...appointee,
      appointeeMember: appointee.appointeeName,
      AptRelWithominee: appointee.appointeeRelation,
    })
  }
}
