import { decipher, encipher } from '../backend/protocol'

type Form = (value: unknown, name: string, place: number) => unknown

/** How the answers of other insurers differ from those of the local back end. */
const forms: Form[] = [
  // "2,50,020.00" and "1,000,000.00" in turn.
  (value, name, place) =>
    isAmount.test(name) && isNumber(value)
      ? Number(value).toLocaleString(place % 2 ? 'en-US' : 'en-IN', { minimumFractionDigits: 2 })
      : value,
  (value, _, place) =>
    typeof value === 'boolean' ? (value ? ['Y', '1', 'true'] : ['N', '0', 'false'])[place % 3] : value,
  // Numbers as texts, and texts as numbers unless that would lose a zero before or behind them.
  value => {
    if (typeof value === 'number') return String(value)
    return isNumber(value) && String(Number(value)) === value ? Number(value) : value
  },
  // One record in place of a list of one.
  value => (Array.isArray(value) && value.length === 1 && isRecord(value[0]) ? value[0] : value),
  (value, name) => (Array.isArray(value) && isUnordered.test(name) ? value.toReversed() : value),
  // What is empty is left out.
  value => (value === '' || value === null ? undefined : value),
]

const isAmount =
  /prem|am(oun)?t$|idv|disc(ount)?$|tax$|gst|load$|care$|death$|payment$|insured$|^(od|tp|ncb|addOn_.*|rate)$|deductible$|cess$|balance$/i

/** Lists whose order does not matter: the app neither shows it, nor presets a choice to the first row. */
const isUnordered =
  /^(PurchaseResponse|Member|Templates|EMIDetails|PremiumDeatils|BankDetails|Premiums.*|CriticalIllness.*|.*disc|.*load)$/

const isNumber = (value: unknown) => value !== '' && value !== null && Number.isFinite(Number(value))
const isRecord = (value: unknown) => typeof value === 'object' && value !== null

/** An answer of the local back end as others write it: each value's form follows from its name and place alone. */
export function inOtherForms(answer: Record<string, unknown>) {
  const rewritten = (value: unknown, name = '', place = 0): unknown => {
    const form = forms.reduce((form, write) => write(form, name, place), value)
    if (Array.isArray(form)) return form.map((row, i) => rewritten(row, name, i))
    if (!isRecord(form)) return form
    return Object.fromEntries(
      Object.entries(form as object).map(([name, member]) => [name, rewritten(member, name, place)]),
    )
  }
  const members = Object.entries(answer).map(([name, result]) => {
    if (typeof result !== 'string') return [name, rewritten(result)]
    // Some products answer in cipher.
    return [name, encipher(JSON.stringify(rewritten(JSON.parse(decipher(result)))))]
  })
  return Object.fromEntries(members)
}

/** A request that may repeat amounts of such an answer, with these as the local back end reads them. */
export const readBack = (record: object) =>
  JSON.parse(JSON.stringify(record), (_, value) => {
    const isGrouped = typeof value === 'string' && /^\d{1,3}(,\d{2,3})+\.\d\d$/.test(value)
    return isGrouped ? value.replace(/,|\.00$/g, '') : value
  })
