import { expect, test } from 'vitest'
import { pairCards } from './pairing'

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
