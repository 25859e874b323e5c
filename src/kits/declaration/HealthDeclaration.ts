import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalDefinition } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'

type Flag = 'medicalDeclaration' | 'medicalDeclarationCover'

interface Question {
  flag: Flag
  text: string
}

export const illness: Question = {
  flag: 'medicalDeclaration',
  text: 'Does this person have, or has this person ever had, an illness, injury or operation, or does this person take medicine regularly?',
}

export interface DeclarationDefinition extends ProposalDefinition {
  /** A "Yes" to any of them ends the sale in the app. */
  questions: Question[]
  /** The agent may add medical information for the proposal. */
  informationText?: true
  next: string
}

interface DeclarationParams {
  memberDetails: MemberCard[]
  planCardDetails: PlanCard
}

const refuses = (members: MemberCard[], questions: Question[]) =>
  members.some(member => questions.some(({ flag }) => member[flag] === true))

/** The health questions for every insured person. */
export abstract class HealthDeclaration extends ProposalPage<DeclarationParams> {
  static override view = () => import('./DeclarationView.vue')
  abstract override readonly definition: DeclarationDefinition
  readonly kind = 'declaration'
  additionalnformationDeclairation = ''

  override load() {
    this.receive(this.params.memberDetails, this.params.planCardDetails)
    this.app.session.set('isViewPopped', '')
    this.additionalnformationDeclairation = this.app.service.additionalnformationDeclairation
  }

  medicalIssue(answer: string, member: MemberCard, flag: Flag = 'medicalDeclaration') {
    member[flag] = answer === 'Yes'
  }

  async proceedReviewPage() {
    const { product, questions, next } = this.definition
    if (!this.ready(...product.tests)) return
    this.keepInformation()
    if (refuses(this.memberDetails, questions)) {
      return this.app.service.showToast(
        'In view of medical declaration, we apologise that you cannot purchase on app . Kindly contact our nearest branch office.',
      )
    }
    if (!(await this.sendStage1Data())) return
    this.openNext(next, { memberDetails: this.memberDetails, planCardDetails: this.selectedCardArray })
  }

  protected override emailRefusal() {
    this.keepInformation()
    if (!refuses(this.memberDetails, this.definition.questions)) return undefined
    return 'due to medical conditions, you will have to contact your sales person in the nearest branch'
  }

  override onBackClick() {
    this.keepInformation()
    super.onBackClick()
  }

  private keepInformation() {
    this.app.service.additionalnformationDeclairation = this.additionalnformationDeclairation
  }
}
