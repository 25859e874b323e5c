import type { MemberCard } from './members'
import type { PlanCard } from './records'
import type { SessionKey, SessionStore } from './stores'

const noAddress = {
  pincode: '',
  zone: '',
  city: '',
  state: '',
  propName: '',
  email: '',
  mobile: '',
  address: '',
  address2: '',
  address3: '',
}

const usualPlan = { selectedPlan: '1X', BaseSubLimit: 'Standard', optSubLimitToggle: false }

/** What the pages of the journey in progress share. It survives signing out, but never the run. */
export class Journey {
  /** Residence and contact of the proposer, for the products that share them. */
  HOR_Add = { ...noAddress }
  /** The plan choice of Health Rellow. */
  HRW = { ...usualPlan }
  /** Chosen by bank staff after sign-in. */
  bankBranchCode = ''
  StaffCode = ''
  staffName = ''
  /** Who chose them. */
  bankUser = ''
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** The co-payment of Quenby Bima. */
  coPaymentVal = 'N'
  /** Grows whenever the last customer is forgotten: the pages of that sale may save nothing any more. */
  sale = 0

  constructor(private readonly sessionStore: SessionStore) {}

  /** The insured persons and the chosen plan as they are now, for a page that comes back. */
  keepLists(members: MemberCard[], card: PlanCard) {
    this.sessionStore.setRecord('ProposerDetails', members)
    this.sessionStore.setRecord('planCardDetails', card)
  }

  /** Forgets the last quotation. */
  setSessionBlank() {
    this.blank(
      'propName',
      'mobile',
      'isViewPopped',
      'ProposerDetails',
      'planCardDetails',
      'quoteno',
      'QuotationID',
      'KeralaCESS',
    )
  }

  /** Every new sale begins with this, whichever page it begins on: nothing of the last customer may go along. */
  startJourney() {
    this.setDetailstoBlank()
    this.additionalnformationDeclairation = ''
    this.sessionStore.set('CKYC', 'false')
    this.blank('ckyc_number', 'ReferenceNo', 'policyID', 'planCardDetails', 'ShowDetails')
  }

  /** Forgets the last customer's details. */
  setDetailstoBlank() {
    this.HOR_Add = { ...noAddress }
    this.blank(
      'propName',
      'email',
      'mobile',
      'isViewPopped',
      'ProposerDetails',
      'planCardDetails',
      'quickQuoteMembersDetails',
      'MembersShownOnforBuy',
      'image',
      'KeralaCESS',
    )
    this.setDefaultHRW()
  }

  clearAllForTwowheel() {
    this.HOR_Add = { ...noAddress, zone: this.HOR_Add.zone }
  }

  setDefaultHRW() {
    this.HRW = { ...usualPlan }
  }

  private blank(...keys: SessionKey[]) {
    this.sale++
    for (const key of keys) this.sessionStore.set(key, '')
  }
}
