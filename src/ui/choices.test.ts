import { expect, test } from 'vitest'
import { choiceCalled, choicesLike } from './choices'

test('a part of a title finds every choice that has it, and no text all of them', () => {
  const choices = ['Teacher', 'Head teacher', 'Farmer']
  expect([choicesLike('', choices), choicesLike('TEACH', choices)]).toEqual([
    choices,
    ['Teacher', 'Head teacher'],
  ])
  expect([choiceCalled('teacher ', choices), choiceCalled('teach', choices)]).toEqual(['Teacher', undefined])
})
