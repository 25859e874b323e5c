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

const checks: [field: keyof Contact, met: (text: string) => unknown, toast: string][] = [
  ['name', text => text, 'Please enter proposer name'],
  ['email', text => text, 'Please enter email id'],
  ['email', matchEmail, 'Please enter valid email id'],
  ['mobile', text => text, 'Please enter mobile number'],
  ['mobile', text => text.length >= 10, 'Please enter 10 digit mobile number'],
  ['mobile', isValidMobile, INVALID_MOBILE],
]

/** The first thing that is wrong with a tidy contact, with whatever else is missing. */
export const contactRefusal = (contact: Contact) =>
  refusalOf(
    checks.map(([field, met, toast]) => [!met(contact[field]), toast, field]),
    contact,
  )

export const tidyContact = ({ name, email, mobile }: Contact): Contact => ({
  name: tidy(name),
  email: tidy(email),
  mobile: tidy(mobile),
})
