import type { App } from '../../app/app'
import type { Answer } from '../../core/answer'
import type { MemberCard } from '../../core/members'
import { Watched } from '../../core/watched'

interface Area {
  city: string
  state: string
}

/** Fills in the city and the state of a pincode. */
export class PincodeLookup extends Watched {
  status: 'known' | 'incomplete' | 'looking' | 'failed' = 'known'

  constructor(private readonly app: App) {
    super()
  }

  /** After each change of the pincode. Gives the back end's answer where it refuses the pincode. */
  async stateCityService(home: MemberCard, quiet?: true): Promise<Answer<Area> | undefined> {
    const pin = home.pincode ?? ''
    Object.assign(home, { city: '', state: '' })
    this.status = pin.length < 6 ? 'incomplete' : 'looking'
    if (this.status === 'incomplete') return undefined
    const answer = await this.app.service.ask<Area>('RODazave.svc/GetPinDetails', { pin }, { quiet })
    // Meanwhile another one may have been typed.
    if (home.pincode !== pin || this.status !== 'looking') return undefined
    if (answer?.ReturnCode === '0') {
      const { city, state } = answer.Data
      Object.assign(home, { city, state })
      this.status = 'known'
      return undefined
    }
    const isRefused = !!answer && answer.ReturnCode !== '807'
    if (isRefused) home.pincode = ''
    this.status = isRefused ? 'incomplete' : 'failed'
    return answer
  }
}
