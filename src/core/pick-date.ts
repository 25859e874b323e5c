import type { DateLimits, Phone } from '../phone/phone'
import { dateOf, dateText } from './dates'

/** The date picked from the phone's calendar, which opens at the entered one; undefined after a cancel. */
export async function pickDate(phone: Phone, entered: string, limits: DateLimits = {}) {
  phone.keyboard.hide()
  const start = dateOf(entered) ?? limits.start ?? new Date(1985, 0, 1)
  const date = await phone.pickDate({ ...limits, start })
  return date && dateText(date)
}
