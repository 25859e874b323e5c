import type { App } from '../../app/app'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { Watched } from '../../core/watched'
import { type Answers, noAnswers } from './answers'

/** What the pages know of a vehicle and its owner, from the registration number to the payment. */
export abstract class VehicleJourney extends Watched {
  answers = noAnswers()
  owner = newOwner()
  /** The number that the registry has found: it is not asked again, so that corrections stay. */
  foundNumber = ''
  readonly clientCode: string

  constructor(private readonly app: App) {
    super()
    this.clientCode = app.settings.motorClientCode
  }

  /** Nothing of the last vehicle or its owner goes along. */
  clearAll() {
    this.answers = noAnswers()
    this.owner = newOwner()
    this.foundNumber = ''
    this.app.service.clearAllForTwowheel()
  }

  /** The covers have been chosen for this vehicle once. */
  get hasCovers() {
    return JSON.stringify(this.answers.coverdetails) !== JSON.stringify(noAnswers().coverdetails)
  }

  /** Takes a page's answers. Where one has changed, those that depend on it are forgotten: they were another vehicle's. */
  take<Part extends 'bikeDetails' | 'claimBonusPageDetails' | 'coverdetails'>(
    part: Part,
    form: Answers[Part],
  ) {
    const { answers } = this
    if (JSON.stringify(answers[part]) === JSON.stringify(form)) return
    const fresh = noAnswers()
    const { discount, IDV_selected, IDV_selected_value } = fresh
    if (part !== 'coverdetails') {
      Object.assign(answers, { IDV_selected, IDV_selected_value, coverdetails: fresh.coverdetails })
    }
    // What the registry has found belongs to the number, whatever is corrected.
    if (part === 'bikeDetails' && !this.foundNumber) {
      answers.claimBonusPageDetails = fresh.claimBonusPageDetails
      answers.hypothecationDetails = fresh.hypothecationDetails
    }
    answers.discount = discount
    answers[part] = { ...form }
  }
}

const newOwner = (): MemberCard => ({
  ...membersArrayFunction([{ code: 'SELF', title: 'Self' }])[0],
  Gender: 'M',
})
