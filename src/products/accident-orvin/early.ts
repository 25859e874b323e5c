import type { EarlyAnswers } from '../../kits/quoting/buyer'
import { isChild } from './relations'

/** How the cards start, and what the covers and their premiums go by. */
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
