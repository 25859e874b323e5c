import { expect, test } from 'vitest'
import type { BeneficiaryRow } from '../../src/core/records'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { HealthYRVService } from '../../src/products/zudav-health/HealthYRVService'
import { buildCover } from '../covers'
import { family, sellUntil } from '../selling'
import { front, goBackTo, until } from '../start-app'

const sale = { entry: 'BuyYrvPage', steps: { BuyYrvCoverPage: buildCover } }

test('a cover needs its base, values for what is ticked, and no or three optional parts', async () => {
  const { page, toasts, app } = await sellUntil(sale, CoverBuilder)
  const tick = (name: string, value = '') => {
    const option = page.options.find(other => other.name === name)
    if (!option) throw new Error(name)
    page.tick(option, true)
    option.value ||= value
  }
  const told = async () => {
    await page.proceedClick()
    return toasts.at(-1)
  }
  expect(await told()).toBe('All base cover are mandatory')
  for (const { name, choices } of page.baseCovers) page.base[name] = choices[0].code
  tick('RoadAmbulance')
  expect(await told()).toBe('Please select Road Ambulance to proceed')
  tick('RoadAmbulance', '2000')
  tick('HomeHealthCare')
  expect(await told()).toBe('Minimum three optional cover selection is mandatory.')
  tick('AccidentalDeathSpouse', '300000')
  page.proceedClick()
  const premiums = await front(app, PlanSelectionPage)
  expect(premiums.membersInsured.map(({ AccidentalDeath }) => AccidentalDeath)).toEqual(['', '300000', ''])
  expect(app.ofSale(HealthYRVService).covers.OptionalCover).toMatchObject({
    RoadAmbulance: '2000',
    HomeHealthCare: 'Y',
    AlternativeTreatments: 'N',
    DailyHospitalCash: '',
  })
})

test('what a family cannot have any more is neither counted nor priced', async () => {
  const started = await sellUntil(sale, PlanSelectionPage)
  const { app } = started
  const memory = app.ofSale(HealthYRVService)
  expect(memory.covers.OptionalCover).toMatchObject({ MaternityBenefit: '50000', AccompanyingPerson: '500' })
  app.session.sale.members = started.page.membersInsured.slice(0, 1)
  const alone = await app.nav.push('BuyYrvCoverPage')
  ;(alone as CoverBuilder).proceedClick()
  expect(memory.covers.OptionalCover).toMatchObject({ MaternityBenefit: '', AccompanyingPerson: '' })
})

test('what was chosen stays after one page back and on again, but for those who are gone', async () => {
  const { page, app } = await sellUntil(sale, CoverBuilder)
  const chosenIn = ({ base, options }: CoverBuilder) => ({
    ...base,
    ...Object.fromEntries(options.flatMap(({ name, value }) => (value ? [[name, value]] : []))),
  })
  buildCover(page)
  await front(app, PlanSelectionPage)
  app.nav.pop()
  page.base.OPDCover = ''
  const before = chosenIn(page)
  const again = async () => {
    await (await front(app, MemberEntryPage)).getBuyResultClicked()
    return chosenIn(await front(app, CoverBuilder))
  }
  app.nav.pop()
  expect(await again()).toEqual(before)

  app.nav.pop()
  const entry = await front(app, MemberEntryPage)
  entry.clearMemberDetails(entry.membersInsured[1])
  const { MaternityBenefit, AccidentalDeathSpouse, ...others } = before as Record<string, string>
  expect([MaternityBenefit, AccidentalDeathSpouse]).toEqual(['50000', '200000'])
  expect(await again()).toEqual(others)

  app.nav.pop()
  entry.fillData(entry.membersShow.find(({ code }) => code === 'SPOU') ?? entry.membersShow[0])
  Object.assign(entry.form, { memberAge: '03-08-1992', enteredHeight: "5' 7", personWt: '70' })
  entry.saveMemberDetails()
  expect(await again()).toEqual(before)
})

test('a cover goes with the person whom it was for, unless too few are left', async () => {
  const { page: builder, app, requests, toasts } = await sellUntil(sale, CoverBuilder)
  const withoutSpouse = async () => {
    const page = await front(app, PlanSelectionPage)
    await until(() => page.cardsOnShow.length, 'the premiums')
    page.change.edit()
    page.change.removeMember(page.change.members[1])
    page.generateQuote()
    await until(() => page.cardsOnShow.length, 'the new premiums')
    return page.membersInsured.length
  }
  buildCover(builder)
  await front(app, PlanSelectionPage)
  goBackTo(app, CoverBuilder)
  const most = ['AccompanyingPerson', 'HomeHealthCare', 'CumulativeBonusBooster']
  for (const option of builder.options.filter(({ name }) => most.includes(name))) builder.tick(option, false)
  builder.proceedClick()
  expect([await withoutSpouse(), toasts.at(-1)]).toEqual([3, expect.stringMatching('Minimum three optional')])

  goBackTo(app, CoverBuilder)
  buildCover(builder)
  expect([await withoutSpouse(), toasts.at(-1)]).toEqual([2, expect.stringMatching('have been taken out')])
  const { Risk } = requests.at(-1)?.record ?? {}
  expect(Risk.OptionalCover).toMatchObject({ MaternityBenefit: '', AccompanyingPerson: '500' })
  const names = Object.keys(Risk)
  expect(names.slice(names.indexOf('BaseCover'))).toEqual([
    'BaseCover',
    'OptionalCover',
    'Discounting',
    'BeneficiaryDetails',
  ])
})

test('beside the premiums only sums of the same plan are on offer', async () => {
  const started = await sellUntil(sale, PlanSelectionPage)
  const { page } = started
  page.change.edit()
  const plans = page.change.insurenceAmtToShow(page.change.members[0]).map(({ title }) => title)
  expect(new Set(plans)).toEqual(new Set(['Medi']))
})

test('a deductible goes with the sum insured that offers it', async () => {
  const { app, requests } = await sellUntil(sale, CoverBuilder)
  for (const plan of app.data?.Masters.PlanType_YRV ?? [])
    plan.detavailable = plan.detavailable?.filter(({ sicode }) => sicode !== 'si003')
  const entry = goBackTo(app, MemberEntryPage)
  entry.selectdeductSumInsured = '10000'
  await entry.getBuyResultClicked()
  buildCover(await front(app, CoverBuilder))
  const page = await front(app, PlanSelectionPage)
  const askedFor = async (sum: string) => {
    page.change.edit()
    page.change.changePlan(sum)
    page.generateQuote()
    await until(() => page.cardsOnShow.length, 'the premiums')
    return requests.at(-1)?.record.Risk.Discounting.VoluntarilyDeductible
  }
  await until(() => page.cardsOnShow.length, 'the premiums')
  expect([await askedFor('si003'), await askedFor('si002')]).toEqual(['0', '10000'])
})

test('a build is rated by whole centimetres, and told as it is', async () => {
  const [self, spouse] = family
  const members = [
    { ...self, answers: { ...self.answers, enteredHeight: "5' 8", personWt: '95' } },
    { ...spouse, answers: { ...spouse.answers, enteredHeight: "6' 0", personWt: '60' } },
  ]
  const { requests } = await sellUntil({ ...sale, members }, PlanSelectionPage)
  await until(() => requests.at(-1)?.path === 'YRVQuoteEnquiry.svc/ENQ_Policy')
  const rows: BeneficiaryRow[] = requests.at(-1)?.record.Risk.BeneficiaryDetails
  expect(rows.map(({ BMI, MedicalLoading }) => [BMI, MedicalLoading])).toEqual([
    ['31.84', 10],
    ['17.94', 0],
  ])
})

test('another kind of policy begins without a deductible, and with its own relations', async () => {
  const { page, answers, app } = await sellUntil(sale, MemberEntryPage)
  const covers = () => app.ofSale(HealthYRVService).covers.BaseCover
  covers().RoomAndICURentOptions = 'Y'
  const insuresParents = () => page.membersShow.some(({ title }) => title === 'Father')
  page.selectFamilyInsuredSum('si002')
  page.selectdeductSumInsured = '25000'
  await page.changePolicyType('YRI')
  expect([page.selectdeductSumInsured, insuresParents()]).toEqual(['0', true])
  await page.changePolicyType('YRF')
  expect([insuresParents(), covers().RoomAndICURentOptions]).toEqual([false, 'Y'])

  await page.changePolicyType('YRI')
  page.fillData(page.membersShow[0])
  Object.assign(page.form, { memberAge: '12-05-1990', enteredHeight: "5' 7", personWt: '70' })
  page.form.marriedStatus = 'Single'
  page.saveMemberDetails()
  answers.push(true)
  await page.changePolicyType('YRF')
  expect([insuresParents(), covers().RoomAndICURentOptions]).toEqual([true, ''])
})

test('a family pays at once', async () => {
  const { page } = await sellUntil(sale, PlanSelectionPage)
  expect(page.instalments.map(({ CMCode }) => CMCode)).toEqual(['FULL'])
})

test('a new quote after the KYC check of a woman names her husband as a man', async () => {
  const { page: proposer, app, requests } = await sellUntil(sale, ProposerPage)
  proposer.onBackClick()
  const page = goBackTo(app, PlanSelectionPage)
  page.change.edit()
  page.change.removeMember(page.change.members[2])
  page.generateQuote()
  await until(() => page.cardsOnShow.length, 'the premiums')
  const rows: BeneficiaryRow[] = requests.at(-1)?.record.Risk.BeneficiaryDetails
  expect(rows.map(({ InsuredGender }) => InsuredGender)).toEqual(['F', 'M'])
})
