import { expect, test } from 'vitest'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { goOn, sellUntil } from '../selling'
import { bikeSale, carSale } from '../vehicles'

const newOne = { regDate: '01-11-2026' }
const ownDamage = { odCheck: true, tpCheck: false, paOwnerCheck: false, cpaYear: '' }

test.each([
  ['a used bike', bikeSale(), 'Own damage and third party'],
  ['a new bike', bikeSale(newOne), 'Own damage and third party'],
  ['a bike with own damage alone', bikeSale({ covers: ownDamage }), 'Own damage'],
  ['a used car', carSale(), 'Own damage and third party'],
  ['a new car', carSale(newOne), 'Own damage and third party'],
  ['a car with own damage alone', carSale({ covers: ownDamage }), 'Own damage'],
])('%s is insured as it was quoted', async (_, sale, cover) => {
  const started = await sellUntil(sale, PaymentPage)
  const { CalculatedServiceResp } = started.page.params.planCardDetails
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  const [policy] = started.backend.state.policies
  expect(policy).toMatchObject({
    title: sale.title,
    premium: Number(CalculatedServiceResp.PremWithServTax),
    registrationNo: 'MH01AS1234',
    holder: { name: 'Asha Rao', address: '4 Lake Road, Mumbai, Maharashtra, 400001' },
  })
  expect(policy.covers[0].facts[0]).toBe(cover)
})
