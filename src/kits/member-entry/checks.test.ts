import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { type Applicant, ageRefusal, child90, newborn, ofAge } from './ages'
import * as check from './checks'

const sums = [5, 10, 20].map(lakhs => ({ sicode: `${lakhs}`, suminsured: lakhs * 1e5, title: 'Gold' }))
const bands = [
  { ageCode: 'child', min: 0, max: 17 },
  { ageCode: 'adult', min: 18, max: 35 },
]

/** Members by their codes, each with the sum in lakhs after a colon; the proposer with a marital status. */
function page(status: string, codes: string, more: object = {}) {
  const membersInsured = codes.split(', ').map((text, i) => {
    const [code, insuredCode = '5'] = text.split(':')
    return { code, insuredCode, maritalStatus: i ? '' : status, Gender: code === 'SPOU' ? 'F' : 'M' }
  })
  const optionOf = (code: string) => sums.find(({ sicode }) => sicode === code)
  return { membersInsured, optionOf, sums: 'own', individual: true, bands, ...more } as never
}
const card = (code: string) => ({ code, title: code }) as MemberCard

const pairs = (parents: number, inLaws: number) =>
  `Cross selection of ${parents} parent and ${inLaws} parent-in-law is not allowed.`
const alone = "selection of parent's 1 member or parent-in-law's 1 member is not allowed."

test.each([
  ['Single', 'SELF, FATH, Mother in law', pairs(1, 1)],
  ['Single', 'SELF, FATH, MOTH, Mother in law', undefined],
  ['Single', 'SELF, FATH', undefined],
  ['Married', 'SELF, SPOU, FATH', alone],
  ['Married', 'SELF, SPOU, FATHER IN LAW', alone],
  ['Divorced', 'SELF, FATH, MOTH, FATHER IN LAW', pairs(2, 1)],
  ['Married', 'SELF, SPOU, MOTH, FATHER IN LAW, MOTHER IN LAW', pairs(1, 2)],
  ['Married', 'SELF, SPOU, FATH, MOTH, FATHER IN LAW, MOTHER IN LAW', undefined],
  ['Married', 'SELF, SPOU, FATH, MOTH', undefined],
])('with a proposer who is %s, parents of %s', (status, codes, refusal) => {
  expect(check.inLawPairs(page(status, codes), card('SELF'))).toBe(refusal)
})

const children = (plan: string, limit: number) =>
  `Since you have opted for ${plan} Plan, you can't insure more than ${limit} child members`

test.each<[string, check.Check, string, string, string, object, string | undefined]>([
  [
    'children',
    check.noChildren,
    'Single',
    'SELF',
    'SON',
    {},
    "Selection of self and Children's are not allowed.",
  ],
  ['children', check.noChildren, 'Married', 'SELF', 'SON', {}, undefined],
  [
    'in-laws',
    check.noInLaws,
    'Divorced',
    'SELF',
    'Father in law',
    {},
    'Selection of self and parent-in-law is not allowed.',
  ],
  ['in-laws', check.noInLaws, 'Married', 'SELF', 'FATHER IN LAW', {}, undefined],
  ['a further child', check.childLimit(1, 2), '', 'SELF, SON', 'DAUG', {}, undefined],
  ['a further child', check.childLimit(1, 2), '', 'SELF, SON, SON', 'DAUG', {}, children('Individual', 2)],
  [
    'a further child',
    check.childLimit(1, 2),
    '',
    'SELF, SON',
    'DAUG',
    { individual: false },
    children('Family', 1),
  ],
  ['a parent', check.childLimit(1, 2), '', 'SELF, SON, SON', 'FATH', {}, undefined],
  ['a partner', check.noSpouse, 'Live-in Relationship', 'SELF', 'Live-In Partner', {}, undefined],
  [
    'a spouse',
    check.partnerFirst(),
    'Live-in Partner',
    'SELF',
    'SPOU',
    {},
    'Please provide Live-in Partner details as your marital status is Live-in Partner.',
  ],
  [
    'a higher sum',
    check.highest,
    '',
    'SELF:5, SON:10',
    'SELF',
    {},
    'Primary insured to have the highest SI.',
  ],
  ['equal sums', check.highest, '', 'SELF:10, SON:10', 'SELF', {}, undefined],
  [
    'men alone',
    check.female,
    '',
    'SELF, SON',
    'SELF',
    {},
    'Atleast one member should be Female to proceed forward.',
  ],
  ['a woman', check.female, '', 'SELF, SPOU', 'SELF', {}, undefined],
  [
    'a child for a father',
    check.tooYoung,
    '',
    'SELF',
    'FATH',
    { years: 0 },
    'You cannot select age below 17 years.',
  ],
  ['an adult', check.tooYoung, '', 'SELF', 'FATH', { years: 18 }, undefined],
  ['a child', check.tooYoung, '', 'SELF', 'SON', { years: 0 }, undefined],
])('%s', (_, rule, status, codes, code, more, refusal) => {
  const own = { maritalStatus: status, max: 35 }
  const entry = page(status, codes, more) as { membersInsured: object[] }
  Object.assign(entry.membersInsured[0], own)
  const said = rule(entry as never, card(code))
  expect(typeof said === 'object' ? said.toast : said).toBe(refusal)
})

test.each([
  ['SON', '23-12-2026', /01 days/],
  ['SON', '22-12-2026', /less than 90 days/],
  ['SON', '24-09-2026', /less than 90 days/],
  ['SON', '23-09-2026', undefined],
  ['SON', '', undefined],
  ['SPOU', '22-12-2026', undefined],
])('%s born on %s may be too young', (code, birth, refusal) => {
  const applicant = { code, birth, now: new Date(2026, 11, 23, 9) } as Applicant
  const said = ageRefusal([newborn, child90], applicant)
  if (refusal) expect(said).toMatch(refusal)
  else expect(said).toBeUndefined()
})

test('no partner is insured under age, and nobody who has to be older than the proposer', () => {
  const couples = ['SELF', 'SPOU', 'Live-In Partner', 'SON IN LAW', 'Daughter in law']
  const elders = ['FATH', 'MOTH', 'Father in law', 'MOTHER IN LAW', 'GRPA', 'GRAND MOTHER']
  const young = ['SON', 'DAUG', 'CHLD', 'GRCH', 'GRAND SON', 'SIB', 'BROT']
  const isRefused = (code: string) => !!ageRefusal([ofAge], { code, years: 17 } as Applicant)
  expect([...couples, ...elders, ...young].filter(isRefused)).toEqual([...couples, ...elders])
})
