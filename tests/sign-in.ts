import { DEMO_PASSWORD } from '../backend/data/agents'
import { LandingScreenPage } from '../src/agent/LandingScreenPage'
import { LoginPage } from '../src/agent/LoginPage'
import type { App } from '../src/app/app'
import { front } from './start-app'

/** Fills the sign-in page in front as an agent does, and presses its button. */
export async function logIn(app: App, user = '20011001', { remember = false } = {}) {
  const page = await front(app, LoginPage)
  page.employeeID = user
  page.password = DEMO_PASSWORD
  page.keepSignedIn = remember
  if (user.startsWith('3')) page.userType = 'Employees'
  await page.loginBtn()
}

/** Signs in, and gives the home page. */
export async function signIn(app: App, user?: string) {
  await logIn(app, user)
  return front(app, LandingScreenPage)
}
