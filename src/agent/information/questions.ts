type Question = [question: string, answer: string]

const kyc: Question = [
  'Why is the KYC check needed?',
  'The insurer has to know the customer. The check looks for the customer in the central registry, takes the name as it is registered there, and compares the date of birth.',
]
const payment: Question = [
  'How can the customer pay?',
  'Online on your phone, by cheque, or by a link that the customer gets by e-mail and SMS. The payment page shows the ways that are open to you.',
]
const password: Question = [
  'What is the one-time password for?',
  'With it the customer confirms the proposal. It goes to the mobile number in the proposal, so please check that number first.',
]
const later: Question = [
  'Can a proposal be finished later?',
  'Yes. Open the dashboard, tap "Incomplete", and continue with what was saved last.',
]
const policy: Question = [
  'Where is the policy document?',
  'The customer gets it by e-mail. You find it on the dashboard, under the issued policies.',
]

/** By the code of the product. */
export const questions: Record<string, Question[]> = {
  HKL: [
    [
      'Who can be insured?',
      'The customer, the spouse or partner, children, parents and other relatives. Somebody above 60 years is insured at a branch, not on the app.',
    ],
    [
      'Does the family share its sum insured?',
      'You choose: one sum for the whole family, or a sum of their own for each person.',
    ],
    kyc,
    payment,
    password,
    later,
  ],
  wexor: [
    ['How is the premium found?', 'Each sum insured has a fixed premium: choose the one that fits.'],
    payment,
    password,
    later,
    policy,
  ],
  topup: [
    [
      'What is the deductible?',
      'The part of the hospital bills that the customer, or another policy, pays first. The top-up pays what goes beyond it.',
    ],
    kyc,
    payment,
    password,
    later,
  ],
  pa: [
    ['Who can be insured?', 'Adults from 18 to 70 years, and children from 3 to 25 years.'],
    [
      'Why are occupation and income asked?',
      'The risk of an accident depends on the occupation, and the highest sum insured on the income.',
    ],
    kyc,
    payment,
    password,
    later,
  ],
}
