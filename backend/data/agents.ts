import { createHash } from 'node:crypto'

export interface Agent {
  /** The sign-in name, which is the agent's code too. */
  username: string
  /** "1" employees, "2" partners. */
  usertype: '1' | '2'
  password: string
  earlierPasswords: string[]
  /** What the sign-in tells the app of this user. */
  user: Record<string, string>
  profile: { FullName: string; Mobile: string; Email: string; BranchAddr: string; PanNumber: string }
  floatBalance: number
}

export const passwordHash = (username: string, password: string) =>
  createHash('sha256').update(`${username}~${password}`).digest('hex')

export const DEMO_PASSWORD = 'Welcome@1'

/** Everybody who can sign in: one for each kind of right. */
const people: [username: string, name: string, rights: string, user?: Record<string, string>][] = [
  ['20011001', 'Meera Iyer', 'agent'],
  ['20011002', 'Rohan Das', 'bank staff', { AccountTypeID: '83' }],
  ['20011003', 'Kavya Menon', 'agent with accident templates', { isAllowedPATemplate: '1' }],
  ['20011004', 'Farhan Ali', 'point-of-sale agent', { IsPos: 'true' }],
  ['30011001', 'Nisha Kulkarni', 'employee', { UserType: 'Y' }],
]

export const demoUsers = people.map(([username, name, rights]) => ({ username, name, rights }))

export const demoAgents = (): Record<string, Agent> =>
  Object.fromEntries(
    people.map(([username, FullName, , user], i) => [
      username,
      {
        username,
        usertype: user?.UserType ? '1' : '2',
        password: passwordHash(username, DEMO_PASSWORD),
        earlierPasswords: [],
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
          FullName,
          Mobile: `98200110${i}1`,
          Email: `${FullName.toLowerCase().replace(' ', '.')}@example.com`,
          BranchAddr: '14 Fort Road, Mumbai 400001',
          PanNumber: `ABCPK12${i}4L`,
        },
        floatBalance: 250000,
      },
    ]),
  )

/** The branches and staff of the bank channel, as one list of either. */
export const bankStaff = [
  { vchBankBranchCode: 'BR021', vchBank_StaffCode: null, vchBank_StaffName: null },
  { vchBankBranchCode: 'BR007', vchBank_StaffCode: null, vchBank_StaffName: null },
  { vchBankBranchCode: null, vchBank_StaffCode: 'ST1180', vchBank_StaffName: 'Leena Shah' },
  { vchBankBranchCode: null, vchBank_StaffCode: 'ST1204', vchBank_StaffName: 'Imran Qureshi' },
]
