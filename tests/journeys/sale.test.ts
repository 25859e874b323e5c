import { expect, test } from 'vitest'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { saleFrom, sales, usualCovers } from '../sales'
import { goOn, sellUntil } from '../selling'
import { until } from '../start-app'

test.each(sales)('$title is bought in one sitting, from $entry to the policy', async sale => {
  const started = await sellUntil(sale, PaymentPage)
  const { app, phone, backend } = started
  const premium = Number(started.page.planCardDetails.CalculatedServiceResp.PremWithServTax)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  expect(backend.state.policies).toMatchObject([
    {
      PolicyNo: result.data.PolicyNo,
      title: sale.title,
      premium,
      holder: { name: 'Asha Rao', address: '4 Lake Road, Mumbai, Maharashtra, 400001' },
      covers: [
        ...(sale.covers ?? usualCovers),
        ...(sale.chosen ? [{ title: 'Plan and covers', facts: sale.chosen }] : []),
      ],
    },
  ])
  // Optional answers that nobody has entered go out as empty texts.
  const proposers = started.requests.flatMap(({ record }) => (record?.stage > 1 ? record.Client : []))
  const untouched = { PANNo: '', Address1: { AddrLine2: '', AddrLine3: '' } }
  expect(proposers).toMatchObject(proposers.map(() => untouched))
  expect(proposers.length).toBeGreaterThan(3)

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

test.each([
  ['BuyPage', 'first'],
  ['CbPincodePage', 'last'],
  ['TwRegistrationNumberPage', 'last'],
  ['FourWheelersNumberPage', 'last'],
])('a sale from %s is paid under the id that its %s save gave', async (entry, which) => {
  const sale = saleFrom(entry)
  const started = await sellUntil(sale, ConfirmationPage)
  const [saved] = Object.values(started.backend.state.proposals)
  const ids = { first: saved.pID, last: 'P-last' }
  saved.pID = ids.last
  await goOn(started, sale, PaymentPage)
  expect(started.app.session.get('policyID')).toBe(ids[which as keyof typeof ids])
})
