import { isValidMobile, matchEmail } from '../../core/checks'
import type { Refusal } from '../../ui/ui'

/** Why no payment link can go to this contact. */
export function contactRefusal(
  email: string,
  mobile: string,
  noEmail = 'Please enter email',
): Refusal | undefined {
  if (!email.trim()) return { toast: noEmail, field: 'email' }
  if (!matchEmail(email)) return { toast: 'Enter valid email id', field: 'email' }
  if (!mobile.trim()) return { toast: 'Enter mobile no', field: 'mobile' }
  if (mobile.length < 10) return { toast: 'Enter 10 digit mobile number', field: 'mobile' }
  if (!isValidMobile(mobile)) return { toast: 'Enter valid mobile no', field: 'mobile' }
  return undefined
}
