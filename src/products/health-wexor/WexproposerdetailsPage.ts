import { now } from '../../core/clock'
import { isInsured, type MemberCard } from '../../core/members'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { agesOf, isChild } from './ages'
import { renewed, type WexorCard, type WexorEntry, wexorCard } from './card'
import { enquire } from './enquiry'
import { earlyAnswers, proposerFirst } from './members'
import { wexorProposal } from './proposal'

interface Saved {
  buyPageWexorMemberDetailsResult: MemberCard[]
}

export class WexproposerdetailsPage extends ProposerPage<Saved> {
  readonly definition: ProposerDefinition = {
    product: wexorProposal,
    agesOf,
    pan: 'optional',
    healthAccount: 'none',
    asksStatus: true,
    genders: ['M', 'F'],
    writesGenders: true,
    next: 'WexornomineedeclarationPage',
    reviewPage: 'ReviewPage',
  }

  /** The premium was saved in the back end's own form. The cards of the first save do not begin with the proposer. */
  protected override resume(saved: { buyPageCardDetailsResult: object } & Saved) {
    const { session } = this.app
    return {
      buyPageMemberDetailsResult: proposerFirst(saved.buyPageWexorMemberDetailsResult),
      buyPageCardDetailsResult: wexorCard(
        { QuotationID: session.get('QuotationID') ?? '', ReferenceNo: session.get('quoteno') ?? '' },
        saved.buyPageCardDetailsResult as WexorEntry,
      ),
    }
  }

  protected override get dateLimits() {
    if (!isChild(this.member.title)) return super.dateLimits
    const earliest = new Date(now().getFullYear() - 25, 0, 1)
    return { ...super.dateLimits, earliest, start: earliest }
  }

  /** The customer's state may take a cess. */
  protected override async beforeSave() {
    const { app, memberDetails, selectedCardArray: card } = this
    memberDetails.forEach((member, place) => {
      member.MemberId = place + 1
      if (isInsured(member)) member.Relation = member.code.replace(/\d$/, '')
    })
    this.price.asksForHome(earlyAnswers)
    const data = await enquire(
      app,
      {
        rows: memberDetails.filter(isInsured),
        pincode: memberDetails[0].pincode ?? '',
        QuotationID: card.QuotationID,
      },
      answer => this.refuse(answer),
    )
    return !!data && this.price.agreeTo(renewed(card as WexorCard, data.PurchaseResponse))
  }
}
