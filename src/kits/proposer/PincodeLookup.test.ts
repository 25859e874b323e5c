import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { PincodeLookup } from './PincodeLookup'

test('a late answer does not name the city of an earlier pincode', async () => {
  const answers: ((city: string) => void)[] = []
  const ask = () =>
    new Promise(resolve => {
      answers.push(city => resolve({ ReturnCode: '0', Data: { city, state: '' } }))
    })
  const lookup = new PincodeLookup({ service: { ask } } as unknown as App)
  const home = { pincode: '110001' } as MemberCard
  const first = lookup.stateCityService(home)
  home.pincode = '400001'
  const second = lookup.stateCityService(home)
  answers[1]('Mumbai')
  await second
  answers[0]('New Delhi')
  await first
  expect([home.city, lookup.status]).toEqual(['Mumbai', 'known'])
})

test('a pincode without a zone is in none', async () => {
  const ask = async () => ({ ReturnCode: '0', Data: { city: 'Mumbai', state: null, Zone: null } })
  const home = { pincode: '400001', zone: '' }
  await new PincodeLookup({ service: { ask } } as unknown as App).stateCityService(home)
  expect(home).toEqual({ pincode: '400001', city: 'Mumbai', state: '', zone: '' })
})
