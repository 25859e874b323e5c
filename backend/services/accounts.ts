import { type Agent, bankStaff, passwordHash } from '../data/agents'
import { type Context, newToken, Refusal, type Services, signedIn } from '../protocol'
import type { Session } from '../state'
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

function changePassword(agent: Agent, password: string) {
  const hash = passwordHash(agent.username, password)
  if (!password) throw new Refusal('Please enter a new password.')
  if (hash === agent.password || agent.earlierPasswords.includes(hash)) {
    throw new Refusal('Password cannot be the same as previous password.', '501')
  }
  agent.earlierPasswords.push(agent.password)
  agent.password = hash
}

const resetOf = (username: string) => `new password of ${username}`

export const accounts: Services = {
  'Authenticate.svc/Login_C1': {
    signedOut: true,
    cipherAnswer: true,
    answer({ username, password, usertype }, context) {
      const agent = context.state.agents[username]
      if (agent?.password !== passwordHash(username, password) || agent.usertype !== usertype) {
        throw new Refusal('Invalid Credentials')
      }
      return { token: openSession(agent, context), Data: { User: agent.user } }
    },
  },
  'Authenticate.svc/AuthenticateAgent'({ agentCode }, context) {
    const agent = agentNamed(agentCode, context)
    return { token: openSession(agent, context), Data: { User: agent.user } }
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
      checkOneTimePassword(resetOf(username), OTP, context, '2')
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
    changePassword(signedIn(context), passwordNew)
    return {}
  },
  'Authenticate.svc/UpdateAMLDate'(_, context) {
    signedIn(context).user.AMLFlag = 'Y'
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
      const isBankStaff = ['83', '84'].includes(signedIn(context).user.AccountTypeID)
      const answer = isBankStaff
        ? { Status: 'Success', Message: '', Data: bankStaff }
        : { Status: 'Failure', Message: 'No bank branches belong to this user.', Data: null }
      return { Data: JSON.stringify(answer) }
    },
  },
}
