/*
 * Looks up hospitals and handles brochures and films in a running app, with the back end's answers
 * altered where a case calls for it. Each journey signs in, pushes the page and waits for its
 * first data, since a search or a share needs the lists that arrive then. A fault that concerns
 * this first data has to be set before the page is pushed. The checks read the toasts, the last
 * request and the page in front.
 */
import { expect, test } from 'vitest'
import { HospitalLocatorPage } from '../../src/agent/information/HospitalLocatorPage'
import { HospitalSearchResultPage } from '../../src/agent/information/HospitalSearchResultPage'
import { KnowledgebasePage } from '../../src/agent/information/KnowledgebasePage'
import { LocationmapPage } from '../../src/agent/information/LocationmapPage'
import { coordinatesOf } from '../../src/agent/information/place'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

test('a hospital is found by its city and name, and shown on the map', async () => {
  const { app, toasts, requests } = await startApp()
  await signIn(app)
  app.nav.push('HospitalLocatorPage', { gotoWhichPage: 'hospital' })
  const page = await front(app, HospitalLocatorPage)
  await until(() => page.allStateCity.length, 'the states')
  await page.goToSearchResultPage()
  page.state = 'Goa'
  page.hospitalName = 'lotus'
  await page.goToSearchResultPage()
  expect(toasts.slice(-2)).toEqual([
    'Please search by any one from above options',
    'Please search by State with city',
  ])
  // Fields that were filled and emptied again no longer count as untouched: this time the search
  // goes out, with both members blank.
  page.state = page.hospitalName = ''
  await page.goToSearchResultPage()
  expect(requests.at(-1)?.record).toEqual({ cityORstate: '', hospital: '' })
  await front(app, HospitalSearchResultPage)
  app.nav.pop()
  Object.assign(page, { state: 'Goa', hospitalName: 'lotus' })
  page.city = page.cityList[0]
  await page.goToSearchResultPage()
  expect(requests.at(-1)?.record).toEqual({ cityORstate: 'Panaji', hospital: 'lotus' })
  const list = await front(app, HospitalSearchResultPage)
  expect(list.hospitalDataList).toHaveLength(1)
  list.showLocationInMap(list.hospitalDataList[0])
  expect((await front(app, LocationmapPage)).map?.centre).toHaveLength(2)
})

test('in a state without cities a hospital is found by its name', async () => {
  const { app, faults, requests, toasts } = await startApp()
  await signIn(app)
  // With no city to choose, the state alone still brings the warning. Once a name is given the
  // search goes out, and the state is left out of the request.
  const Details = [{ State: 'Lakshadweep', City: [] }]
  faults.set('NetworkLocator.svc/GetStateDetails', { ReturnCode: '0', Data: { Details } })
  app.nav.push('HospitalLocatorPage', { gotoWhichPage: 'hospital' })
  const page = await front(app, HospitalLocatorPage)
  await until(() => page.allStateCity.length, 'the states')
  page.state = 'Lakshadweep'
  await page.goToSearchResultPage()
  expect(toasts.at(-1)).toBe('Please search by State with city')
  page.hospitalName = 'lotus'
  await page.goToSearchResultPage()
  expect(requests.at(-1)?.record).toEqual({ cityORstate: '', hospital: 'lotus' })
})

test('a state without a name is left out', async () => {
  const { app, faults } = await startApp()
  await signIn(app)
  const Details = [
    { State: null, City: null },
    { State: 'Goa', City: 'Panaji' },
  ]
  faults.set('NetworkLocator.svc/GetStateDetails', { ReturnCode: '0', Data: { Details } })
  app.nav.push('HospitalLocatorPage')
  const page = await front(app, HospitalLocatorPage)
  await until(() => page.allStateCity.length, 'the states')
  expect(page.allStateCity).toEqual([{ State: 'Goa', City: 'Panaji' }])
})

// Coordinates may come as text and are converted. Blank text and null need care because Number
// turns both into 0, which is a real position on a map. 95 is refused because latitudes end at 90.
test.each([
  ['18.5', 73.8, [18.5, 73.8]],
  ['', '', undefined],
  [null, undefined, undefined],
  ['north', '73', undefined],
  [95, 73, undefined],
])('%j, %j is %j on a map', (lat, longitude, expected) => {
  expect(coordinatesOf(lat, longitude)).toEqual(expected)
})

test('brochures are those of the chosen product, and go to whoever can be reached', async () => {
  const { app, toasts, faults, requests, backend, phone } = await startApp()
  await signIn(app)
  app.nav.push('KnowledgebasePage')
  const page = await front(app, KnowledgebasePage)
  await until(() => page.collateralsData.length, 'the brochures')
  const [brochure] = page.collateralsData
  page.shareClick(brochure)
  page.mobile = '9876543210'
  await page.shareButton()
  // With a mobile number alone the member is left out of the request altogether, not sent blank.
  expect(requests.at(-1)?.record).not.toHaveProperty('cust_email')
  page.shareClick(brochure)
  // The first three rows fail and leave the form open, so one shareClick serves all four. A bad
  // e-mail address stops the sending even beside a good mobile number.
  for (const [email, mobile, toast] of [
    ['', '', 'Please enter email or mobile.'],
    ['', '98765', 'Please enter 10 digit mobile number.'],
    ['asha@', '9876543210', 'Please enter valid email.'],
    ['asha@example.in', '', 'Document has been sent successfully.'],
  ]) {
    Object.assign(page, { email, mobile })
    await page.shareButton()
    expect(toasts.at(-1)).toBe(toast)
  }
  expect(backend.state.outbox.at(-1)).toMatchObject({ to: 'asha@example.in', link: 'brochures/HKL' })
  page.shareClick({ ...brochure, Url: undefined })
  expect([page.shared, toasts.at(-1)]).toEqual([
    undefined,
    'The insurer has sent no name or no address for this brochure.',
  ])

  // When no answer comes the list is emptied, so brochures of the former product are not offered
  // under the new one.
  faults.set('RODazave.svc/GetKnowledgeBaseData', 'unreachable')
  page.product = 'wexor'
  await page.getKnowledgeBaseData('wexor')
  expect([page.collateralsData, page.serviceResponsePopup]).toEqual([[], false])

  await page.videoClick({ Url: 'javascript:alert(1)' })
  expect([page.videoLink, toasts.at(-1)]).toEqual(['', 'The insurer has sent no address for this film.'])
  // Being offline is noticed before the link is set, so even a usable address starts no film.
  phone.setOnline(false)
  await page.videoClick({ Url: 'https://films.example/HKL' })
  expect([page.videoLink, page.serviceMessage]).toEqual(['', app.service.InternetDownMessage])
})
