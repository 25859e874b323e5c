import { expect, test } from 'vitest'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { chooseTopUp, combinedSale } from '../combined'
import { goOn, sellUntil } from '../selling'

test('a family buys a health product with a top-up', async () => {
  const sale = combinedSale(chooseTopUp)
  const started = await sellUntil(sale, PaymentPage)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  console.log(JSON.stringify(started.backend.state.policies, null, 1))
  console.log(JSON.stringify(JSON.parse(Object.values(started.backend.state.proposals)[0].text), null, 1))
})
