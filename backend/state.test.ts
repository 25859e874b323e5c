import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, expect, test } from 'vitest'
import { openState } from './state'

const folder = mkdtempSync(join(tmpdir(), 'state-'))
const file = join(folder, 'kept', 'state.json')
afterEach(() => rmSync(join(folder, 'kept'), { recursive: true, force: true }))

test('a run finds what the last one kept, but its sessions', () => {
  const { state, save } = openState(file)
  state.numbers.quote = 7
  state.sessions.push({ username: '20011001', tokens: ['a-token-of-that-run'], started: '2026-12-22' })
  save()
  expect(readFileSync(file, 'utf8')).not.toContain('a-token-of-that-run')
  expect(openState(file).state).toMatchObject({ numbers: { quote: 7 }, sessions: [] })
})

test('who joined with a newer version of the code can sign in, and the others keep their accounts', () => {
  const { state, save } = openState(file)
  const [first, second] = Object.keys(state.agents)
  Object.assign(state.agents[first], { floatBalance: 7, password: 'changed' })
  state.agents[first].user.IsPos = 'of an earlier version'
  delete state.agents[second]
  save()
  const { agents } = openState(file).state
  expect(agents[first]).toMatchObject({ floatBalance: 7, password: 'changed', user: { IsPos: 'false' } })
  expect(agents[second]).toMatchObject({ username: second })
})

test('nothing is written while nothing has changed', () => {
  const { state, save } = openState(file)
  save()
  rmSync(file)
  state.sessions.push({ username: '20011001', tokens: [], started: '2026-12-22' })
  save()
  expect(readdirSync(join(folder, 'kept'))).toEqual([])
})

test.each(['{"form":', '{"form":1,"agents":{}}', 'null'])('a file with %j is set aside', text => {
  openState(file).save()
  writeFileSync(file, text)
  expect(openState(file).state.agents).toHaveProperty('20011001')
  expect(readFileSync(`${file}.unreadable`, 'utf8')).toBe(text)
})
