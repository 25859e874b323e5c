import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { expect, test } from 'vitest'

/** These open by name alone: the insurer has them, but no button of the app leads there. */
const unopened = [
  'CbPaymentFailurePage',
  'DashboardNewPage',
  'DisclaimerLunorPage',
  'ExpiredListingPage',
  'FourWheelerPremiumBreakupPage',
  'GetQuickQuotePinCodePage',
  'HealthOrvinPremiumBreakupPage',
  'HealthPolicyReviewPage',
  'HrwDisclaimerPage',
  'LoadMorePage',
  'NewDisclaimerPage',
  'NewhorDisclaimerPage',
  'NewqbDisclaimerPage',
  'PaymentpendingLunorPage',
  'PaymentpendingPage',
  'PolicyRenewedPage',
  'QbGetQuickQuotePage',
  'RenUpcomingRenewalsPage',
  'RenewalDashboardCalenderPage',
  'SearchResultPage',
  'TwOfflineRegistrationNumberPage',
  'TwoWheelerPage',
  'UpcomingListingPage',
  'UpcomingRenewalsPage',
  'WaitingperiodsPage',
]

test('every page that is named has its file, and every page but these is named somewhere', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  const pages = files.filter(file => /^(agent|products)\/.*Page\.ts$/.test(file))
  const named = files
    .filter(file => /\.(ts|vue)$/.test(file) && !file.endsWith('.test.ts'))
    .flatMap(file => readFileSync(join('src', file), 'utf8').match(/(?<=')\w+Page(?=')/g) ?? [])
  const expected = [...new Set([...named, ...unopened])].sort()
  expect(expected).toEqual(pages.map(file => basename(file, '.ts')).sort())
  expect(unopened.filter(name => named.includes(name))).toEqual([])
})
