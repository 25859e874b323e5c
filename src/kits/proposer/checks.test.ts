import { expect, test } from 'vitest'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import {
  type Check,
  contactChecks,
  contactOrder,
  dependentChild,
  firstRefusal,
  inOrder,
  type Surroundings,
  usualChecks,
} from './checks'

const date = '12-05-1990'
const cardOf = (title: string): MemberCard => ({
  ...membersArrayFunction([{ code: title.slice(0, 4).toUpperCase(), title }])[0],
  age: date,
})

const refusals = (
  card: MemberCard,
  changes: Partial<Surroundings>,
  entries: Partial<MemberCard>[],
  own = (usual: Check[]) => usual,
) => {
  const surroundings: Surroundings = {
    members: [cardOf('Self'), card],
    showsPan: true,
    needsPan: true,
    asksNationality: true,
    dependantsOnly: true,
    isAsPriced: card => card.age === date,
    notPriced: 'Not priced.',
    now: new Date(2026, 11, 22),
    ...changes,
  }
  return entries.map(entry => {
    const changed = Object.assign(card, entry)
    return firstRefusal(own(usualChecks(changed, surroundings)), changed)?.toast
  })
}

test('whoever corrects what was refused is told each time what is missing next', () => {
  const proposer = cardOf('Self')
  const other = { ...cardOf('Spouse'), AbhaNo: '12-3456-7890-1234' }
  const entries: Partial<MemberCard>[] = [
    { proposerName: ' ' },
    { proposerName: 'Asha Rao' },
    { proposerNationality: 'O' },
    { othersNationality: 'X' },
    { othersNationality: 'Nepali' },
    { address: '4 Lake Road' },
    { pincode: '40000' },
    { pincode: '400001' },
    { proposerEmail: 'asha@example' },
    { proposerEmail: 'asha@example.in' },
    { mobile: '987654321' },
    { mobile: '91987654321' },
    { mobile: '9876543210' },
    { occupationCode: 'SVCM' },
    { pan: 'ABCDE12345' },
    { pan: 'abcde1234f' },
    { AbhaNo: other.AbhaNo },
    { AbhaNo: '', abhaAgree: 'N', age: '31-02-1990' },
    { age: '12-05-1991' },
    { age: date },
  ]
  expect(refusals(proposer, { members: [proposer, other] }, entries)).toEqual([
    'Please enter proposer name to proceed',
    'Please select nationality to proceed',
    'Please select other nationality to proceed',
    'Please enter minimum 2 character for other nationality',
    'Please enter your address to proceed',
    'Please enter your pincode to proceed',
    'Please enter 6 digit pincode',
    'Please enter your email Id to proceed',
    'Please enter valid email id',
    'Please enter mobile number to proceed',
    'Please enter 10 digit mobile number',
    'Please enter 10 digit mobile number',
    'Please select occupation to proceed',
    'Please enter your PAN to proceed',
    'Please enter valid pan',
    'Please enter valid Abha Number',
    'You have entered duplicate ABHA number.',
    'Please enter valid DOB.',
    'Not priced.',
    undefined,
  ])
})

const children = 'Only dependent children are covered'
const parents = 'Only dependent parents are covered'

test.each([
  ['Son', 'SVCM', children],
  ['Daughter', 'HSWF', children],
  ['Daughter2', 'HSWF', undefined],
  ['Son', 'STDN', undefined],
  ['Father', 'STDN', parents],
  ['Mother', 'HSWF', undefined],
  ['Spouse', 'SVCM', undefined],
])('%s with the occupation %s', (title, occupationCode, refusal) => {
  const card = { ...cardOf(title), abhaAgree: 'N' }
  const entries = [{}, { proposerName: 'Mira Rao' }, { occupationCode }]
  expect(refusals(card, {}, entries)).toEqual([`Enter ${title} Name`, `Select ${title} occupation`, refusal])
  expect(refusals(card, { dependantsOnly: false }, [{}])).toEqual([undefined])
})

test('a product tests in an order and in words of its own, and more than others', () => {
  const son = { ...cardOf('Son1'), abhaAgree: 'Y' }
  const entries = [{}, { proposerName: 'Kiran Rao' }, { occupationCode: 'BUSM' }, { occupationCode: 'STDN' }]
  const own = (usual: Check[]) =>
    contactChecks([...usual, dependentChild], { title: 'Son1', purpose: undefined })
  expect(refusals(son, {}, entries, own)).toEqual([
    'Please enter Son1 Name',
    'Select Son1 occupation',
    'Only dependent children are covered',
    'Please enter valid Son1 abha number',
  ])
})

test('an owner who is not insured is asked for a contact only, the address last', () => {
  const owner = { ...cardOf('Proposer'), age: '' }
  const surroundings: Partial<Surroundings> = {
    members: [owner],
    asksNationality: false,
    needsPan: false,
    ownerOnly: true,
  }
  const entries = [
    {},
    { proposerName: 'Asha Rao', pan: 'ABC' },
    { pan: '' },
    { mobile: '9876543210' },
    { proposerEmail: 'asha@example.in' },
    { pincode: '400001' },
    { address: '4 Lake Road' },
  ]
  expect(refusals(owner, surroundings, entries, usual => inOrder(usual, contactOrder))).toEqual([
    'Please enter proposer name to proceed',
    'Please enter valid pan',
    'Please enter mobile number to proceed',
    'Please enter your email Id to proceed',
    'Please enter your pincode to proceed',
    'Please enter your address to proceed',
    undefined,
  ])
})

test.each([
  ['Son2', 'shared', undefined],
  ['Son2', undefined, 'You have entered duplicate ABHA number.'],
  ['Daughter', 'shared', 'You have entered duplicate ABHA number.'],
] as const)('a son and a %s have one health account (%s)', (title, healthAccount, toast) => {
  const common = { proposerName: 'Kiran Rao', occupationCode: 'STDN', AbhaNo: '12-3456-7890-1234' }
  const [son, sibling] = ['Son1', title].map(title => ({
    ...cardOf(title),
    code: title.replace(/\d/, ''),
    ...common,
  }))
  expect(refusals(sibling, { members: [cardOf('Self'), son, sibling], healthAccount }, [{}])).toEqual([toast])
})
