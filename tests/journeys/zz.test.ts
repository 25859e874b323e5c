import { appendFileSync } from 'node:fs'
import { afterAll, expect, test } from 'vitest'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { type OtherForm, otherForms } from '../other-forms'
import { everySale } from '../sales'
import { begin, goOn } from '../selling'
import { signIn } from '../sign-in'
import { patience, startApp } from '../start-app'
patience.limit = 1500
const out = '.local/matrix.txt'
async function sold(sale: (typeof everySale)[number], otherForms?: OtherForm[]) {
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
const forms = Object.keys(otherForms) as OtherForm[]
const matrix = everySale.flatMap(sale => [...forms.map(f => [f]), forms].map(f => ({ sale, f })))
test.each(matrix)('$sale.title $sale.entry $f', async ({ sale, f }) => {
  let said = 'ok'
  try {
    const usual = await sold(sale)
    const other = await sold(sale, f)
    expect(other.policies).toEqual(usual.policies)
    expect(other.records.map(r => JSON.stringify(r)).join().length, 'records').toBeGreaterThan(0)
  } catch (e: any) {
    said = String(e.message).split('\n')[0].slice(0, 200) + ' @ ' + (e.stack.match(/at .*src\/.*/g)?.[0] ?? '').trim()
  }
  appendFileSync(out, `${sale.title} | ${sale.entry}${sale.members?.length ?? ''} | ${f.length > 1 ? 'all' : f} | ${said}\n`)
})
