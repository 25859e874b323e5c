import { type Context, Refusal, type Services } from '../protocol'
import { checkOneTimePassword, sendOneTimePassword } from './one-time-passwords'
import { isComplete } from './proposals'

const confirmationBy = (mobileNo: string, { session }: Context) =>
  `confirmation by ${mobileNo}, asked by ${session?.username}`

/** With a one-time password, a customer agrees to the proposal that the session saved last. */
export const confirmations: Services = {
  'RODazave.svc/GenerateOTP'({ mobileNo }, context) {
    sendOneTimePassword(confirmationBy(mobileNo, context), mobileNo, context)
    return {}
  },
  'RODazave.svc/ValidateOTP': {
    // Here the app takes only "870" for the end of the session, and "807" for a failed try.
    sessionOverCode: '870',
    answer({ mobileNo, otp }, context) {
      const { state, session } = context
      checkOneTimePassword(confirmationBy(mobileNo, context), otp, context, ['400', '870'])
      const proposal = state.proposals[session?.lastProposal ?? '']
      // Going back saves an earlier stage: what the customer was asked about no longer stands.
      if (!proposal || !isComplete(proposal, state)) throw new Refusal('There is no proposal to confirm.')
      proposal.confirmed = true
      return {}
    },
  },
}
