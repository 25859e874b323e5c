import { markRaw } from 'vue'
import type { Given } from './given'
import { isInsured, type MemberCard, membersArrayFunction } from './members'
import type { PlanCard } from './records'
import { isSameRelation } from './relations'
import { Watched } from './watched'

/** Texts of a sale: who was written to last, and the quote. */
export type SaleKey =
  'propName' | 'email' | 'mobile' | 'selectDeduction' | 'selectedSI' | 'quoteno' | 'QuotationID'

/** Texts of a purchase. */
export const purchaseKeys = ['image', 'ckyc_number', 'ReferenceNo', 'KeralaCESS', 'policyID'] as const
export type PurchaseKey = (typeof purchaseKeys)[number]

/** What was ticked and typed on the confirmation page, by its fields. */
export interface Consents {
  termsConditionFive: boolean
  termsConditionSix: boolean
  adhaar: string
  /** Unknown once the proposal was taken up again. */
  abhaCondition?: boolean
  /** Of vehicles alone. */
  termsConditionSeven?: boolean
}

/**
 * What belongs to one buyer and to no person. Whoever else buys begins with a new one: nothing has to be emptied,
 * and nothing is forgotten.
 */
export class Purchase extends Watched {
  /** Its buyer's name. */
  buyer = ''
  /** The chosen premium. */
  card?: PlanCard
  /** The question that it answers. */
  pricedFor = ''
  /** What the KYC registry last said of its buyer. What was corrected since gives way only to something new. */
  registered: { registered_name?: string; gender?: string | null } = {}
  /** The quotation whose buyer the registry's web page has confirmed, until the sale goes on. */
  verifiedFor = ''
  /** It was saved earlier, and has no premiums to go back to. */
  isResumed = false
  /** The customer or another phone has it too, so the back end is asked before any money is taken here. */
  mayBePaid = false
  /** Where the one-time password goes in place of the proposer's number. */
  otherNumber?: Given<string>
  /** The mobile number in the confirmed proposal, to which the insurer writes. The card may have another by now. */
  savedNumber?: string
  consents?: Consents
  /** The nominees who are persons of this sale, by the card of whoever names them. Others are texts alone. */
  readonly nominees = new Map<MemberCard, MemberCard>()
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What the session holds of it, by key. */
  readonly texts = new Map<PurchaseKey, string>()

  /** The chosen premium, for the pages to which only a premium leads. */
  get premium(): PlanCard {
    if (!this.card) throw new Error('No premium was chosen.')
    return this.card
  }
}

/** Only some products ask for an appointee's date of birth. */
const noNominee: Partial<MemberCard> = {
  ...{ nominee: '', NomineeRelation: '', nomineeAge: '' },
  ...{ appointeeName: '', appointeeRelation: '', appointeeAge: undefined },
  ...{ appointeeMember: '', AptRelWithominee: '' },
}

/**
 * What the pages of one sale share. Every sale has a memory of its own, and a page that comes back finds the one
 * of its own sale: nothing of another customer's can get in.
 */
export class Sale extends Watched {
  /** Tells it from all others, also after the end of the app. */
  readonly mark = String(Math.random())
  /** One card a person, the proposer first, insured or not. Every page shows and writes these. */
  members: MemberCard[] = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  /** The persons of a quick quote that goes on here, while their details are missing. */
  quoted: MemberCard[] = []
  /** What the insurer's quotation was last asked: its premiums hold for nothing else. */
  asked = ''
  /** It was saved with the insurer. One that is taken up again counts only after its next save. */
  isSaved = false
  purchase = new Purchase()
  /** What the session holds of it, by key. */
  readonly texts = new Map<SaleKey, string>()
  /** What single products remember beside that, such as a plan or covers, by class. */
  readonly memories = markRaw(new Map<unknown, unknown>())

  /** Those of them who are insured. */
  get insured(): MemberCard[] {
    return this.members.filter(card => card.detailsSaved && isInsured(card))
  }

  /**
   * Insures these beside the proposer. A nominee who has left is asked for again, and so is one who may now be
   * somebody who joins.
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
