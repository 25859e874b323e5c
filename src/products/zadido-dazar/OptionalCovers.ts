import { Page } from '../../app/page'
import { type Ages, type CoverName, chooseCover, coverChoices, fitCovers, insured, offered } from './covers'

/** Critical illness and accident care for one insured person after the other. */
export abstract class OptionalCovers extends Page {
  static override view = () => import('./CoverView.vue')
  /** The page with the premiums. */
  protected abstract readonly next: string
  protected abstract readonly ages: Ages

  activeMemberIndex = 0

  get memberArray() {
    return this.app.session.sale.insured
  }
  get member() {
    return this.memberArray[this.activeMemberIndex]
  }
  get isLast() {
    return this.activeMemberIndex === this.memberArray.length - 1
  }

  /** Somebody may have been taken out on the page after this one. */
  override enter() {
    this.activeMemberIndex = 0
    this.fit()
  }

  private fit() {
    const lost = fitCovers(this.app, this.memberArray, this.ages)
    if (lost) this.app.service.showToast(lost)
  }

  choices(name: CoverName) {
    return coverChoices(offered(name, this.member, insured(this.app, this.memberArray, this.ages)))
  }

  choose(name: CoverName, amount: string) {
    chooseCover(this.member, name, amount)
    this.fit()
  }

  segmentClick(index: number) {
    this.activeMemberIndex = index
  }

  continueButtonClick() {
    this.activeMemberIndex++
  }

  proceedPremiumPage() {
    return this.app.nav.push(this.next)
  }
}
