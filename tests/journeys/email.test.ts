import { expect, test } from 'vitest'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import type { PageKind } from '../../src/kits/proposal/definition'
import { SavingPage } from '../../src/kits/proposal/SavingPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { pageKinds } from '../proposals'
import { continued, everySale, saleFrom } from '../sales'
import { describeFamily, sellUntil } from '../selling'
import { goBack, until } from '../start-app'

/** Sales with an insured proposer: others are not asked for a nominee. */
const sales = everySale.filter(({ members }) => members?.[0].title !== 'Proposer')

const allBut = (...missing: PageKind[]) => pageKinds.filter(kind => !missing.includes(kind))

/** Which pages have "Save & e-mail", where not all have it. */
const offered: Record<string, PageKind[]> = {
  'Health Orvin': allBut('confirmation'),
  'Health Rellow': allBut('confirmation'),
  'Quenby Bima': allBut('quote', 'confirmation'),
  'Zelmar Top-up': allBut('quote'),
  Combo: ['declaration'],
  'Two-wheeler': [],
  Car: [],
}

test.each(sales)(
  '$title, from $entry: a proposal is e-mailed by two requests, wherever it can be',
  async sale => {
    const { app, requests } = await sellUntil(sale, PaymentPage)
    const found: PageKind[] = []
    while (!(app.nav.top instanceof BuyingPage)) {
      const { top } = app.nav
      goBack(app, other => other !== top)
      const page = app.nav.top
      if (!(page instanceof SavingPage && page.canEmail)) continue
      found.unshift(page.kind)
      if (page instanceof ConfirmationPage) page.adhaar = '123456789012'
      else if (page.kind === 'proposer') (page as ProposerPage).memberDetails[0].pan = 'ABCDE1234F'
      // Some premiums are asked for anew, because the home is known since the proposer page.
      if (page instanceof BuyingPage) await until(() => page.insuranceDetailsToSend, 'the premium')
      requests.length = 0
      await page.onSaveAndEmail()
      const [save, sent, ...further] = requests.map(({ path }) => path.split('/')[1])
      expect([page.serviceMessage, save, sent]).toEqual([
        '',
        'Proceed_Policy',
        expect.stringMatching(/mail|Epro/),
      ])
      // The accident cover's customer is sent the premium in place of the proposal.
      expect(further).toEqual(page.thankyouPopup ? ['SendQuotationBySMS'] : [])
    }
    expect(found).toEqual(offered[sale.title] ?? pageKinds)
  },
)

test.each([
  ['BuyPage', 'Please enter your PAN to proceed'],
  ['BuyLunorPage', undefined],
  ['BuyYrvPage', undefined],
  ['BuyNerelPage', undefined],
])('from %s, above one lakh and without a PAN: %s', async (entry, refusal) => {
  const { page, toasts } = await sellUntil(saleFrom(entry), ProposerPage)
  await describeFamily(page)
  page.segmentClick(0)
  page.member.pan = ''
  page.selectedCardArray.CalculatedServiceResp.PremWithServTax = 100001
  toasts.length = 0
  await page.onSaveAndEmail()
  expect([toasts[0], page.thankyouPopup]).toEqual([refusal, !!refusal])
})

test.each(['BuyPage', 'BuyMerrowPage', 'BuyNerelPage'])(
  'an e-mailed proposal from %s is left only where it can be taken up again',
  async entry => {
    const sale = saleFrom(entry)
    const { app, page } = await sellUntil(sale, ConfirmationPage)
    page.OkButton()
    const isLeft = continued.includes(sale)
    if (isLeft) await until(() => app.nav.topName === 'LandingScreenPage')
    else expect(app.nav.top).toBe(page)
  },
)
