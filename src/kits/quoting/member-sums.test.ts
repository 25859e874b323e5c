import { expect, test } from 'vitest'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { getSumInsuredArray } from '../../core/sums'
import { changeSum, whoCanLeave } from './member-sums'

const plan = (title: string, ...lakhs: number[]) => ({
  plancode: title,
  title,
  isquote: true,
  suminsured: lakhs.map(sum => ({ sicode: `si${sum}`, suminsured: sum * 1e5 })),
})
const options = getSumInsuredArray([plan('Merrow', 3, 5), plan('Superior', 10, 15)])
const insured = (insuredCode: string) => ({ insuredCode }) as MemberCard

test('a proposer who takes less takes the others along', () => {
  const [self, spouse, son] = [insured('si15'), insured('si15'), insured('si10')]
  const members = [self, spouse, son]
  changeSum(self, members, 'si10', options)
  expect(members.map(({ insuredCode }) => insuredCode)).toEqual(['si10', 'si10', 'si10'])
})

test('whoever lives with the proposer stays as a spouse does', () => {
  const members = membersArrayFunction(
    ['SELF', 'Live-In Partner', 'SON'].map(code => ({ code, title: code })),
  )
  expect(whoCanLeave(members).map(({ code }) => code)).toEqual(['SON'])
})
