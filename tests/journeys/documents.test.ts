import { expect, test } from 'vitest'
import { AcrUploadDownLoadPage } from '../../src/agent/documents/AcrUploadDownLoadPage'
import { HealthSearchAndDownloadViewDetalsPage } from '../../src/agent/documents/HealthSearchAndDownloadViewDetalsPage'
import { PdfDownloadPage } from '../../src/agent/documents/PdfDownloadPage'
import { SearchAndDownloadPage } from '../../src/agent/documents/SearchAndDownloadPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

const pdf = (text: string) => new File([text], 'form.pdf', { type: 'application/pdf' })

test('a signed form is sent, replaced by a newer one, and read', async () => {
  const { app, phone, toasts, backend } = await startApp()
  await signIn(app)
  app.nav.push('AcrUploadDownLoadPage')
  const empty = await front(app, AcrUploadDownLoadPage)
  await until(() => empty.list?.ended, 'the empty list')
  empty.uploadNew()
  const form = await front(app, PdfDownloadPage)
  form.productType = 'Health Reriro'
  form.policyNumber = 'HKL-26-01-0000001-00-000'
  await form.proceed()
  expect(toasts.at(-1)).toBe('Please upload ACR file')
  phone.chosenFile = pdf('<script>')
  await form.choose()
  await form.proceed()
  expect([form.serviceMessage, app.nav.top]).toEqual(['Please choose a PDF file.', form])

  phone.chosenFile = pdf('%PDF-first')
  await form.choose()
  phone.chosenFile = undefined
  await form.choose()
  await form.proceed()
  const list = await front(app, AcrUploadDownLoadPage)
  await until(() => list.list?.rows.length, 'the form')
  list.edit(list.lists.ACR.rows[0])
  const again = await front(app, PdfDownloadPage)
  phone.chosenFile = pdf('%PDF-second')
  await again.choose()
  await again.proceed()
  const last = await front(app, AcrUploadDownLoadPage)
  await until(() => last.list?.rows.length, 'the new form')
  expect(last.list?.rows).toHaveLength(1)
  last.download(last.lists.ACR.rows[0])
  await until(() => phone.browser?.html.includes('%PDF-second'), 'the PDF')
  expect(backend.state.uploads).toHaveLength(1)
  while (app.nav.top !== empty) app.nav.top?.onBackClick()
  await until(() => empty.list?.rows.length, 'the form in the list below')
})

test('a policy is found by its number, if its holder is named too', async () => {
  const { app, backend, phone, toasts, faults } = await sellUntil({ entry: 'BuyPage' }, ResultPage)
  const [{ PolicyNo }] = backend.state.policies
  app.nav.push('SearchAndDownloadPage')
  const page = await front(app, SearchAndDownloadPage)
  await page.proceed()
  expect(toasts.at(-1)).toBe('Please fill all the details to proceed')
  page.startDate = '23-12-2026'
  await page.datePickEndDate()
  expect([toasts.at(-1), page.startDate]).toEqual(['Please enter valid Policy Start Date first', ''])
  Object.assign(page, {
    policyNo: PolicyNo.replaceAll('-', ''),
    custName: 'Somebody Else',
    custEmailID: 'asha@example.in',
    custMobileNo: '9876543210',
    transID: 'T1',
    startDate: '22-12-2026',
    endDate: '22-12-2026',
    product: 'HKL',
    source: 'Agent',
    zone: 'West',
  })
  page.onDateChange3()
  expect([toasts.at(-1), page.endDate]).toEqual([
    'Policy End Date should be grater than Policy Start Date',
    '',
  ])
  page.endDate = '21-12-2027'
  await page.proceed()
  expect(toasts.at(-1)).toBe('No results found')
  page.custName = 'asha rao'
  await page.proceed()
  const found = await front(app, HealthSearchAndDownloadViewDetalsPage)
  faults.set('Dashboard.svc/GetPDFDashboard', { ReturnCode: '0', Data: { PdfLink: null } })
  await found.onViewButtonClick()
  expect(toasts.at(-1)).toBe('The insurer has sent no address for this document.')
  faults.clear()
  await found.onViewButtonClick()
  await until(() => phone.browser.html.startsWith('%PDF'), 'the policy')
})

test('a policy can be searched for although the products did not arrive at the start', async () => {
  const products = 'RODazave.svc/GetDropDownValues'
  const { app, faults } = await startApp({ faults: { [products]: 'unreachable' } })
  await signIn(app)
  faults.delete(products)
  app.nav.push('SearchAndDownloadPage')
  const page = await front(app, SearchAndDownloadPage)
  await until(() => page.prodType.length, 'the products')
})
