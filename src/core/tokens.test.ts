import { expect, test } from 'vitest'
import { SessionStore } from './stores'
import { Tokens } from './tokens'

/** An insurer who remembers the last `memory` tokens. Requests and answers arrive in any order. */
function insurer(memory: number, seed: number) {
  const random = () => {
    seed = (seed * 48271) % 2147483647
    return seed / 2147483647
  }
  let remembered = ['token-0']
  let given = 0
  const underWay: (() => void)[] = []
  const travel = () => new Promise<void>(arrive => underWay.push(arrive))
  return {
    /** Lets one of the requests and answers under way arrive. */
    async goOn() {
      underWay.splice(random() * underWay.length, 1)[0]?.()
      await new Promise(setImmediate)
      return underWay.length
    },
    /** Answers a request with the next token; undefined if the insurer has forgotten the request's own. */
    async answer(token = ''): Promise<string | undefined> {
      await travel()
      const place = remembered.indexOf(token)
      const next = place < 0 ? undefined : `token-${++given}`
      // A token that is used makes the insurer forget all older ones.
      if (next) remembered = [...remembered.slice(place), next].slice(-memory)
      await travel()
      return next
    },
  }
}

test.each([1, 2, 3, 99])('an insurer who remembers %d tokens refuses nobody for good', async memory => {
  for (let seed = 1; seed <= 20; seed++) {
    const tokens = new Tokens(new SessionStore())
    tokens.restart('token-0')
    const { answer, goOn } = insurer(memory, seed * 7919)
    const ask = async (): Promise<boolean> => {
      const request = tokens.leave()
      const next = await answer(request.token)
      if (!next && (await tokens.replace(request))) return ask()
      if (next) tokens.take(next, request)
      tokens.end(request)
      return !!next
    }
    const granted: Promise<boolean>[] = []
    for (let n = 0; n < 30; n++) {
      granted.push(ask())
      await goOn()
      await goOn()
    }
    while (await goOn());
    expect(await Promise.all(granted)).not.toContain(false)
  }
})
