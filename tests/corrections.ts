import type { Page } from '../src/app/page'
import { figure } from '../src/core/amounts'
import type { PlanCard } from '../src/core/records'
import type { Cover } from '../src/kits/covers/covers'
import { MemberEntryPage } from '../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../src/kits/nominee/NomineePage'
import { BuyingPage } from '../src/kits/plans/BuyingPage'
import { PlanSelectionPage } from '../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../src/kits/review/ProposalReview'
import { AccidentMembers } from '../src/products/accident-orvin/AccidentMembers'
import { CoverChoice } from '../src/products/accident-orvin/CoverChoice'
import { CbBaseProductHealthReriroPage } from '../src/products/combined/CbBaseProductHealthReriroPage'
import { WexquickquotePage } from '../src/products/health-wexor/WexquickquotePage'
import { VehicleCovers } from '../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../src/products/motor/VehicleExtras'
import { VehicleQuote } from '../src/products/motor/VehicleQuote'
import { DeductiblePicker } from '../src/products/zelmar-top-up/DeductiblePicker'
import { codeOf } from '../src/ui/choices'
import type { Sale } from './selling'
import { goBackTo, type PageClass, type Started, until } from './start-app'

type Answer = string | number | boolean

/** A question of a page, and another answer to it than a sale gives. */
export interface Correction<P = any> {
  at: PageClass<P & Page>
  /** Absent: wherever the page is part of the sale. */
  isAsked?(page: P): unknown
  read(page: P): Answer
  answer(page: P, value: Answer, started: Started, sale: Sale): unknown
  other: Answer | ((page: P) => Answer)
  /** Which other members of the records may change with the answer. */
  follows?: RegExp[]
}

/** Members of the records that may change with an answer. The answer itself may change wherever it stands. */
const consequences = {
  /** The premium, with all that the chosen card says of it, except for the enquiry that it answers. */
  price: /(premium|amount|Loading|loadingPerc)$|CalculatedServiceResp|CardDetails\.(?!Request)/i,
  /** Limits of covers depend on age and income, and the policy names the covers in words. */
  cover: /Cover\.\d+\.SumInsured$|(CriticalCare|AccidentCare|AccompanyingPerson)$|facts\.[1-9]/,
  /** Records also have the age in years, and so they do for a nominee. */
  age: /(ageText|nomineeAge|NomineeDOB)$/i,
  /** A pincode has a city and a state. */
  place: /(city|state|address)$/i,
  /** Records have it as a letter and in words. Some products take smoking and tobacco together. */
  habit: /(smoking|smokingText|RegularSmoker|tobb?acco|tobb?accoText)$/i,
  /** A sum has a code, a text and a place among the others. */
  sum: /(suminsured|insuredCode|insuredAmtText|sumInsuredTitle)$/i,
}
const { price, age, place, habit, sum, cover } = consequences

/** An answer that is typed on the proposer page, about the person at this place. */
const typed = (who: number, name: string, other: string, ...follows: RegExp[]): Correction<ProposerPage> => ({
  at: ProposerPage,
  isAsked: ({ memberDetails }) => memberDetails[who],
  read: ({ memberDetails }) => memberDetails[who][name as 'address'] ?? '',
  answer(page, value) {
    page.activeMemberIndex = who
    Object.assign(page.member, { [name]: value })
    page.activeMemberIndex = 0
  },
  other,
  follows,
})

/** A date of birth that is corrected on the proposer page: the agent goes back for other premiums. */
const born = (who: number, other: string): Correction<ProposerPage> => ({
  ...typed(who, 'age', other, age, price, cover),
  answer({ memberDetails }, date, { app }) {
    memberDetails[who].age = String(date)
    goBackTo(app, BuyingPage)
  },
})

/** An answer that is entered with the insured persons. */
const entered = <P extends MemberEntryPage | AccidentMembers>(
  at: PageClass<P>,
  title: string,
  name: string,
  other: Answer,
  ...follows: RegExp[]
): Correction<P> => {
  const open = (page: P) => {
    const card = page.membersShow.find(card => card.title === title && card.detailsSaved)
    if (card) page.fillData(card)
    return page.form as unknown as Record<string, Answer>
  }
  return {
    at,
    isAsked: ({ membersShow }) => membersShow.some(card => card.title === title && card.detailsSaved),
    read(page) {
      const answer = open(page)[name]
      page.hidePopup()
      return answer
    },
    answer(page, value) {
      open(page)[name] = value
      page.saveMemberDetails()
    },
    other,
    follows,
  }
}

/** An answer that is typed into the form of a page. */
const field = <P extends Page>(
  at: PageClass<P>,
  form: (page: P) => object,
  name: string,
  other: Answer,
  ...follows: RegExp[]
): Correction<P> => ({
  at,
  read: page => form(page)[name as never],
  answer: (page, value) => void Object.assign(form(page), { [name]: value }),
  other,
  follows,
})

/** Nominees who are not insured, by their relation with the proposer. */
const relatives: Record<string, object> = {
  Mother: { nomineeName: 'Leela Rao', nomineeDate: '02-02-1950' },
  Father: { nomineeName: 'Ravi Rao', nomineeDate: '02-02-1985' },
  Spouse: { nomineeName: 'Arun Rao', nomineeDate: '03-08-1992' },
}

/** Another occupation that is insured like the usual one. */
const otherWork = (page: ProposerPage) =>
  ['DOCT', 'BUSM'].find(code =>
    page.occupationsOf(page.memberDetails[0]).some(({ OccCode }) => OccCode === code),
  )

const disability = (covers: Cover[] = []) => covers.find(({ code }) => code === 'PP') as Cover

const cardsOf = (page: PlanSelectionPage, sale: Sale) =>
  page.cardsOnShow.filter(card => !page.floater || figure(card.sumInsured) === (sale.sum?.[1] ?? 500000))

export const corrections: Record<string, Correction> = {
  'the name': typed(0, 'proposerName', 'Asha Iyer'),
  'the spouse’s name': typed(1, 'proposerName', 'Arun Iyer'),
  'the PAN': typed(0, 'pan', 'ABCDE1234F', /pan(No)?$/i),
  'an occupation': {
    ...typed(0, 'occupationCode', '', /occupation(Name)?$/i, price),
    isAsked: page => !page.definition.ownerOnly && otherWork(page),
    other: page => otherWork(page) ?? '',
  },
  'the home': {
    ...typed(0, 'pincode', '560001', place, price),
    isAsked: ({ homeIsFixed }) => !homeIsFixed,
    answer(page: ProposerPage, pincode, { answers }) {
      page.activeMemberIndex = 0
      page.member.pincode = String(pincode)
      answers.push(true)
      return page.changePinCode()
    },
  },
  'a date of birth': born(1, '03-08-1979'),
  'a child’s age': born(2, '01-02-2013'),
  'the e-mail address': {
    at: ProposalReview,
    read: ({ proposer }) => proposer.proposerEmail,
    answer(page: ProposalReview, proposerEmail) {
      page.openTab('Contact')
      page.onEditContactDetails()
      Object.assign(page.proposer, { proposerEmail })
      page.saveContactData()
    },
    other: 'post@example.in',
  },
  'the nominee': {
    at: NomineePage,
    read: ({ nomineeRelation }) => nomineeRelation,
    answer(page: NomineePage, relation) {
      page.nomineeRelation = String(relation)
      page.setNomineeRelation()
      if (!page.nomineeName) Object.assign(page, relatives[page.nomineeRelation])
      page.onDateChange()
    },
    other: 'Mother',
    follows: [/nominee|appointee|CPA|facts/i],
  },
  'who smokes': entered(MemberEntryPage, 'Spouse', 'memberSmokes', true, habit, price),
  'a height': entered(MemberEntryPage, 'Self', 'enteredHeight', "5' 6", /(height|heightText|bmi)$/i),
  'the sum insured': {
    at: MemberEntryPage,
    isAsked: ({ sums }) => sums === 'one',
    read: ({ familySlide }) => familySlide,
    answer(page: MemberEntryPage, code, _, sale) {
      sale.sum = [String(code), page.optionOf(String(code))?.suminsured ?? 0]
      page.selectFamilyInsuredSum(String(code))
    },
    other: 'si003',
    follows: [sum, cover, price],
  },
  'a deductible': {
    at: MemberEntryPage,
    isAsked: page => page.sums === 'one' && page.deductiblesOf(page.familySlide).length > 1,
    read: ({ selectdeductSumInsured }) => selectdeductSumInsured,
    answer(page: MemberEntryPage, deductible) {
      page.selectdeductSumInsured = String(deductible)
    },
    other: '10000',
    follows: [cover, price],
  },
  'the term': {
    at: PlanSelectionPage,
    // Two elders pay so much for several years that they need a PAN.
    isAsked: ({ floater, tabs, membersInsured }) => floater && tabs.length > 1 && membersInsured.length > 2,
    read: ({ pet }) => pet,
    answer(page: PlanSelectionPage, term, _, sale) {
      page.showTab(String(term))
      page.selectSumInsured(cardsOf(page, sale)[0])
    },
    other: '2',
    follows: [/(duration|UID|end)$/i, price],
  },
  'the term, where each has one premium': {
    at: BuyingPage,
    isAsked: page => !(page instanceof PlanSelectionPage) && page.cards.length > 1,
    read: page => page.sale.purchase.card.ptTitle,
    answer: (page: BuyingPage, term) =>
      page.selectSumInsured(page.cards.find(({ ptTitle }) => ptTitle === term) as PlanCard),
    other: '3',
    follows: [/(duration|[ue]id|end|ptTitle)$/i, price],
  },
  'a choice beside the premiums': {
    at: PlanSelectionPage,
    isAsked: ({ controls }) => controls.length,
    read: ({ controls: [{ code }] }) => code,
    async answer(page: PlanSelectionPage, code, { screen }, sale) {
      page.controls[0].choose(String(code))
      await until(() => !screen.isLocked && cardsOf(page, sale).length, 'other premiums')
      page.selectSumInsured(cardsOf(page, sale)[0])
    },
    other: ({ controls: [{ choices, code }] }) => choices.map(codeOf).find((other: string) => other !== code),
    follows: [/(coverType|plantype|insuredPlanTypeCode|insuredPlanTypeText|coPay|consumable)$|facts/i, price],
  },
  'a top-up’s deductible': {
    at: DeductiblePicker,
    read: ({ selectDeduction }) => selectDeduction,
    answer(page: DeductiblePicker, deductible) {
      const { selectSumInsured } = page
      page.selectDeductionClick(String(deductible))
      page.selectSumInsuredClick(selectSumInsured)
    },
    other: '500000',
    follows: [cover, price],
  },
  'a sum of one’s own': {
    at: WexquickquotePage,
    read: ({ family }) => family.getSumInsuredFor('SELF'),
    answer: (page: WexquickquotePage, sum) => page.updateMembersArray('SELF', Number(sum)),
    other: 50000,
    follows: [cover, price],
  },
  'an income': entered(AccidentMembers, 'Self', 'annualIncome', '400000', cover, price),
  'a child’s date of birth': entered(AccidentMembers, 'Child2', 'age', '01-02-2015', age, price),
  'a cover against accidents': {
    at: CoverChoice,
    read: ({ people: [{ covers }] }) => disability(covers).amount,
    answer: (page: CoverChoice, amount) => page.getCurrVal(disability(page.people[0].covers), Number(amount)),
    other: 100000,
    follows: [cover, price],
  },
  'a cover against accidents for all': {
    at: CbBaseProductHealthReriroPage,
    isAsked: ({ bundle }) => bundle.accident,
    read: ({ bundle }) => disability(bundle.accident).amount,
    answer(page: CbBaseProductHealthReriroPage, amount) {
      page.getCurrVal(disability(page.bundle.accident), Number(amount))
      return page.getPremium()
    },
    other: 100000,
    follows: [cover, price],
  },
  'where a vehicle is kept': {
    ...field(VehicleDetails, ({ home }) => home, 'pincode', '682001', price),
    answer(page: VehicleDetails, pincode) {
      page.home.pincode = String(pincode)
      return page.changePinCode()
    },
  },
  'a vehicle’s cover': field(
    VehicleCovers,
    ({ form }) => form,
    'consumableCheck',
    true,
    /consumables$/i,
    price,
  ),
  'a vehicle’s value': {
    at: VehicleQuote,
    read: ({ position }) => position,
    answer(page: VehicleQuote, position) {
      page.position = Number(position)
      return page.sliderUpdate()
    },
    other: 1,
    follows: [/IDV$/, cover, price],
  },
  'an engine': field(VehicleExtras, ({ form }) => form, 'engineNumber', 'ENG99999'),
  'a former policy': field(VehicleExtras, ({ form }) => form, 'previousPolicyNumber', 'BG/88'),
}
