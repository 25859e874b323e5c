import type { App } from '../../app/app'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { Watched } from '../../core/watched'
import { type Answers, noAnswers, type PolicyAnswers } from './answers'
import type { ExtrasForm } from './FormerPolicies'
import { isOfficeOf } from './models'

/** What the pages know of a vehicle and its owner, from the registration number to the payment. */
export abstract class VehicleJourney extends Watched {
  answers = noAnswers()
  /** As far as they are known with the vehicle: whoever buys is asked for the rest. */
  owner = newOwner()
  /** The number that the registry has found: it is not asked again, so that corrections stay. */
  foundNumber = ''
  /** Of the previous insurance; a saved proposal keeps its own. */
  clientCode: string
  /** The page of engine and policies as it was left by going back. Unchecked: no record takes it. */
  extras?: ExtrasForm

  constructor(app: App) {
    super()
    this.clientCode = app.settings.motorClientCode
  }

  /** The covers have been chosen for this vehicle once. */
  get hasCovers() {
    return JSON.stringify(this.answers.coverdetails) !== JSON.stringify(noAnswers().coverdetails)
  }

  /** Covers and insured value are chosen anew. */
  private forgetCovers() {
    const { coverdetails, IDV_selected_value } = noAnswers()
    Object.assign(this.answers, { coverdetails, IDV_selected_value })
  }

  /** Another vehicle leaves nothing of what was answered for the last one; another home leaves what identifies it. */
  takeDetails(details: Answers['bikeDetails']) {
    const { answers } = this
    const { bikeDetails: before } = answers
    answers.bikeDetails = { ...details }
    const isSame = identity(before) === identity(details)
    if (isSame && before.pinCode === details.pinCode) return
    const { claimBonusPageDetails, hypothecationDetails } = noAnswers()
    answers.claimBonusPageDetails = claimBonusPageDetails
    this.forgetCovers()
    // What the registry has found belongs to the number, whatever is corrected.
    if (this.foundNumber) return
    this.takeLastDay('')
    if (isSame) return
    answers.hypothecationDetails = hypothecationDetails
    this.extras = undefined
    if (!isOfficeOf(details.cityRtoCode, answers.regNo)) answers.regNo = ''
  }

  /** Where a policy expired at another time, the covers are chosen anew. `lastDay`: as somebody knew it. */
  takePolicy(policy: PolicyAnswers, lastDay: string) {
    const { claimBonusPageDetails: before, hypothecationDetails: known } = this.answers
    const isSameDay = lastDay === known.polExpDate
    const isSameLapse = isSameDay && policy.policyExpMonths === before.policyExpMonths
    if (policy.isPolicyExpired && !isSameLapse) this.forgetCovers()
    this.answers.claimBonusPageDetails = policy
    if (!isSameDay) this.takeLastDay(lastDay)
  }

  private takeLastDay(polExpDate: string) {
    Object.assign(this.answers.hypothecationDetails, { polExpDate })
    if (this.extras) this.extras.polExpDate = polExpDate
  }
}

/** The same for one vehicle, wherever it is kept and whatever it is called. */
const identity = ({ pinCode, bodyType, ...vehicle }: Answers['bikeDetails']) => JSON.stringify(vehicle)

const newOwner = (): MemberCard => membersArrayFunction([{ code: 'SELF', title: 'Self' }])[0]
