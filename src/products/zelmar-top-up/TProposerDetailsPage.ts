import { type MemberCard, membersArrayFunction } from '../../core/members'
import { type PlanCard, pricedRows } from '../../core/records'
import { buyersAge } from '../../kits/proposer/checks'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { markBuyer } from '../../kits/quoting/buyer'
import { topUpPlans } from './plans'
import { topUpProposal } from './proposal'
import { TopUpChoice } from './TopUpChoice'

interface Saved {
  TbuyPageMemberDetailsResult: MemberCard[]
  TbuyPageCardDetailsResult: PlanCard
  deductableAmount: string
}

/** Puts the buyer's card in front. Earlier versions saved none for a buyer who is not insured. */
function buyerFirst(members: MemberCard[]): MemberCard[] {
  if (members.some(({ title }) => title === 'Self' || title === 'Proposer')) return members
  const [buyer] = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  markBuyer(buyer, members)
  return [buyer, ...members]
}

export class TProposerDetailsPage extends ProposerPage<Saved> {
  readonly definition: ProposerDefinition = {
    product: topUpProposal,
    agesOf: title => (title === 'Proposer' ? buyersAge : []),
    pan: 'optional',
    writesGenders: true,
    next: 'TNomineeDetailsPage',
    reviewPage: 'TReviewPage',
  }

  protected override resume(saved: Saved) {
    const card = saved.TbuyPageCardDetailsResult
    const [{ Plantype }] = pricedRows(card.Request)
    this.app.session.set('selectDeduction', saved.deductableAmount)
    this.app.session.set('selectedSI', String(card.sumInsured))
    this.app.ofSale(TopUpChoice).selectedPlanType = String(Plantype ?? '')
    return {
      buyPageMemberDetailsResult: buyerFirst(saved.TbuyPageMemberDetailsResult),
      buyPageCardDetailsResult: card,
    }
  }

  /** A state may tax the premium of those who live there. */
  protected override async beforeSave() {
    // An old proposal may not tell its plan: then it cannot be priced again.
    return !this.app.ofSale(TopUpChoice).selectedPlanType || this.price.renew(topUpPlans)
  }
}
