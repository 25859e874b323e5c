import { figure } from '../../core/amounts'
/** What can be insured against accidents, by the back end's codes and in the order of its lists. */
export const coverNames = {
  AD: 'Accidental death',
  PP: 'Permanent partial disability',
  PT: 'Permanent total disability',
  TT: 'Temporary total disability',
  RF: 'Repatriation and funeral expenses',
  HC: 'Hospital cash allowance',
  AA: 'Adaptation allowance',
  FT: 'Family transport allowance',
  LP: 'Loan protector',
  LS: 'Life support benefit',
  ME: 'Accidental hospitalisation',
  AM: 'Accidental medical expenses',
  CS: 'Child education support',
  BB: 'Broken bones',
  RBC: 'Road ambulance cover',
  AAC: 'Air ambulance cover',
  AS: 'Adventure sports benefit',
  CP: 'Chauffeur plan benefit',
}

export type CoverCode = keyof typeof coverNames

const codes = Object.keys(coverNames) as CoverCode[]
export const mainCovers = codes.slice(0, 4)
export const optionalCovers = codes.slice(4)

/** A cover that a person can have. */
export interface Cover {
  code: CoverCode
  taken: boolean
  amount: number
  most: number
  /** For a year, before tax. */
  premium: number
}

/** Whether there is an amount to choose: medical expenses are covered or not. */
export const hasAmount = ({ code, most }: Cover) => code !== 'AM' && most > 0

const leastOf = (code: CoverCode) => (code === 'TT' ? 10000 : mainCovers.includes(code) ? 50000 : 0)

/** Why a taken cover is too small. */
export const tooSmall = ({ code, amount }: Cover) =>
  amount < leastOf(code) ? `You can not select ${coverNames[code]} below Rs ${leastOf(code)}` : undefined

const STEP = 10000

/** Raises or lowers a cover by one step, to its limit at most. Tells why where it stands there already. */
export function step(cover: Cover, by: 1 | -1): string | undefined {
  const { code, amount, most } = cover
  const least = leastOf(code)
  if (by > 0 ? amount >= most : amount <= least) {
    return by > 0 ? `You can not select above Rs ${most}` : `You can not select below Rs ${least}`
  }
  cover.amount = by > 0 ? Math.min(amount + STEP, most) : Math.max(amount - STEP, least)
  return undefined
}

/** Takes a cover, or leaves it out. A main cover begins at its highest amount, an optional one with a step. */
export function take(cover: Cover, taken: boolean) {
  cover.taken = taken
  const startsHigh = mainCovers.includes(cover.code) || !hasAmount(cover)
  if (taken && !cover.amount) cover.amount = startsHigh ? cover.most : Math.min(STEP, cover.most)
}

/** One person's cover in an answer. */
export interface PricedCover {
  Relationship: string
  CoverCode: string
  SumInsured: string | number
  /** The break-up of a premium has none. */
  MaxSumInsured?: string | number
  Premium: string | number
}

const isCode = (code: string): code is CoverCode => Object.hasOwn(coverNames, code)

/**
 * The covers that an answer offers to somebody. What comes back without an amount is not taken; what comes
 * twice counts as it was said last.
 */
export function coversFrom(rows: PricedCover[], relation: string): Cover[] {
  const covers = new Map<CoverCode, Cover>()
  for (const { Relationship, CoverCode: code, SumInsured, MaxSumInsured, Premium } of rows) {
    if (Relationship.toUpperCase() !== relation.toUpperCase() || !isCode(code)) continue
    const amount = figure(SumInsured)
    const most = figure(MaxSumInsured)
    // Repatriation goes with the others and costs nothing.
    const premium = code === 'RF' ? 0 : figure(Premium)
    covers.set(code, { code, taken: amount > 0, amount, most, premium })
  }
  return [...covers.values()]
}

/** The two cover lists of an insured person's row. Every cover stands in them, whether it is taken or not. */
export function coverLists(sumOf: (code: CoverCode) => string | number) {
  const list = (part: CoverCode[]) => ({
    Cover: part.map(CoverCode => ({ CoverCode, SumInsured: sumOf(CoverCode) })),
  })
  return { PrimaryCover: list(mainCovers), SecondaryCover: list(optionalCovers) }
}

/** What these covers ask for in the lists: "0" for whatever is not taken. */
export const sumsOf = (covers: Cover[]) => (code: CoverCode) => {
  const cover = covers.find(cover => cover.code === code && cover.taken)
  return String(cover?.amount ?? 0)
}
