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

  get additionalnformationDeclairation() {
    return this.sessionStore.sale.purchase.additionalnformationDeclairation
  }
  set additionalnformationDeclairation(text) {
    this.sessionStore.sale.purchase.additionalnformationDeclairation = text
  }

  /** A new sale from here on, with the page in front. `nav.begin` leaves that page its own. */
  startJourney() {
    this.sessionStore.sale = new Sale()
  }
}
