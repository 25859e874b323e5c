import type { App } from '../../../app/app'
import { figure } from '../../../core/amounts'
import { listOf, type Refuse } from '../../../core/answer'
import type { MemberCard } from '../../../core/members'
import { inYears } from '../../../core/words'
import { isNumbered } from '../../../kits/plans/answer'
import type { AccidentData } from '../card'
import { pricedOrTold } from '../enquiry'

/** Ready-made covers, which are sold as they are. */
export interface Template {
  TemplateId: string
  eID: string
  UID: string
  Title: string
  TotalPremium: string | number
  Duration: string | number
}

/** As one of the premiums to choose from. */
export const asOffer = ({ Title, TotalPremium, Duration }: Template) => ({
  title: Title,
  price: Math.round(figure(TotalPremium)),
  saving: 0,
  per: `for ${inYears(Duration)}`,
})

export interface TemplateData {
  RefrenceNo: string
  QuotationID: string
  Templates: Template[]
}

/** The answer of an enquiry with one term. Its ids are those of the template. */
type PricedTemplate = Pick<AccidentData, 'PurchaseResponse'>

/** The templates on offer to this person. Undefined once the user was told why there are none. */
export async function askTemplates(
  { service, session }: App,
  { annualIncome, occupationCode, age, Gender, maritalCode }: MemberCard,
  refuse: Refuse,
): Promise<TemplateData | undefined> {
  const answer = await service.ask<TemplateData>(
    'QuoteEnquiry.svc/GetPADetailsTemplate',
    {
      UserId: session.get('UserId'),
      SubUserId: '',
      AnnualIncome: annualIncome,
      Occupation: occupationCode,
      DOB: age,
      Gender,
      IscmEmployee: session.get('IsCMEmployee'),
      MaritalStatus: maritalCode,
    },
    { needs: 'Templates' },
  )
  if (answer?.ReturnCode !== '0') return void refuse(answer)
  const Templates = listOf(answer.Data.Templates)
  const isNamed = (template: Template) =>
    template.TemplateId && template.eID && isNumbered(answer.Data, template)
  if (Templates.every(isNamed)) return { ...answer.Data, Templates }
  refuse()
}

/** The covers and the premium of one template. */
export async function askTemplate(
  app: App,
  { TemplateId, eID }: Template,
  refuse: Refuse,
): Promise<PricedTemplate | undefined> {
  const record = { UserId: app.session.get('UserId'), TemplateId, eID }
  const answer = await app.service.ask<PricedTemplate>('QuoteEnquiry.svc/ENQ_PATemplates', record, {
    needs: 'PurchaseResponse',
  })
  if (answer?.ReturnCode === '0') return pricedOrTold(app, answer.Data, refuse)
  refuse(answer)
}
