import { accidentSale, insuredCovers, templateCovers, templateSale } from './accident'
import { chooseAll, chooseTopUp, combinedCovers, combinedSale, topUpCovers } from './combined'
import { buildCover, chooseCovers } from './covers'
import { enterPincode } from './pincode'
import { elders, family, type Sale } from './selling'
import { pickDeductible } from './top-up'
import { bikeSale, carSale } from './vehicles'
import { wexorSale } from './wexor'

const shared = 'Sum insured ₹5,00,000, shared by the family'
export const usualCovers = [
  { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Arun Rao', shared] },
  { title: 'Arun Rao', facts: ['Spouse, born 03-08-1992, nominee Asha Rao', shared] },
  { title: 'Kiran Rao', facts: ['Son, born 01-02-2018, nominee Asha Rao', shared] },
]

/** The usual covers, with what each person has in addition. */
const withOwn = (...own: string[][]) =>
  usualCovers.map(({ title, facts }, i) => ({ title, facts: [...facts, ...own[i]] }))

const aboveDeductible = withOwn(...usualCovers.map(() => ['Above a deductible of ₹3,00,000']))

const both = ['Critical illness ₹3,00,000', 'Accidents ₹5,00,000']

interface TitledSale extends Sale {
  title: string
  /** The first page of a quick quote that goes on in the sale. */
  quick?: string
  /** What the policy says of each person, where that is not `usualCovers`. */
  covers?: object[]
  /** What the policy says of the plan, and of covers that all share. */
  chosen?: string[]
}

/** A line for each product. */
export const sales: TitledSale[] = [
  { title: 'Health Reriro', entry: 'BuyPage', quick: 'QuickQuotePage' },
  { title: 'Health Lunor', entry: 'BuyLunorPage', quick: 'QuickQuoteLunorPage', chosen: ['Plan Classic'] },
  {
    title: 'Zudav Health',
    entry: 'BuyYrvPage',
    quick: 'QuickQuoteYrvPage',
    steps: { BuyYrvCoverPage: buildCover },
    covers: withOwn([], ['Accidental death ₹2,00,000'], []),
    chosen: [
      ...['Plan Medi', 'Before hospital 90 days', 'After hospital 60 days'],
      ...['Wait: earlier illnesses 3 years', 'Wait: named illnesses 1 year', 'Room Shared room'],
      ...["Doctor's visits ₹2,000", 'Eye surgery ₹30,000', 'Maternity ₹50,000', 'Road ambulance ₹5,000'],
      ...['Somebody with the child, a day ₹500', 'Care at home Yes', 'Higher no-claim bonus Yes'],
      'Customer pays a share of each bill 20%',
    ],
  },
  {
    title: 'Zadido Dazar',
    entry: 'BuyNerelPage',
    quick: 'QuickQuoteNerelPage',
    steps: { BuyNerelCoverPage: chooseCovers },
    covers: withOwn(both, both, ['Accidents ₹5,00,000']),
    chosen: ['Plan Essential', 'The customer pays 0% of each bill'],
  },
  {
    title: 'Health Orvin',
    entry: 'HorGetQuickQuotePincodePage',
    quick: 'HorOfflineGetQuickQuotePincodePage',
    steps: { HorGetQuickQuotePincodePage: enterPincode },
    chosen: ['Plan Gold'],
  },
  {
    title: 'Health Merrow',
    entry: 'BuyMerrowPage',
    quick: 'QuickQuoteHealthMerrowPage',
    chosen: ['Consumables not covered'],
  },
  {
    title: 'Health Orvin',
    entry: 'GetQuickQuotePinCodePage',
    steps: { GetQuickQuotePinCodePage: enterPincode },
    chosen: ['Plan Gold'],
  },
  { title: 'Health Rellow', entry: 'HrwBuyPage', quick: 'HrwBuyOfflinePage', chosen: ['Plan 1X'] },
  {
    title: 'Quenby Bima',
    entry: 'QbBuyPage',
    quick: 'QbOfflineBuyPage',
    chosen: ['Co-payment waived'],
    members: elders,
    covers: [
      { title: 'Asha Rao', facts: ['Self, born 12-05-1960, nominee Arun Rao', shared] },
      { title: 'Arun Rao', facts: ['Spouse, born 03-08-1962, nominee Asha Rao', shared] },
    ],
  },
  {
    title: 'Zelmar Top-up',
    entry: 'TplandingPage',
    quick: 'TplandingofflinePage',
    steps: { TplandingPage: pickDeductible },
    chosen: ['Plan Zovorez'],
    covers: aboveDeductible,
  },
  {
    title: 'Zelmar Top-up',
    entry: 'TplandingPage',
    members: [{ ...family[0], title: 'Proposer' }, ...family.slice(1)],
    steps: { TplandingPage: pickDeductible },
    chosen: ['Plan Zovorez'],
    covers: aboveDeductible.slice(1),
  },
  {
    ...wexorSale,
    members: family.slice(0, 1),
    covers: [
      {
        title: 'Asha Rao',
        facts: ['Self, born 12-05-1990, nominee Ravi Rao', 'Sum insured ₹25,000'],
      },
    ],
  },
  {
    ...wexorSale,
    covers: usualCovers.map(({ title, facts: [who] }, i) => ({
      title,
      facts: [who, `Sum insured ₹${i < 2 ? '25,000' : '10,000'}`],
    })),
  },
  { ...accidentSale(), covers: insuredCovers },
  { ...templateSale, covers: templateCovers },
  { ...combinedSale(chooseAll), covers: combinedCovers },
  { ...combinedSale(chooseTopUp, family.slice(0, 1)), covers: topUpCovers },
]

/** Vehicles too, which have covers of their own. */
export const everySale: TitledSale[] = [...sales, bikeSale(), carSale()]

/** The first sale that begins on this page. */
export function saleFrom(entry: string) {
  const sale = everySale.find(sale => sale.entry === entry)
  if (!sale) throw new Error(`Nothing is sold from ${entry}.`)
  return sale
}

/** Sales whose proposals can be taken up again. */
export const continued = everySale.filter(({ title }) => !['Zadido Dazar', 'Health Merrow'].includes(title))
