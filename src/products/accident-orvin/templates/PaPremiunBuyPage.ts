import { AccidentMembers } from '../AccidentMembers'
import { isChild } from '../relations'
import { askTemplates } from './templates'

/** Asks for whom ready-made covers are wanted. */
export class PaPremiunBuyPage extends AccidentMembers {
  readonly people = this.app.data?.Masters.Members_PA_Templates ?? []
  readonly occupations = (this.app.data?.Masters.Occupation_PA_Templates ?? []).map(
    ({ PaOccCode, PAOccTitle, ExtraInfo }) => ({ code: PaOccCode, title: PAOccTitle, riskClass: ExtraInfo }),
  )
  protected readonly nobody = "Please insure 'self' to proceed."
  protected override readonly leastIncome = 150000

  private get isSelf() {
    return this.member === this.self
  }
  /** The covers on offer depend on the income, whatever the occupation is. */
  override get asksIncome() {
    return !!this.member && !isChild(this.member)
  }
  /** Self can leave the income out in an occupation that is not risky. */
  override get needsIncome() {
    return this.asksIncome && !(this.isSelf && this.occupation?.riskClass === '1')
  }
  /** Where somebody may have no income at all, the toast tells the least amount. */
  protected override get noIncome() {
    return this.isSelf && this.form.occupationCode !== 'CLS2' ? super.noIncome : this.tooPoor
  }
  protected override get tooPoor() {
    return `Annual income cannot be less than ${this.leastIncome}`
  }
  protected override occupationRefusal() {
    return undefined
  }
  protected override ageRefusal(years: number) {
    return this.isSelf && years < 18
      ? "Self's age must not be less than 18 years to enter policy"
      : super.ageRefusal(years)
  }

  protected async goOn() {
    if (!this.ready('token')) return
    const [person] = this.membersInsured
    const ENQ_PolicyResponse = await askTemplates(this.app, person, answer => this.refuseOrSignIn(answer))
    if (ENQ_PolicyResponse) await this.app.nav.push('PaPremiumResultViewPage', { ENQ_PolicyResponse })
  }
}
