import { type Agent, bankStaff } from '../data/agents'
import { hashOf, isPassword } from '../passwords'
import { agentOf, type Context, newToken, Refusal, type Services, signedIn } from '../protocol'
import type { Session } from '../records'
import { checkOneTimePassword, sendOneTimePassword } from './one-time-passwords'

function openSession({ username }: Agent, { state, now }: Context): string {
  const session: Session = { username, tokens: [], started: now.toISOString() }
  state.sessions.push(session)
  return newToken(session)
}

function agentNamed(username: string, { state }: Context): Agent {
  const agent = Object.hasOwn(state.agents, username) && state.agents[username]
  if (!agent) throw new Refusal('This user id is not known.')
  return agent
}

/** The account of the person at the phone, under whatever agent code they sell. */
const ownAccount = (context: Context) => agentNamed(context.session?.username ?? '', context)

function changePassword(agent: Agent, password: string) {
  if (!password) throw new Refusal('Please enter a new password.')
  if ([agent.password, ...agent.earlierPasswords].some(hash => isPassword(password, hash))) {
    throw new Refusal('Password cannot be the same as previous password.', '501')
  }
  agent.earlierPasswords.push(agent.password)
  agent.password = hashOf(password)
}

const resetOf = (username: string) => `new password of ${username}`

export const accounts: Services = {
  'Authenticate.svc/Login_C1': {
    signedOut: true,
    cipherAnswer: true,
    answer({ username, password, usertype }, context) {
      const agent = Object.hasOwn(context.state.agents, username) && context.state.agents[username]
      if (!agent || agent.usertype !== usertype || !isPassword(password, agent.password)) {
        throw new Refusal('Invalid Credentials')
      }
      return { token: openSession(agent, context), Data: { User: agent.user } }
    },
  },
  'Authenticate.svc/AuthenticateAgent'({ agentCode }, context) {
    const { session, state } = context
    if (!session || ownAccount(context).agentCode !== agentCode) {
      throw new Refusal('You cannot go on with this agent code.')
    }
    session.agentCode = agentCode
    return { Data: { User: agentOf(session, state)?.user } }
  },
  'Authenticate.svc/GenerateOTPForgotPassword': {
    signedOut: true,
    answer({ username }, context) {
      const { profile } = agentNamed(username, context)
      sendOneTimePassword(resetOf(username), profile.Mobile, context)
      return { Data: { Mobile: profile.Mobile.replace(/\d(?=\d{4})/g, 'X') } }
    },
  },
  'Authenticate.svc/ValidateOTPForgotPassword': {
    signedOut: true,
    answer({ username, OTP }, context) {
      agentNamed(username, context)
      checkOneTimePassword(resetOf(username), OTP, context, ['2', '500'])
      context.state.passwordChangesAllowed.push(username)
      return {}
    },
  },
  'Authenticate.svc/ForgotPassword': {
    signedOut: true,
    answer({ username, passwordNew }, context) {
      const { state } = context
      const agent = agentNamed(username, context)
      if (!state.passwordChangesAllowed.includes(username))
        throw new Refusal('Please ask for a new OTP first.')
      changePassword(agent, passwordNew)
      state.passwordChangesAllowed = state.passwordChangesAllowed.filter(name => name !== username)
      return {}
    },
  },
  'Authenticate.svc/ChangePassword'({ passwordNew }, context) {
    changePassword(ownAccount(context), passwordNew)
    return {}
  },
  'Authenticate.svc/UpdateAMLDate'(_, context) {
    ownAccount(context).user.AMLFlag = 'Y'
    return {}
  },
  'Dashboard.svc/GetUserProfile_A1': {
    cipherAnswer: true,
    answer(_, context) {
      const { username, profile } = signedIn(context)
      return { Data: { AgentCode: username, Username: username, ...profile } }
    },
  },
  'RODazave.svc/CMStaffBank': {
    bare: true,
    answer(_, context) {
      const rows = bankStaff[signedIn(context).username]
      const answer = rows
        ? { Status: 'Success', Message: '', Data: rows }
        : { Status: 'Failure', Message: 'No bank branches belong to this user.', Data: null }
      return { Data: JSON.stringify(answer) }
    },
  },
}
