import { expect, test } from 'vitest'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { payElsewhere } from '../ready-to-pay'
import { everySale, saleFrom } from '../sales'
import { begin, family, goOn, type Sale, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, goBackTo, startApp } from '../start-app'
import { bikeSale, carSale } from '../vehicles'

const contact = { email: 'asha@example.in', mobile: '9000000003', address: '4 Lake Road' }

test.each(everySale.map((sale, i) => [i, sale.title, sale] as const))(
  '%i, %s: a link can still be paid, whatever is corrected before money is taken on the phone',
  async (_, __, sale) => {
    const started = await sellUntil(sale, ConfirmationPage)
    const { app, phone, questions } = started
    // The one-time password goes to another phone.
    started.page.mobile = '9000000002'
    await (await goOn(started, sale, PaymentPage)).sendPaymentLink()

    const [proposer, ...others] = sale.members ?? family
    const sellTo = async (corrected: Partial<Sale>) => {
      const page = await goOn(started, { ...sale, ...corrected }, PaymentPage)
      const visits = phone.browsers.length
      await page.openBrowser()
      expect(phone.browsers).toHaveLength(visits)
      expect(questions.splice(0)).toMatchObject([
        { message: expect.stringContaining('A payment link was sent') },
      ])
    }
    goBackTo(app, BuyingPage)
    await sellTo({ contact, members: [{ ...proposer, name: 'Meera Rao' }, ...others] })
    await begin(started, sale)
    await sellTo({ members: [{ ...proposer, born: proposer.born.replace('12-05', '13-05') }, ...others] })
  },
)

const merrow = saleFrom('BuyMerrowPage')

test.each([
  ['another bike', bikeSale(), bikeSale({ engine: 'ENG67890' }), '2026-12-22'],
  ['another car', carSale(), carSale({ engine: 'ENG67890' }), '2026-12-22'],
  ['the same again a month later', merrow, merrow, '2027-01-22'],
])('who has got a payment link buys %s unasked', async (_, first, next, now) => {
  const earlier = await sellUntil(first, PaymentPage)
  await earlier.page.sendPaymentLink()
  const started = await startApp({ now, earlier })
  await signIn(started.app)
  await begin(started, next)
  await (await goOn(started, next, PaymentPage)).openBrowser()
  expect(started.questions).toEqual([])
})

test.each(['BuyMerrowPage', 'BuyNerelPage'])(
  'from %s a proposal is sold on that was e-mailed: what its customer has paid is not taken again',
  async entry => {
    const sale = saleFrom(entry)
    const started = await sellUntil(sale, ConfirmationPage)
    await started.page.onSaveAndEmail()
    started.page.OkButton()
    const page = await goOn(started, sale, PaymentPage)
    payElsewhere(started, page)
    await page.openBrowser()
    expect((await front(started.app, ResultPage)).ending).toBe('paid')
  },
)

test('a proposal whose e-mail was refused is paid like any other: nobody else has it', async () => {
  const started = await sellUntil(merrow, ConfirmationPage)
  const { page, faults, requests } = started
  faults.set('RODazave.svc/Eproposal', { ReturnCode: '400', ReturnMsg: 'No such address.' })
  await page.onSaveAndEmail()
  expect(page.serviceMessage).toBe('No such address.')
  page.serviceResponseOkButton()
  await goOn(started, merrow, ResultPage)
  expect(requests.filter(({ path }) => path.endsWith('/GetPaymentDetails'))).toHaveLength(1)
})
