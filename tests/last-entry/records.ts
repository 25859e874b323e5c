import { listOf } from '../../src/core/answer'
import type { Agent } from './agent'
import type { Question } from './answers'
import { expectSame, Fault, Form } from './form'

const row = new Form({ born: 'InsuredDob', name: 'InsuredName', occupation: 'InsuredOccpn' })
const client = new Form({ born: 'DOB', name: 'FirstName', occupation: 'Occupation', pan: 'PANNo' })
const address = new Form({ home: 'Pincode', address: 'AddrLine1', email: 'EmailAddr', mobile: 'MobileNo' })

/** A record with this date in one form: the app sends dates in several. */
const dashed = (record: any, name: string) => ({
  ...record,
  [name]: String(record[name] ?? '')
    .replace(/ .*/, '')
    .replaceAll('/', '-'),
})

const rowsOf = ({ Risk }: any): any[] => listOf(Risk?.BeneficiaryDetails ?? Risk?.beneficiaryDetailsMember)

/** Compares what has left for the back end with what was entered last. */
export function compareSent(agent: Agent) {
  const sent = agent.started.requests.splice(0).filter(({ record }) => record && rowsOf(record).length)
  for (const [place, { path, record }] of sent.entries()) {
    if (record.stage) compareSaved(agent, record)
    // Some pages ask for a price after each person: only the last enquiry has them all.
    else if (place === sent.length - 1) comparePersons(agent, record, `asked ${path}`)
  }
}

function compareSaved(agent: Agent, record: any) {
  const { family, started, price } = agent
  const stage = `saved at stage ${record.stage}`
  // The first save tells only what was asked before the premiums.
  const isFirst = record.stage === '1'
  comparePersons(agent, record, stage, isFirst ? undefined : ['born', 'name', 'occupation'])
  if (!isFirst) {
    client.compare(dashed(record.Client, 'DOB'), family.buyer)
    address.compare(record.Client.Address1, family.buyer)
  }
  agent.saved = started.backend.state.proposals[record.QuotationID]
  const { premium = price } = agent.saved?.offer ?? {}
  if (Math.abs(premium - price) > 1) throw new Fault(`${stage} for ${premium}, but agreed to ${price}`)
}

/** Everybody who is insured must have a row, and nobody else. */
function comparePersons({ family }: Agent, record: any, where: string, questions?: Question[]) {
  const asked = questions ?? (family.isPricedByAge ? ['born'] : [])
  const left = rowsOf(record).map(one => dashed(one, 'InsuredDob'))
  for (const person of family.insured) {
    const place = left.findIndex(one => !row.difference(one, person, asked))
    const others = left.map(({ InsuredName = '', InsuredDob }) => `${InsuredName} ${InsuredDob}`)
    if (place < 0) throw new Fault(`${where}: ${others}, but not ${person.says.name} ${person.says.born}`)
    left.splice(place, 1)
  }
  if (left.length) throw new Fault(`${where}: ${left.length} more than are insured`)
}

/** Compares the policy with what was entered last. */
export function comparePolicy({ started, family, price }: Agent) {
  const { holder, covers, premium } = started.backend.state.policies.at(-1) ?? {}
  const { name, email, mobile, home } = family.buyer.says
  expectSame(
    'holder',
    [holder?.name, holder?.email, holder?.mobile, holder?.address.slice(-6)],
    [name, email, mobile, home],
  )
  for (const { says, nominee = family.buyer } of family.insured) {
    const cover = covers?.find(({ title }) => title === says.name)
    const told = `born ${says.born}, nominee ${nominee.says.name}`
    if (!cover?.facts[0].includes(told))
      throw new Fault(`policy for ${JSON.stringify(covers)}, but not ${says.name}, ${told}`)
  }
  if (Math.abs(Number(premium) - price) > 1) throw new Fault(`paid ${premium}, but agreed to ${price}`)
}

/** What the back end keeps of a sale, without numbers that it gave out on the way. */
function kept({ saved, family: { buyer } }: Agent): Record<string, unknown> {
  const { Client = {}, Risk = {}, QuotationID, UID, ...others } = JSON.parse(saved?.text ?? '{}')
  const { CKYCNo, CKYCRefNo, CKYC, PANNo, MaritalStatus, Salutation, ...client } = Client
  const { BeneficiaryDetails, MemberDetails, CardDetails, ...risk } = Risk
  // Detours may change a marital status that nobody has told, and whether a premium asked for a PAN.
  const status = buyer.told.has('status') && { MaritalStatus, Salutation }
  const persons = listOf<object>(BeneficiaryDetails).flatMap((person, place) =>
    Object.entries(person).map(([name, value]) => [
      `${name} ${place + 1}`,
      // A second son stays the second once the first has left.
      /Relation/.test(name) ? String(value).replace(/\d$/, '') : value,
    ]),
  )
  return {
    price: saved?.offer.premium,
    ...others,
    ...risk,
    ...client,
    ...status,
    ...Object.fromEntries(persons),
  }
}

const unnumbered = (name: string, value: unknown) => (['uid', 'eid'].includes(name) ? undefined : value)

/** What two customers have bought otherwise. */
export function differenceOf(agent: Agent, other: Agent) {
  const [one, two] = [kept(agent), kept(other)].map(record =>
    Object.fromEntries(
      Object.entries(record).map(([name, value]) => [name, JSON.stringify(value, unnumbered)]),
    ),
  )
  const names = Object.keys({ ...one, ...two }).filter(name => one[name] !== two[name])
  return names.map(name => `${name} ${one[name]}, but ${two[name]} without detours`).join('; ')
}
