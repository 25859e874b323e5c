import { hashOf } from '../passwords'

export interface Agent {
  /** The sign-in name, which is the agent's code too. */
  username: string
  /** "1" employees, "2" partners. */
  usertype: '1' | '2'
  /** Hashed, as the earlier ones are. */
  password: string
  earlierPasswords: string[]
  /** The agent under whose code this user may go on. */
  agentCode?: string
  /** What the sign-in tells the app of this user. */
  user: Record<string, string>
  profile: { FullName: string; Mobile: string; Email: string; BranchAddr: string; PanNumber: string }
  floatBalance: number
}

interface DemoUser {
  username: string
  name: string
  /** What this user can do, as the back end's front page tells it. */
  rights: string
  agentCode?: string
  user?: Record<string, string>
}

export const DEMO_PASSWORD = 'Welcome@1'
const hashedDemoPassword = hashOf(DEMO_PASSWORD)

/** Everybody who can sign in: one for each kind of right. */
export const demoUsers: DemoUser[] = [
  { username: '20011001', name: 'Meera Iyer', rights: 'Agent, with policies that fall due' },
  {
    username: '20011002',
    name: 'Rohan Das',
    rights: 'Bank staff: names a branch and a colleague',
    user: { AccountTypeID: '83' },
  },
  {
    username: '20011003',
    name: 'Kavya Menon',
    rights: 'Agent who sells ready-made accident covers',
    user: { isAllowedPATemplate: '1' },
  },
  {
    username: '20011004',
    name: 'Farhan Ali',
    rights: 'Point-of-sale agent: sells the lower sums insured',
    user: { IsPos: 'true' },
  },
  {
    username: '20011005',
    name: 'Anita Rao',
    rights: 'Bank staff whose bank named no branches: is turned away',
    user: { AccountTypeID: '84' },
  },
  {
    username: '20011006',
    name: 'Vikram Nair',
    rights: 'Sub-agent: may go on with the agent code 20011001',
    agentCode: '20011001',
    user: { SubUserCode: 'SA014', SubUserID: '14' },
  },
  {
    username: '30011001',
    name: 'Nisha Kulkarni',
    rights: 'Employee: chooses “Employees” to sign in, and gets staff discounts',
    user: { UserType: 'Y' },
  },
]

export const demoAgents = (): Record<string, Agent> =>
  Object.fromEntries(
    demoUsers.map(({ username, name, agentCode, user }, i) => [
      username,
      {
        username,
        usertype: user?.UserType ? '1' : '2',
        password: hashedDemoPassword,
        earlierPasswords: [],
        agentCode,
        user: {
          UserId: String(1001 + i),
          UserName: username,
          AccountTypeID: '2',
          SubUserCode: '',
          SubUserID: '0',
          IsPos: 'false',
          UserType: 'N',
          isAllowedPATemplate: '0',
          AMLFlag: 'N',
          IsCheque: '1',
          IsOnlinePG: '1',
          IsPaymentLink: '1',
          ...user,
        },
        profile: {
          FullName: name,
          Mobile: `98200110${i}1`,
          Email: `${name.toLowerCase().replace(' ', '.')}@example.com`,
          BranchAddr: '14 Fort Road, Mumbai 400001',
          PanNumber: `ABCPK12${i}4L`,
        },
        floatBalance: 250000,
      },
    ]),
  )

interface BankRow {
  vchBankBranchCode: string | null
  vchBank_StaffCode: string | null
  vchBank_StaffName: string | null
}
const branch = (code: string): BankRow => ({
  vchBankBranchCode: code,
  vchBank_StaffCode: null,
  vchBank_StaffName: null,
})
const staff = (code: string, name: string): BankRow => ({
  vchBankBranchCode: null,
  vchBank_StaffCode: code,
  vchBank_StaffName: name,
})

/** The branches and the staff of a bank as one list, by the user who sells for it. */
export const bankStaff: Record<string, BankRow[]> = {
  20011002: [
    branch('BR021'),
    branch('BR007'),
    staff('ST1180', 'Leena Shah'),
    staff('ST1204', 'Imran Qureshi'),
    staff('ST1233', 'Divya Pillai'),
  ],
}
