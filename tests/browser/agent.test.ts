import { expect, test } from 'vitest'
import { openApp } from './open-app'

test('the pages around sign-in', async () => {
  const { page, signIn, shot, errors, close } = await openApp({ pictures: 'agent' })
  try {
    await signIn()
    await page.getByRole('button', { name: 'Menu' }).tap()
    await page.getByRole('button', { name: 'View Profile' }).tap()
    await page.getByText('IMD Code').waitFor()
    await shot('profile')
    await page.getByRole('button', { name: 'change password' }).tap()
    await page.getByText('Confirm Password').waitFor()
    await shot('password')
    expect(errors).toEqual([])
  } finally {
    await close()
  }
})

test('whatever fails unforeseen is told, and the app goes on', async () => {
  const { page, signIn, tap, close } = await openApp()
  try {
    await signIn()
    await tap('Hospital List')
    await page.evaluate(() => void Promise.reject(Error('Nobody has foreseen this.')))
    await page.getByText('Something went wrong! Please try again.').waitFor()
    await tap('Back')
    await page.getByRole('button', { name: 'Hospital List' }).waitFor()
  } finally {
    await close()
  }
})

test('nobody else can run a script in the app', async () => {
  const { page, address, errors, close } = await openApp()
  try {
    await page.goto(address)
    await page.getByLabel('User id').waitFor()
    const picture = '<img src="/none" onerror="document.title = `Taken`">'
    await page.evaluate(html => document.body.insertAdjacentHTML('beforeend', html), picture)
    await expect.poll(() => errors.join()).toContain('Content Security Policy')
    expect(await page.title()).not.toBe('Taken')
  } finally {
    await close()
  }
})

test('a film cannot take the place of the app', async () => {
  const { page, address, signIn, tap, close } = await openApp()
  try {
    const body = '<p>A film</p><script>top.location = "/elsewhere"</script>'
    await page.route(/films/, route => route.fulfill({ contentType: 'text/html', body }))
    await signIn()
    await tap('e-Training')
    await tap(/^How to present it/)
    await page.frameLocator('iframe').getByText('A film').waitFor()
    await tap('Close')
    expect(page.url()).toBe(address)
  } finally {
    await close()
  }
})

test('whoever is signed in has the menu in quick quotes, and where a pincode or a deductible comes first', async () => {
  const { signIn, tap, choose, reach, close } = await openApp()
  try {
    await signIn()
    await tap('Menu', 'Quick quote', /Health Insurance ./, /Health Reriro/, 'Individual', 'Self')
    await choose('Age', '36-40 years')
    await choose('Marital status', 'Single')
    await choose('Sum insured', 'si002')
    await tap('Save', 'Get quote')
    await reach('Quick quote')
    await tap('Menu', 'Buy policy', /Health Insurance ./, /Health Orvin/)
    await reach('Get a quick quote')
    await tap('Menu', 'Buy policy', /Health Insurance ./, /Zelmar Top-up/)
    await reach('Buy Top-up Policy')
    await tap('Menu', 'Home')
  } finally {
    await close()
  }
})
