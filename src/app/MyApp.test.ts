import { expect, test } from 'vitest'
import { signIn } from '../../tests/sign-in'
import { front, startApp, until } from '../../tests/start-app'
import { LoginPage } from '../agent/LoginPage'

test('the back button leaves the app from its front doors alone', async () => {
  const { app, root, phone, questions, answers } = await startApp()
  phone.pressBack()
  expect(questions).toEqual([])
  await front(app, LoginPage)
  answers.push(false, true)
  await root.backButtonFunction()
  expect(questions[0]).toMatchObject({
    title: 'Close Application',
    message: 'Do you want to close this application?',
  })
  expect(phone.left).toBe(false)
  await root.backButtonFunction()
  expect(phone.left).toBe(true)

  await app.nav.push('ProductBenefitsPage')
  await root.backButtonFunction()
  expect([questions.length, app.nav.topName]).toEqual([2, 'ProductBenefitsPage'])
})

test.each([
  ['session', 1],
  ['phone', 1],
  ['nowhere', 0],
])('on a quick quote it asks those who signed in (record kept: %s)', async (kept, asked) => {
  const { app, root, phone, questions } = await startApp()
  await front(app, LoginPage)
  const record = JSON.stringify({ username: '20011001' })
  if (kept === 'session') app.session.set('UserId', '20011001')
  if (kept === 'phone') await phone.secureStore.set('userData', record)
  await app.nav.push('QuickQuotePage')
  await root.backButtonFunction()
  expect(questions.length).toBe(asked)
})

test('a session that ends empties its store and leads to sign-in; the name stays', async () => {
  const { app, root } = await startApp()
  await signIn(app)
  app.service.logoutOnTokenIssue()
  await until(() => app.nav.topName === 'LoginPage')
  expect(app.session.get('UserId')).toBeUndefined()
  expect(root.username).toBe('20011001')
})

test('a home page that was used keeps nothing of what lies below it, and stays the way back', async () => {
  const { app, root } = await startApp()
  await signIn(app)
  const list = await app.nav.push('DashboardListingPage', { Type: 1 })
  const { length } = app.nav.pages
  await app.nav.push('LandingScreenPage')
  // The pages below stay for now: if the home page cannot be drawn, it leads back to them.
  expect(app.nav.pages).toContain(list)
  root.home()
  await until(() => app.nav.pages.length === length + 2)
  expect(app.nav.pages).not.toContain(list)
  await app.nav.push('FaqPage')
  app.nav.pop()
  expect([app.nav.topName, app.nav.pages.length]).toEqual(['LandingScreenPage', length + 2])
})

test('the frame tells pages when the network goes and comes', async () => {
  const { app, phone } = await startApp()
  phone.setOnline(false)
  expect(app.service.globeNetworkStatus).toBe(0)
  phone.setOnline(true)
  expect(app.service.globeNetworkStatus).toBe(1)
})
