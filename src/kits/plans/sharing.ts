import type { AppService } from '../../core/AppService'
import type { Answer } from '../../core/answer'
import type { PlanCard } from '../../core/records'
import type { Contact } from '../proposal/contact'

/** Sends a quote by e-mail and then, unless that is refused, by SMS. Gives the last answer. */
export async function sendQuote(
  service: AppService,
  { name: pname, email: emailto, mobile }: Contact,
  { QuotationID: qid, UID: uid }: PlanCard,
  manner: { quiet?: true },
): Promise<Answer | undefined> {
  const quote = { pname, qid, uid }
  const answer = await service.ask('RODazave.svc/SendQuotationByEmail', { emailto, ...quote }, manner)
  if (answer?.ReturnCode !== '0') return answer
  return service.ask('RODazave.svc/SendQuotationBySMS', { mobile, ...quote }, manner)
}
