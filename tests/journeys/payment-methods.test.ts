import { expect, test } from 'vitest'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { BuyLunorPage } from '../../src/products/health-lunor/BuyLunorPage'
import { PaymentMethodLunorPage } from '../../src/products/health-lunor/PaymentMethodLunorPage'
import { PaymentSuccessLunorPage } from '../../src/products/health-lunor/PaymentSuccessLunorPage'
import { lunorPlans } from '../../src/products/health-lunor/plans'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { PaymentSuccessPage } from '../../src/products/health-reriro/PaymentSuccessPage'
import { atPayment } from '../ready-to-pay'
import { saleFrom } from '../sales'
import { goOn, sellUntil } from '../selling'
import { front } from '../start-app'

const lunor = { plans: lunorPlans, CoverType: 'classic' }

test.each([
  ['Payment.svc', 'HealthReriro', () => atPayment(PaymentMethodPage)],
  ['HUPayment.svc', 'HealthLunor', () => atPayment(PaymentMethodLunorPage, lunor)],
] as const)('what %s receives, member by member', async (file, product, start) => {
  const { app, page, requests, proposal, answers } = await start()
  answers.push(true, true, true)
  const { QuotationID, UID, ReferenceNo, CalculatedServiceResp } = proposal.planCardDetails
  const ids = { QuotationID, UID, PID: app.session.get('policyID') }
  const Amount = CalculatedServiceResp.PremWithServTax

  await page.CheckAgentFloat()
  await page.sendPaymentLink()
  await page.sendFibePaymentLink()
  Object.assign(page.cheque, { chequeNumber: '000123', chequeDate: '30-12-2026', issuerName: 'Asha Rao' })
  page.cheque.chooseBank({ BankName: 'Banyan Bank ', BankCode: 'B102' })
  await page.submitCheque()
  await page.AgentFloat()
  const question = `${file}/GetPaymentDetails`
  const texts = requests
    .filter(({ path }) => path !== question)
    .map(({ path, record }) => `${path} ${JSON.stringify(record)}`)
  const expected: [string, object][] = [
    [
      'RODazave.svc/GetAgentFloatStatus',
      {
        AgentCode: app.session.get('username'),
        PolicyAmt: Amount,
        contractType: file === 'Payment.svc' ? 'HKI' : 'HUI',
      },
    ],
    [`${file}/PaymentRequestByLink`, ids],
    [
      'FibeService.svc/FibeLoginDetails',
      {
        ...ids,
        borrowerFirstName: 'Asha',
        borrowerMiddleName: '',
        borrowerLastName: 'Rao',
        borrowerDob: '05-12-1990',
        borrowerGender: 'Female',
        borrowerEmail: 'asha@example.com',
        borrowerPhone: '9876543210',
        borrowerAddressLine1: '4 Lake Road',
        borrowerAddressLine2: '',
        borrowerPincode: '560001',
        applicationPremiumAmount: Amount,
        productTenure: '1',
        applicationNo: ReferenceNo,
        applicationProductName: product,
        businessType: 'NB',
        City: 'Bengaluru',
        State: 'Karnataka',
        employmentType: 'SALARIED',
        panNumber: 'ABCPR1234K',
        maritalStatus: 'Married',
        policyApplicantName: '',
        isBorrowerPrimaryHolder: true,
        customerConsent: true,
      },
    ],
    [
      `${file}/PaymentRequestByCheque`,
      {
        ...ids,
        Amount,
        IssuerName: 'Asha Rao',
        Bank: 'Banyan Bank',
        Chequeno: '000123',
        Chequedate: '30-12-2026',
        Chequephoto: '',
        CheckType: 'L',
        BSBCode: 'B102',
      },
    ],
    ['Payment.svc/GetPaymentDetails_AF', ids],
  ]
  expect(texts).toEqual(expected.map(([path, record]) => `${path} ${JSON.stringify(record)}`))
})

test('a cheque is asked for piece by piece, and its bank chosen from the list', async () => {
  const { page, phone, toasts, app } = await atPayment(PaymentMethodPage)
  const { cheque } = page
  phone.pickedDate = new Date(2026, 11, 30)
  const steps = [
    () => {},
    () => (cheque.chequeNumber = '12345'),
    () => (cheque.chequeNumber = '123456'),
    () => cheque.DatePick(),
    () => (cheque.bankName = 'banyan '),
    () => cheque.chooseBank({ ...cheque.bank_list[0], BankCode: undefined }),
    () => {
      cheque.onCountryTextChange()
      cheque.chooseBank(cheque.bank_list[0])
    },
    () => {
      cheque.onCountryTextChange()
      cheque.issuerName = 'Asha Rao'
    },
  ]
  for (const step of steps) {
    await step()
    await page.submitCheque()
  }
  expect(toasts).toEqual([
    'Please enter Cheque number.',
    'Please enter valid Cheque number.',
    'Please enter cheque date',
    'Please enter Bank name.',
    'Please select bank name.',
    'The insurer has sent no code for this bank. Please choose another way to pay.',
    'Please enter Issuer name.',
    'Please select bank name.',
  ])
  expect(phone.pickedLimits).toMatchObject({
    earliest: new Date('2026-12-22T12:00:00'),
    latest: new Date('2027-01-21T12:00:00'),
  })
  cheque.chooseBank(cheque.bank_list[0])
  await page.submitCheque()
  expect((await front(app, PaymentSuccessPage)).ending).toBe('cheque')
})

test('the photo of a cheque goes along once it can be read', async () => {
  const { page, phone, toasts } = await atPayment(PaymentMethodPage)
  phone.picture = { address: async () => 'blob:1', base64: () => Promise.reject(new Error('unreadable')) }
  await page.cheque.captureImage()
  expect([toasts, page.cheque.thumbnail]).toEqual([[], ''])
  phone.picture = { address: async () => 'blob:2', base64: async () => 'cGhvdG8=' }
  await page.cheque.captureImage()
  expect(toasts).toEqual(['Cheque image is captured.'])
  expect(page.cheque.record.Chequephoto).toBe('cGhvdG8=')
})

test('the float pays once its balance is known', async () => {
  const { page, toasts, backend, faults, app } = await atPayment(PaymentMethodPage)
  faults.set('RODazave.svc/GetAgentFloatStatus', { ReturnCode: '500', ReturnMsg: 'No float.' })
  await page.CheckAgentFloat()
  expect([page.showAgentFloat, toasts]).toEqual([false, ['No float.']])
  faults.clear()
  backend.state.agents['20011001'].floatBalance = 1
  await page.CheckAgentFloat()
  expect([page.showAgentFloat, page.floatMessage]).toEqual([true, '1.00'])
  await page.AgentFloat()
  expect(toasts).toEqual(['No float.', 'Your float balance is too low for this premium.'])
  expect(app.nav.top).toBe(page)
})

test('no document is asked for while a paid policy has no number', async () => {
  const { page, app, faults } = await atPayment(PaymentMethodPage)
  faults.set('Payment.svc/GetPaymentDetails_AF', { ReturnCode: '0', Data: { TransactionID: 'T1' } })
  await page.AgentFloat()
  const result = await front(app, PaymentSuccessPage)
  expect([result.ending, result.showFooter]).toEqual(['paid', true])
})

test('the policy document: asked for until it is granted, and only safe addresses open', async () => {
  const { page, app, faults, backend, phone } = await atPayment(PaymentMethodLunorPage, lunor)
  await page.AgentFloat()
  const result = await front(app, PaymentSuccessLunorPage)
  faults.set('RODazave.svc/CreatePDF', { ReturnCode: '500', ReturnMsg: 'Not now.' })
  await result.createPDF()
  expect([result.serviceMessage, result.showFooter]).toEqual(['Not now.', false])
  result.serviceResponseOkButton()
  faults.set('RODazave.svc/CreatePDF', 'unreachable')
  await result.createPDF()
  result.serviceResponseOkButton()
  expect(app.nav.top).toBe(result)
  faults.clear()
  await result.createPDF()
  expect([result.pdfpopupClose, result.showFooter]).toEqual([true, true])
  expect(backend.state.outbox.at(-1)?.link).toBe(`documents/${backend.state.policies[0].document}`)
  phone.setOnline(false)
  result.showPDF()
  expect([phone.browsers, result.serviceMessage]).toEqual([[], app.service.InternetDownMessage])
  phone.setOnline(true)
  result.showPDF()
  expect(phone.browsers).toHaveLength(1)
  result.data.PDF = 'javascript:alert(1)'
  result.showPDF()
  expect(phone.browsers).toHaveLength(1)

  app.session.set('ckyc_number', 'of the last customer')
  result.generateNew()
  await front(app, BuyLunorPage)
  expect([app.session.get('ckyc_number'), app.session.get('email')]).toEqual(['', ''])
})

const [own, confirmed] = ['9876543210', '9123456789']

/** Who gets which message, once the password has gone to another number than the proposal's. */
test.each([
  ['a cheque', 'PremiumBuyPage', own],
  ['a cheque', 'PaPremiunBuyPage', own],
  ['a cheque', 'FourWheelersNumberPage', own],
  ['a cheque', 'BuyPage', own],
  ['a link', 'PremiumBuyPage', own],
  ['a link', 'PaPremiunBuyPage', own],
  // The agent can see and change the number.
  ['a link', 'TwRegistrationNumberPage', confirmed],
  ['a link', 'FourWheelersNumberPage', confirmed],
  ['a loan', 'PremiumBuyPage', confirmed],
])(
  'for %s of a sale from %s the agent reads the number that gets the message',
  async (way, entry, number) => {
    const sale = saleFrom(entry)
    const started = await sellUntil(sale, ConfirmationPage)
    const { app, backend } = started
    started.page.mobile = confirmed
    const page = await goOn(started, sale, PaymentPage)
    if (way === 'a cheque') {
      Object.assign(page.cheque, { chequeNumber: '000123', chequeDate: '30-12-2026', issuerName: 'Asha Rao' })
      page.cheque.chooseBank({ BankName: 'Banyan Bank', BankCode: 'B102' })
      await page.submitCheque()
    } else if (way === 'a link') {
      expect(page.mobile).toBe(number)
      await page.sendPaymentLink()
    } else await page.sendFibePaymentLink()
    expect((await front(app, ResultPage)).mobile).toBe(number)
    expect(backend.state.outbox.at(-1)).toMatchObject({ kind: 'SMS', to: number })
  },
)
