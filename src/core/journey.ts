import type { MemberCard } from './members'
import type { PlanCard } from './records'
import { Sale } from './sale'
import type { SessionStore } from './stores'

/** What pages share, under the names that all of them use. All but the bank's staff belongs to the sale in front. */
export class Journey {
  /** Chosen by bank staff after sign-in. */
  bankBranchCode = ''
  StaffCode = ''
  staffName = ''
  /** Who chose them. */
  bankUser = ''

  constructor(private readonly sessionStore: SessionStore) {}

  get HOR_Add() {
    return this.sessionStore.sale.HOR_Add
  }
  get HRW() {
    return this.sessionStore.sale.HRW
  }
  get coPaymentVal() {
    return this.sessionStore.sale.coPaymentVal
  }
  set coPaymentVal(answer) {
    this.sessionStore.sale.coPaymentVal = answer
  }
  get additionalnformationDeclairation() {
    return this.sessionStore.sale.additionalnformationDeclairation
  }
  set additionalnformationDeclairation(text) {
    this.sessionStore.sale.additionalnformationDeclairation = text
  }

  /** A new sale from here on, with the page in front. `nav.begin` leaves that page its own. */
  startJourney() {
    this.sessionStore.sale = new Sale()
  }

  /** The insured persons and the chosen plan as they are now, for a page that comes back. */
  keepLists(members: MemberCard[], card: PlanCard) {
    this.sessionStore.setRecord('ProposerDetails', members)
    this.sessionStore.setRecord('planCardDetails', card)
  }
}
