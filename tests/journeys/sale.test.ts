import { expect, test } from 'vitest'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { atProposerPage, describeFamily } from '../selling'
import { front, until } from '../start-app'

const shared = 'Sum insured Rs. 5,00,000, shared by the family'

test.each([
  ['BuyPage', 'Health Reriro'],
  ['BuyLunorPage', 'Health Lunor'],
])('from %s, a family buys %s in one sitting and gets its policy', async (entry, title) => {
  const { app, phone, page, backend } = await atProposerPage(entry)
  await describeFamily(page)
  await page.proceedNomineeDetailsPage()

  const nominee = await front(app, NomineePage)
  nominee.nomineeRelation = 'Spouse'
  nominee.setNomineeRelation()
  await nominee.proceedNext()

  const review = await front(app, ProposalReview)
  review.proceedNextTab()
  review.proceedNextTab()
  await review.proceedVerifyPage()
  const declaration = await front(app, HealthDeclaration)
  await declaration.proceedReviewPage()

  const confirmation = await front(app, ConfirmationPage)
  confirmation.abhaCondition = true
  await confirmation.mobileVerify()
  confirmation.otpValue = backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? ''
  await confirmation.submitPassword()

  const payment = await front(app, PaymentPage)
  payment.openBrowser()
  await until(() => phone.browsers.length === 2)
  await phone.browser.press('Pay')
  const result = await front(app, ResultPage)
  expect(result.ending).toBe('paid')
  expect(backend.state.policies).toMatchObject([
    {
      PolicyNo: result.data.PolicyNo,
      title,
      premium: Number(page.selectedCardArray.CalculatedServiceResp.PremWithServTax),
      holder: { name: 'Asha Rao', address: '4 Lake Road, Mumbai, Maharashtra, 400001' },
      covers: [
        { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Arun Rao', shared] },
        { title: 'Arun Rao', facts: ['Spouse, born 03-08-1992, nominee Asha Rao', shared] },
        { title: 'Kiran Rao', facts: ['Son, born 01-02-2018, nominee Asha Rao', shared] },
      ],
    },
  ])

  phone.setOnline(false)
  await result.createPDF()
  expect(result.serviceMessage).toBe(app.service.InternetDownMessage)
  result.serviceResponseOkButton()
  expect(app.nav.top).toBe(result)

  phone.setOnline(true)
  await result.createPDF()
  expect(result.pdfpopupClose).toBe(true)
  result.showPDF()
  await until(() => phone.browser.html.startsWith('%PDF'))
})
