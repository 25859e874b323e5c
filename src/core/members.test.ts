import { expect, test } from 'vitest'
import { membersArrayFunction } from './members'

test.each([
  ['SELF', 'Self', 'self', true],
  ['SPOU', 'Spouse', 'spouse', true],
  ['SON', 'Son', 'son', true],
  ['DAUG', 'Child', 'daughterIcon', true],
  ['FATH', 'Father', 'fatherIcon', true],
  ['MIL', 'Mother-In-Law', 'motherIcon', false],
  ['GRPA', 'Grand Parent', 'self', false],
  ['GRCH', 'Grandson', 'son', false],
])('the card of %s (%s) shows the picture "%s"', (code, title, picture, onScreen) => {
  expect(membersArrayFunction([{ code, title }])[0]).toMatchObject({
    imgUrl: `assets/imgs/${picture}.png`,
    showFamilyMemberOnScreen: onScreen,
    popupType: code === 'SON' || code === 'DAUG' ? '2' : '1',
  })
})
