import { expect, test } from 'vitest'
import { rupees } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalProduct } from '../proposal/definition'
import { cardSummary, saleLine } from '../proposal/summary'
import { contactRefusal, insuredRefusal } from './checks'
import { describeMember } from './describe'
import { factsOfInsured, ownSums } from './facts'

const three = [{ SumInsured: '300000' }, { SumInsured: '500000' }, { SumInsured: '500000' }]

test.each([
  ['one person', { ptTitle: '2' }, { SumInsured: '500000' }, 'Individual', '2', '₹13,02,196.66', '₹5,00,000'],
  ['several persons', { ptTitle: '2' }, three, 'Individual', '2', '₹13,02,196.66', '₹13,00,000'],
  [
    'several persons above a deductible',
    { PolicyType: 'HKI', DurationYears: '2', showPrice: '13,02,196.66' },
    three,
    'Individual',
    '2',
    '₹13,02,196.66',
    '₹13,00,000',
  ],
  [
    'a family floater',
    { DurationYears: '3', showPrice: '45,678.5' },
    three,
    'Family Floater',
    '3',
    '₹45,678.50',
    '₹3,00,000',
  ],
])('sums up the policy of %s', (_, own, Member, type, term, premium, sum) => {
  const card = {
    ...own,
    CalculatedServiceResp: { PremWithServTax: '1302196.66' },
    Request: { ...own, BeneficiaryDetails: { Member } },
  } as unknown as PlanCard
  const told = cardSummary(card)
  expect([told.policyType, told.policyTerm]).toEqual([type, term])
  expect([told.premium, told.totalSI].map(rupees)).toEqual([premium, sum])
  expect(saleLine({ title: 'Health Reriro' }, card)).toMatch(/^Health Reriro · ₹\d+\u00a0lakh · ₹[\d,.]+$/)
  expect(saleLine({ title: '' }, { ...card, Installment: 'Monthly' })).toMatch(/ every month$/)
})

test('each of several persons has a sum of their own, in whatever order they were priced', () => {
  const members = [
    { code: 'SELF', title: 'Self' },
    { code: 'SON', title: 'Son' },
  ] as MemberCard[]
  const Member = [
    { Relation: 'SON', SumInsured: '300000' },
    { Relation: 'SELF', SumInsured: '500000' },
  ]
  const card = { Request: { BeneficiaryDetails: { Member } } } as unknown as PlanCard
  expect(ownSums(card, members).split('\n')).toEqual(['Son ₹3,00,000', 'Self ₹5,00,000'])
})

test.each([
  [{ Height: '170.18', HeightText: `5' 7"` }, `5' 7"`],
  [{ Height: '170', HeightText: '' }, '170 cm'],
])('a height is shown as it was entered: %j', (height, shown) => {
  expect(factsOfInsured(height as MemberCard).Height).toBe(shown)
})

test.each([
  ['Spouse', 'F', 'Male'],
  ['Live-In Partner', 'M', 'Female'],
  ['Spouse', 'T', 'Others'],
  ['Daughter2', 'M', 'Female'],
  ['Grand Son', 'F', 'Male'],
  ['Mother-In-Law', 'M', 'Female'],
  ['Cousin', 'M', 'as chosen'],
])('a %s of a proposer of gender %s is %s', (title, Gender, genderText) => {
  const member = { title, genderText: 'as chosen', smoking: 'Y' } as MemberCard
  describeMember(member, { Gender } as MemberCard, { thirdGender: 'Others' } as ProposalProduct)
  expect(member).toMatchObject({ genderText, titleProposer: title, smokingText: 'Smoker' })
})

const proposer = {
  title: 'Self',
  proposerEmail: 'asha@example.in',
  mobile: '9876543210',
  address: '4 Lake Road',
  pan: 'ABCDE1234F',
  nominee: 'Ravi Rao',
  NomineeRelation: 'Spouse',
} as MemberCard

const withPan = (member: MemberCard) => insuredRefusal(member, true)
const withoutPan = (member: MemberCard) => insuredRefusal(member, false)

test.each([
  [contactRefusal, {}, undefined],
  [contactRefusal, { proposerEmail: ' ', mobile: '' }, 'Please enter proposer email'],
  [contactRefusal, { proposerEmail: 'asha@example' }, 'Please enter valid email id'],
  [contactRefusal, { mobile: undefined }, 'Please enter mobile no'],
  [contactRefusal, { mobile: '987654321' }, 'Please enter 10 digit mobile number'],
  [contactRefusal, { mobile: '5876543210' }, 'Please enter valid mobile no'],
  [contactRefusal, { address: ' ' }, 'Please enter your address'],
  [withPan, { pan: '' }, 'Please enter your pan'],
  [withPan, { title: 'Son', pan: '', nominee: '' }, 'Please enter nominee name'],
  [withoutPan, { pan: '' }, undefined],
  [withoutPan, { pan: 'ABC' }, 'Please enter valid pan'],
  [withoutPan, { pan: '', NomineeRelation: '' }, 'Please enter nominee relation'],
])('%o of %j: %j', (refusal, change, toast) => {
  expect(refusal({ ...proposer, ...change })?.toast).toBe(toast)
})
