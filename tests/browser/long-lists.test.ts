import { expect, onTestFinished, test } from 'vitest'
import { addTwoYears } from '../busy-agent'
import { openApp } from './open-app'

test('a list of thousands draws what is near the eye, counts all, and is found again where it was left', async () => {
  const { page, tap, type, reach, shot, errors, backend, signIn, close } = await openApp({ pictures: 'long' })
  onTestFinished(close)
  addTwoYears(backend.state, new Date())
  await signIn()
  await tap(/^Dashboard/)
  await tap(/^Quotes generated/)
  const rows = page.getByRole('article')
  const main = page.locator('main')
  await rows.first().getByRole('button', { name: 'Call' }).focus()
  await shot('top')

  // As fast as a thumb can.
  const fling = async () => {
    await main.evaluate(main => main.scrollBy(0, 600))
    return main.evaluate(({ scrollTop }) => scrollTop)
  }
  await expect.poll(fling, { interval: 30, timeout: 20_000 }).toBeGreaterThan(20_000)
  await expect.poll(() => rows.count()).toBeLessThan(50)
  expect(await page.evaluate(() => document.activeElement?.textContent)).toBe('Call')
  const inSight = () =>
    main.evaluate(main => {
      const { top } = main.getBoundingClientRect()
      const rows = [...main.querySelectorAll('article')]
      return [main.scrollTop, rows.find(row => row.getBoundingClientRect().top > top)?.textContent]
    })
  await expect.poll(async () => (await inSight())[1]).toContain('Asha Rao')
  const place = await inSight()
  await shot('down')
  await tap('Menu', 'FAQs')
  await reach('FAQs')
  await tap('Back')
  await rows.first().waitFor()
  expect(await inSight()).toEqual(place)
  await shot('back')

  await tap('Search')
  await type({ Search: 'Asha Rao 4' })
  await page.keyboard.press('Enter')
  await page.getByText('1111 found').waitFor()
  await rows.first().waitFor()
  await shot('found')
  expect(errors).toEqual([])
})
