import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, type HandSale, type Person, review, sell } from './selling'

type Step = NonNullable<HandSale['steps']>[string]

const asha: Person = {
  title: 'Self',
  name: 'Asha Rao',
  born: '12-05-1990',
  occupation: 'Service',
  choices: { 'Marital status': 'Married' },
  taps: ['Female'],
}
const kiran: Person = { title: 'Child1', name: 'Kiran Rao', born: '01-02-2018', occupation: 'Student' }

const insure: Step = async ({ tap, type, choose, shot }, { members }) => {
  for (const { title, born, occupation, choices = {}, taps = [] } of members) {
    await tap(title)
    await type({ 'Date of birth': born })
    for (const name of taps) await tap(name)
    if (title === 'Self') {
      for (const [label, choice] of Object.entries(choices)) await choose(label, choice)
      await type({ Occupation: occupation.toLowerCase(), 'Annual income': '3,00,000' })
    }
    await shot(title)
    await tap('Save')
  }
  await shot('members')
  await tap('Choose covers')
}

const nominate: Step = async ({ tap, type, choose, shot }, { members }) => {
  await choose("Nominee's relation with the proposer", 'Mother')
  await type({ "Nominee's name": 'Leela Rao', "Nominee's date of birth": '02-02-1965' })
  await shot('nominee')
  for (const { title } of members.slice(1)) {
    await tap(`Next: ${title}`)
    await choose(`Nominee's relation with ${title}`, 'Self')
    await shot(`nominee-${title}`)
  }
  await tap('Proceed')
}

test('a mother and her son in Kerala pay by the month', async () => {
  const opened = await openApp({ pictures: 'accident' })
  onTestFinished(opened.close)
  await opened.signIn()
  await opened.tap(/Buy new policy/, /Personal Accident/)
  await opened.reach('Who is to be insured?')
  await sell(opened, {
    members: [asha, kiran],
    premium: /2 Years/,
    steps: {
      'Who is to be insured?': insure,
      'What is covered?': async ({ page, tap, shot }) => {
        await shot('covers')
        await page.getByRole('button', { name: /^Less/ }).first().tap()
        const amount = page.getByLabel(/^Accidental death, up to/)
        await amount.fill('5')
        // These events come when the user looks at another app and returns.
        for (const event of ['focusout', 'focusin']) await amount.dispatchEvent(event)
        await amount.pressSequentially('00000')
        expect(await amount.inputValue()).toBe('5,00,000')
        // A tap into a filled field selects nothing, so that a single digit can be corrected.
        await amount.tap()
        const selected = await page.evaluate(
          () => new Promise(done => setTimeout(() => done(`${getSelection()}`))),
        )
        expect(selected).toBe('')
        expect(await page.getByText('All together').count()).toBe(0)
        await tap('Further covers')
        const bones = page.getByRole('switch', { name: 'Broken bones' })
        const chauffeur = page.getByRole('switch', { name: 'Chauffeur' })
        await bones.tap()
        // An emptied amount takes its cover away, but the next switch must stay under the finger.
        await page.getByLabel(/^Broken bones, up to/).fill('')
        await chauffeur.tap()
        expect([await bones.isChecked(), await chauffeur.isChecked()]).toEqual([false, true])
        await bones.tap()
        await shot('further-covers')
        await tap('Done')
        await shot('covers-changed')
        await tap('Recalculate')
        await page.getByText(/All together ₹[\d,]+ a year/).waitFor()
        await tap('Next: Child1')
        await tap(/^Show premiums/)
      },
      'Choose a premium': async (opened, sale) => {
        await opened.shot('premiums-full')
        await opened.page.getByRole('tab', { name: 'Monthly' }).tap()
        await choosePremium(opened, sale)
      },
      'Proposer details': async ({ page, tap, type, choose, shot }) => {
        // Names get their capital letters, however they are typed.
        await type({ 'Full name': 'asha rao', 'House and street': '4 Lake Road', Pincode: '682001' })
        await page.getByText('Has a health account').tap()
        await shot('proposer')
        await tap('Next: Child1')
        await type({ 'Full name': kiran.name })
        await choose('Occupation', kiran.occupation)
        await page.getByText('Has a health account').tap()
        await shot('proposer-Child1')
        await tap('Proceed')
        await page.getByText('The premium has changed').waitFor()
        await tap('Yes, go on')
        await page.getByRole('heading', { name: 'Child1 details' }).waitFor({ state: 'detached' })
      },
      'Nominee details': nominate,
      Review: async (opened, sale) => {
        await opened.page.getByText('Premium before').waitFor()
        await opened.shot('cess')
        await opened.tap('OK')
        await review(opened, sale)
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([
    {
      title: 'Accident Orvin',
      Installment: 'MONTHLY',
      covers: [{ title: 'Asha Rao' }, { title: 'Kiran Rao' }],
    },
  ])
})

test('ready-made covers are offered to whoever may sell them', async () => {
  const opened = await openApp({ pictures: 'accident-template' })
  onTestFinished(opened.close)
  const { signIn, tap, type, choose, reach, errors } = opened
  await signIn({ user: '20011003' })
  await tap(/Buy new policy/, /Personal Accident/)
  await reach('Who is to be insured?')
  await tap('Self')
  await type({ 'Date of birth': asha.born, Occupation: 'Teacher' })
  await choose('Marital status', 'Married')
  await tap('Save')
  await tap('Choose covers')
  await reach('Choose a cover')
  await choosePremium(opened, { members: [asha], premium: /^Income/ })
  await reach('Proposer details')
  expect(errors).toEqual([])
})

test('a family is quoted by whoever is not signed in', async () => {
  const opened = await openApp({ pictures: 'accident-quick' })
  onTestFinished(opened.close)
  const { page, tap, pick, choose, reach, shot, errors } = opened
  await opened.quickQuote()
  await tap(/^Personal Accident/)
  await reach('Who is to be insured?')
  await tap('Self')
  await choose('Age', 'ag005')
  await choose('Marital status', 'Married')
  await page.getByRole('combobox', { name: 'Occupation' }).tap()
  // The keyboard opens, and leaves room for the suggestions above the buttons.
  await page.setViewportSize({ width: 360, height: 420 })
  const isSeen = async () => {
    const list = await page.getByRole('listbox').boundingBox()
    const buttons = await page.getByRole('dialog').locator('footer').boundingBox()
    return !!list && !!buttons && list.y + list.height <= buttons.y
  }
  await expect.poll(isSeen).toBe(true)
  await shot('occupations')
  await pick('Sports Person')
  await page.setViewportSize({ width: 360, height: 740 })
  // The tab key skips the suggestions.
  await page.keyboard.press('Tab')
  await page.keyboard.type('300000')
  expect(await page.getByLabel('Annual income').inputValue()).toBe('3,00,000')
  await tap('Save')
  await page.getByRole('button', { name: /^Self .* Married Sports Person / }).waitFor()
  await tap('Child2')
  await choose('Age', 'ag001')
  await tap('Save')
  await tap('Choose covers')
  await page.getByText('You have selected Family Policy').waitFor()
  await shot('notice')
  await tap('OK')
  await reach('What is covered?')
  // Nobody is insured higher for a disability than for accidental death.
  await page.getByLabel(/^Accidental death, up to/).fill('3,00,000')
  const disability = page.getByLabel(/^Permanent partial disability, up to/)
  for (const typed of ['9,00,000', '8,00,000']) {
    await disability.fill(typed)
    await page.keyboard.press('Tab')
    await expect.poll(() => disability.inputValue()).toBe('3,00,000')
  }
  await page.evaluate(() => document.documentElement.style.setProperty('font-size', '200%'))
  await shot('covers-large')
  const isCutOff = await page
    .locator('.amount-stepper input')
    .evaluateAll(inputs => inputs.some(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth))
  expect(isCutOff).toBe(false)
  await page.evaluate(() => document.documentElement.removeAttribute('style'))
  await tap(/^Next: Child2/)
  await tap('Further covers')
  await page.getByRole('switch', { name: 'Adventure' }).tap()
  await page.getByText('Priced online').waitFor()
  await shot('covers-child')
  await tap('Done')
  await tap(/^Show premiums/)
  await reach('Quick quote')
  await shot('premiums')
  expect(errors).toEqual([])
})
