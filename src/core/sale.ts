import { markRaw } from 'vue'
import type { Given } from './given'
import { isInsured, type MemberCard, membersArrayFunction } from './members'
import type { PlanCard } from './records'
import { isSameRelation } from './relations'
import { Watched } from './watched'

/** The texts that a sale keeps: the contact last written to, and the quote. */
export type SaleKey =
  'propName' | 'email' | 'mobile' | 'selectDeduction' | 'selectedSI' | 'quoteno' | 'QuotationID'

/** The texts that a purchase keeps. */
export const purchaseKeys = ['image', 'ckyc_number', 'ReferenceNo', 'KeralaCESS', 'policyID'] as const
export type PurchaseKey = (typeof purchaseKeys)[number]

/** What was ticked and typed on the confirmation page, by its fields. */
export interface Consents {
  termsConditionFive: boolean
  termsConditionSix: boolean
  adhaar: string
  /** Not known any more after a proposal was resumed. */
  abhaCondition?: boolean
  /** Asked for vehicles only. */
  termsConditionSeven?: boolean
}

/**
 * What a sale knows of its buyer's purchase, beside the cards of the persons. For another buyer it is replaced as a
 * whole, so that no value of the last one can be left behind.
 */
export class Purchase extends Watched {
  /** Its buyer's name. */
  buyer = ''
  /** The chosen premium. */
  card?: PlanCard
  /** The persons and the home that the chosen premium is for, written as in `asked` of the sale. */
  pricedFor = ''
  /** What the KYC registry last said of the buyer. Corrections made since then stay until it says something new. */
  registered: { registered_name?: string; gender?: string | null } = {}
  /** The quotation whose buyer was confirmed on the registry's web page: that page need not open again for it. */
  verifiedFor = ''
  /** The proposal was saved earlier and resumed: there is no page of premiums to go back to. */
  isResumed = false
  /** The customer or another phone may have paid, so the back end is asked before any money is taken here. */
  mayBePaid = false
  /** The number that gets the one-time password instead of the proposer's. */
  otherNumber?: Given<string>
  /** The mobile number in the confirmed proposal, to which the insurer writes. The card may have another by now. */
  savedNumber?: string
  consents?: Consents
  /** Leads from a person's card to the card of their nominee, if the nominee is a person of this sale, too. */
  readonly nominees = new Map<MemberCard, MemberCard>()
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What the session reads and writes under the keys of a purchase. */
  readonly texts = new Map<PurchaseKey, string>()

  /** The chosen premium, for pages that open only after one was chosen. */
  get premium(): PlanCard {
    if (!this.card) throw new Error('No premium was chosen.')
    return this.card
  }
}

/** `appointeeAge` is left out, not empty, because only some products ask for it. */
const noNominee: Partial<MemberCard> = {
  ...{ nominee: '', NomineeRelation: '', nomineeAge: '' },
  ...{ appointeeName: '', appointeeRelation: '', appointeeAge: undefined },
  ...{ appointeeMember: '', AptRelWithominee: '' },
}

/**
 * What the pages of one sale share. A page that comes back to the front finds the sale it belongs to, so that nothing
 * of another customer can get in.
 */
export class Sale extends Watched {
  /** Identifies the sale, even after the app was closed. */
  readonly mark = String(Math.random())
  /** One card for each person, the proposer's first, insured or not. All pages show and change these cards. */
  members: MemberCard[] = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  /** The persons of the quick quote that led to this sale, as long as their details are missing. */
  quoted: MemberCard[] = []
  /** The persons and the home for which premiums were last asked, as a text. No other premiums hold any more. */
  asked = ''
  /** Whether the insurer has saved the sale. A resumed one counts only once it was saved again. */
  isSaved = false
  purchase = new Purchase()
  /** What the session reads and writes under the keys of a sale. */
  readonly texts = new Map<SaleKey, string>()
  /** What some products remember of the sale besides, such as a plan or covers, by the class that holds it. */
  readonly memories = markRaw(new Map<unknown, unknown>())

  /** The cards of the persons who are insured. */
  get insured(): MemberCard[] {
    return this.members.filter(card => card.detailsSaved && isInsured(card))
  }

  /**
   * Insures these persons beside the proposer. A nominee has to be entered again if they have left the sale, or if
   * they may be one of the persons who join it.
   */
  insure(others: MemberCard[]) {
    const { nominees } = this.purchase
    const joining = others.filter(card => !this.members.includes(card))
    this.members = [this.members[0], ...others]
    for (const card of this.members) {
      const nominee = nominees.get(card)
      const isOpen = nominee
        ? !this.members.includes(nominee)
        : joining.some(({ title }) => isSameRelation(title, card.NomineeRelation))
      if (isOpen) this.forgetNominee(card)
    }
  }

  remove(person: MemberCard) {
    this.insure(this.members.slice(1).filter(card => card !== person))
  }

  forgetNominee(card: MemberCard) {
    this.purchase.nominees.delete(card)
    Object.assign(card, noNominee)
  }
}
