import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import type { Policy, State } from '../records'
import { nextNumber } from '../state'

interface Customer {
  /** In how many days the policy ends; below 0 where it has ended. */
  ends: number
  name: string
  born: string
  gender: 'F' | 'M'
  product?: Pick<Policy, 'title' | 'productType' | 'covers' | 'registrationNo'> & { prefix?: string }
  /** The date of birth that the KYC registry has. */
  kycBorn?: string
  is?: 'renewed' | 'priced'
}

const cover = 'Sum insured ₹5,00,000'
const reriro = (name: string) => ({
  title: 'Health Reriro',
  productType: 'HKL',
  covers: [{ title: name, facts: [cover] }],
})
const lunor = {
  title: 'Health Lunor',
  productType: 'HealthLunor',
  prefix: 'KHU',
  covers: ['Rohit Shah', 'Neha Shah', 'Tara Shah'].map(title => ({ title, facts: [cover] })),
}
const car = {
  title: 'Car',
  productType: 'fourwheeler',
  prefix: 'CAR',
  covers: [{ title: 'Car', facts: ['Registration number MH01AB1234'] }],
  registrationNo: 'MH01AB1234',
}

/** One for each way in which a renewal can go. */
const customers: Customer[] = [
  { ends: 10, name: 'Anil Kapoor', born: '14-03-1981', gender: 'M', kycBorn: '14-03-1981' },
  { ends: 20, name: 'Rohit Shah', born: '02-11-1979', gender: 'M', product: lunor },
  { ends: 30, name: 'Sunita Joshi', born: '25-06-1988', gender: 'F', kycBorn: '25-06-1986' },
  { ends: 15, name: 'Imran Sheikh', born: '', gender: 'M', product: car },
  { ends: -10, name: 'Lata Pillai', born: '09-09-1975', gender: 'F' },
  { ends: -45, name: 'George Mathew', born: '30-01-1969', gender: 'M' },
  { ends: 2, name: 'Pooja Nair', born: '17-07-1990', gender: 'F', is: 'renewed' },
  { ends: 5, name: 'Dev Malhotra', born: '21-12-1984', gender: 'M', is: 'priced' },
]

const date = (day: dayjs.Dayjs) => day.format('YYYY-MM-DD')
const digits = (state: State, kind: string) => String(nextNumber(state, kind)).padStart(7, '0')

/** Adds what agent 20011001 sold in earlier years, unless a policy falls due in the next two months already. */
export function addBusiness(state: State, now: Date) {
  const today = dayjs(now).startOf('day')
  const isDue = ({ end }: Policy) => end >= date(today) && end <= date(today.add(60, 'day'))
  if (state.policies.some(isDue)) return
  customers.forEach((customer, i) => {
    const end = today.add(customer.ends, 'day')
    const issued = end.subtract(1, 'year').add(10, 'hour')
    const policy = { ...insured(customer, i), ...oneYear(state, customer, end, issued) }
    const { PolicyNo, holder, premium } = policy
    const amount = Math.round(premium * 1.05)
    state.policies.push(policy)
    if (customer.is === 'renewed') {
      const next = oneYear(state, customer, end.add(1, 'year'), today.subtract(6, 'day'))
      state.policies.push({ ...policy, ...next, premium: amount, renews: PolicyNo })
    } else if (customer.is === 'priced') {
      const { name, email, mobile } = holder
      const at = today.subtract(1, 'day').toISOString()
      const enqID = `E${digits(state, 'renewal')}`
      state.renewals[PolicyNo] = { enqID, PolicyNo, name, email, mobile, amount, at }
    }
  })
}

/** What stays the same from year to year. */
function insured({ name, born, gender, product = reriro(name), kycBorn }: Customer, i: number) {
  const { prefix, ...cover } = product
  const mobile = `98200110${10 + i}`
  return {
    ...cover,
    username: '20011001',
    premium: 9000 + i * 1100,
    Installment: 'FULL',
    holder: {
      name,
      email: `${name.toLowerCase().split(' ')[0]}@example.in`,
      mobile,
      born,
      gender,
      maritalStatus: 'M',
      address: '12 Station Road, Mumbai, Maharashtra, 400001',
      kyc: kycBorn ? { number: `50000000${10 + i}0000`, born: kycBorn } : undefined,
    },
  }
}

function oneYear(state: State, { product }: Customer, end: dayjs.Dayjs, issued: dayjs.Dayjs) {
  const number = digits(state, 'policy')
  return {
    PolicyNo: `${product?.prefix ?? 'HKL'}-${issued.format('YY-MM')}-${number}-00-000`,
    QuotationID: `earlier-${number}`,
    start: date(end.subtract(1, 'year').add(1, 'day')),
    end: date(end),
    issued: issued.toISOString(),
    document: `${randomBytes(12).toString('hex')}.pdf`,
  }
}
