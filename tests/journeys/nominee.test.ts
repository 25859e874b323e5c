import { describe, expect, test } from 'vitest'
import type { MemberCard } from '../../src/core/members'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { continueLatest, family, goOn, type Sale, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, goBackTo, type Started, startApp, until } from '../start-app'
import { bikeSale, carSale } from '../vehicles'
import { wexorSale } from '../wexor'

const mother = { title: 'Mother', born: '01-02-1970', name: 'Leela Rao', occupation: 'HSWF' }

/** Somebody who is insured with her mother. */
const withMother = (marriedStatus: string): Sale => ({
  entry: 'BuyPage',
  members: [{ ...family[0], answers: { marriedStatus } }, mother],
})

describe('with another relation', () => {
  const typed = { nomineeName: 'Ravi Rao', nomineeDate: '02-02-1985' }
  const nobody = { nomineeName: '', nomineeDate: '' }
  test.each<[string, Sale, object]>([
    ['a single proposer names another person', withMother('Single'), nobody],
    ['a divorced one keeps who was typed', withMother('Divorced'), typed],
    ['the owner of a bike names another person', bikeSale(), nobody],
    ['the owner of a car keeps who was typed', carSale(), typed],
  ])('%s', async (_, sale, left) => {
    const { page } = await sellUntil(sale, NomineePage)
    page.nomineeRelation = 'Son'
    page.setNomineeRelation()
    Object.assign(page, typed, { nomineeRelation: 'Father' })
    page.setNomineeRelation()
    expect(page).toMatchObject(left)
  })

  test('an insured person is nobody else’s', async () => {
    const { page } = await sellUntil(withMother('Divorced'), NomineePage)
    page.nomineeRelation = 'Mother'
    page.setNomineeRelation()
    expect(page).toMatchObject({ nomineeName: 'Leela Rao', nomineeDate: '01-02-1970' })
    page.nomineeRelation = 'Brother'
    page.setNomineeRelation()
    expect(page).toMatchObject(nobody)
    // An aunt of her name is another person.
    const aunt = { nomineeName: 'Leela Rao', nomineeDate: '02-02-1985' }
    Object.assign(page, aunt, { nomineeRelation: 'Sister' })
    page.setNomineeRelation()
    expect(page).toMatchObject(aunt)
  })
})

test('nobody who is insured becomes too old by a corrected date of birth', async () => {
  const { page, toasts } = await sellUntil({ ...wexorSale, members: family }, NomineePage)
  page.nomineeRelation = 'Spouse'
  page.setNomineeRelation()
  page.nomineeDate = '02-02-1940'
  await page.proceedNext()
  expect(toasts.at(-1)).toMatch(/age is above 65 years/)
  page.onBackClick()
  expect(page.memberDetails[1].age).toBe('03-08-1992')
})

test('who comes of age until a proposal is continued has no appointee any more', async () => {
  const sale: Sale = { entry: 'BuyPage' }
  const earlier = await sellUntil(sale, NomineePage)
  const brother = { nomineeRelation: 'Brother', nomineeName: 'Dev Rao', nomineeDate: '23-12-2008' }
  Object.assign(earlier.page, { ...brother, appointeeName: 'Leela Rao', appointeeRelation: 'Mother' })
  await earlier.page.proceedNext()
  const sent = ({ requests }: Started) => requests.at(-1)?.record.Risk.BeneficiaryDetails[0]
  expect(sent(earlier)).toMatchObject({ AppointeeName: 'Leela Rao', AptRelWithominee: 'Mother' })

  const started = await startApp({ now: '2026-12-23', earlier })
  await signIn(started.app)
  await continueLatest(started)
  const page = await goOn(started, sale, NomineePage)
  expect(page).toMatchObject({ ...brother, hideApt: true })
  await page.proceedNext()
  expect(sent(started)).toMatchObject({ NomineeName: 'Dev Rao', AppointeeName: '', AptRelWithominee: '' })
})

describe('a nominee who is insured is that person', () => {
  const [asha, arun, kiran] = family
  const dev = { ...kiran, title: 'Son2', born: '14-09-2013', name: 'Dev Rao' }
  const single = { ...asha, answers: { marriedStatus: 'Divorced', gender: 'female' } }
  const om = { ...kiran, title: 'Son3', born: '23-04-2021', name: 'Om Rao' }
  const ravi = { title: 'Father', born: '01-01-1968', name: 'Ravi Rao', occupation: 'RETR' }
  const typed = { nomineeRelation: 'Father', nomineeName: 'Ravi Rao', nomineeDate: '02-02-1960' }
  const unnamed = { nomineeRelation: '', nomineeName: '', nomineeDate: '' }

  /** What the nominee page shows where nobody touches it, and what the insurer gets of the proposer's nominee then. */
  async function leftAlone({ app, toasts, requests }: Started) {
    const page = await front(app, NomineePage)
    const { nomineeRelation, nomineeName, nomineeDate } = page
    toasts.length = 0
    await page.proceedNext()
    expect(toasts).toEqual([])
    const [{ NomineeName, AppointeeName }] = requests.at(-1)?.record.Risk.BeneficiaryDetails ?? []
    expect(NomineeName).toBe(nomineeName)
    return [nomineeRelation, nomineeName, nomineeDate, AppointeeName]
  }

  test('a spouse who is entered again is asked for with one choice', async () => {
    const started = await sellUntil({ entry: 'BuyPage' }, ProposalReview)
    const members = goBackTo(started.app, MemberEntryPage)
    members.clearMemberDetails(members.membersInsured[1])
    const sale = { entry: 'BuyPage', members: [asha, { ...arun, born: '03-08-1990' }, kiran] }
    const page = await goOn(started, sale, NomineePage)
    expect(page).toMatchObject(unnamed)
    page.nomineeRelation = 'Spouse'
    page.setNomineeRelation()
    expect(await leftAlone(started)).toEqual(['Spouse', 'Arun Rao', '03-08-1990', ''])
  })

  test('who was typed stays, until somebody of that relation joins', async () => {
    const sale = withMother('Single')
    const started = await sellUntil(sale, NomineePage)
    Object.assign(started.page, typed)
    await started.page.proceedNext()
    const [self] = sale.members ?? []
    goBackTo(started.app, MemberEntryPage)
    await goOn(started, { ...sale, members: [self, mother, kiran] }, NomineePage)
    expect(await leftAlone(started)).toEqual([...Object.values(typed), ''])
    goBackTo(started.app, MemberEntryPage)
    expect(await goOn(started, { ...sale, members: [self, ravi, mother, kiran] }, NomineePage)).toMatchObject(
      unnamed,
    )
  })

  test('no brother takes the place of a son who left, or of one who stays', async () => {
    const first = { ...kiran, title: 'Son' }
    const sale = { entry: 'BuyPage', members: [single, first, dev, om] }
    const started = await sellUntil(sale, NomineePage)
    const { app, page, screen } = started
    const appointee = { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' }
    page.nomineeRelation = 'Son1'
    page.setNomineeRelation()
    Object.assign(page, appointee)
    await page.proceedNext()

    const premiums = goBackTo(app, PlanSelectionPage)
    premiums.change.edit()
    premiums.change.removeMember(premiums.change.members[1])
    premiums.generateQuote()
    await until(() => !screen.isLocked, 'the premiums')
    const members = goBackTo(app, MemberEntryPage)
    expect(members.membersInsured.map(({ title }) => title)).toEqual(['Self', 'Son1', 'Son2'])
    const left = { ...sale, members: [single, { ...dev, title: 'Son1' }, { ...om, title: 'Son2' }] }
    const again = await goOn(started, left, NomineePage)
    expect(again).toMatchObject({ ...unnamed, appointeeName: '' })
    again.nomineeRelation = 'Son2'
    again.setNomineeRelation()
    Object.assign(again, appointee)
    await again.proceedNext()

    goBackTo(app, MemberEntryPage)
    const nikhil = { ...om, title: 'Son3', name: 'Nikhil Rao', born: '02-03-2019' }
    await goOn(started, { ...left, members: [...left.members, nikhil] }, NomineePage)
    expect(await leftAlone(started)).toEqual(['Son2', 'Om Rao', '23-04-2021', 'Leela Rao'])
  })

  test('of two sons with one name, the second', async () => {
    const sons = [
      { ...kiran, title: 'Son' },
      { ...dev, name: 'Kiran Rao' },
    ]
    const started = await sellUntil({ entry: 'BuyPage', members: [single, ...sons] }, NomineePage)
    const { page, requests } = started
    page.nomineeRelation = 'Son2'
    page.setNomineeRelation()
    Object.assign(page, { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' })
    expect(await leftAlone(started)).toEqual(['Son2', 'Kiran Rao', '14-09-2013', 'Leela Rao'])
    expect(requests.at(-1)?.record.Risk.BeneficiaryDetails).toMatchObject([
      { NomineeRelation: 'Son2', NomineeAge: '13' },
      { InsuredDob: '01-02-2018' },
      { InsuredDob: '14-09-2013' },
    ])
    expect(page.memberDetails.map(({ age }) => age)).toEqual(['12-05-1990', '01-02-2018', '14-09-2013'])
  })

  test('a brother who was typed does not become the son whose name is corrected to his', async () => {
    const started = await sellUntil({ entry: 'BuyPage' }, NomineePage)
    const { app, page } = started
    Object.assign(page, { nomineeRelation: 'Son', nomineeName: 'Dev Rao', nomineeDate: '04-04-1999' })
    await page.proceedNext()
    const proposer = goBackTo(app, ProposerPage)
    proposer.memberDetails[2].proposerName = 'Dev Rao'
    await proposer.proceedNomineeDetailsPage()
    const again = await front(app, NomineePage)
    expect(again).toMatchObject(unnamed)
    again.onBackClick()
    expect(again.memberDetails[2].age).toBe('01-02-2018')
  })

  test('whoever else loses a nominee has the proposer again', async () => {
    const sale = { entry: 'BuyPage', members: [single, kiran, mother] }
    const started = await sellUntil(sale, ProposalReview)
    const { app, page, screen } = started
    const leela = page.memberDetails[2]
    const name = (values: Partial<MemberCard>) => {
      const review = app.nav.top as ProposalReview
      review.openTab('Insured')
      review.onEditClick(leela)
      Object.assign(leela, values)
      const appointee = { appointeeName: 'Asha Rao', appointeeRelation: 'Mother' }
      Object.assign(review.editing?.nominee ?? {}, { nomineeDate: '02-02-1960' }, appointee)
      review.saveInsuredDetails(leela)
      expect([review.editing, leela]).toMatchObject([undefined, values])
    }
    const nominees = () =>
      (app.nav.top as ProposalReview).memberDetails.map(({ title, nominee }) => [title, nominee])

    name({ nominee: 'Kiran Rao', NomineeRelation: 'Son' })
    const premiums = goBackTo(app, PlanSelectionPage)
    premiums.change.edit()
    premiums.change.removeMember(premiums.change.members[1])
    premiums.generateQuote()
    await until(() => !screen.isLocked, 'the premiums')
    await goOn(started, { ...sale, members: [single, mother] }, ProposalReview)
    const left = [
      ['Self', 'Ravi Rao'],
      ['Mother', 'Asha Rao'],
    ]
    expect(nominees()).toEqual(left)

    name({ nominee: 'Ravi Rao', NomineeRelation: 'Father' })
    goBackTo(app, MemberEntryPage)
    const father = { ...ravi, name: 'Mohan Rao' }
    await goOn(started, { ...sale, members: [single, father, mother] }, ProposalReview)
    expect(nominees()).toEqual([left[0], ['Father', 'Asha Rao'], left[1]])
  })

  test('who comes of age by a corrected date has no appointee any more', async () => {
    const started = await sellUntil({ entry: 'BuyPage' }, NomineePage)
    const { app, page } = started
    page.nomineeRelation = 'Son'
    page.setNomineeRelation()
    Object.assign(page, { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' })
    await page.proceedNext()
    goBackTo(app, MemberEntryPage)
    const members = [asha, arun, { ...kiran, born: '01-02-2006' }]
    await goOn(started, { entry: 'BuyPage', members }, NomineePage)
    expect(await leftAlone(started)).toEqual(['Son', 'Kiran Rao', '01-02-2006', ''])
  })

  test.each(['at once', 'the next day'])('with a name that is corrected %s', async when => {
    const started = await sellUntil({ entry: 'BuyPage' }, ProposalReview)
    const { app, page: review, requests } = started
    review.openTab('Insured')
    const son = review.memberDetails[2]
    review.onEditClick(son)
    Object.assign(son, { nominee: 'Arun Rao', NomineeRelation: 'Spouse' })
    review.saveInsuredDetails(son)
    await review.proceedVerifyPage()

    if (when === 'the next day') await continueLatest(started)
    else goBackTo(app, ProposerPage)
    const proposer = await front(app, ProposerPage)
    proposer.memberDetails[0].proposerName = 'Asha Devi Rao'
    proposer.memberDetails[1].proposerName = 'Arun Kumar Rao'
    await proposer.proceedNomineeDetailsPage()
    expect((await leftAlone(started))[1]).toBe('Arun Kumar Rao')
    expect(requests.at(-1)?.record.Risk.BeneficiaryDetails).toMatchObject([
      { NomineeName: 'Arun Kumar Rao', NomineeRelation: 'Spouse' },
      { NomineeName: 'Asha Devi Rao', NomineeRelation: 'Spouse' },
      { NomineeName: 'Arun Kumar Rao', NomineeRelation: 'Spouse' },
    ])
  })
})
