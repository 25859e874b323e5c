import { Page } from '../../app/page'
import { now } from '../../core/clock'
import { yearsOf } from '../../kits/member-entry/ages'
import { allowsTopUp, from56 } from '../../kits/top-up/top-up'

const BRANCH = 'Kindly contact our nearest branch office.'

/** To try by hand at which ages a deductible and a sum insured are sold. No page opens it. */
export class LoadMorePage extends Page {
  static override view = () => import('./LoadMoreView.vue')
  readonly SumDeductible = [4, 5, 7.5, 10, 15, 20, 25, 30, 40].map(lakhs => String(lakhs * 1e5))
  readonly SumInsured = [5, 7.5, 10, 15, 20, 25, 30, 40, 50, 100].map(lakhs => String(lakhs * 1e5))

  selectedDeductable = ''
  selectedAmount = ''
  memberAge = '01-01-1985'

  /** At each key in the date field. */
  onOtherDateChange() {
    if (this.memberAge.length < 10) return
    const years = yearsOf(this.memberAge, now())
    const sum = Number(this.selectedAmount)
    const isDate = !Number.isNaN(years)
    if (isDate && allowsTopUp(years, sum, Number(this.selectedDeductable))) return
    this.memberAge = ''
    if (!isDate) return
    // The number tells which of the rules refused.
    const rule = from56.findIndex(({ sums }) => sums.includes(sum)) + 1 || 3
    const toast =
      years >= 61
        ? `Insured person's age is above 61 years. ${BRANCH}`
        : `${rule}Insured person's age is between 56-60 years. We apologise that you cannot purchase on the app. ${BRANCH}`
    this.app.service.showToast({ toast, field: 'memberAge', stands: true })
  }
}
