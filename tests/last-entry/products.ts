import { saleFrom } from '../sales'
import type { Sale } from '../selling'
import { elderly, type Relation, type Special } from './answers'

/** A product, and whom it is sold to at first. */
export interface Product {
  /** From its first page. */
  sale: Sale & { title: string }
  first?: Relation[]
  sum?: number
  special?: Special
  /** The first page of a quick quote that goes on in the sale. */
  quick?: string
}

/** Where nobody is insured as a child who has come of age. */
const minors: Special = { Son: { born: ['01-02-2018', '14-09-2013', '23-04-2021'] } }

/** Where a gender is asked for with the members, nothing corrects it. */
const woman: Special = { Self: { gender: ['F'] } }

/** A higher weight is not insured there, and an infant without the accident cover. */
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
  from('BuyPage', { quick: 'QuickQuotePage' }),
  from('BuyLunorPage', { quick: 'QuickQuoteLunorPage' }),
  from('BuyYrvPage', { quick: 'QuickQuoteYrvPage' }),
  from('BuyNerelPage', { quick: 'QuickQuoteNerelPage', special: { ...woman, ...minors } }),
  from('HorGetQuickQuotePincodePage', { quick: 'HorOfflineGetQuickQuotePincodePage' }),
  from('GetQuickQuotePinCodePage'),
  from('BuyMerrowPage', { quick: 'QuickQuoteHealthMerrowPage', special: minors }),
  from('HrwBuyPage', { quick: 'HrwBuyOfflinePage' }),
  from('QbBuyPage', { quick: 'QbOfflineBuyPage', first: couple, special: elderly }),
  from('TplandingPage', { quick: 'TplandingofflinePage' }),
  from('PremiumBuyPage', { special: { ...woman, Son: { gender: ['M', 'F'] } } }),
  from('PaPremiunBuyPage', { special: woman, first: ['Self'] }),
  from('CbPincodePage', { special: slim }),
  from('WexquickquotePage', { sum: 25000 }),
]
