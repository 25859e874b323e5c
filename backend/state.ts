import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { demoAgents } from './data/agents'
import type { State } from './records'

/** Rises when records kept by an earlier run can no longer be used. */
const FORM = 3

export const freshState = (): State => ({
  form: FORM,
  agents: demoAgents(),
  sessions: [],
  outbox: [],
  oneTimePasswords: {},
  passwordChangesAllowed: [],
  quotes: {},
  kycResults: {},
  proposals: {},
  payments: [],
  policies: [],
  renewals: {},
  uploads: [],
  numbers: {},
})

/** The state of the last run, and how to keep it for the next one; in memory only without a file. */
export function openState(file?: string) {
  const earlier = file ? earlierState(file) : undefined
  const state = { ...freshState(), ...earlier, agents: agentsWith(earlier?.agents) }
  let kept = ''
  function save() {
    if (!file) return
    // Sessions end with the run: their tokens are written nowhere.
    const text = JSON.stringify({ ...state, sessions: [] })
    if (text === kept) return
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(`${file}.new`, text)
    renameSync(`${file}.new`, file)
    kept = text
  }
  return { state, save }
}

/** The code says who can sign in, with which rights. What users have changed, such as passwords, is kept. */
function agentsWith(kept: State['agents'] = {}): State['agents'] {
  const agents = Object.entries(demoAgents()).map(([name, agent]) => {
    const { password, earlierPasswords, floatBalance, user } = kept[name] ?? agent
    const { AMLFlag } = user
    return [name, { ...agent, password, earlierPasswords, floatBalance, user: { ...agent.user, AMLFlag } }]
  })
  return Object.fromEntries(agents)
}

/** A file that cannot be read, or is of another form, is set aside. */
function earlierState(file: string): Partial<State> | undefined {
  if (!existsSync(file)) return undefined
  try {
    const state = JSON.parse(readFileSync(file, 'utf8'))
    if (state.form === FORM) return state
  } catch {}
  renameSync(file, `${file}.unreadable`)
  return undefined
}

/** The next number of a kind, such as a quote's. */
export function nextNumber(state: State, kind: string): number {
  state.numbers[kind] = (state.numbers[kind] ?? 0) + 1
  return state.numbers[kind]
}
