import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto'
import { HTTPException } from 'hono/http-exception'
import type { Agent } from './data/agents'
import type { Session, State } from './records'

const DEFAULT_KEY = process.env.VITE_DEFAULT_KEY ?? 'local-backend-01'

/** What a service or a web page may use beside the record sent to it. */
export interface Context {
  state: State
  now: Date
  /** Address of the services and web pages, ending in "/". */
  baseUrl: string
  /** Absent before sign-in. */
  session?: Session
  agent?: Agent
}

export interface Reply {
  /** "0" where absent. */
  ReturnCode?: string
  ReturnMsg?: string
  Data?: unknown
  /** The token to answer with, where the service itself opened the session. */
  token?: string
}

/** Each service reads its own members of what the app sent. */
export type Service = (record: any, context: Context) => Reply

export interface ServiceRule {
  answer: Service
  /** Answers before sign-in, too, when the app has no token to send. */
  signedOut?: true
  /** The code that tells the app of an ended session; "807" where absent. */
  sessionOverCode?: string
  plainRequest?: true
  /** What stands in the answer beside the result. */
  beside?: object
  cipherAnswer?: true
  /** The result member is the reply's `Data` itself, outside the usual wrapper. */
  bare?: true
  /** The app sends a form with a file. The answer is the wrapper itself, in no "…Result" member. */
  form?: true
}

/** Services by path, such as "Payment.svc/GetPaymentDetails". */
export type Services = Record<string, Service | ServiceRule>

export const refused = (ReturnCode: string, ReturnMsg: string): Reply => ({ ReturnCode, ReturnMsg })

/** Thrown before anything is changed: the service answers with this code and text. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = '500',
  ) {
    super(message)
  }
}

export const SESSION_OVER = 'Your session has expired. Please sign in again.'

/** The agent who asks: there always is one where a service answers only after sign-in. */
export function signedIn({ agent }: Context): Agent {
  if (!agent) throw new Refusal(SESSION_OVER, '807')
  return agent
}

/** The agent for whom a session sells: its user, or the agent whose code the user gave after signing in. */
export const agentOf = ({ username, agentCode }: Session, { agents }: State): Agent | undefined =>
  agents[agentCode ?? username]

export function replyOf(service: Service, record: unknown, context: Context): Reply {
  try {
    return service(record, context)
  } catch (error) {
    if (error instanceof Refusal) return refused(error.code, error.message)
    throw error
  }
}

const cipherKey = (text: string) => Buffer.from(text.slice(0, 16), 'utf8')

export function encipher(text: string, key = DEFAULT_KEY): string {
  const cipher = createCipheriv('aes-128-cbc', cipherKey(key), cipherKey(key))
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64')
}

export function decipher(text: string, key = DEFAULT_KEY): string {
  const cipher = createDecipheriv('aes-128-cbc', cipherKey(key), cipherKey(key))
  return Buffer.concat([cipher.update(text, 'base64'), cipher.final()]).toString('utf8')
}

export function decipheredRecord(text: string, key?: string) {
  try {
    return JSON.parse(decipher(text, key))
  } catch {
    return unreadable()
  }
}

/** Says nothing of what was sent: it may hold a password. */
export function unreadable(): never {
  throw new HTTPException(400, { message: 'This request cannot be read.' })
}

export function newToken(session: Session): string {
  const token = randomBytes(15).toString('hex')
  session.tokens.push(token)
  return token
}

const DAY = 864e5

/** The session that a token belongs to. A session lasts for a day, a token until a newer one has been used. */
export function sessionOf({ sessions }: State, token = '', now: Date): Session | undefined {
  const session = sessions.find(
    ({ tokens, started }) => tokens.includes(token) && now.getTime() - Date.parse(started) < DAY,
  )
  session?.tokens.splice(0, session.tokens.indexOf(token))
  return session
}
