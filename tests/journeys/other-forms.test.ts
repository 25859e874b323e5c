import { expect, test } from 'vitest'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { everySale } from '../sales'
import { begin, goOn } from '../selling'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'

async function sold(sale: (typeof everySale)[number], otherForms: boolean) {
  const started = await startApp({ now: '2026-12-22', otherForms })
  await signIn(started.app, sale.user)
  await begin(started, sale)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  const { policies, proposals } = started.backend.state
  return {
    policies: policies.map(({ document, ...policy }) => policy),
    records: Object.values(proposals).map(({ text }) => JSON.parse(text)),
  }
}

test.each(everySale)('$title is sold from $entry whatever form answers have', async sale => {
  const [usual, other] = [await sold(sale, false), await sold(sale, true)]
  expect(other.policies).toEqual(usual.policies)
  expect(other.records).toEqual(usual.records)
})
