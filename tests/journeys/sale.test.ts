import { expect, test } from 'vitest'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { accidentSale, insuredCovers, templateCovers, templateSale } from '../accident'
import { chooseAll, chooseTopUp, combinedCovers, combinedSale, topUpCovers } from '../combined'
import { buildCover, chooseCovers } from '../covers'
import { enterPincode } from '../pincode'
import { elders, family, goOn, type Sale, sellUntil } from '../selling'
import { until } from '../start-app'
import { pickDeductible } from '../top-up'
import { wexorSale } from '../wexor'

const shared = 'Sum insured ₹5,00,000, shared by the family'
const usualCovers = [
  { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Arun Rao', shared] },
  { title: 'Arun Rao', facts: ['Spouse, born 03-08-1992, nominee Asha Rao', shared] },
  { title: 'Kiran Rao', facts: ['Son, born 01-02-2018, nominee Asha Rao', shared] },
]

/** A line for each product; `covers` where others than the usual family are insured. */
const sales: (Sale & { title: string; covers?: object[] })[] = [
  { title: 'Health Reriro', entry: 'BuyPage' },
  { title: 'Health Lunor', entry: 'BuyLunorPage' },
  { title: 'Zudav Health', entry: 'BuyYrvPage', steps: { BuyYrvCoverPage: buildCover } },
  { title: 'Zadido Dazar', entry: 'BuyNerelPage', steps: { BuyNerelCoverPage: chooseCovers } },
  {
    title: 'Health Orvin',
    entry: 'HorGetQuickQuotePincodePage',
    steps: { HorGetQuickQuotePincodePage: enterPincode },
  },
  { title: 'Health Merrow', entry: 'BuyMerrowPage' },
  {
    title: 'Health Orvin',
    entry: 'GetQuickQuotePinCodePage',
    steps: { GetQuickQuotePinCodePage: enterPincode },
  },
  { title: 'Health Rellow', entry: 'HrwBuyPage' },
  {
    title: 'Quenby Bima',
    entry: 'QbBuyPage',
    members: elders,
    covers: [
      { title: 'Asha Rao', facts: ['Self, born 12-05-1960, nominee Arun Rao', shared] },
      { title: 'Arun Rao', facts: ['Spouse, born 03-08-1962, nominee Asha Rao', shared] },
    ],
  },
  { title: 'Zelmar Top-up', entry: 'TplandingPage', steps: { TplandingPage: pickDeductible } },
  {
    title: 'Zelmar Top-up',
    entry: 'TplandingPage',
    members: [{ ...family[0], title: 'Proposer' }, ...family.slice(1)],
    steps: { TplandingPage: pickDeductible },
    covers: usualCovers.slice(1),
  },
  {
    ...wexorSale,
    members: family.slice(0, 1),
    covers: [
      {
        title: 'Asha Rao',
        facts: ['Self, born 12-05-1990, nominee Ravi Rao', 'Sum insured ₹25,000'],
      },
    ],
  },
  {
    ...wexorSale,
    covers: usualCovers.map(({ title, facts: [who] }, i) => ({
      title,
      facts: [who, `Sum insured ₹${i < 2 ? '25,000' : '10,000'}`],
    })),
  },
  { ...accidentSale(), covers: insuredCovers },
  { ...templateSale, covers: templateCovers },
  { ...combinedSale(chooseAll), covers: combinedCovers },
  { ...combinedSale(chooseTopUp, family.slice(0, 1)), covers: topUpCovers },
]

test.each(sales)('$title is bought in one sitting, from $entry to the policy', async sale => {
  const started = await sellUntil(sale, PaymentPage)
  const { app, phone, backend } = started
  const premium = Number(started.page.params.planCardDetails.CalculatedServiceResp.PremWithServTax)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  expect(backend.state.policies).toMatchObject([
    {
      PolicyNo: result.data.PolicyNo,
      title: sale.title,
      premium,
      holder: { name: 'Asha Rao', address: '4 Lake Road, Mumbai, Maharashtra, 400001' },
      covers: sale.covers ?? usualCovers,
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
