import type { Answer } from '../../../core/answer'
import type { PlanCard } from '../../../core/records'
import { titleCase } from '../../../core/words'
import type { BuyingParameters } from '../../../kits/plans/BuyingPage'
import type { BuyingDefinition } from '../../../kits/plans/definition'
import { AccidentPremiums } from '../AccidentPremiums'
import { accidentCards, rowsIn } from '../card'
import { templateProposal } from '../proposal'
import { askTemplate, askTemplates, type Template, type TemplateData } from './templates'

interface Offered extends BuyingParameters {
  ENQ_PolicyResponse: TemplateData
}

/** Ready-made covers to choose from. Each is fetched when it is first looked at. */
export class PaPremiumResultViewPage extends AccidentPremiums<Offered> {
  static override view = () => import('./TemplatesView.vue')

  readonly definition: BuyingDefinition = {
    product: templateProposal,
    next: 'PaCrBuyProposerDetailsPage',
    kyc: 'plain',
    sellsInstalments: true,
    typedName: titleCase,
  }

  templates: Template[] = []
  /** The template under the last tap: its covers may still be on their way. */
  chosen = ''

  private readonly told = (answer?: Answer) => this.refuse(answer)

  override load() {
    super.load()
    this.templates = this.params.ENQ_PolicyResponse.Templates
  }

  /** An answer that comes late changes nothing of another choice. */
  async showCardDetailsPop(template: Template) {
    const { UID } = template
    this.chosen = UID
    this.dropChoice()
    const card = this.cardOf(UID) ?? (await this.fetch(template))
    if (card && this.chosen === UID) this.selectSumInsured(card)
  }

  private cardOf(uid: string) {
    return this.cards.find(({ UID }) => UID === uid)
  }

  private async fetch(template: Template): Promise<PlanCard | undefined> {
    const data = await askTemplate(this.app, template, this.told)
    if (!data) return undefined
    const rows = rowsIn(data, this.membersInsured)
    const [card] = accidentCards(data, 'PATI', rows, 'OneTime')
    if (card && !this.cardOf(card.UID)) this.cards.push(card)
    return this.cardOf(card?.UID)
  }

  /** Another date of birth has templates of its own. */
  async loadDisplayMemberData() {
    const data = await askTemplates(this.app, this.membersInsured[0], this.told)
    if (!data) return
    this.dropChoice()
    this.chosen = ''
    this.cards = []
    this.templates = data.Templates
  }
}
