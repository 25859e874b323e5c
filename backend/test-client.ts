import type { BeneficiaryRow, ClientNode } from '../src/core/records'
import { TestBrowser } from '../tests/test-phone'
import { backend } from './backend'
import { decipher, encipher, newToken } from './protocol'
import type { Session } from './records'

const host = 'http://insurer.test/'

type Row = Partial<BeneficiaryRow>

export const self: Row = {
  MemberId: 1,
  Relation: 'SELF',
  InsuredDob: '12-05-1990',
  CoverType: 'MERROW',
  SumInsured: 500000,
  DeductibleDiscount: 0,
  MedicalLoading: 0,
  Height: 170,
  Weight: '70',
}
export const spouse: Row = { ...self, MemberId: 2, Relation: 'SPOU', InsuredDob: '03-11-1992' }

/** A back end and an agent who is signed in there, without an app between them. */
export function testClient(today = '2026-12-22') {
  const { app, state } = backend({ now: () => new Date(`${today}T12:00:00`) })
  const signIn = (username: string): Session => {
    const session = { username, tokens: [], started: today }
    state.sessions.push(session)
    return session
  }
  const [username, otherAgent] = Object.keys(state.agents)
  let session = signIn(username)
  const fetch: typeof globalThis.fetch = async (input, init) => app.request(String(input), init)

  async function ask(path: string, record: object) {
    const token = newToken(session)
    const answer = await app.request(host + path, {
      method: 'POST',
      headers: { CMHToken: btoa(`${token}~1~~`) },
      body: JSON.stringify({ request: encipher(JSON.stringify(record), token) }),
    })
    const result = (await answer.json())[`${path.split('/').pop()}Result`]
    return typeof result === 'string' ? JSON.parse(decipher(result)) : result
  }

  /** Opens a web page as the app does and presses one of its buttons. */
  async function press(page: string, record: object, button: string, fields?: Record<string, string>) {
    const token = newToken(session)
    const [path, ...more] = page.split('&')
    const request = encodeURIComponent(encipher(JSON.stringify(record), token))
    const browser = new TestBrowser(
      `${host}${path}?request=${request}&tokenID=${btoa(`${token}~1`)}&${more.join('&')}`,
      fetch,
    )
    await browser.press(button, fields)
    return browser.address.replace(host, '').replace(/=.*/, '')
  }

  async function quote(members: Row[] = [self], change: object = {}) {
    return ask('QuotePurchase.svc/ENQ_Policy', {
      Duration: ['1', '2', '3'],
      Installments: ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY'],
      QuotationID: '',
      Client: { DOB: members[0].InsuredDob },
      Risk: { PolicyType: members.length > 1 ? 'HKF' : 'HKI', BeneficiaryDetails: members },
      ...change,
    })
  }

  const save = (record: object) => ask('QuotePurchase.svc/Proceed_Policy', record)

  /** A proposal that its customer has confirmed, with the ids by which it is paid. */
  async function confirmed(members?: Row[], way = 0) {
    const { Data } = await quote(members)
    const record = proposal(Data, way)
    const { pID: PID } = (await save(record)).Data
    state.proposals[Data.QuotationID].confirmed = true
    return { QuotationID: record.QuotationID, UID: record.UID, PID }
  }

  return {
    state,
    ask,
    press,
    fetch,
    quote,
    save,
    confirmed,
    username,
    changeAgent: () => {
      session = signIn(otherAgent)
    },
  }
}

/** The last save of a proposal for one of the premiums in an enquiry's answer. */
export function proposal(answer: any, way = 0, stage = '6', result = 'Result') {
  const { UID, [result]: priced } = answer.PurchaseResponse[way]
  const { PolicyType, Duration, Installments, BeneficiaryDetails } = priced.Root.Policy.InputParameters
  const rows: BeneficiaryRow[] = [BeneficiaryDetails.Member].flat()
  const Client: Partial<ClientNode> = {
    FirstName: 'Asha Rao',
    DOB: '12/05/1990',
    Occupation: 'SVCM',
    PANNo: 'ABCPR1234K',
    Address1: {
      AddrLine1: '4 Lake Road',
      Landmark: '',
      Pincode: '560001',
      City: 'Bengaluru',
      State: 'Karnataka',
      Country: 'IND',
      AddressType: 'R',
      HomeTelNo: '',
      OfficeTelNo: '',
      FAXNO: '',
      MobileNo: '9876543210',
      EmailAddr: 'asha@example.com',
    },
  }
  const insured = rows.map((row, i) => ({
    ...row,
    InsuredName: i ? 'Ravi Rao' : 'Asha Rao',
    InsuredDob: row.InsuredDob.split(' ')[0],
    InsuredGender: i ? 'M' : 'F',
    NomineeName: i ? 'Asha Rao' : 'Ravi Rao',
    NomineeRelation: 'Spouse',
    NomineeAge: '34',
  }))
  return {
    QuotationID: answer.QuotationID as string,
    UID: UID as string,
    stage,
    Client,
    wFlag: 'Y',
    SentToOutSourcePrint: 0,
    Risk: {
      ...{ PolicyType, Duration, Installments, IsCmEmployee: 'N', IsPos: 'false' },
      BeneficiaryDetails: insured,
      MemberDetails: [],
      CardDetails: {},
    },
  }
}
