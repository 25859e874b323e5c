import { isValidMobile, matchEmail } from '../../core/checks'
import { refusalOf } from '../../core/refusals'

export const INVALID_MOBILE = 'Enter valid mobile no'

/** Why no payment link can go to this contact. */
export const contactRefusal = (email: string, mobile: string, noEmail = 'Please enter email') =>
  refusalOf(
    [
      [!email.trim(), noEmail, 'email'],
      [!matchEmail(email), 'Enter valid email id', 'email'],
      [!mobile.trim(), 'Enter mobile no', 'mobile'],
      [mobile.length < 10, 'Enter 10 digit mobile number', 'mobile'],
      [!isValidMobile(mobile), INVALID_MOBILE, 'mobile'],
    ],
    { email, mobile },
  )
