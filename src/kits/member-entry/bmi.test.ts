import { expect, test } from 'vitest'
import { buildLoading, buildOf, usualBmi } from './bmi'
import type { MemberForm } from './form'

// At a height of one metre, the weight in kilograms is the body-mass index.
test.each([
  [30, '18.49', undefined],
  [30, '18.5', ['No', 0]],
  [30, '29.99', ['No', 0]],
  [30, '30', ['Yes', 0]],
  [30, '32', ['Yes', 0]],
  [30, '32.01', ['Yes', 15]],
  [30, '34', ['Yes', 15]],
  [30, '34.01', undefined],
  [16, '40', undefined],
  [50, '40', undefined],
  [15, '40', ['No', '']],
  [51, '10', ['No', '']],
])('at %d years, a body-mass index of %s is loaded with %j', (years, bmi, loading) => {
  const result = buildLoading(usualBmi, years, '100', bmi)
  expect(result && [result.bmiLoading, result.loadingPerc]).toEqual(loading)
})

test.each([
  ['', '', ['', '']],
  ["5' 7", '', ['170.18', '']],
  ['', '70.5', ['', '71']],
])('with "%s" for a height and "%s" for a weight, both stay so', (enteredHeight, personWt, kept) => {
  const build = buildOf(usualBmi, { enteredHeight, personWt } as MemberForm, 30)
  expect([build?.Height, build?.Weight]).toEqual(kept)
})
