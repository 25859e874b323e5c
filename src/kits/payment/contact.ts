import { isValidMobile, matchEmail } from '../../core/checks'

/** Why no payment link can go to this contact, as a toast. */
export function contactRefusal(email: string, mobile: string) {
  if (!email.trim()) return 'Please enter email'
  if (!matchEmail(email)) return 'Enter valid email id'
  if (!mobile.trim()) return 'Enter mobile no'
  if (mobile.length < 10) return 'Enter 10 digit mobile number'
  if (!isValidMobile(mobile)) return 'Enter valid mobile no'
  return undefined
}
