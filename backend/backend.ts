import { Hono } from 'hono'
import { cors } from 'hono/cors'
import {
  type Context,
  decipher,
  encipher,
  newToken,
  type Reply,
  replyOf,
  type ServiceRule,
  sessionOf,
} from './protocol'
import { services } from './services'
import { loadState, type State, saveState } from './state'
import { webPages } from './web-pages'

interface Options {
  /** Where the state is kept between runs; absent: in memory only. */
  file?: string
  now?: () => Date
  /** Where the services lie on their host. */
  path?: string
}

/** The insurer's services for one machine: a plain `fetch` handler over its own state. */
export function backend({ file, now = () => new Date(), path: root = '/' }: Options = {}) {
  const state = loadState(file)
  const app = new Hono()
  app.use(cors({ origin: origin => origin, allowHeaders: ['Content-Type', 'CMHToken'] }))
  app.use(async (_, next) => {
    await next()
    saveState(state, file)
  })
  app.onError((_, c) => c.text('This request cannot be read.', 400))
  app.route('/', webPages(state, now))
  app.post('*', async c => {
    const path = c.req.path.replace(/^\/+/, '')
    const entry = services[path]
    if (!entry) return c.text(`There is no service ${path}.`, 404)
    const rule: ServiceRule = typeof entry === 'function' ? { answer: entry } : entry
    const baseUrl = new URL(root, c.req.url).href
    const result = answer(rule, await c.req.json(), c.req.header('CMHToken'), { state, now: now(), baseUrl })
    return c.json({ [`${path.split('/').pop()}Result`]: result })
  })
  return { app, state }
}

function answer(rule: ServiceRule, body: { request?: string }, header: string | undefined, context: Context) {
  const token = header && Buffer.from(header, 'base64').toString().split('~')[0]
  const session = sessionOf(context.state, token || undefined, context.now)
  const sealed = (result: object) => (rule.cipherAnswer ? encipher(JSON.stringify(result)) : result)
  if (!session && !rule.signedOut) {
    return sealed(
      wrapper({ ReturnCode: '807', ReturnMsg: 'Your session has expired. Please sign in again.' }, ''),
    )
  }
  const record = rule.plainRequest
    ? body
    : JSON.parse(decipher(body.request ?? '', session ? token : undefined))
  const agent = agentOf(context.state, session?.username)
  const reply = replyOf(rule.answer, record, { ...context, session, agent })
  if (rule.bare) return reply.Data
  return sealed(wrapper(reply, reply.token ?? (session ? newToken(session) : '')))
}

const agentOf = (state: State, username?: string) => (username ? state.agents[username] : undefined)

const wrapper = ({ ReturnCode = '0', ReturnMsg = 'Success', Data = null }: Reply, TokenId: string) => ({
  ReturnCode,
  ReturnMsg,
  UserToken: { TokenId, IsTokenValidated: ReturnCode !== '807' },
  Data,
})
