import { expect, test } from 'vitest'
import { savedRecord } from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { orvinProposal } from './proposal'

const early = 'QuoteEnquiry.svc/Proceed_Policy'
const late = 'QuotePurchase.svc/Proceed_Policy'

test.each<[PageKind, path: string, emailed: string, deductible: unknown, members: string]>([
  ['quote', early, late, 0, 'Client,Risk'],
  ['proposer', early, early, '0', 'Client,Risk'],
  ['nominee', late, late, '0', 'Client,Risk'],
  ['declaration', late, late, '0', 'Client,Risk'],
  ['confirmation', late, late, '0', 'Client,wFlag,SentToOutSourcePrint,PF,version,Risk'],
])('the %s page saves with %s', (kind, path, emailed, DeductibleDiscount, members) => {
  expect([orvinProposal.savePath(kind), orvinProposal.savePath(kind, true)]).toEqual([path, emailed])
  const record = savedRecord(orvinProposal, kind, { everybody: { insuredPlanTypeText: 'GOLD' } })
  expect(Object.keys(record).join()).toBe(`QuotationID,UID,stage,${members}`)
  const row = { DeductibleDiscount, CoverType: kind === 'quote' ? 'GOLD' : 'MERROW' }
  expect(record.Risk.BeneficiaryDetails).toMatchObject([row, row])
})
