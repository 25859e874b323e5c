import { expect, test } from 'vitest'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { everySale } from '../sales'
import { family, type Sale, sellUntil } from '../selling'

/** What the back end holds after a sale: insured persons in one order, and amounts in one form. */
async function sold(sale: Sale, otherForms = false) {
  const started = await sellUntil(sale, ResultPage, otherForms)
  expect(started.page.ending).toBe('paid')
  const { policies, proposals } = started.backend.state
  const records = Object.values(proposals).map(({ text }) => {
    const { Risk, ...record } = JSON.parse(text)
    const { BeneficiaryDetails: rows, ...rest } = Risk
    return { ...record, rest, rows: rows?.toSorted((one: any, other: any) => one.MemberId - other.MemberId) }
  })
  const held = {
    records,
    policies: policies.map(({ document, covers, ...policy }) => ({
      ...policy,
      covers: covers.map(inText).sort(),
    })),
  }
  return JSON.parse(inText(held), (name, value) => {
    if (asAnswered.includes(name)) return undefined
    return /^\d+(\.\d\d)?$/.test(value) ? Number(value) : value
  })
}

/** The chosen premium, and what the KYC registry said, travel as they came. */
const asAnswered = ['CardDetails', 'CKYC', 'api_result']

const inText = (value: unknown) => JSON.stringify(value)

const [self, spouse, son] = family
const twoSons = {
  title: 'Cover for two sons',
  entry: 'BuyPage',
  members: [self, spouse, son, { ...son, title: 'Son2', born: '03-04-2012', name: 'Ravi Rao' }],
}

test.each([...everySale, twoSons])(
  '$title, sold from $entry, is the same whatever form the answers have',
  async sale => expect(await sold(sale, true)).toEqual(await sold(sale)),
)
