import { now } from '../../core/clock'
import { pickDate } from '../../core/pick-date'
import { ProposalPage } from '../../kits/proposal/ProposalPage'
import {
  expiryLimits,
  expiryRefusal,
  hasBegun,
  hasEnded,
  hasLongThirdParty,
  lapseOf,
  longAgo,
  thirdPartyEnd,
  thirdPartyRefusal,
} from './dates'
import type { Vehicle } from './definition'
import { insurerCalled, insurersOf } from './models'
import type { VehicleJourney } from './VehicleJourney'

/** The field for an insurer's code, by the field for the name. */
const codes = { previousPolicyName: 'PolicyInsurerCode', tpinsurerName: 'tpPolicyInsurerCode' } as const
type InsurerName = keyof typeof codes

const OTHER_LAPSE =
  'The premium was worked out for another expiry date. Please go back to the previous policy.'
const HAS_ENDED =
  'This policy has expired since the premium was worked out. Please go back to the previous policy.'

/** The policies that a vehicle has, or had, as they are entered. */
export abstract class FormerPolicies extends ProposalPage {
  abstract readonly vehicle: Vehicle

  journey!: VehicleJourney

  get answers() {
    return this.journey.answers
  }
  get form() {
    return this.answers.hypothecationDetails
  }
  get hasPreviousPolicy() {
    return !this.answers.bikeDetails.isBikeNew
  }
  /** Whether to ask for a separate third party policy: own damage alone is sold beside one. */
  get hasThirdPartyPolicy() {
    const { odCheck, tpCheck } = this.answers.coverdetails
    return odCheck && !tpCheck && (this.hasPreviousPolicy || this.vehicle.kind === 'bike')
  }
  protected get insurers() {
    return insurersOf(this.app)
  }

  /** Finds the codes of insurers that a registry or a saved proposal knows by name alone. */
  protected findInsurers() {
    for (const name of Object.keys(codes) as InsurerName[]) {
      if (!this.form[codes[name]]) this.onInsurerNamechange(name)
    }
  }

  /** A name typed in full counts as picked. */
  onInsurerNamechange(name: InsurerName) {
    this.form[codes[name]] = insurerCalled(this.app, this.form[name])?.InsuredCode ?? ''
  }

  onInsurerSelection(name: InsurerName, chosen: string) {
    this.form[name] = chosen
    this.onInsurerNamechange(name)
  }

  insurersFor(name: InsurerName): string[] {
    const typed = this.form[name].trim().toUpperCase()
    return this.insurers
      .map(({ InsuredName }) => InsuredName)
      .filter(insurer => insurer.toUpperCase().startsWith(typed))
  }

  /**
   * Whether the former policy has expired. A continued sale has no page on which to correct that answer: there, a last
   * day that is not over yet corrects it.
   */
  protected get isExpired() {
    const runs = this.sale.purchase.isResumed && !hasEnded(this.form.polExpDate, now())
    return this.answers.claimBonusPageDetails.isPolicyExpired && !runs
  }

  /** What is wrong with the former policy's last day. The day that a continued sale was priced for always passes. */
  protected expiryRefusal() {
    const { answers, form } = this
    const { isResumed } = this.sale.purchase
    const { isPolicyExpired, policyExpMonths, PolicYExpiryDate } = answers.claimBonusPageDetails
    if (isResumed && form.polExpDate === PolicYExpiryDate) return undefined
    const toast = expiryRefusal(form.polExpDate, this.isExpired, answers.bikeDetails.regDate, now())
    // This day was right when it was priced: the policy has ended since.
    if (toast && form.polExpDate === PolicYExpiryDate) return HAS_ENDED
    const isPriced = !isPolicyExpired || isResumed || lapseOf(form.polExpDate, now()) === policyExpMonths
    return toast ?? (isPriced ? undefined : OTHER_LAPSE)
  }

  onOtherDateChange() {
    const toast = this.form.polExpDate.length === 10 && this.expiryRefusal()
    if (toast) this.app.service.showToast({ toast, field: 'polExpDate' })
  }

  async DatePick() {
    const { isPolicyExpired, policyExpMonths } = this.answers.claimBonusPageDetails
    const { isResumed } = this.sale.purchase
    // In a new sale, a bike's calendar offers only days that fit the answer how long ago the policy expired.
    const isFree = isResumed || this.vehicle.kind === 'car'
    const lapse = isFree ? 'moreThan90' : policyExpMonths
    const limits = expiryLimits(isPolicyExpired ? lapse : '', now())
    if (isResumed) limits.latest = expiryLimits('', now()).latest
    const date = await pickDate(this.app.phone, this.form.polExpDate, limits)
    if (!date) return
    this.form.polExpDate = date
    this.onOtherDateChange()
  }

  private get forFiveYears() {
    return this.vehicle.kind === 'bike' && hasLongThirdParty(this.answers.bikeDetails.regDate)
  }

  private get hasBegun() {
    return hasBegun(this.form.tpPolicyStart, now())
  }

  protected thirdPartyRefusal(when: 'entered' | 'sent') {
    return thirdPartyRefusal(this.form, this.forFiveYears, now(), when)
  }

  /** The last day of a policy for five years follows from its first. */
  onStartChange() {
    const { form, hasBegun, forFiveYears } = this
    if (form.tpPolicyStart.length < 10) return
    if (hasBegun && forFiveYears) form.tpPolicyEnd = thirdPartyEnd(form.tpPolicyStart)
    if (hasBegun) return
    form.tpPolicyEnd = ''
    this.app.service.showToast({ toast: 'Please enter valid Tp Policy Start Date', field: 'tpPolicyStart' })
  }

  async datePickTPStartDate() {
    const limits = { earliest: longAgo(now()), latest: now(), start: now() }
    const date = await pickDate(this.app.phone, this.form.tpPolicyStart, limits)
    if (!date) return
    this.form.tpPolicyStart = date
    this.onStartChange()
  }

  /** Checks the end once it is complete. Without a valid start it is refused at the first key. */
  onEndChange() {
    const { length } = this.form.tpPolicyEnd
    if (length === 10 || (length && !this.hasBegun)) this.checkEnd()
  }

  async datePickEndDate() {
    if (!this.hasBegun) return this.checkEnd()
    const limits = { earliest: now(), latest: new Date(2040, 1, 20), start: now() }
    const date = await pickDate(this.app.phone, this.form.tpPolicyEnd, limits)
    if (!date) return
    this.form.tpPolicyEnd = date
    this.checkEnd()
  }

  private checkEnd() {
    const toast = this.thirdPartyRefusal('entered')
    if (toast) this.app.service.refuseEntry(this.form, 'tpPolicyEnd', toast)
  }
}
