import { rupees } from '../../core/amounts'
import { isInsured, type MemberCard } from '../../core/members'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { wexorProposal } from './proposal'

export class ReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: wexorProposal,
    withoutCorrections: true,
    next: 'WexorHealthDeclarationPage',
  }

  /** A proposer who is not insured is shown under "Contact" alone. */
  override get shownMembers() {
    return this.memberDetails.filter(isInsured)
  }

  override insuredFacts({ proposerName, genderText, age, SumInsured, nominee, NomineeRelation }: MemberCard) {
    return {
      Name: proposerName,
      Gender: genderText,
      'Date of birth': age,
      'Sum insured': rupees(SumInsured),
      Nominee: nominee && `${nominee}, ${NomineeRelation}`,
    }
  }
}
