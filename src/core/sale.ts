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

/**
 * What belongs to one buyer and to no person. Whoever else buys begins with a new one: nothing has to be emptied,
 * and nothing is forgotten.
 */
export class Purchase extends Watched {
  /** Its buyer's name. */
  buyer = ''
  /** The chosen premium. */
  card!: PlanCard
  /** The question that it answers. */
  pricedFor = ''
  /** What the KYC registry said of its buyer when the proposer page opened: whatever is corrected there stands. */
  registered: { registered_name?: string; gender?: string | null } = {}
  /** It was saved earlier, and has no premiums to go back to. */
  isResumed = false
  /** Where the one-time password goes in place of the proposer's number. */
  otherNumber?: Given<string>
  /** The proposer's in the confirmed proposal, where the insurer sends its messages: the card may have another by now. */
  savedNumber?: string
  /** What was ticked and typed on the confirmation page, by its fields. */
  consents?: { termsConditionFive: boolean }
  /** The person who is somebody's nominee, by whose card. Whoever else was named is known by the texts alone. */
  readonly nominees = new Map<MemberCard, MemberCard>()
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What the session holds of it, by key. */
  readonly texts = new Map<PurchaseKey, string>()
}

/**
 * What the pages of one sale share. Every sale has a memory of its own, and a page that comes back finds the one
 * of its own sale: nothing of another customer's can get in.
 */
export class Sale extends Watched {
  /** One card a person, the proposer first, insured or not. Every page shows and writes these. */
  members: MemberCard[] = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  /** Whom a quick quote was for that goes on here: they wait for their details. */
  quoted: MemberCard[] = []
  /** What the insurer's quotation was last asked: its premiums hold for nothing else. */
  asked = ''
  /** The insurer has it as a proposal, or has it otherwise since it was taken up again. */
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

  /** These are insured beside the proposer. */
  insure(others: MemberCard[]) {
    const joining = others.filter(card => !this.members.includes(card))
    this.members = [this.members[0], ...others]
    for (const person of joining) this.meet(person)
  }

  /** Who leaves stays a nominee by name. */
  remove(person: MemberCard) {
    this.members = this.members.filter(card => card !== person)
  }

  /** A nominee of this relation who is not insured was this person all along. */
  private meet(person: MemberCard) {
    const { members, purchase } = this
    for (const card of members) {
      const named = purchase.nominees.get(card)
      // What the others call somebody is no title of this sale's persons.
      const relation = named?.title ?? (card === members[0] ? card.NomineeRelation : '')
      const isAway = !named || !members.includes(named)
      if (isAway && isSameRelation(relation, person.title)) purchase.nominees.set(card, person)
    }
  }
}
