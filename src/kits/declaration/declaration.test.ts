import { expect, test } from 'vitest'
import { startApp } from '../../../tests/start-app'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { type DeclarationDefinition, HealthDeclaration, illness, type Question } from './HealthDeclaration'

const cover: Question = {
  flag: 'medicalPhysicalDeclaration',
  text: 'Are these persons in good health?',
  refusedBy: 'No',
}

class TestDeclaration extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: {
      title: 'Test',
      savePath: () => 'Test.svc/Proceed_Policy',
      thirdGender: 'Others',
      salutation: { MX: [], MS: [] },
    },
    questions: [illness, cover],
    next: 'LandingScreenPage',
  }

  /** The e-proposal asks for good health alone. */
  protected override refusing(purpose?: 'e-mail') {
    return purpose ? [cover] : super.refusing()
  }
}

type Answers = Pick<Partial<MemberCard>, 'medicalDeclaration' | 'medicalPhysicalDeclaration'>

test.each<[string, Answers, (string | undefined)[], { saved: boolean; emailed: boolean }]>([
  ['nothing', { medicalDeclaration: undefined }, [undefined, undefined], { saved: true, emailed: true }],
  ['good health', { medicalPhysicalDeclaration: true }, ['No', 'Yes'], { saved: true, emailed: true }],
  ['an illness', { medicalDeclaration: true }, ['Yes', undefined], { saved: false, emailed: true }],
  ['bad health', { medicalPhysicalDeclaration: false }, ['No', 'No'], { saved: false, emailed: false }],
])('a person who declares %s', async (_, answers, shown, { saved, emailed }) => {
  const { app, requests, faults } = await startApp()
  app.session.set('UserId', '20011001')
  faults.set('Test.svc/Proceed_Policy', { ReturnCode: '12' })
  const memberDetails = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'SPOU', title: 'Spouse' },
    { code: 'MOTH', title: 'Mother' },
  ])
  const [, spouse, mother] = memberDetails
  Object.assign(spouse, answers)
  // The mother is no longer insured: her answers do not count.
  Object.assign(mother, { SumInsured: '', medicalDeclaration: true, medicalPhysicalDeclaration: false })
  const Request = { BeneficiaryDetails: { Member: [] as unknown[] } }
  const card = { Request, CalculatedServiceResp: { PremWithServTax: '5000' } } as PlanCard
  app.session.sale.members = memberDetails
  app.session.sale.purchase.card = card
  const page = new TestDeclaration(app, {})
  app.nav.show(page)
  expect([illness, cover].map(question => page.answerOf(spouse, question))).toEqual(shown)
  expect([illness, cover].some(question => page.isRefused(spouse, question))).toBe(!saved)
  const isSent = async (action: () => unknown) => {
    requests.length = 0
    await action()
    return requests.length > 0
  }
  expect({
    saved: await isSent(() => page.proceedReviewPage()),
    emailed: await isSent(() => page.onSaveAndEmail()),
  }).toEqual({ saved, emailed })
})
