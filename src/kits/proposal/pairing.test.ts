import { expect, test } from 'vitest'
import { insuredGender, pairCards } from './pairing'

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
  ['MOTH', 'Grand Mother', undefined, 'FFF'],
  ['DAUG', 'Child 2', 'M', 'FFF'],
  ['SIST', 'Sister1', undefined, 'FFF'],
  ['FIL', 'Father-In-Law', 'F', 'MMM'],
  ['SON', 'Son4', undefined, 'MMM'],
  ['SELF', 'Self', 'M', 'MFT'],
  ['SPOU', 'Spouse', undefined, 'FMF'],
  ['SPOU', 'Spouse', 'M', 'FMM'],
  ['Live-In Partner', 'Live-in Partner', undefined, 'FMF'],
  ['UNCLE', 'Uncle', 'M', 'MMM'],
])(
  'a "%s" titled "%s" with gender %s is %s beside a man, a woman and a third gender',
  (code, title, Gender, genders) => {
    expect(['M', 'F', 'T'].map(proposer => insuredGender(proposer, { code, title, Gender })).join('')).toBe(
      genders,
    )
  },
)

test('some products count the partner of a third-gender proposer as one too', () => {
  expect(insuredGender('T', { code: 'SPOU', title: 'Spouse', Gender: 'M' }, true)).toBe('T')
})
