import type { EarlyAnswers } from '../../kits/quoting/buyer'
import { isChild } from './relations'

/** How the cards begin, and which answers decide on the covers and their premiums. */
export const earlyAnswers = {
  card: {
    Gender: 'M',
    GenderText: 'M',
    annualIncome: '',
    occupationCode: '',
    occupationName: '',
    occupationCategory: '',
  },
  asksEarly: card =>
    isChild(card)
      ? ['Gender', 'GenderText', 'annualIncome']
      : ['Gender', 'GenderText', 'annualIncome', 'occupationCode', 'occupationName', 'occupationCategory'],
} satisfies EarlyAnswers
