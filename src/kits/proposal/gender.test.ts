import { expect, test } from 'vitest'
import { insuredGender } from './gender'

test.each([
  ['MOTH', 'Grand Mother', undefined, 'FFF'],
  ['DAUG', 'Child 2', 'M', 'FFF'],
  ['SIST', 'Sister1', undefined, 'FFF'],
  ['FIL', 'Father-In-Law', 'F', 'MMM'],
  ['SON', 'Son4', undefined, 'MMM'],
  ['SON1', 'Child2', undefined, 'MMM'],
  ['SELF', 'Self', 'M', 'MFT'],
  ['SPOU', 'Spouse', undefined, 'FMF'],
  ['SPOU', 'Spouse', 'M', 'FMM'],
  ['SPOU', 'Spouse', '', 'FMF'],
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
