import { Hono, type Context as Request } from 'hono'
import { addBusiness } from './data/business'
import { webPages } from './pages'
import {
  agentOf,
  type Context,
  decipheredRecord,
  encipher,
  newToken,
  type Reply,
  replyOf,
  SESSION_OVER,
  type ServiceRule,
  sessionOf,
  unreadable,
} from './protocol'
import { services } from './services'
import { openState } from './state'

interface Options {
  /** Where the state is kept between runs; absent: in memory only. */
  file?: string
  now?: () => Date
  /** Adds policies that fall due whenever there are none, so that renewals can always be tried. */
  withBusiness?: true
  /** The path under which the host serves the back end, such as "/insurer/". */
  path?: string
}

/** The insurer's services for one machine: a plain `fetch` handler over its own state. */
export function backend({ file, now = () => new Date(), withBusiness, path: root = '/' }: Options = {}) {
  const { state, save } = openState(file)
  // The app writes some addresses with two slashes.
  const app = new Hono({ getPath: ({ url }) => new URL(url).pathname.replace(/\/{2,}/g, '/') })
  app.use(async (_, next) => {
    if (withBusiness) addBusiness(state, now())
    await next()
    save()
  })
  app.route('/', webPages(state, now, root))
  for (const [path, entry] of Object.entries(services)) {
    const rule: ServiceRule = typeof entry === 'function' ? { answer: entry } : entry
    app.post(`/${path}`, async c => {
      const body = await (rule.form ? formOf(c) : c.req.json()).catch(unreadable)
      const baseUrl = new URL(root, c.req.url).href
      const result = answer(rule, body, c.req.header('CMHToken'), { state, now: now(), baseUrl })
      if (rule.form) return c.json(result)
      return c.json({ [`${path.split('/').pop()}Result`]: result, ...rule.beside })
    })
  }
  return { app, state }
}

/** The fields of a form: texts as they are, files as their bytes. */
async function formOf(c: Request) {
  const parts = Object.entries(await c.req.parseBody()).map(async ([name, value]) => [
    name,
    value instanceof File ? Buffer.from(await value.arrayBuffer()) : value,
  ])
  return Object.fromEntries(await Promise.all(parts))
}

function answer(rule: ServiceRule, body: Record<string, any>, header: string | undefined, context: Context) {
  const token = header && Buffer.from(header, 'base64').toString().split('~')[0]
  const session = sessionOf(context.state, token, context.now)
  const sealed = (result: object) => (rule.cipherAnswer ? encipher(JSON.stringify(result)) : result)
  if (!session && (header || !rule.signedOut)) {
    return sealed(wrapper({ ReturnCode: rule.sessionOverCode ?? '807', ReturnMsg: SESSION_OVER }, ''))
  }
  const record = rule.plainRequest || rule.form ? body : decipheredRecord(body?.request, token)
  const agent = session && agentOf(session, context.state)
  const reply = replyOf(rule.answer, record, { ...context, session, agent })
  if (rule.bare) return reply.Data
  return sealed(wrapper(reply, reply.token ?? (session ? newToken(session) : '')))
}

const wrapper = ({ ReturnCode = '0', ReturnMsg = 'Success', Data = null }: Reply, TokenId: string) => ({
  ReturnCode,
  ReturnMsg,
  UserToken: { TokenId, IsTokenValidated: ReturnCode !== '807' },
  Data,
})
