import { rupees, TAX } from '../../src/core/amounts'
import { Refusal } from '../protocol'
import type { Cover } from '../records'
import { accidentOrvin } from './accident-orvin'
import { priceAccident } from './accident-price'
import { breakUp } from './break-up'
import { healthOrvin } from './health-orvin'
import { healthReriro } from './health-reriro'
import { firstUnmet, OTHER_COVERS, type PricedOffer, type Product } from './product'
import { asked } from './terms'
import { zelmarTopUp } from './zelmar-top-up'

/** One product of the bundle, as an enquiry and a proposal name it. */
interface Row {
  PolicyType: string
  ProductType: string
  Plantype: string
  CoverType: string
  SumInsured: string
  Amount: string | number
}

interface Part {
  product: Product
  /** The member of an answer that holds its premiums. */
  list: string
  /** The result of an entry, with all that its premium is made of. */
  result(offer: PricedOffer, offers: PricedOffer[]): object
}

const ofHealth = (product: Product, list: string): Part => ({
  product,
  list,
  result(offer) {
    const [[name, { Root }]] = Object.entries(offer.answer as Record<string, any>)
    const { LngTrmDisc, LngTrmDiscRate, FmlyDiscRate } = Root.Policy.OutputRes
    const OutputRes = breakUp(offer, {
      longTerm: Number(LngTrmDisc) / (1 + TAX),
      longTermRate: LngTrmDiscRate,
      loadingRate: Number(FmlyDiscRate),
    })
    return { [name]: { Root: { Policy: { ...Root.Policy, OutputRes } } } }
  },
})

type CoverList = { Cover: { CoverCode: string; SumInsured: string | number }[] }

/** The app asks for the proposer's amounts for everybody. Here each is lowered to what that person can have. */
function withinLimits({ Risk, ...record }: any): any {
  const limits = priceAccident({ ...record, Risk }).covers
  const BeneficiaryDetails = Risk.BeneficiaryDetails.map((row: any, i: number) => {
    const mostOf = (code: string) =>
      limits.find(({ Relationship, CoverCode }) => Relationship === row.Relation && CoverCode === code)
        ?.MaxSumInsured
    const limited = ({ Cover }: CoverList): CoverList => ({
      Cover: Cover.map(({ CoverCode, SumInsured }) => {
        const most = Number(mostOf(CoverCode) ?? 0)
        return { CoverCode, SumInsured: Number(SumInsured) > most ? String(most) : SumInsured }
      }),
    })
    const { PrimaryCover, SecondaryCover } = row
    return i ? { ...row, PrimaryCover: limited(PrimaryCover), SecondaryCover: limited(SecondaryCover) } : row
  })
  return { ...record, Risk: { ...Risk, BeneficiaryDetails } }
}

/** Sold alone, the accident cover has one answer for all terms. In a bundle each term has its own. */
const ofAccident: Part = {
  product: {
    ...accidentOrvin,
    price: (record, now) => accidentOrvin.price(withinLimits(record), now),
    covers: record => accidentOrvin.covers(withinLimits(record)),
  },
  list: 'PA',
  result(offer, [{ answer }]) {
    const { Root } = (answer as any).Result_pa
    if (!Root.Policy) return { Result_pa: { Root } }
    const { EMIDetails, PremiumDeatils } = Root.Policy.NewDataSet
    const term = EMIDetails.find(({ Duration }: PricedOffer) => Duration === offer.Duration)
    const isFull = offer.Installment === 'FULL'
    const Premium = {
      ...breakUp(offer, {
        longTerm: isFull ? Number(term.LongTermDiscountAmount) : 0,
        longTermRate: isFull ? term.LongTermDiscountPercent : 0,
        cess: isFull ? Number(term.KeralaCess) : 0,
      }),
      PremiumWithServiceTax: offer.premium.toFixed(2),
    }
    return { Result_pa: { Root: { ...Root, Policy: { NewDataSet: { Premium, PremiumDeatils } } } } }
  },
}

/** What can be sold in one proposal, by `ProductType`. */
const parts: Record<string, Part> = {
  hkl: ofHealth(healthReriro, 'HKL'),
  healthorvin: ofHealth(healthOrvin, 'HOR'),
  topup: ofHealth(zelmarTopUp, 'TOPUP'),
  pa: ofAccident,
}
const isBase = ({ ProductType }: Row) => ['hkl', 'healthorvin'].includes(ProductType)

function partOf({ ProductType }: Row): Part {
  const part = parts[ProductType]
  if (!part) throw new Refusal(`${ProductType} cannot be part of a combined cover.`)
  return part
}

/** The enquiry for one product as if it were sold alone, with its plan and sum in the persons' rows. */
const askedAlone = (record: any, { PolicyType, Plantype, CoverType, SumInsured }: Row) => ({
  ...record,
  Risk: {
    ...record.Risk,
    PolicyType,
    BeneficiaryDetails: record.Risk.BeneficiaryDetails.map((row: object) => ({
      ...row,
      Plantype,
      CoverType,
      SumInsured,
      DeductibleDiscount: 0,
    })),
  },
})

/** The first payment, to the paisa. Paid monthly, it covers two months, but only one of the accident cover. */
function amountDue(rows: Pick<Row, 'ProductType' | 'Amount'>[], way: string): number {
  const paise = rows.map(({ ProductType, Amount }) => {
    const payments = way === 'MONTHLY' && ProductType !== 'pa' ? 2 : 1
    return payments * Math.round(Number(Amount) * 100)
  })
  return paise.reduce((sum, amount) => sum + amount, 0) / 100
}

type Way = Pick<PricedOffer, 'Installment' | 'Duration'>
const offerFor = <T extends Way>(offers: T[], { Installment, Duration }: Way) =>
  offers.find(offer => offer.Installment === Installment && offer.Duration === Duration)

function priceBundle(record: any, now: Date) {
  const rows: Row[] = record.Product
  if (rows.filter(isBase).length !== 1) throw new Refusal('There must be one health product.')
  const priced = rows.map(row => {
    const part = partOf(row)
    return { ...row, ...part, offers: part.product.price(askedAlone(record, row), now).offers }
  })
  const offers = asked(record).map(way => {
    const amounts = priced.map(({ ProductType, offers }) => ({
      ProductType,
      Amount: offerFor(offers, way)?.premium ?? 0,
    }))
    // Without a price for each of them, nothing can be bought.
    const premium = amounts.every(({ Amount }) => Amount) ? amountDue(amounts, way.Installment) : 0
    const later = way.Installment === 'MONTHLY' ? amountDue(amounts, 'FULL') : undefined
    return { ...way, premium, later }
  })
  return { priced, offers }
}

/** What each person is covered for. */
const coversOf = (rows: any[]) =>
  JSON.stringify(rows.map(row => [row.Relation, row.PrimaryCover, row.SecondaryCover]))

/** A health product with add-ons, in one proposal and for one premium. */
export const combined: Product = {
  title: 'Combo',
  productType: 'Combo',
  policyPrefix: 'V630KHR',
  lastDigits: 7,
  policyTypes: [],
  services: { selling: ['Combo.svc'], payment: 'ComboPayment.svc' },
  lastStage: '5',
  namesQuotation: true,

  price(record, now) {
    const { priced, offers } = priceBundle(record, now)
    const listOf = (part: (typeof priced)[number], whole: Record<string, Way & { UID: string }>) =>
      offers.map(({ Installment, Duration }) => {
        const way = { Installment, Duration }
        const offer = offerFor(part.offers, way)
        const UID = offerFor(Object.values(whole), way)?.UID
        // An empty entry keeps the other terms at their places.
        if (!offer || !UID) return {}
        // The number of the health product stands for the whole bundle.
        const uid = isBase(part) ? UID : `${UID}${part.list}`
        return { uid, eid: `E${uid}`, ...part.result(offer, part.offers) }
      })
    return {
      members: record.Risk.BeneficiaryDetails,
      offers,
      data: quote => Object.fromEntries(priced.map(part => [part.list, listOf(part, quote.offers)])),
    }
  },

  lacks(record, quote) {
    const { Risk, stage } = record
    const isCovered = coversOf(Risk.BeneficiaryDetails) === coversOf(quote.members)
    return (
      firstUnmet([[1, isCovered, OTHER_COVERS]], record) ??
      healthReriro.lacks({ ...record, stage: stage === this.lastStage ? '6' : stage }, quote)
    )
  },

  covers(record) {
    const { product } = record.Product.some(({ ProductType }: Row) => ProductType === 'pa')
      ? parts.pa
      : parts.hkl
    const [{ Deductible }] = record.Risk.BeneficiaryDetails
    const rows: Row[] = record.Product
    return [...rows.map(row => productCover(row, Deductible)), ...product.covers(record)]
  },
}

function productCover(row: Row, deductible: string): Cover {
  const { SumInsured, Plantype, CoverType } = row
  // The accident cover has no common sum: those of each person are listed with the person.
  const facts = SumInsured
    ? [
        Plantype || CoverType,
        `Sum insured ${rupees(SumInsured)}`,
        row.ProductType === 'topup' ? `Above a deductible of ${rupees(deductible)}` : '',
      ]
    : []
  return { title: partOf(row).product.title, facts: facts.filter(Boolean) }
}
