import { TAX } from '../../src/core/amounts'
import { wexorRates } from '../data/health-wexor'
import { isInKerala } from '../data/pincodes'
import { plainDate } from '../dates'
import { Refusal } from '../protocol'
import { health } from './health'
import type { Product } from './product'
import { less } from './terms'

const EMPLOYEE_DISCOUNT = 15
const termDiscounts: Record<number, number> = { 1: 0, 2: 5, 3: 7.5 }

const isEmployee = ({ Risk }: any) => Risk.IsCmEmployee === 'Y'

/** A customer in Kerala pays a cess on the premium with tax. */
function amountsOf(net: number, { Client }: any) {
  const TaxPremium = net * TAX
  const PreviousAmount = net + TaxPremium
  const KeralaCess = isInKerala(Client.Address1.Pincode) ? PreviousAmount / 100 : 0
  return {
    NetPremium: net,
    TaxPremium,
    PreviousAmount,
    KeralaCess,
    TotalPremium: PreviousAmount + KeralaCess,
  }
}

const usual = health({
  title: 'Health Wexor',
  productType: 'wexor',
  individual: 'HLI',
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  result: 'Result_wexor',
  policyPrefix: 'HWX',

  /** A second son is "SON2" at first, and "SON" once he is priced again. */
  person: ({ Relation, InsuredDob, SumInsured }) => ({
    relation: Relation[0] + Relation.slice(1).replace(/\d$/, '').toLowerCase(),
    born: plainDate(InsuredDob),
    sum: Number(SumInsured),
  }),

  yearly: ({ rows, record }) =>
    rows.reduce((total, { SumInsured }) => {
      const rate = wexorRates[SumInsured]
      if (!rate) throw new Refusal(`There is no sum insured of ${SumInsured}.`)
      return total + less(rate, isEmployee(record) ? EMPLOYEE_DISCOUNT : 0)
    }, 0),

  payment(yearly, years, _way, _floater, { record }) {
    const savingRate = termDiscounts[years]
    const net = less(yearly * years, savingRate)
    const premium = Math.round(amountsOf(net, record).TotalPremium)
    return { net, premium, saving: 0, savingRate, loadingRate: 0 }
  },

  figures({ InputParameters }, { net = 0 }, record) {
    const amounts = Object.entries(amountsOf(net, record)).map(([name, amount]) => [name, amount.toFixed(2)])
    const { Member } = InputParameters.BeneficiaryDetails as { Member: object }
    return {
      Parameters: {
        ...InputParameters,
        ...Object.fromEntries(amounts),
        IsCmEmployee: isEmployee(record) ? 'True' : 'False',
        BeneficiaryDetails: { Member: [Member].flat() },
      },
    }
  },
})

export const healthWexor: Product = {
  ...usual,
  /** It can only be paid at once, and is priced before anybody is asked for a date of birth. */
  price(record, now) {
    const priced = usual.price({ ...record, Installments: ['FULL'] }, now)
    return { ...priced, members: priced.members.map(member => ({ ...member, InsuredDob: '' })) }
  },
}
