import { expect, test } from 'vitest'
import { LoginPage } from '../../src/agent/LoginPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import type { PlanDefinition } from '../../src/kits/plans/definition'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { BuyProposerDetailsPage } from '../../src/products/health-reriro/BuyProposerDetailsPage'
import { reriroPlans } from '../../src/products/health-reriro/plans'
import { agentWith } from '../premiums'
import { saleFrom } from '../sales'
import { sellUntil } from '../selling'
import { front, goBackTo, until } from '../start-app'

const enquiry = 'QuotePurchase.svc/ENQ_Policy'
const save = 'QuotePurchase.svc/Proceed_Policy'
const kycResult = 'CKYC.svc/GetCKYCEncDetails'

const contact = { name: 'asha  RAO ', email: 'asha@example.in', mobile: '9876543210' }

/** The buy popup over the two-year premium of a person insured alone. */
async function aboutToBuy() {
  const agent = await agentWith('HKI', { Self: 36 })
  const page = await agent.openPremiums()
  page.selectSumInsured(page.cardsOnShow[1])
  page.buyPopUpOpen()
  page.buyer.contact = { ...contact }
  return { ...agent, page }
}

test('a purchase leads from the contact over the KYC check to the opened proposer page', async () => {
  const { app, page, phone, requests, sent, toasts } = await aboutToBuy()
  requests.length = 0
  page.proceedMemberDetailsPage()
  await phone.browser.press('Verify', { name: 'Asha Rao', gender: 'F' })
  await until(() => requests.length === 4)
  expect(requests.map(({ path }) => path.split('/')[1])).toEqual([
    'GetCKYCEncDetails',
    'Proceed_Policy',
    'SendQuotationByEmail',
    'SendQuotationBySMS',
  ])
  const [{ stage, Client, Risk }] = sent(save)
  expect({ stage, ...Client }).toMatchObject({
    stage: '1',
    Salutation: 'MRS',
    FirstName: 'Asha Rao',
    Gender: 'F',
  })
  expect(Risk.MemberDetails[0]).toMatchObject({ proposerName: 'Asha Rao', mobile: '9876543210' })
  expect(toasts).toContain('CKYC Verification Successful.')
  const proposerPage = await front(app, BuyProposerDetailsPage)
  const [{ age, insuredCode }] = page.membersInsured
  expect(proposerPage.memberDetails).toMatchObject([{ age, insuredCode, proposerName: 'Asha Rao' }])
  expect(proposerPage.selectedCardArray).toEqual(page.insuranceDetailsToSend)
})

const noAnswer = 'Something went wrong! Please try again.'

test.each<[string, (agent: Awaited<ReturnType<typeof aboutToBuy>>) => unknown, string | undefined]>([
  ['the web page is closed', ({ phone }) => phone.browser.close(), undefined],
  ['the registry refuses', ({ phone }) => phone.browser.press('Fail'), undefined],
  ['the date of birth differs', ({ phone }) => phone.browser.press('Verify', { dob: '13-05-1990' }), 'date'],
  ['the registry has an empty date', ({ phone }) => phone.browser.press('Verify', { dob: '' }), 'date'],
  [
    'no answer comes',
    ({ phone, faults }) => {
      faults.set(kycResult, 'unreachable')
      return phone.browser.press('Verify')
    },
    noAnswer,
  ],
  [
    'the answer holds no result',
    ({ phone, faults }) => {
      faults.set(kycResult, 'rubbish')
      return phone.browser.press('Fetch')
    },
    noAnswer,
  ],
  [
    'the check was not passed after all',
    ({ phone, faults, backend }) => {
      faults.set(kycResult, () => {
        backend.state.kycResults = {}
        return undefined
      })
      return phone.browser.press('Verify')
    },
    'The proposer has not passed the KYC check yet.',
  ],
])('when %s, the agent is told so and nothing is saved', async (_, end, popup) => {
  const agent = await aboutToBuy()
  const { page, sent, toasts } = agent
  const proceeding = page.proceedMemberDetailsPage()
  await end(agent)
  await proceeding
  const shown = page.registry.ProposalDatePopup ? page.serviceMessage || undefined : 'date'
  expect(shown).toBe(popup)
  if (!popup) expect(toasts).toContain('Verification Not Successful.')
  expect(sent(save)).toEqual([])
  expect(page.insuranceDetailsToSend).toBeDefined()
})

test('who fails the check is asked about no more', async () => {
  const { page, phone, sent } = await aboutToBuy()
  const proceeding = page.proceedMemberDetailsPage()
  await phone.browser.press('Fail')
  await proceeding
  expect(sent(kycResult)).toEqual([])
})

test('an agent whose session ended over the premiums is led to sign-in', async () => {
  const { app, page, phone, backend, toasts } = await aboutToBuy()
  backend.state.sessions = []
  const proceeding = page.proceedMemberDetailsPage()
  await phone.browser.close()
  await proceeding
  expect(page.serviceMessage).toBe('Your session has expired. Please sign in again.')
  expect(toasts).not.toContain('Verification Not Successful.')
  page.serviceResponseOkButton()
  await front(app, LoginPage)
})

test.each([save, 'CKYC.svc/GetCKYCEncDetails'])(
  'nobody proves twice who he is because the answer of %s got lost',
  async path => {
    const { page, app, phone, faults } = await aboutToBuy()
    faults.set(path, 'lost')
    const proceeding = page.proceedMemberDetailsPage()
    await phone.browser.press('Verify')
    await proceeding
    faults.clear()
    page.buyPopUpOpen()
    page.proceedMemberDetailsPage()
    await front(app, BuyProposerDetailsPage)
    expect(phone.browsers).toHaveLength(1)
  },
)

test('a customer without a KYC number needs the web page once for a premium', async () => {
  const { page, app, phone, faults, sent } = await aboutToBuy()
  faults.set(save, { ReturnCode: '500', ReturnMsg: 'Not today' })
  const proceeding = page.proceedMemberDetailsPage()
  await phone.browser.press('Verify', { number: '' })
  await proceeding
  expect(page.serviceMessage).toBe('Not today')
  expect(app.session.get('ckyc_number')).toBe('')

  faults.clear()
  page.buyPopUpOpen()
  await page.proceedMemberDetailsPage()
  expect(phone.browsers).toHaveLength(1)
  expect(sent(save)[1].Client).toMatchObject({
    CKYCNo: '',
    CKYCRefNo: page.insuranceDetailsToSend?.ReferenceNo,
  })
})

test('back from the proposer page, the purchase goes on with what was entered there', async () => {
  const { page, app, phone, sent } = await aboutToBuy()
  const buy = async () => {
    const proceeding = page.proceedMemberDetailsPage()
    await phone.browser.press('Verify', { name: 'ARJUN NAIR' })
    await proceeding
  }
  await buy()
  const proposerPage = await front(app, BuyProposerDetailsPage)
  proposerPage.memberDetails[0].address = '4 Lake Road'
  proposerPage.onBackClick()
  expect(page).toMatchObject({ buyer: { open: true, contact: { name: 'ARJUN NAIR' } } })
  expect(page.cardsOnShow.map(card => card.clickColorChange)).toEqual([false, true, false])
  // The name's field writes it like this as soon as a key is pressed.
  page.buyer.contact = { ...page.buyer.contact, name: 'Arjun Nair' }
  await buy()
  expect(sent(save)[1].Client.Address1).toMatchObject({ AddrLine1: '4 Lake Road' })
})

test('what the registry says replaces a correction only where it is new', async () => {
  const { page, app, phone } = await aboutToBuy()
  const buyAs = async (name: string) => {
    page.proceedMemberDetailsPage()
    await phone.browser.press('Verify', { name, gender: 'F' })
    return front(app, BuyProposerDetailsPage)
  }
  const proposerPage = await buyAs('Asha Rau')
  const [proposer] = proposerPage.memberDetails
  expect(proposer).toMatchObject({ proposerName: 'Asha Rau', Gender: 'F' })
  Object.assign(proposer, { proposerName: 'Asha Rao', Gender: 'T' })
  for (const [said, stands] of [
    ['Asha Rau', 'Asha Rao'],
    ['Asha Devi Rao', 'Asha Devi Rao'],
  ]) {
    app.nav.top?.onBackClick()
    await buyAs(said)
    expect(proposer).toMatchObject({ proposerName: stands, Gender: 'T' })
  }
})

/** Enters another date of birth on the proposer page, and comes back from there. */
async function correctBirth(age: string) {
  const agent = await aboutToBuy()
  agent.page.proceedMemberDetailsPage()
  await agent.phone.browser.press('Verify')
  const proposerPage = await front(agent.app, BuyProposerDetailsPage)
  proposerPage.memberDetails[0].age = age
  proposerPage.onBackClick()
  return agent
}

test('after another date of birth was entered there, the old premium cannot be bought', async () => {
  const { page, sent } = await correctBirth('12-05-1970')
  expect(page).toMatchObject({ buyer: { open: false }, insuranceDetailsToSend: undefined, cards: [] })
  await until(() => page.cards.length)
  expect(sent(enquiry)[1].Risk.BeneficiaryDetails[0].InsuredDob).toBe('12-05-1970')
})

test('after a date of birth that cannot be insured, nothing is offered', async () => {
  const { page, sent } = await correctBirth('12-05-1955')
  await until(() => page.pricing.refusal)
  expect(page).toMatchObject({ cards: [], insuranceDetailsToSend: undefined, pricing: { incomplete: false } })
  expect(sent(enquiry)).toHaveLength(1)
})

test.each(['BuyPage', 'HorGetQuickQuotePincodePage', 'GetQuickQuotePinCodePage', 'HrwBuyPage'])(
  '%s: nor to a proposer who turns out to be a minor',
  async entry => {
    const { app, page: proposerPage, requests } = await sellUntil(saleFrom(entry), ProposerPage)
    proposerPage.memberDetails[0].age = '12-05-2015'
    requests.length = 0
    proposerPage.onBackClick()
    const page = await front(app, PlanSelectionPage)
    await until(() => page.pricing.refusal || page.cards.length)
    expect([page.cards, requests]).toEqual([[], []])
  },
)

const halfTyped = { name: 'Asha Rao', email: 'asha@', mobile: '' }

test.each([
  ['BuyPage', { name: '', email: '', mobile: '' }],
  ['TplandingPage', halfTyped],
])(
  'a buy popup of %s that was closed opens with %j, and nothing unchecked is stored',
  async (entry, shown) => {
    const { page, app } = await sellUntil(saleFrom(entry), PlanSelectionPage)
    const openPopup = async () => {
      await until(() => page.cardsOnShow.length, 'the premiums')
      page.selectSumInsured(page.cardsOnShow[0])
      page.buyPopUpOpen()
    }
    await openPopup()
    page.buyer.contact = { ...halfTyped }
    page.closeModalPop()
    await openPopup()
    expect(page.buyer.contact).toEqual(shown)
    expect([app.session.get('email'), page.membersInsured[0].proposerName]).toEqual(['', undefined])
  },
)

test('where the customer cannot be sent the quote, the agent hears it on the page that has opened meanwhile', async () => {
  const { app, page, phone, faults } = await aboutToBuy()
  const told: unknown[] = []
  app.ui.toast = ({ toast }) => void told.push([app.nav.topName, toast])
  faults.set('RODazave.svc/SendQuotationByEmail', { ReturnCode: '400', ReturnMsg: 'No such address.' })
  page.proceedMemberDetailsPage()
  await phone.browser.press('Verify')
  await front(app, BuyProposerDetailsPage)
  await until(() => told.length > 1, 'the refusal')
  expect(told.at(-1)).toEqual([
    'BuyProposerDetailsPage',
    'The customer may not have received the quote. No such address.',
  ])
  expect(page.serviceResponsePopup).toBe(true)
})

test('the notice that a quote was sent goes with the quote', async () => {
  const { page } = await aboutToBuy()
  page.buyPopUpOpen({ sharing: true })
  page.buyer.contact = { ...contact }
  await page.shareQuote()
  page.buyer.contact.email = 'other@example.in'
  expect(page.buyer.sentTo?.email).toBe(contact.email)

  const sending = page.sendEMailSMS()
  page.selectSumInsured(page.cardsOnShow[0])
  await sending
  expect(page.buyer.sentTo).toBeUndefined()
})

test('a quote is saved before it is sent, and somebody else has one of his own', async () => {
  const { page, faults, sent } = await aboutToBuy()
  const emailed = () => sent('RODazave.svc/SendQuotationByEmail').map(({ qid }) => qid)
  faults.set(save, { ReturnCode: '400', ReturnMsg: 'Not today' })
  await page.shareQuote()
  expect([page.serviceMessage, page.buyer.open, emailed()]).toEqual(['Not today', true, []])

  faults.clear()
  for (const name of ['Asha Rao', 'Bina Das']) {
    page.buyer.contact = { ...contact, name }
    await page.shareQuote()
  }
  const [, ...saved] = sent(save).map(({ QuotationID }) => QuotationID)
  expect(emailed()).toEqual(saved)
  expect(new Set(saved).size).toBe(2)
})

test.each(['BuyPage', 'TplandingPage'])(
  'from %s: whoever else gets the quote of a proposal under way does not buy it',
  async entry => {
    const { app, page, requests, backend, screen } = await sellUntil(saleFrom(entry), ProposerPage)
    page.member.address = '9 Hill Street'
    const premiums = goBackTo(app, BuyingPage)
    premiums.closeModalPop()
    await until(() => premiums.cards.length && !screen.isLocked, 'the premiums')
    premiums.selectSumInsured(premiums.cards[0])
    premiums.buyPopUpOpen({ sharing: true })
    premiums.buyer.contact.name = 'Arun Rao'
    await premiums.shareQuote()
    expect([premiums.buyer.sentTo?.name, page.member.address]).toEqual(['Arun Rao', '9 Hill Street'])
    const { qid } = requests.findLast(({ path }) => path.endsWith('/SendQuotationByEmail'))?.record ?? {}
    expect(backend.state.proposals[qid]?.text).toContain('Asha Rao')
    premiums.closeModalPop()
    premiums.buyPopUpOpen()
    expect(premiums.buyer.contact.name).toBe('Asha Rao')
  },
)

test('a proposal can be e-mailed instead, without a KYC check', async () => {
  const { page, phone, sent } = await aboutToBuy()
  await page.onSaveAndEmail()
  expect(sent('RODazave.svc/Eproposal')).toEqual([
    { QuotationID: page.insuranceDetailsToSend?.QuotationID, UID: page.insuranceDetailsToSend?.UID },
  ])
  expect(page).toMatchObject({ thankyouPopup: false, buyer: { open: false } })
  expect(phone.browsers).toEqual([])
})

test('instalments are shown, but only a premium that is paid at once is sold', async () => {
  const { openPremiums } = await agentWith('HKI', { Self: 36 })
  const page = await openPremiums()
  page.showTab('Quarterly')
  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen()
  expect(page).toMatchObject({ SIPopup: false, buyer: { open: false } })
})

test('without network, a purchase waits in the open popup', async () => {
  const { app, page, phone } = await aboutToBuy()
  phone.setOnline(false)
  await page.proceedMemberDetailsPage()
  expect(page).toMatchObject({ buyer: { open: true }, serviceMessage: app.service.InternetDownMessage })
  expect(phone.browsers).toEqual([])

  phone.setOnline(true)
  page.proceedMemberDetailsPage()
  expect(phone.browsers).toHaveLength(1)
})

/** A product without a KYC check that prices everybody's own sum at once, for two years at most. */
class QuietSalePage extends PlanSelectionPage {
  readonly definition: PlanDefinition = {
    ...reriroPlans,
    product: { ...reriroPlans.product, kyc: 'none' },
    sellsInstalments: true,
    keepsPremiums: true,
    staysClosed: true,
    floaterYears: 2,
    series: (options, chosen) => options.filter(({ sicode }) => sicode === chosen),
  }

  /** The proposal begins only once the quote has been sent to the customer. */
  protected override async goOn() {
    if (await this.sendEMailSMS()) await this.openNext(this.definition.next)
  }
}

test('a product can sell instalments without a KYC check, to those who were sent the quote', async () => {
  const { app, displayMembers, faults, requests, sent } = await agentWith('HKF', {
    Self: 36,
    Spouse: 34,
    Son: 8,
  })
  app.session.sale.members = displayMembers
  const page = new QuietSalePage(app, {})
  app.nav.show(page)
  await until(() => page.cards.length)
  expect(page.tabs.map(({ code }) => code)).toEqual(['1', '2'])
  await page.onSelectChange('QUARTERLY')
  expect(page.tabs.map(({ code }) => code)).toEqual(['2'])
  expect(page.cardsOnShow).toMatchObject([{ sumInsuredTitle: '3L' }])

  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen()
  page.closeModalPop()
  page.buyPopUpOpen()
  page.buyer.contact = { ...contact }
  faults.set('RODazave.svc/SendQuotationBySMS', { ReturnCode: '400', ReturnMsg: 'No such number' })
  await page.proceedMemberDetailsPage()
  expect([app.nav.top, page.serviceMessage]).toEqual([page, 'No such number'])

  faults.clear()
  page.buyPopUpOpen()
  await page.proceedMemberDetailsPage()
  const proposerPage = await front(app, BuyProposerDetailsPage)
  proposerPage.onBackClick()
  expect(page).toMatchObject({ buyer: { open: false, sentTo: undefined } })
  expect(page.insuranceDetailsToSend).toBe(page.cardsOnShow[0])
  expect(sent(enquiry)).toHaveLength(2)
  expect(requests.filter(({ path }) => path.startsWith('CKYC'))).toEqual([])
})
