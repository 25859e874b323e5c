import { expect, test } from 'vitest'
import { Journey } from './journey'
import { SessionStore } from './stores'

test('a new journey knows nothing of the last customer', () => {
  const session = new SessionStore()
  const journey = new Journey(session)
  const address = { pincode: '400001', zone: 'A' }
  session.set('ProposerDetails', '[{}]')
  session.set('TokenId', 'token')
  journey.HRW.selectedPlan = '2X'

  Object.assign(journey.HOR_Add, address)
  journey.clearAllForTwowheel()
  expect(journey.HOR_Add).toMatchObject({ pincode: '', zone: 'A' })

  Object.assign(journey.HOR_Add, address)
  journey.setDetailstoBlank()
  expect(journey.HOR_Add).toMatchObject({ pincode: '', zone: '' })
  expect(journey.HRW.selectedPlan).toBe('1X')
  expect([session.get('ProposerDetails'), session.get('TokenId')]).toEqual(['', 'token'])
})
