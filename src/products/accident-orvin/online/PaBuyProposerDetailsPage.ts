import { figure } from '../../../core/amounts'
import { pricedRows } from '../../../core/records'
import { titleCase } from '../../../core/words'
import type { ProposerDefinition } from '../../../kits/proposer/definition'
import { AccidentProposer, accidentProposer } from '../AccidentProposer'
import { accidentCards, correctedRows, type Way, yearIn } from '../card'
import { earlyAnswers } from '../early'
import { askPremiums } from '../enquiry'
import { accidentProposal } from '../proposal'

export class PaBuyProposerDetailsPage extends AccidentProposer {
  readonly definition: ProposerDefinition = {
    ...accidentProposer,
    product: accidentProposal,
    typedName: titleCase,
    next: 'PaNomineeDetailsPage',
  }

  /** Only two genders can be chosen here, but a saved proposal may have the third one, and keeps it. */
  protected override get openingGenders() {
    return ['F', 'T']
  }

  /**
   * Asks for the premium again, now for the proposer's home: one state takes a cess, which the answer names with the
   * premium for a year. Without a cess, a premium that has not changed keeps its ids.
   */
  protected override async beforeSave() {
    const { app, memberDetails: members, selectedCardArray: chosen } = this
    const { QuotationID, Request, Installment, ptTitle } = chosen
    const rows = correctedRows(pricedRows(Request), members)
    this.price.asksForHome(earlyAnswers)
    const data = await askPremiums(app, { members, rows, QuotationID }, answer => this.refuse(answer))
    if (!data) return false
    const isTaxed = figure(yearIn(data)?.KeralaCess) > 0
    const cards = accidentCards(data, Request.PolicyType, rows, Installment as Way)
    const card = cards.find(other => other.ptTitle === ptTitle) ?? chosen
    const isSame = ['PremWithServTax', 'KeralaCess'].every(
      name => figure(card.CalculatedServiceResp[name]) === figure(chosen.CalculatedServiceResp[name]),
    )
    const isAgreed = await this.price.agreeTo(isSame && !isTaxed ? chosen : card)
    if (isAgreed) app.session.set('KeralaCESS', String(isTaxed))
    return isAgreed
  }
}
