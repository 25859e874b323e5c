import { coverNames, coversIn, sumText } from '../../src/kits/covers/covers'
import { plainDate } from '../dates'
import { Refusal } from '../protocol'
import type { Offer, Quote } from '../records'
import { priceAccident } from './accident-price'
import { coverOf, personsLack } from './health'
import type { Product } from './product'

/** The code of a second son ends in a digit, which is left out: dates of birth tell the sons apart. */
const person = (row: any) => ({
  relation: String(row.Relation).toUpperCase().replace(/\d$/, ''),
  born: plainDate(row.InsuredDob),
})

const rowsOf = ({ BeneficiaryDetails, beneficiaryDetailsMember }: any): any[] =>
  BeneficiaryDetails ?? beneficiaryDetailsMember ?? []

/** One `UID` stands for every term and way to pay: the save says which is meant. A template has one of its own. */
function chosenOffer({ UID, Risk }: any, { offers }: Quote): Offer {
  const way = `${String(Risk.Installments).toUpperCase()[0]}${Risk.Duration}`
  const offer = offers[UID].plan ? undefined : offers[UID.replace(/..$/, way)]
  if (!offer && !offers[UID].plan) throw new Refusal('There is no such term or way to pay.')
  return offer ?? offers[UID]
}

export const accidentOrvin: Product = {
  title: 'Accident Orvin',
  productType: 'pa',
  policyTypes: ['PATI', 'PATF'],
  policyPrefix: 'PAL',
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  pendingCode: '500',
  price: record => ({ members: record.Risk.BeneficiaryDetails, offers: priceAccident(record).offers }),
  lacks(record, quote) {
    const { Risk } = record
    const rows = rowsOf(Risk)
    return personsLack({ ...record, Risk: { ...Risk, BeneficiaryDetails: rows } }, quote, person)
  },
  due: chosenOffer,
  covers: ({ Risk }) =>
    rowsOf(Risk).map(row => {
      const { title, facts } = coverOf(row, person(row), false)
      const sums = coversIn(row).map(
        ({ CoverCode, SumInsured }) => `${coverNames[CoverCode]} ${sumText(CoverCode, SumInsured)}`,
      )
      return { title, facts: [...facts, ...sums] }
    }),
}
