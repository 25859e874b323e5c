import { isInsured, type MemberCard } from '../../core/members'
import type { Refusal } from '../../ui/ui'
import type { ProposalDefinition } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'

/** The fields of a person's card that can hold an answer. */
type Flag = {
  [Name in keyof MemberCard]-?: MemberCard[Name] extends boolean | undefined ? Name : never
}[keyof MemberCard]

export interface Question {
  flag: Flag
  text: string
  /** The answer that ends the sale in the app; absent: "Yes". */
  refusedBy?: 'No'
  /** Which of the insured are asked; absent: all. */
  asks?(member: MemberCard): boolean
}

export const illness: Question = {
  flag: 'medicalDeclaration',
  text: 'Does this person have, or has this person ever had, an illness, injury or operation, or does this person take medicine regularly?',
}

export const refusedBefore: Question = {
  flag: 'medicalDeclarationCover',
  text: 'Has an insurer ever refused this person a health cover, or asked more for it?',
}

export interface DeclarationDefinition extends ProposalDefinition {
  /** Absent: only the one about illnesses. */
  questions?: Question[]
  /** The agent may add medical information for the proposal. */
  informationText?: true
  next: string
}

/** The name of the control for a person's answer. */
export const nameOf = ({ title }: MemberCard, { flag }: Question) => `${title} ${flag}`

/** The health questions for every insured person. */
export abstract class HealthDeclaration extends ProposalPage {
  static override view: typeof ProposalPage.view = () => import('./DeclarationView.vue')
  abstract override readonly definition: DeclarationDefinition
  readonly kind = 'declaration'

  get questions() {
    return this.definition.questions ?? [illness]
  }

  get additionalnformationDeclairation() {
    return this.sale.purchase.additionalnformationDeclairation
  }
  set additionalnformationDeclairation(text) {
    this.sale.purchase.additionalnformationDeclairation = text
  }

  medicalIssue(answer: string, member: MemberCard, flag: Flag = 'medicalDeclaration') {
    member[flag] = answer === 'Yes'
  }

  /** Undefined until the person has answered. */
  answerOf(member: MemberCard, { flag }: Question) {
    return member[flag] === undefined ? undefined : member[flag] ? 'Yes' : 'No'
  }

  /** Who is asked a question. Earlier answers of anybody else do not count any more. */
  personsAsked({ asks }: Question) {
    return this.memberDetails.filter(member => isInsured(member) && (asks?.(member) ?? true))
  }

  /** The questions that can end the sale. */
  protected refusing(_purpose?: 'e-mail'): Question[] {
    return this.questions
  }

  /** Whether a person's answer ends the sale. Who has not answered a question is not refused for it. */
  isRefused(member: MemberCard, question: Question, purpose?: 'e-mail'): boolean {
    const counts = this.refusing(purpose).some(({ flag }) => flag === question.flag)
    return counts && this.answerOf(member, question) === (question.refusedBy ?? 'Yes')
  }

  refusalToast(purpose?: 'e-mail'): string {
    return purpose
      ? 'due to medical conditions, you will have to contact your sales person in the nearest branch'
      : 'In view of medical declaration, we apologise that you cannot purchase on app . Kindly contact our nearest branch office.'
  }

  /** Why the sale ends here, with each answer that ends it. */
  private refusal(purpose?: 'e-mail'): Refusal | undefined {
    const [field, ...others] = this.questions.flatMap(question =>
      this.personsAsked(question)
        .filter(member => this.isRefused(member, question, purpose))
        .map(member => nameOf(member, question)),
    )
    return field ? { toast: this.refusalToast(purpose), field, others } : undefined
  }

  async proceedReviewPage() {
    if (!this.ready('token', 'network')) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    if (!(await this.sendStage1Data())) return
    await this.openNext(this.definition.next)
  }

  protected override emailRefusal() {
    return this.refusal('e-mail')
  }
}
