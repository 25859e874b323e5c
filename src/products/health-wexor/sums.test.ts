import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { Refusal } from '../../ui/ui'
import { FamilySums, type Relation } from './sums'

function family(...chosen: [Relation, number][]) {
  const toasts: string[] = []
  const sums = new FamilySums({
    service: { showToast: ({ toast }: Refusal) => toasts.push(toast) },
  } as unknown as App)
  for (const [relation, suminsured] of chosen) sums.choose(relation, suminsured)
  const amounts = () =>
    Object.fromEntries(sums.membersList.map(member => [member.relation, member.suminsured]))
  const offered = () => sums.suminsuredList('MOTHER').map(({ suminsured }) => suminsured)
  return { sums, toasts, amounts, offered }
}

test('nobody has more than the proposer, and nobody gets more without being asked', () => {
  const { sums, amounts, offered } = family(['SPOUSE', 75000], ['FATHER', 10000], ['SELF', 25000])
  expect(amounts()).toEqual({ SPOUSE: 25000, FATHER: 10000, SELF: 25000 })
  expect(offered()).toEqual([10000, 25000])
  sums.choose('SELF', 75000)
  expect(amounts()).toEqual({ SPOUSE: 25000, FATHER: 10000, SELF: 75000 })
  expect(offered()).toEqual([10000, 25000, 50000, 75000])
})

test('three children are insured at most, whichever they are', () => {
  const { sums, toasts, amounts } = family(['DAUGHTER', 10000], ['DAUGHTER2', 10000], ['DAUGHTER3', 10000])
  sums.choose('SON', 10000)
  sums.showNext('SON')
  expect(toasts).toEqual(Array(2).fill('Up to 3 dependent children allowed'))
  sums.choose('DAUGHTER2', 25000)
  expect(amounts()).toEqual({ DAUGHTER: 10000, DAUGHTER2: 25000, DAUGHTER3: 10000 })
  sums.remove('DAUGHTER')
  expect(sums.choose('SON', 10000)).toBe(true)
})

test('further children are asked about one by one, until they are taken out', () => {
  const { sums } = family(['SON', 10000])
  const further = () => sums.sections.filter(relation => /\d/.test(relation))
  sums.showNext('SON')
  sums.showNext('SON')
  sums.showNext('SON')
  expect(further()).toEqual(['SON2', 'SON3'])
  sums.remove('SON2')
  expect(further()).toEqual(['SON3'])
  sums.showNext('SON')
  expect(further()).toEqual(['SON2', 'SON3'])
})
