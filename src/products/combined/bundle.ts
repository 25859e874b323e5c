import { isYes, type MemberCard } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow } from '../../core/records'
import { askedSum, type Cover, type CoverCode, coverLists } from '../../kits/covers/covers'

export type BaseType = 'hkl' | 'healthorvin'
export type ProductType = BaseType | 'pa' | 'topup'

export interface TopUp {
  variant: string
  deductible: number
  sum: number
}

/** A health product and its add-ons. Without any add-on it cannot be bought here. */
export interface Bundle {
  base: { ProductType: BaseType; sum: number; plan: string }
  /** The same covers for everybody. The list is empty until the back end has named their amounts. */
  accident?: Cover[]
  topUp?: TopUp
}

/** One product of the bundle, as the back end knows it. */
export interface ProductRow {
  PolicyType: string
  ProductType: ProductType
  Plantype: string
  CoverType: string
  SumInsured: string
  Amount: string
  uid?: string
  eid?: string
}

export const productNames: Record<ProductType, string> = {
  pa: 'Accident Orvin',
  topup: 'Zelmar Top Up',
  hkl: 'Health Reriro',
  healthorvin: 'Health Orvin',
}

/** The plan of Health Reriro that has this sum insured. */
function tierOf(sum: number): string {
  if (sum < 1500000) return 'MERROW'
  if (sum <= 2500000) return 'SUPERIOR'
  return sum <= 10000000 ? 'PREMIER' : ''
}

/**
 * The bundle's products, always in this order: accident cover, top-up, health product. `amounts` is what they cost
 * last, which is not sent for the accident cover.
 */
export function products(
  { base, accident, topUp }: Bundle,
  persons: number,
  amounts: Partial<Record<ProductType, string>> = {},
): ProductRow[] {
  const typed = (code: string) => `${code}${persons === 1 ? 'I' : 'F'}`
  const isReriro = base.ProductType === 'hkl'
  const rows: (ProductRow | undefined)[] = [
    accident && {
      PolicyType: 'PATI',
      ProductType: 'pa',
      Plantype: '',
      CoverType: 'MERROW',
      SumInsured: '',
      Amount: '',
    },
    topUp && {
      PolicyType: typed('HK'),
      ProductType: 'topup',
      Plantype: topUp.variant,
      CoverType: 'MERROW',
      SumInsured: String(topUp.sum),
      Amount: amounts.topup ?? '0',
    },
    {
      PolicyType: typed(isReriro ? 'HK' : 'KO'),
      ProductType: base.ProductType,
      Plantype: '',
      CoverType: isReriro ? tierOf(base.sum) : base.plan,
      SumInsured: String(base.sum),
      Amount: amounts[base.ProductType] ?? '0',
    },
  ]
  return rows.flatMap(row => row ?? [])
}

/** The sums to ask for in a person's accident covers. Sons and daughters get no child education support. */
const sumFor =
  (accident: Cover[] | undefined, relation: string) =>
  (code: CoverCode): string | number => {
    if (accident && !accident.length) return ''
    if (code === 'CS' && /^(SON|DAUG)/.test(relation)) return 0
    const cover = accident?.find(cover => cover.code === code && cover.taken)
    return cover ? askedSum(cover) : 0
  }

const SMOKER = 10

/** The insured persons, with their covers against accidents and the deductible of the top-up. */
export const rowsOf = (members: MemberCard[], { accident, topUp }: Bundle): BeneficiaryRow[] =>
  members.map(({ age, code, occupationCode, AnnualIncome, Height, Weight, smoking }, i) =>
    beneficiaryRow({
      MemberId: i + 1,
      InsuredDob: age,
      InsuredOccpn: occupationCode ?? '',
      Relation: code,
      AnualIncome: AnnualIncome ?? '',
      Height: Math.floor(Number(Height)),
      Weight,
      AptRelWithominee: undefined,
      AptRelWithNominee: '',
      MedicalLoading: isYes(smoking) ? SMOKER : 0,
      PreExstDisease: 'N',
      Deductible: topUp && String(topUp.deductible),
      ...coverLists(sumFor(accident, code)),
    }),
  )

/** The order of the products in an enquiry's `isChanged`, which has a digit for each. */
export const flagged: ProductType[] = ['hkl', 'healthorvin', 'pa', 'topup']

/** The products that were changed, added or taken out since the last price. */
export function changesOf(bundle: Bundle, priced?: Bundle): ProductType[] {
  const part = ({ base, accident, topUp }: Bundle, type: ProductType) => {
    if (type === 'pa') return accident && coverLists(sumFor(accident, ''))
    return type === 'topup' ? topUp : base.ProductType === type && base
  }
  const text = (asked: Bundle | undefined, type: ProductType) =>
    JSON.stringify((asked && part(asked, type)) || '')
  return flagged.filter(type => text(bundle, type) !== text(priced, type))
}
