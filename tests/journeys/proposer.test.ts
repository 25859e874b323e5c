import { expect, test, vi } from 'vitest'
import type { MemberCard } from '../../src/core/members'
import type { PlanCard } from '../../src/core/records'
import { Sale } from '../../src/core/sale'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { contactChecks } from '../../src/kits/proposer/checks'
import type { ProposerDefinition, ProposerParams } from '../../src/kits/proposer/definition'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { orvinProposal } from '../../src/products/health-orvin/proposal'
import { rellowProposal } from '../../src/products/health-rellow/proposal'
import { reriroProposal } from '../../src/products/health-reriro/proposal'
import { zadidoProposal } from '../../src/products/zadido-dazar/proposal'
import { zudavProposal } from '../../src/products/zudav-health/proposal'
import { savedRecord } from '../proposals'
import { saleFrom } from '../sales'
import { atProposerPage, describeFamily, family, goOn, registered, sellUntil } from '../selling'
import { front, until } from '../start-app'

const lookup = 'RODazave.svc/GetPinDetails'
const save = 'QuotePurchase.svc/Proceed_Policy'

const sale = async () => {
  const agent = await atProposerPage('BuyPage')
  const { requests, toasts } = agent
  return {
    ...agent,
    saves: () => requests.filter(({ path, record }) => path === save && record.stage === '2'),
    toast: () => toasts.at(-1),
  }
}

test('what was entered survives every way back, and corrections are saved', async () => {
  const { app, phone, page, saves } = await sale()
  await describeFamily(page)
  await page.proceedNomineeDetailsPage()
  const nomineePage = await front(app, NomineePage)
  nomineePage.nomineeRelation = 'Spouse'
  nomineePage.setNomineeRelation()
  nomineePage.onBackClick()

  expect(page).toMatchObject({ activeMemberIndex: 0, member: { address: '4 Lake Road', city: 'Mumbai' } })
  page.member.address = '5 Lake Road'
  page.onBackClick()
  const premiums = await front(app, PlanSelectionPage)
  premiums.proceedMemberDetailsPage()
  await phone.browser.press('Verify', registered)

  const again: ProposerPage = await front(app, ProposerPage)
  again.segmentClick(2)
  expect(again.member).toMatchObject({ title: 'Son', proposerName: 'Kiran Rao' })
  again.member.proposerName = ' Kiran  Kumar Rao '
  await again.proceedNomineeDetailsPage()
  const { Client, Risk } = saves()[1].record
  expect(Client).toMatchObject({
    FirstName: 'Asha Rao',
    Address1: { AddrLine1: '5 Lake Road', City: 'Mumbai' },
  })
  expect(Risk.BeneficiaryDetails.map((row: any) => row.InsuredName)).toEqual([
    'Asha Rao',
    'Arun Rao',
    'Kiran Kumar Rao',
  ])
  expect(await front(app, NomineePage)).toMatchObject({ nomineeName: 'Arun Rao' })
  expect(app.session.get('policyID')).toBeTruthy()
})

const type = (page: ProposerPage, pincode: string) => {
  page.member.pincode = pincode
  return page.changePinCode()
}
const home = ({ memberDetails: [{ pincode, city }] }: ProposerPage) => [pincode, city]

test('the sale goes on only with the city of the pincode, an e-mail does not wait for it', async () => {
  const { page, faults, saves, toast } = await sale()
  await describeFamily(page)
  page.segmentClick(0)
  faults.set(lookup, 'unreachable')
  await type(page, '110001')
  expect(home(page)).toEqual(['110001', ''])
  page.segmentClick(2)
  await page.proceedNomineeDetailsPage()
  expect([saves(), toast()]).toEqual([[], 'Please enter pincode again'])
  expect(page).toMatchObject({ activeMemberIndex: 0, serviceResponsePopup: true })
  await page.onSaveAndEmail()
  expect([saves().length, page.thankyouPopup]).toEqual([1, false])

  faults.clear()
  page.segmentClick(2)
  await page.proceedNomineeDetailsPage()
  expect(home(page)).toEqual(['110001', 'New Delhi'])
  expect(saves()).toHaveLength(2)
})

test('who proceeds at once need not enter the pincode again', async () => {
  const { page, saves } = await sale()
  await describeFamily(page)
  page.memberDetails[0].pincode = '110001'
  page.changePinCode()
  await page.proceedNomineeDetailsPage()
  expect(saves()[0]?.record.Client.Address1).toMatchObject({ Pincode: '110001', City: 'New Delhi' })
})

test.each([
  ['807', '999999', 'LoginPage'],
  ['500', '', 'BuyProposerDetailsPage'],
  ['801', '', 'BuyProposerDetailsPage'],
])('a pincode that is refused with %s', async (ReturnCode, left, next) => {
  const { app, page, faults, toast } = await sale()
  faults.set(lookup, { ReturnCode, ReturnMsg: 'Not served' })
  await type(page, '999999')
  expect(page).toMatchObject({ serviceResponsePopup: false, serviceMessage: 'Not served' })
  expect(home(page)).toEqual([left, ''])
  await page.proceedNomineeDetailsPage()
  expect(toast()).toBe('Please enter pincode again')
  page.serviceResponseOkButton()
  await until(() => app.nav.topName === next)
})

test('nobody is passed over', async () => {
  const { page, toast } = await sale()
  page.segmentClick(2)
  expect([page.activeMemberIndex, toast()]).toEqual([0, 'Please enter your address to proceed'])
  await describeFamily(page)
  page.memberDetails[1].proposerName = ''
  page.segmentClick(0)
  page.segmentClick(2)
  expect([page.activeMemberIndex, toast()]).toEqual([1, 'Enter Spouse Name'])
})

test('for another buyer, everybody and the nominee are entered anew, once', async () => {
  const { app, phone, page } = await sale()
  await describeFamily(page)
  Object.assign(page.memberDetails[0], { nominee: 'Ravi Rao', NomineeRelation: 'Brother' })
  page.onBackClick()
  const premiums = await front(app, PlanSelectionPage)
  premiums.buyer.contact = { ...premiums.buyer.contact, name: 'Ravi Iyer' }
  const visits = phone.browsers.length
  premiums.proceedMemberDetailsPage()
  await until(() => phone.browsers.length > visits, 'the KYC check')
  await phone.browser.press('Verify', { name: 'Ravi Iyer', gender: 'M' })
  const again: ProposerPage = await front(app, ProposerPage)
  expect(again.memberDetails.map(({ proposerName }) => proposerName ?? '')).toEqual(['Ravi Iyer', '', ''])
  await describeFamily(again)
  await again.proceedNomineeDetailsPage()
  const nomineePage = await front(app, NomineePage)
  expect(nomineePage.nomineeName).toBe('')

  nomineePage.nomineeRelation = 'Spouse'
  nomineePage.setNomineeRelation()
  nomineePage.onBackClick()
  again.segmentClick(2)
  expect(again.member.proposerName).toBe('Kiran Rao')
  await again.proceedNomineeDetailsPage()
  expect(await front(app, NomineePage)).toMatchObject({ nomineeName: 'Arun Rao' })
})

test.each([
  ['BuyLunorPage', []],
  ['BuyPage', ['Please enter valid Abha Number']],
])('of somebody with a health account, %s wants the number or not: %j', async (entry, refusals) => {
  const { page, toasts } = await atProposerPage(entry)
  await describeFamily(page)
  for (const member of page.memberDetails) Object.assign(member, { abhaAgree: 'Y', AbhaNo: '' })
  toasts.length = 0
  await page.proceedNomineeDetailsPage()
  expect(toasts).toEqual(refusals)
})

test('a saved proposal is taken up as it was, whoever was served since', async () => {
  const { app, page, requests } = await atProposerPage('BuyLunorPage')
  await describeFamily(page)
  const saved = async (from: ProposerPage) => {
    await from.proceedNomineeDetailsPage()
    return requests.filter(({ record }) => record.stage === '2').at(-1)?.record
  }
  const { Risk, Client } = await saved(page)
  app.session.sale = new Sale()
  app.session.set('ckyc_number', Client.CKYCNo)

  const again = (await app.nav.push('BuyLunorProposerDetailsPage', {
    buyPageMemberDetailsResult: Risk.MemberDetails,
    buyPageCardDetailsResult: Risk.CardDetails,
    fromDashboardListing: 'true',
    additionalMedicalData: 'Asthma',
  })) as ProposerPage
  again.segmentClick(2)
  expect(again.member.proposerName).toBe('Kiran Rao')
  const resaved = await saved(again)
  expect(resaved.Client).toEqual(Client)
  expect(resaved.Risk.BeneficiaryDetails[2]).toEqual({
    ...Risk.BeneficiaryDetails[2],
    AdditionalInformation: 'Asthma',
    additionalnformationDeclairation: 'Asthma',
  })
})

test('the photo stays after a cancelled second one, and is not shown for the next customer', async () => {
  const { app, phone, page } = await sale()
  phone.picture = { address: async () => 'blob:asha', base64: async () => '' }
  await page.photo.captureImage()
  phone.picture = undefined
  await page.photo.captureImage()
  expect(page.photo.image).toBe('blob:asha')
  page.onBackClick()
  const premiums = await front(app, PlanSelectionPage)
  const next = async (name: string) => {
    premiums.buyer.contact = { ...premiums.buyer.contact, name }
    const visits = phone.browsers.length
    premiums.proceedMemberDetailsPage()
    await until(() => phone.browsers.length > visits, 'the KYC check')
    await phone.browser.press('Verify', { name })
    const { photo } = await front(app, ProposerPage)
    app.nav.pop()
    return photo.image
  }
  expect([await next('Asha Rao'), await next('Ravi Iyer')]).toEqual(['blob:asha', ''])
})

test('a photo that is given up without a word holds nothing up', async () => {
  const { app, phone, page } = await sale()
  phone.camera.takePicture = () => new Promise(() => undefined)
  const waits = vi.spyOn(app.ui, 'showLoading')
  page.photo.captureImage()
  expect(waits).not.toHaveBeenCalled()
})

const abhaService = 'RODazave.svc/ABHAProcess'
const entryAt = (RedirectURL: string) => ({ ReturnCode: '200', Data: { RedirectURL } })

test.each([
  ['a safe address', entryAt('https://abha.example/'), 'https://abha.example/', undefined],
  ['an unsafe address', entryAt('javascript:alert(1)'), undefined, undefined],
  [
    'no answer',
    'unreachable' as const,
    undefined,
    'Site Not Reachable Create Abha number through ABHA Website',
  ],
])('a health account is created at %s', async (_, fault, address, message) => {
  const { phone, page, faults, toasts } = await sale()
  toasts.length = 0
  faults.set(abhaService, fault)
  await page.CreateAbha()
  expect([phone.browsers[1]?.address, toasts[0]]).toEqual([address, message])
})

/** A product that also insures others than the proposer, prices by the pincode and saves in a form of its own. */
class FamilyProposerPage extends ProposerPage<{ members: MemberCard[]; card: PlanCard }> {
  readonly definition: ProposerDefinition = {
    product: reriroProposal,
    pan: 'optional',
    healthAccount: 'none',
    checks: contactChecks,
    next: 'NomineeDetailsPage',
    reviewPage: 'BuyPolicyReviewPage',
  }
  pricedFor?: string

  protected override resume({ members, card }: { members: MemberCard[]; card: PlanCard }): ProposerParams {
    return { buyPageMemberDetailsResult: members, buyPageCardDetailsResult: card }
  }

  protected override async beforeSave() {
    this.pricedFor = this.memberDetails[0].pincode
    return true
  }
}

test('who insures others only needs no nominee page', async () => {
  const { app, page, faults, requests } = await atProposerPage('BuyPage')
  await describeFamily(page)
  const [self, ...others] = page.memberDetails
  const card = page.selectedCardArray
  const { BeneficiaryDetails } = card.Request
  BeneficiaryDetails.Member = [BeneficiaryDetails.Member].flat().slice(1)
  const members = [{ ...self, title: 'Proposer', isSelected: 'N', pan: '' }, ...others]
  faults.set(save, { ReturnCode: '0', Data: { pID: '7' } })
  const family = new FamilyProposerPage(app, {
    fromDashboardListing: true,
    members,
    card,
  } as never)
  app.nav.show(family)
  family.segmentClick(2)
  await family.proceedNomineeDetailsPage()
  await until(() => app.nav.topName === 'BuyPolicyReviewPage')
  expect(family.pricedFor).toBe('400001')
  const { stage, Risk } = requests.filter(({ path }) => path === save).at(-1)?.record ?? {}
  const nominees = Risk.BeneficiaryDetails.map((row: any) => [row.NomineeName, row.NomineeRelation])
  expect([stage, ...nominees]).toEqual(['3', ['Asha Rao', 'Spouse'], ['Asha Rao', 'Mother']])
})

test.each([
  ['Health Orvin', orvinProposal, 'Divorced', 'D', 'MRS'],
  ['Zudav Health', zudavProposal, 'Single', 'S', 'MS'],
  ['Zadido Dazar', zadidoProposal, 'Single', 'S', 'MS'],
  ['Health Rellow', rellowProposal, 'Single', 'S', 'MS'],
])('%s learns of a divorced woman in its own words', (_, product, text, code, salutation) => {
  const { Client, Risk } = savedRecord(product, 'confirmation', { proposer: { maritalStatus: 'Divorced' } })
  expect([Risk.MemberDetails?.[0].maritalStatus, Client.MaritalStatus, Client.Salutation]).toEqual([
    text,
    code,
    salutation,
  ])
})

test('somebody whose relation tells no gender is asked for it once, and insured so', async () => {
  const [self] = family
  const sibling = { title: 'Sibling', born: '03-08-1995', name: 'Mira Rao', occupation: 'STDN' }
  const members = [{ ...self, answers: { ...self.answers, marriedStatus: 'Single' } }, sibling]
  const sum: [string, number] = ['si004', 1500000]
  const sale = { ...saleFrom('BuyPage'), members, sum }
  const started = await sellUntil(sale, ProposerPage)
  const { app, page, toasts, requests } = started
  await describeFamily(page, members)
  await page.proceedNomineeDetailsPage()
  expect([app.nav.top, toasts.at(-1)]).toEqual([page, 'Select Sibling gender'])

  page.member.Gender = 'F'
  await page.proceedNomineeDetailsPage()
  const review = await goOn(started, sale, ProposalReview)
  review.openTab('Insured')
  expect(review.memberDetails[1].genderText).toBe('Female')
  await goOn(started, sale, ResultPage)
  const saved = requests.flatMap(({ record }) =>
    Number(record?.stage) > 1 ? record.Risk.BeneficiaryDetails.map((row: any) => row.InsuredGender) : [],
  )
  expect([...new Set(saved)]).toEqual(['F'])
})

test('half a PAN that is left behind for a lower premium, which asks for none, reaches nobody', async () => {
  const sale = saleFrom('BuyPage')
  const started = await sellUntil(sale, ProposerPage)
  const { page, requests } = started
  page.member.pan = 'ABCDE'
  page.onBackClick()
  await goOn(started, sale, NomineePage)
  const pans = requests.flatMap(({ record }) => (Number(record.stage) > 1 ? record.Client.PANNo : []))
  expect(pans).toEqual([''])
})

test('nobody is taken for a man on the way back from half an entry', async () => {
  const child = { title: 'Child', born: '01-02-2012', name: 'Mira Rao', occupation: 'STDN' }
  const members = [{ ...family[0], title: 'Proposer' }, child]
  const { app, page } = await sellUntil({ ...saleFrom('TplandingPage'), members }, ProposerPage)
  page.onBackClick()
  expect(app.session.sale.members.map(({ Gender }) => Gender)).toEqual(['F', undefined])
})
