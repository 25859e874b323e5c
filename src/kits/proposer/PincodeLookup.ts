import type { App } from '../../app/app'
import type { Answer } from '../../core/answer'
import { Watched } from '../../core/watched'

/** Anything with an address, such as a person's card. */
interface Home {
  pincode?: string
  city?: string
  state?: string
}
interface Area {
  city?: string
  state?: string
  Zone?: string
}

/** No pincode starts with zero: such a one is refused as soon as it is typed. */
export function refuseZero({ service }: App, home: Home) {
  if (home.pincode?.startsWith('0')) service.refuseEntry(home, 'pincode', "Pincode doesn't start from zero")
}

/** Fills in the city and the state of a pincode. */
export class PincodeLookup extends Watched {
  status: 'known' | 'incomplete' | 'looking' | 'refused' | 'failed' = 'known'
  /** Ends with the last look-up. */
  settled: Promise<unknown> = Promise.resolve()
  /** The zone of the pincode, on which the premiums of some products depend. */
  zone = ''
  private last?: Home

  /** `keepsMistyped`: a pincode that the back end does not know stays in the field, to be corrected. */
  constructor(
    private readonly app: App,
    private readonly keepsMistyped = false,
  ) {
    super()
  }

  /** After each change of the pincode. Gives the back end's answer where it refuses the pincode. */
  stateCityService(home: Home, quiet?: true): Promise<Answer<Area> | undefined> {
    const answer = this.lookUp(home, quiet)
    this.settled = answer
    return answer
  }

  private async lookUp(home: Home, quiet?: true): Promise<Answer<Area> | undefined> {
    const pin = home.pincode ?? ''
    this.fill(home, {})
    this.status = pin.length < 6 ? 'incomplete' : 'looking'
    if (this.status === 'incomplete') return undefined
    const manner = { quiet, needs: 'city' }
    const answer = await this.app.service.ask<Area>('RODazave.svc/GetPinDetails', { pin }, manner)
    // Meanwhile another pincode may have been typed.
    if (home.pincode !== pin || this.status !== 'looking') return undefined
    if (answer?.ReturnCode === '0') {
      this.fill(home, answer.Data)
      this.remember(home)
      this.status = 'known'
      return undefined
    }
    const isRefused = !!answer && answer.ReturnCode !== '807'
    const isMistyped = answer?.ReturnCode === '801'
    if (isRefused && !(isMistyped && this.keepsMistyped)) home.pincode = ''
    this.status = isRefused ? 'refused' : 'failed'
    return answer
  }

  private fill(home: Home, { city, state, Zone }: Area) {
    Object.assign(home, { city: city ?? '', state: state ?? '' })
    this.zone = String(Zone ?? '')
  }

  /** Remembers a whole address, in case the next pincode is left incomplete. */
  remember({ pincode, city, state }: Home) {
    this.last = { pincode, city, state }
  }

  /** Puts the last whole address in place of an incomplete pincode. */
  dropHalf(home: Home) {
    if (this.last && (home.pincode?.length ?? 0) < 6) {
      Object.assign(home, this.last)
      this.status = 'known'
    }
  }
}
