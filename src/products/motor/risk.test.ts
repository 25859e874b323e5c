import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { noAnswers } from './answers'
import { vehicleCard } from './card'
import { getRiskNode } from './risk'

const answers = noAnswers()
answers.coverdetails.cpaYear = '3'
const insured = { answers, clientCode: '1' }
const owner = {} as MemberCard
const offer = { UID: 'U1', Duration: '1 Year', RiskType: 'K15', Premium: { total_prem: '714' } }
const chosen = (CPAYear?: string | number) =>
  vehicleCard({ QuotationID: 'Q1', RefrenceNo: 'R1' }, { ...offer, CPAYear }, 'CO')

test('saves carry the years that were granted to the owner, enquiries those that are asked for', () => {
  const years = (card?: ReturnType<typeof chosen>) =>
    getRiskNode('bike', insured, owner, card).AdditionalBenefit.CPAYear
  expect([years(), years(chosen('1')), years(chosen(1)), years(chosen())]).toEqual(['3', '1', '1', '3'])
})
