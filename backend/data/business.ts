import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import type { Policy, State } from '../records'
import { nextNumber } from '../state'

interface Customer {
  /** In so many days the policy ends. */
  ends: number
  name: string
  born: string
  gender: 'F' | 'M'
  product?: Pick<Policy, 'title' | 'productType' | 'covers' | 'registrationNo'> & { prefix: string }
  /** The date of birth that the KYC registry has. */
  kycBorn?: string
  is?: 'renewed' | 'priced'
}

const cover = 'Sum insured Rs. 5,00,000'
const reriro = (name: string) => ({
  title: 'Health Reriro',
  productType: 'HKL',
  prefix: 'HKL',
  covers: [{ title: name, facts: [cover] }],
})
const lunor = {
  title: 'Health Lunor',
  productType: 'HealthLunor',
  prefix: 'KHU',
  covers: ['Rohit Shah', 'Neha Shah', 'Tara Shah'].map(title => ({ title, facts: [cover] })),
}
const car = {
  title: 'Private car',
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

/** What agent 20011001 sold in earlier years, where nothing falls due in the next two months. */
export function addBusiness(state: State, now: Date) {
  const today = dayjs(now).startOf('day')
  const isDue = ({ end }: Policy) => end >= date(today) && end <= date(today.add(60, 'day'))
  if (state.policies.some(isDue)) return
  customers.forEach(({ ends, name, born, gender, product = reriro(name), kycBorn, is }, i) => {
    const { prefix, ...insured } = product
    const mobile = `98200110${10 + i}`
    const [first] = name.toLowerCase().split(' ')
    const issue = (end: dayjs.Dayjs, issued: dayjs.Dayjs, premium: number, renews?: string) => {
      const start = end.subtract(1, 'year').add(1, 'day')
      const number = String(nextNumber(state, 'policy')).padStart(7, '0')
      const policy: Policy = {
        PolicyNo: `${prefix}-${issued.format('YY-MM')}-${number}-00-000`,
        QuotationID: `earlier-${number}`,
        username: '20011001',
        ...insured,
        start: date(start),
        end: date(end),
        premium,
        Installment: 'FULL',
        holder: {
          name,
          email: `${first}@example.in`,
          mobile,
          born,
          gender,
          maritalStatus: 'M',
          address: '12 Station Road, Mumbai, Maharashtra, 400001',
          kyc: kycBorn ? { number: `5000000000${mobile.slice(-4)}`, born: kycBorn } : undefined,
        },
        renews,
        issued: issued.toISOString(),
        document: `${randomBytes(12).toString('hex')}.pdf`,
      }
      state.policies.push(policy)
      return policy
    }
    const end = today.add(ends, 'day')
    const premium = 9000 + i * 1100
    const { PolicyNo, holder } = issue(end, end.subtract(1, 'year').add(10, 'hour'), premium)
    const amount = Math.round(premium * 1.05)
    if (is === 'renewed') issue(end.add(1, 'year'), today.subtract(6, 'day'), amount, PolicyNo)
    if (is === 'priced') {
      const enqID = `E${String(nextNumber(state, 'renewal')).padStart(7, '0')}`
      const at = today.subtract(1, 'day').toISOString()
      state.renewals[PolicyNo] = { enqID, PolicyNo, name, email: holder.email, mobile, amount, at }
    }
  })
}
