import type { MemberCard } from '../../core/members'
import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { wexorProposal } from './proposal'

export class WexorHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: wexorProposal,
    questions: [{ ...illness, text: `${illness.text}${this.examples}` }],
    next: 'WexorVerifyDetailsPage',
  }

  private get examples() {
    const titles = (this.app.data?.WexorDiseases ?? []).flatMap(({ title }) => title || [])
    return titles.length ? ` For example: ${titles.join(', ').toLowerCase()}.` : ''
  }

  /** Tells the agent at once if an answer ends the sale. */
  override medicalIssue(answer: string, member: MemberCard) {
    super.medicalIssue(answer, member)
    if (answer === 'Yes') this.showServicePopup(this.refusalToast())
  }
}
