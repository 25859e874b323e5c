import { rupees } from '../../core/amounts'
import type { Section } from './information'

export const benefits: Section[] = [
  {
    title: 'In hospital',
    topics: [
      {
        title: 'In-patient treatment',
        text: 'Room, nursing, doctors, operations and medicines of a stay in hospital.',
      },
      {
        title: 'Organ donor',
        text: 'The hospital costs of the person who gives an organ to somebody insured.',
      },
      {
        title: 'Alternative treatment',
        text: 'Stays for Ayurveda, Yoga, Unani, Siddha and Homeopathy in a recognised hospital.',
      },
    ],
  },
  {
    title: 'At home',
    topics: [
      {
        title: 'Domiciliary treatment',
        text: 'Treatment at home that would need a hospital, if no bed is free or the patient cannot be moved.',
      },
      { title: 'Wellness', text: 'Support for staying healthy between the years of a policy.' },
    ],
  },
  {
    title: 'For the family',
    topics: [
      { title: 'Maternity', text: 'The costs of a birth, once the waiting period has passed.' },
      {
        title: 'New-born baby',
        text: 'Treatment of a baby from its birth on, where the birth itself is covered.',
      },
    ],
  },
  {
    title: 'Cover that grows',
    topics: [
      { title: 'Cumulative bonus', text: 'The cover rises at renewal after a year without a claim.' },
      {
        title: 'Restoration',
        text: 'The sum insured is filled up again within the year once claims have used it.',
      },
    ],
  },
]

export const limits: Section[] = [
  {
    title: 'Sums insured',
    facts: ({ suminsured }) =>
      Object.fromEntries(suminsured.map((sum, index) => [`Option ${index + 1}`, rupees(sum.suminsured)])),
  },
  {
    title: 'Voluntary deductible',
    text: 'What the family pays itself before the cover begins. A quick quote shows what it takes off the premium; policies bought in this app have none.',
    facts: ({ detavailable = [] }) =>
      Object.fromEntries(detavailable.map(({ amount, perc }) => [rupees(amount), `${perc}% less`])),
  },
  {
    title: 'Who and what is limited',
    topics: [
      { title: 'Dependants', text: 'Children on the Merrow plan can be insured up to the age of 25.' },
      {
        title: 'Proposer',
        text: 'Nobody can be insured for more than the proposer. Above the age of 60, and above 5 lakhs from 56 to 59, please contact the branch.',
      },
      {
        title: 'Liability',
        text: 'All claims of a policy year together end at the sum insured. A family floater shares one sum.',
      },
      { title: 'Ectopic pregnancy', text: 'It is treated as an illness, not as maternity.' },
      { title: 'Care before birth', text: 'Check-ups before a birth count towards the maternity benefit.' },
    ],
  },
]

export const waitingPeriods: Section[] = [
  { title: 'Accidents', text: 'Covered from the first day of the policy.' },
  { title: 'Other illnesses', text: 'Covered once the first 30 days of the first policy have passed.' },
  {
    title: 'Listed illnesses and operations',
    text: 'Some, such as cataract, hernia or joint replacement, are covered after a longer period, at most 36 months. The policy lists them.',
  },
  {
    title: 'Illnesses before the policy',
    text: 'Those that were declared are covered after at most 36 months without a break in cover.',
  },
]
