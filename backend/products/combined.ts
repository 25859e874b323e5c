import { Refusal } from '../protocol'
import type { Cover } from '../records'
import { healthReriro } from './health-reriro'
import { firstUnmet, type PricedOffer, type Product } from './product'
import { asked } from './terms'
import { zelmarTopUp } from './zelmar-top-up'

/** What can be sold in one proposal, by `ProductType`; `list`: the member of the answer that holds its premiums. */
const parts: Record<string, { product: Product; list: string; name: string; isBase?: true }> = {
  hkl: { product: healthReriro, list: 'HKL', name: 'Health Reriro', isBase: true },
  topup: { product: zelmarTopUp, list: 'TOPUP', name: 'Zelmar Top-up' },
}

/** One product of the bundle, as an enquiry and a proposal name it. */
interface Row {
  PolicyType: string
  ProductType: string
  Plantype: string
  CoverType: string
  SumInsured: string
  Amount: string
}

/** What is asked of a product when it is sold alone: plan and sum stand in the persons' rows then. */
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

/** Two months of the health products are due at first, in whole paise. */
function amountDue(rows: { ProductType: string; Amount: string | number }[], way: string): number {
  const paise = rows.map(({ ProductType, Amount }) => {
    const months = way === 'MONTHLY' && ProductType !== 'pa' ? 2 : 1
    return months * Math.round(Number(Amount) * 100)
  })
  return paise.reduce((sum, amount) => sum + amount, 0) / 100
}

const aYear: Record<string, number> = { MONTHLY: 12, QUARTERLY: 4, HALFYEARLY: 2 }

/** How a premium adds up, in the words of this service. */
function brokenUp({ premium, Installment, Duration }: PricedOffer, figures: Record<string, string>) {
  const net = premium / 1.18
  const isFull = Installment === 'FULL'
  const saved = Number(figures.LngTrmDisc ?? 0) / 1.18
  const loadingRate = isFull ? 0 : Number(figures.FmlyDiscRate ?? 0)
  const loading = net - net / (1 + loadingRate / 100)
  const base = (net + saved - loading).toFixed(2)
  return {
    BasePremium: base,
    TermPremium: base,
    LngTrmDisc: saved.toFixed(2),
    LngTrmDiscRate: figures.LngTrmDiscRate ?? '0',
    InstallLoad: loading.toFixed(2),
    InstallLoadRate: String(loadingRate),
    FamilyDiscount: '0',
    FmlyDiscRate: '0',
    EmpDisc: '0',
    EmpDiscRate: '0',
    OnlineDisc: '0',
    OnlineDiscRate: '0',
    PremiumAmt: net.toFixed(2),
    PremWithLoad: net.toFixed(2),
    PremWithoutServTax: net.toFixed(2),
    ServiceTaxRate: '18',
    ServiceTax: (premium - Number(net.toFixed(2))).toFixed(2),
    KeralaCess: '0',
    PremWithServTax: premium.toFixed(2),
    TtlInstallment: String(isFull ? 1 : aYear[Installment] * Number(Duration)),
  }
}

/** The persons with what they are covered for: a save may name nobody and nothing else. */
const coversOf = (rows: any[]) =>
  JSON.stringify(
    rows.map(({ Relation, PrimaryCover, SecondaryCover }) => [Relation, PrimaryCover, SecondaryCover]),
  )

const lakhs = (amount: string) => `Rs. ${Number(amount).toLocaleString('en-IN')}`

/** A health product with others in one proposal and one premium. */
export const combined: Product = {
  title: 'Combo',
  productType: 'Combo',
  policyPrefix: 'V630KHR',
  lastDigits: 7,
  policyTypes: [],
  services: { selling: ['Combo.svc'], payment: 'ComboPayment.svc' },
  lastStage: '5',

  price(record, now) {
    const rows: Row[] = record.Product
    const priced = rows.map(row => {
      const part = parts[row.ProductType]
      if (!part) throw new Refusal(`${row.ProductType} cannot be combined.`)
      return { ...part, ...row, offers: part.product.price(askedAlone(record, row), now).offers }
    })
    const base = priced.find(({ isBase }) => isBase)
    if (!base || priced.length < 1) throw new Refusal('There is no health product to combine.')
    const premiums = asked(record).map(way => {
      const entries = priced.map(part => ({ ...part, offer: part.offers.find(offer => isFor(way, offer)) }))
      const Product = entries.map(({ ProductType, offer }) => ({ ProductType, Amount: offer?.premium ?? 0 }))
      return { way, entries, premium: amountDue(Product, way.Installment) }
    })
    return {
      members: record.Risk.BeneficiaryDetails,
      offers: premiums.map(({ way, premium }) => ({ ...way, premium })),
      data: ({ offers }) => ({
        PurchaseResponse: undefined,
        ...Object.fromEntries(
          priced.map(({ list, isBase, ProductType }) => [
            list,
            premiums.flatMap(({ way, entries }) => {
              const offer = entries.find(entry => entry.ProductType === ProductType)?.offer
              const whole = Object.values(offers).find(other => isFor(way, other))
              if (!offer || !whole) return []
              // The health product's number stands for the whole bundle.
              const uid = isBase ? whole.UID : `${whole.UID}${list}`
              return { ...way, uid, eid: `E${uid}`, ...withBreakUp(offer) }
            }),
          ]),
        ),
      }),
    }
  },

  lacks(record, quote) {
    const { Product, Risk, UID, stage } = record
    const { premium, Installment } = quote.offers[UID]
    return (
      firstUnmet(
        [
          [1, amountDue(Product, Installment) === premium, 'The products are not those of the quotation.'],
          [
            1,
            coversOf(Risk.BeneficiaryDetails) === coversOf(quote.members),
            'The covers are not those of the quotation.',
          ],
        ],
        record,
      ) ?? healthReriro.lacks({ ...record, stage: stage === '5' ? '6' : stage }, quote)
    )
  },

  covers: record => [...record.Product.map(productCover), ...healthReriro.covers(record)],
}

const isFor = (
  way: { Installment: string; Duration: string },
  offer: { Installment: string; Duration: string },
) => offer.Installment === way.Installment && offer.Duration === way.Duration

const productCover = ({ ProductType, CoverType, Plantype, SumInsured }: Row): Cover => ({
  title: parts[ProductType].name,
  facts: [
    [Plantype || CoverType, SumInsured && `sum insured ${lakhs(SumInsured)}`].filter(Boolean).join(', '),
  ],
})

/** What the product answers when it is sold alone, with the whole break-up. */
function withBreakUp(offer: PricedOffer): object {
  const [[name, result]] = Object.entries(offer.answer as Record<string, any>)
  const { Policy } = result.Root
  const OutputRes = { ...Policy.OutputRes, ...brokenUp(offer, Policy.OutputRes) }
  return { [name]: { Root: { Policy: { ...Policy, OutputRes } } } }
}
