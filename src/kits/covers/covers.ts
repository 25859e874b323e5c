import { figure, rupees } from '../../core/amounts'
import type { BeneficiaryRow } from '../../core/records'
import type { Refusal } from '../../ui/ui'

/** The accident covers, by the back end's codes and in the order of its lists. */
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
const optionalCovers = codes.slice(4)

/** A cover that a person can have. */
export interface Cover {
  code: CoverCode
  taken: boolean
  amount: number
  most: number
  /** For a year, before tax. */
  premium: number
}

/** Medical expenses are covered or not: there is no amount to choose, and an answer may name none. */
const WITHOUT_AMOUNT = 'AM'
const OPTED = 'Opted'

export const hasAmount = ({ code, most }: Cover) => code !== WITHOUT_AMOUNT && most > 0

const leastOf = (code: CoverCode) => (code === 'TT' ? 10000 : mainCovers.includes(code) ? 50000 : 0)

/** Why a taken cover is too small. */
export const tooSmall = ({ code, amount }: Cover) =>
  amount < leastOf(code) ? `You can not select ${coverNames[code]} below Rs ${leastOf(code)}` : undefined

/** Why covers are refused that have no amount for accidental death, which everybody has to insure. */
export function withoutDeath(covers: Cover[] = []): Refusal | undefined {
  const death = covers.find(({ code, amount }) => code === 'AD' && !amount)
  return death && { toast: tooSmall(death) ?? '', field: death.code }
}

const STEP = 10000

/** Raises or lowers a cover by one step, to its limit at most. At the limit it says why not. */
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

/** Somebody's covers in an answer, the main ones first. Of a cover that comes twice, the last row counts. */
export function coversFrom(rows: PricedCover[], relation: string): Cover[] {
  const covers = new Map<CoverCode, Cover>()
  for (const { Relationship, CoverCode: code, SumInsured, MaxSumInsured, Premium } of rows) {
    if (Relationship.toUpperCase() !== relation.toUpperCase() || !isCode(code)) continue
    const amount = figure(SumInsured)
    const most = figure(MaxSumInsured)
    // Repatriation goes with the others and costs nothing.
    const premium = code === 'RF' ? 0 : figure(Premium)
    const taken = isSum(SumInsured) || (code === WITHOUT_AMOUNT && premium > 0)
    covers.set(code, { code, taken, amount, most, premium })
  }
  return codes.flatMap(code => covers.get(code) ?? [])
}

/**
 * Of the covers in an answer, takes those that the agent had chosen: the answer may name amounts for others, too.
 * Before any choice, these are the main ones.
 */
export function asChosen(covers: Cover[], before: Cover[] = []): Cover[] {
  for (const cover of covers) {
    const chosen = before.find(({ code }) => code === cover.code)
    // What is left out keeps its amount, should it be taken again.
    cover.amount ||= chosen?.amount ?? 0
    const isTaken = chosen
      ? chosen.taken && (cover.taken || cover.code === WITHOUT_AMOUNT)
      : mainCovers.includes(cover.code) && (cover.taken || cover.most > 0)
    take(cover, isTaken || cover.code === 'AD')
  }
  return covers
}

/**
 * Repeats an earlier choice, though the limits may have changed: whoever had the highest amount gets the new highest.
 * Gives the covers that this changes.
 */
export const chooseAgain = (covers: Cover[], earlier: Cover[]): Cover[] =>
  covers.filter(cover => {
    const { taken, amount } = cover
    const chosen = earlier.find(({ code }) => code === cover.code) ?? cover
    const isLowered = chosen.amount < chosen.most
    cover.taken = chosen.taken
    if (chosen.amount && hasAmount(cover)) {
      cover.amount = isLowered ? Math.min(chosen.amount, cover.most) : cover.most
    }
    return cover.taken !== taken || cover.amount !== amount
  })

/** What the agent is told where amounts that were chosen earlier cannot be had any more. */
export function lessThan(earlier: Cover[], covers: Cover[]): string | undefined {
  const isKept = (chosen: Cover) =>
    covers.some(({ code, amount }) => code === chosen.code && amount >= chosen.amount)
  return earlier.every(cover => !cover.taken || isKept(cover))
    ? undefined
    : 'Some covers are lower now: they go by occupation and income.'
}

interface CoverSum {
  CoverCode: CoverCode
  SumInsured: string | number
}

/** In the back end's records, the sum alone tells whether a cover is taken. */
export const isSum = (sum: unknown) => figure(sum) > 0 || sum === OPTED

/** The covers that an insured person's row asks for. */
export const coversIn = ({ PrimaryCover, SecondaryCover }: Partial<BeneficiaryRow>) =>
  ([PrimaryCover, SecondaryCover] as ({ Cover?: CoverSum[] } | undefined)[])
    .flatMap(list => list?.Cover ?? [])
    .filter(({ SumInsured }) => isSum(SumInsured))

/** What a cover pays, as customers read it. */
export const sumText = (code: CoverCode, sum: string | number) =>
  code === WITHOUT_AMOUNT ? OPTED : rupees(sum)

/** The two cover lists of an insured person's row. Every cover stands in them, whether it is taken or not. */
export function coverLists(sumOf: (code: CoverCode) => string | number) {
  const list = (part: CoverCode[]) => ({
    Cover: part.map(CoverCode => ({ CoverCode, SumInsured: sumOf(CoverCode) })),
  })
  return { PrimaryCover: list(mainCovers), SecondaryCover: list(optionalCovers) }
}

/** The sum of a taken cover in these lists. */
export const askedSum = ({ code, amount }: Cover) => String(amount || (code === WITHOUT_AMOUNT ? OPTED : 0))

/** The sums of somebody's covers in these lists, by code: "0" for one that is not taken. */
export const sumsOf = (covers: Cover[]) => (code: CoverCode) => {
  const cover = covers.find(cover => cover.code === code && cover.taken)
  return cover ? askedSum(cover) : '0'
}
