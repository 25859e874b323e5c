import type { App } from '../../app/app'
import type { AppService } from '../../core/AppService'
import type { Answer } from '../../core/answer'
import type { Details } from './outcome'

/** Path and record of a request to the back end, and how it is sent. */
export type Request = Parameters<AppService['ask']>

/** The back end has received no payment. */
export const isDenied = (answer: Answer | undefined) => answer?.ReturnCode === '400'

/** The back end has answered, and neither calls the bill paid nor a payment under way. */
export const isUnpaid = (answer: Answer | undefined) =>
  !!answer && !['0', '806', '807', '500'].includes(answer.ReturnCode)

/** After these answers many pages lead to sign-in at once. */
export const endsSession = (answer: Answer | undefined): answer is Answer =>
  answer?.ReturnCode === '807' || answer?.ReturnCode === '500'

/** Only of a payment of this session does the back end speak so. */
const isOurs = ({ ReturnCode, Data }: Answer) => !!Data || ['0', '400', '806'].includes(ReturnCode)

/**
 * Asks how a payment went, under the token of the return page's address. Any web page could have named
 * one: it serves this question alone, and is kept once the answer shows that it is this session's.
 */
export async function inquire({ service, session }: App, [path, record, manner]: Request, token?: string) {
  const { era } = session
  if (token) {
    const answer = await service.ask<Details>(path, record, { ...manner, token })
    if (!answer) return undefined
    if (isOurs(answer)) {
      if (session.era === era) service.keepToken(answer.UserToken?.TokenId)
      return answer
    }
  }
  return service.ask<Details>(path, record, manner)
}
