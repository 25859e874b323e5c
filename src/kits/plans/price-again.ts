import type { App } from '../../app/app'
import { figure } from '../../core/amounts'
import type { Answer } from '../../core/answer'
import type { MemberCard } from '../../core/members'
import type { EnquiryRequest, PlanCard } from '../../core/records'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { sumOptions } from '../quoting/product'
import { type EnquiryData, enquiryData } from './answer'
import { floaterCards, individualCards, isSameOffer } from './cards'
import type { PlanDefinition } from './definition'
import { enquiryRequest } from './enquiry'

/** What the chosen premium costs now, and the answer that says so. A premium that the answer lacks stays as it was. */
export async function pricedAgain(
  app: App,
  definition: PlanDefinition,
  members: MemberCard[],
  chosen: PlanCard,
): Promise<{ answer?: Answer; card?: PlanCard }> {
  const isIndividual = chosen.ptTitle !== undefined
  const options = sumOptions(app, definition, isIndividual)
  // A family may have chosen a premium for another sum insured than its members' cards have.
  const isChosen = ({ suminsured, title }: SumInsuredOption, { insuredPlanTypeText }: MemberCard) =>
    suminsured === figure(chosen.sumInsured) && title.toUpperCase() === insuredPlanTypeText
  const request = enquiryRequest(
    app,
    definition,
    members,
    member => options.find(option => isChosen(option, member)) ?? sumOf(options, member),
    isIndividual ? definition.tabs.map(({ code }) => code) : [String(chosen.Request.Installments)],
  ) as EnquiryRequest
  const { Client } = request
  const { pincode: Pincode } = members[0]
  const record = {
    ...request,
    QuotationID: chosen.QuotationID,
    Client: { ...Client, Address1: { ...Client.Address1, Pincode } },
  }
  const { answerIsCipher } = definition.product
  const answer = await app.service.ask<EnquiryData>(definition.enquiryPath, record, {
    answerIsCipher,
    needs: 'PurchaseResponse',
  })
  if (answer?.ReturnCode !== '0') return { answer }
  const data = enquiryData(answer.Data)
  const cards = isIndividual
    ? definition.tabs.flatMap(tab => individualCards(data, tab, definition, true))
    : floaterCards(data, chosen.IndexID ?? 0, definition, options)
  const card = cards.find(other => isSameOffer(other, chosen))
  return { answer, card: card ? withCess(card) : chosen }
}

/** An answer tells a state's cess, but not always the premium before it. */
function withCess(card: PlanCard): PlanCard {
  const { PremWithServTax, KeralaCess = 0 } = card.CalculatedServiceResp
  const PreviousAmount = Number((figure(PremWithServTax) - figure(KeralaCess)).toFixed(2))
  return { ...card, CalculatedServiceResp: { ...card.CalculatedServiceResp, PreviousAmount } }
}
