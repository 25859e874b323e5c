import { afterAll, beforeAll, expect, test } from 'vitest'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
beforeAll(async () => {
  opened = await openApp()
})
afterAll(() => opened.close())

test('the intro plays over the sign-in page until a tap ends it', async () => {
  const { page, address, shot, errors } = opened
  await page.goto(address)
  await page.getByLabel('User id').waitFor()
  await shot('intro')
  await page.touchscreen.tap(180, 200)
  await page.getByLabel('User id').fill('20011001')
  await shot('sign-in')
  expect(errors).toEqual([])
})
