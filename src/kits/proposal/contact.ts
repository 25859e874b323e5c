import { isValidMobile, matchEmail } from '../../core/checks'
import { refusalOf } from '../../core/refusals'
import { tidy } from '../../core/words'

/** Whom a quote is for, as typed into the buy popup. */
export interface Contact {
  name: string
  email: string
  mobile: string
}

export const INVALID_MOBILE = 'Please enter valid mobile no'

/** The first thing that is wrong with a tidy contact, with whatever else is missing. */
export const contactRefusal = ({ name, email, mobile }: Contact) =>
  refusalOf(
    [
      [!name, 'Please enter proposer name', 'name'],
      [!email, 'Please enter email id', 'email'],
      [!matchEmail(email), 'Please enter valid email id', 'email'],
      [!mobile, 'Please enter mobile number', 'mobile'],
      [mobile.length < 10, 'Please enter 10 digit mobile number', 'mobile'],
      [!isValidMobile(mobile), INVALID_MOBILE, 'mobile'],
    ],
    { name, email, mobile },
  )

export const tidyContact = ({ name, email, mobile }: Contact): Contact => ({
  name: tidy(name),
  email: tidy(email),
  mobile: tidy(mobile),
})
