import { expect, test } from 'vitest'
import { membersArrayFunction } from '../../core/members'
import { type Cover, type CoverCode, coverLists } from '../../kits/covers/covers'
import { type Bundle, changesOf, type ProductType, products, rowsOf } from './bundle'
import { amountDue } from './card'

const reriro = (sum: number): Bundle => ({ base: { ProductType: 'hkl', sum, plan: 'GOLD' } })
const orvin: Bundle = { base: { ProductType: 'healthorvin', sum: 500000, plan: 'GOLD' } }
const topUp = { variant: 'Vezav', deductible: 500000, sum: 1000000 }
const cover = (code: CoverCode, amount: number): Cover => ({
  code,
  amount,
  taken: true,
  most: 3e6,
  premium: 1,
})
const accident = [cover('AD', 1000000), cover('CS', 10000)]

test.each([
  [1499999, 'MERROW'],
  [1500000, 'SUPERIOR'],
  [2500000, 'SUPERIOR'],
  [2500001, 'PREMIER'],
  [10000000, 'PREMIER'],
  [20000000, ''],
])('a sum of %i belongs to the plan "%s"', (sum, CoverType) => {
  expect(products(reriro(sum), 1)).toMatchObject([{ CoverType, SumInsured: `${sum}` }])
})

test.each([
  [1, { ...reriro(500000), accident, topUp }, ['pa PATI', 'topup HKI', 'hkl HKI']],
  [3, { ...orvin, accident, topUp }, ['pa PATI', 'topup HKF', 'healthorvin KOF']],
  [1, { ...orvin, topUp }, ['topup HKI', 'healthorvin KOI']],
])('for %i insured the products are named by their policy types', (persons, bundle, named) => {
  const rows = products(bundle, persons)
  expect(rows.map(({ ProductType, PolicyType }) => `${ProductType} ${PolicyType}`)).toEqual(named)
})

test.each<[string, Bundle, Bundle | undefined, ProductType[]]>([
  ['a first request', { ...orvin, accident: [] }, undefined, ['healthorvin', 'pa']],
  ['nothing new', { ...orvin, accident, topUp }, { ...orvin, accident, topUp }, []],
  ['another health product', reriro(500000), orvin, ['hkl', 'healthorvin']],
  ['another amount', { ...orvin, accident: [cover('AD', 5)] }, { ...orvin, accident }, ['pa']],
  ['a top-up less', orvin, { ...orvin, topUp }, ['topup']],
])('%s is told to the back end', (_, bundle, priced, changed) => {
  expect(changesOf(bundle, priced)).toEqual(changed)
})

const amounts = (all: Partial<Record<ProductType, string>>) =>
  Object.entries(all).map(([type, Amount]) => ({ ProductType: type as ProductType, Amount }))

test.each([
  ['FULL', { hkl: '9440.10', topup: '1180', pa: '354.20' }, 10974.3],
  ['QUARTERLY', { hkl: '9440.10', topup: '1180', pa: '354.20' }, 10974.3],
  ['MONTHLY', { hkl: '9440.10', topup: '1180', pa: '354.20' }, 21594.4],
  ['MONTHLY', { healthorvin: '1000', pa: '300' }, 2300],
])('%s, the customer pays first what %o come to', (way, parts, due) => {
  expect(amountDue(amounts(parts), way)).toBe(due)
})

const persons = membersArrayFunction(['SELF', 'SON'].map(code => ({ code, title: code })))

test('while the back end has named no amounts, every cover is left to it', () => {
  const lists = rowsOf(persons, { ...orvin, accident: [] }).map(({ PrimaryCover, SecondaryCover }) => ({
    PrimaryCover,
    SecondaryCover,
  }))
  expect(lists).toEqual([coverLists(() => ''), coverLists(() => '')])
})
