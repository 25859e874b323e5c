import type { App } from '../../app/app'
import type { Answer } from '../../core/AppService'
import type { MemberCard } from '../../core/members'
import { Watched } from '../../core/watched'

interface Area {
  city: string
  state: string
}

/** Fills in the city and the state of a pincode. */
export class PincodeLookup extends Watched {
  /** False from a change of the pincode until its city is known. */
  pinCodeFlag = true
  looking = false

  constructor(private readonly app: App) {
    super()
  }

  /** Gives the answer where the back end refuses the pincode. */
  async stateCityService(home: MemberCard, quiet?: true): Promise<Answer<Area> | undefined> {
    const pin = home.pincode ?? ''
    Object.assign(home, { city: '', state: '' })
    this.pinCodeFlag = false
    this.looking = pin.length === 6
    if (!this.looking) return undefined
    const answer = await this.app.service.ask<Area>('RODazave.svc/GetPinDetails', { pin }, { quiet })
    // Meanwhile another pincode may have been typed.
    if (home.pincode !== pin) return undefined
    this.looking = false
    if (answer?.ReturnCode === '0') {
      const { city, state } = answer.Data
      Object.assign(home, { city, state })
      this.pinCodeFlag = true
      return undefined
    }
    if (answer && answer.ReturnCode !== '807') home.pincode = ''
    return answer
  }
}
