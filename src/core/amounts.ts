/** The tax on a premium, as a fraction of it. */
export const TAX = 0.18

/** An amount without its rupee sign, commas and blanks. */
export const ungrouped = (value: unknown) => String(value ?? '').replace(/[₹,\s]/g, '')

/** The number in an amount, however it is written: 500, "2,50,020.00", "₹ 500". What is no amount counts as 0. */
export const figure = (value: unknown) => Number(ungrouped(value)) || 0

/** Groups an amount the Indian way: "12,34,567". A fraction stays as it is; a missing amount gives null. */
export function addCommas(value: string | number | null | undefined): string | null {
  if (value == null) return null
  const text = String(value)
  const minus = text.includes('-') ? '-' : ''
  const amount = minus ? text.slice(1) : text
  const point = amount.indexOf('.')
  const fraction = point > 0 ? amount.slice(point) : ''
  const whole = String(Math.floor(Number(amount)))
  return minus + whole.replace(/\B(?=(\d\d)*\d{3}$)/g, ',') + fraction
}

/** An amount as everybody reads it: "₹12,34,567". Paise show only where there are any. */
export function rupees(amount: string | number | null | undefined): string {
  const text = ungrouped(amount).replace(/\.0+$/, '').replace(/\.\d$/, '$&0')
  return text && Number.isFinite(Number(text)) ? `₹${addCommas(text)}` : ''
}

/** A sum insured: "₹7.5 lakh" is shorter, and easier to read out, than a row of zeros. */
export function spokenSum(sum: number): string {
  if (sum < 1e5) return rupees(sum)
  return sum < 1e7 ? `₹${sum / 1e5}\u00a0lakh` : `₹${sum / 1e7}\u00a0crore`
}

/** In short, where there is little room: "50K", "7.5L". Lakhs go on beyond a crore: "100L". */
export function inShort(amount: number): string {
  if (amount < 1e5) return `${amount / 1e3}K`
  return amount < 1e8 ? `${amount / 1e5}L` : `${amount}`
}

/** Grouping by thousands: "1,234,567". */
export function groupThousands(amount: string | number): string {
  const [whole, ...fraction] = String(amount).split('.')
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...fraction].join('.')
}
