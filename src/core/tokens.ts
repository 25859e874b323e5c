import type { SessionStore } from './stores'

/** What is noted of a request when it leaves. */
interface Departure {
  token?: string
  /** The tokens held at that time: the one that the answer brings is newer than all of them. */
  known: string[]
  era: number
}

/**
 * The session's token, which every answer replaces, whatever its code.
 *
 * Requests overlap, and their answers come in any order. The back end may honour a token until a newer one is used,
 * or remember only the newest few. So a token that an answer brings is used next only if no request has left under a
 * newer one meanwhile. The others are kept in case the token in use is refused.
 */
export class Tokens {
  /** Any of them may be the newest. The last one is the session's. */
  private tokens: string[] = []
  /** The newest token that the back end may have seen. */
  private used?: string
  private readonly underWay = new Set<Departure>()
  private waiting: (() => void)[] = []

  constructor(private readonly session: SessionStore) {}

  /** The session goes on under this token, whatever tokens the answers to earlier requests still bring. */
  restart(token: string) {
    this.hold([token])
    this.use()
  }

  use() {
    this.used = this.session.get('TokenId')
    return this.used
  }

  leave(): Departure {
    const request = { token: this.use(), known: this.tokens, era: this.session.era }
    this.underWay.add(request)
    return request
  }

  end(request: Departure) {
    this.underWay.delete(request)
    for (const look of this.waiting.splice(0)) look()
  }

  /** Takes over the token that an answer has brought. */
  take(next: string, { token, known, era }: Departure) {
    if (era !== this.session.era) return
    const others = this.tokens.filter(other => !known.includes(other))
    this.hold(token === this.used ? [...others, next] : [next, ...others])
  }

  /** Whether a refused request can be sent again under another token. Waits for one that is still on its way. */
  async replace(refused: Departure): Promise<boolean> {
    // Two refused requests must not wait for each other.
    this.end(refused)
    this.tokens = this.tokens.filter(token => token !== refused.token)
    while (!this.tokens.length && this.underWay.size) {
      await new Promise<void>(resolve => this.waiting.push(resolve))
    }
    if (!this.tokens.length || refused.era !== this.session.era) return false
    this.hold(this.tokens)
    return true
  }

  private hold(tokens: string[]) {
    this.tokens = tokens
    this.session.set('TokenId', tokens[tokens.length - 1])
  }
}
