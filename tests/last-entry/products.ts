import { saleFrom } from '../sales'
import { elderly, type Relation, type Special } from './answers'

/** A product, and whom it is sold to at first. */
export interface Product {
  /** From its first page. */
  sale: ReturnType<typeof saleFrom>
  first?: Relation[]
  sum?: number
  special?: Special
}

/** For products that insure no grown-up children. */
const minors: Special = { Son: { born: ['01-02-2018', '14-09-2013', '23-04-2021'] } }

/** For products that ask for the gender with the members: no later page can correct it. */
const woman: Special = { Self: { gender: ['F'] } }

/** For the combined cover, which insures no high weight, and an infant only without the accident cover. */
const slim: Special = {
  Self: { weight: ['70', '72'] },
  Spouse: { weight: ['70', '72'] },
  Son: { born: ['01-02-2018', '14-09-2013', '05-05-2025'] },
}

const couple: Relation[] = ['Self', 'Spouse']

const from = (entry: string, special: Partial<Product> = {}): Product => ({
  sale: saleFrom(entry),
  ...special,
})

export const products: Product[] = [
  from('BuyPage'),
  from('BuyLunorPage'),
  from('BuyYrvPage'),
  from('BuyNerelPage', { special: { ...woman, ...minors } }),
  from('HorGetQuickQuotePincodePage'),
  from('GetQuickQuotePinCodePage'),
  from('BuyMerrowPage', { special: minors }),
  from('HrwBuyPage'),
  from('QbBuyPage', { first: couple, special: elderly }),
  from('TplandingPage'),
  from('PremiumBuyPage', { special: { ...woman, Son: { gender: ['M', 'F'] } } }),
  from('PaPremiunBuyPage', { special: woman, first: ['Self'] }),
  from('CbPincodePage', { special: slim }),
  from('WexquickquotePage', { sum: 25000 }),
]
