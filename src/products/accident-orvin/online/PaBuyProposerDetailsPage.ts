import { figure } from '../../../core/amounts'
import { titleCase } from '../../../core/words'
import type { ProposerDefinition } from '../../../kits/proposer/definition'
import { AccidentProposer, accidentProposer } from '../AccidentProposer'
import { accidentCards, type Way } from '../card'
import { askPremiums } from '../enquiry'
import { accidentProposal } from '../proposal'

export class PaBuyProposerDetailsPage extends AccidentProposer {
  readonly definition: ProposerDefinition = {
    ...accidentProposer,
    product: accidentProposal,
    typedName: titleCase,
    next: 'PaNomineeDetailsPage',
  }

  /** One state takes a cess, in which nobody was known to live so far. */
  protected override async beforeSave() {
    const { app, memberDetails: members, selectedCardArray: chosen } = this
    const { QuotationID, Request, Installment, ptTitle, CalculatedServiceResp } = chosen
    const rows = [Request.BeneficiaryDetails.Member].flat()
    const data = await askPremiums(app, { members, rows, QuotationID }, answer => this.refuse(answer))
    if (!data) return false
    const cards = accidentCards(data, Request.PolicyType, rows, Installment as Way)
    const card = cards.find(other => other.ptTitle === ptTitle)
    const isTaken = [CalculatedServiceResp, card?.CalculatedServiceResp].some(
      figures => figure(figures?.KeralaCess) > 0,
    )
    app.session.set('KeralaCESS', String(isTaken))
    return !isTaken || !card || this.agreeTo({ ...card, selected: false, clickColorChange: true })
  }
}
