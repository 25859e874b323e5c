import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { pairCards } from './pairing'
import { isAsPriced } from './priced'

test.each([
  ['each card at its place', 'SELF SPOU SON', 'SELF SPOU SON', '0 1 2'],
  ['any case', 'self SPOU', 'SELF spou', '0 1'],
  ['two sons behind an uninsured proposer', 'SON SON', 'SELF SON SON', '1 2'],
  ['cards in another order', 'SPOU SON SELF SON', 'SELF SON SON SPOU', '3 1 0 2'],
  ['more cards than priced persons', 'SELF', 'SELF SPOU', '0'],
  ['a card of another relation', 'SELF SPOU', 'SELF SON', undefined],
  ['two priced sons but one card', 'SON SON', 'SON', undefined],
])('pairs %s', (_, priced, codes, places) => {
  const members = codes.split(' ').map(code => ({ code }))
  const cards = pairCards(
    priced.split(' ').map(Relation => ({ Relation })),
    members,
  )
  expect(cards?.map(card => members.indexOf(card)).join(' ')).toBe(places)
})

test.each([
  ['the only card', { Relation: 'SELF' }, 'Self1', 'Self1'],
  ['the son of an uninsured proposer', { Relation: 'SON' }, 'SELF SON', 'SON'],
  ['a relation by its other name', { InsuredRelation: 'SPOU' }, 'SELF SPOU', 'SPOU'],
  ['nobody else', { Relation: 'SON' }, 'SELF SPOU', undefined],
])('pairs a person priced alone with %s', (_, priced, codes, code) => {
  const members = codes.split(' ').map(code => ({ code }))
  expect(pairCards(priced, members)?.map(card => card.code)).toEqual(code && [code])
})

test('pairs persons by their numbers, whatever the order of the answer and of an uninsured proposer', () => {
  const pairs = (numbers: (string | number)[], isSelected: string) => {
    const members = ['SELF', 'SON', 'SON'].map((code, i) => ({ code, ...(!i && { isSelected }) }))
    const rows = numbers.map(MemberId => ({ MemberId, Relation: MemberId === '1' ? 'SELF' : 'SON' }))
    return pairCards(rows, members)?.map(card => members.indexOf(card))
  }
  expect(pairs([3, '2', '1'], 'Y')).toEqual([2, 1, 0])
  expect(pairs([3, 2], 'N')).toEqual([2, 1])
})

const born = (text: string) =>
  text.split(', ').map(person => {
    const [code, age] = person.split(' ')
    return { code, age } as MemberCard
  })

test.each([
  ['written otherwise', 'SELF 3/8/1992 00:00:00', 'SELF 03-08-1992', true, true],
  ['in another order', 'SPOU 01/02/1990, SELF 03/08/1992', 'SELF 03-08-1992, SPOU 01-02-1990', true, true],
  ['without the proposer', 'SON 01/02/2015', 'SELF 03-08-1992, SON 01-02-2015', true, true],
  ['of nobody', 'SELF ', 'SELF 03-08-1992', true, true],
  ['of another son', 'SON 01/02/2015, SON 02/02/2017', 'SON 01-02-2015, SON 02-02-2016', false, true],
  ['changed', 'SELF 03/08/1992, SPOU 01/02/1990', 'SELF 04-08-1992, SPOU 01-02-1990', false, false],
])('dates of birth priced %s', (_, priced, cards, all, first) => {
  const Member = born(priced).map(({ code, age }) => ({ Relation: code, InsuredDob: age }))
  const card = { Request: { BeneficiaryDetails: { Member } } } as PlanCard
  const members = born(cards)
  expect([isAsPriced(card, members), isAsPriced(card, members, members[0])]).toEqual([all, first])
})
