import dayjs from 'dayjs'
import type { Offer, Policy, Quote, State } from '../backend/records'

const POLICIES = 3000
const DUE = 800
const QUOTES = 5000

const day = (date: dayjs.Dayjs) => date.format('YYYY-MM-DD')
const customer = (i: number) => ({
  name: `Asha Rao ${i + 1}`,
  email: 'asha@example.in',
  mobile: String(9820000000 + i),
})

/** What agent 20011001 has after two years, spread evenly over them. */
export function addTwoYears(state: State, now: Date) {
  const today = dayjs(now).startOf('day')
  const ago = (i: number, of: number) => today.subtract(1 + Math.floor((i * 730) / of), 'day').add(10, 'hour')
  for (let i = 0; i < POLICIES; i++) state.policies.push(policy(i, today, ago(i, POLICIES)))
  for (let i = 0; i < QUOTES; i++) {
    const quote = quoted(i, ago(i, QUOTES))
    state.quotes[quote.QuotationID] = quote
  }
}

function policy(i: number, today: dayjs.Dayjs, issued: dayjs.Dayjs): Policy {
  const end = today.add(i < DUE ? i % 30 : 60 + (i % 300), 'day')
  const PolicyNo = `HKL-${issued.format('YY-MM')}-${String(i + 1).padStart(7, '0')}-00-000`
  return {
    PolicyNo,
    QuotationID: `sold${i}`,
    username: '20011001',
    title: 'Health Reriro',
    productType: 'HKL',
    start: day(end.subtract(1, 'year').add(1, 'day')),
    end: day(end),
    premium: 9000 + i,
    Installment: 'FULL',
    holder: { ...customer(i), address: 'Mumbai', born: '12-05-1990', gender: 'F', maritalStatus: 'M' },
    covers: [],
    issued: issued.toISOString(),
    document: `${PolicyNo}.pdf`,
  }
}

function quoted(i: number, created: dayjs.Dayjs): Quote {
  const UID = `offer${i}`
  const offer: Offer = { UID, Installment: 'FULL', Duration: '1', premium: 9000 + i }
  return {
    QuotationID: `quote${i}`,
    RefrenceNo: `R${i}`,
    username: '20011001',
    created: created.toISOString(),
    productType: 'HKL',
    members: [],
    offers: { [UID]: offer },
    sentTo: { UID, ...customer(i) },
  }
}
