import { refusalOf } from '../../../core/refusals'
import { type Cover, mainCovers, tooSmall } from '../../../kits/covers/covers'
import { CoverChoice } from '../CoverChoice'
import { coverPremium, coversFor, mostOf, personOf, premiumList } from './premiums'

/** Prices each cover on the phone. */
export class PremiumcalciPage extends CoverChoice {
  override load() {
    const { membersInsured } = this
    const self = personOf(membersInsured[0])
    this.people = membersInsured.map(member => {
      const person = personOf(member)
      const covers = coversFor(person, self).map((code): Cover => {
        const most = mostOf(code, person, self)
        const taken = mainCovers.includes(code)
        const amount = taken ? most : 0
        return { code, taken, amount, most, premium: coverPremium(code, amount, person, self) }
      })
      return { member, covers }
    })
    this.restore()
  }

  get premium() {
    return premiumList(this.yearly, this.params.policyType, 'OT')[0].pay
  }

  override always({ code }: Cover) {
    return mainCovers.includes(code)
  }

  protected changed() {
    const self = personOf(this.people[0].member)
    for (const { member, covers } of this.people) {
      for (const cover of covers) {
        cover.premium = coverPremium(cover.code, cover.amount, personOf(member), self)
      }
    }
  }

  override settle(cover: Cover) {
    super.settle(cover)
    this.limit()
  }

  /** Self's permanent disability is insured no higher than accidental death. */
  private limit() {
    const [{ covers }] = this.people
    const death = covers.find(({ code }) => code === 'AD')?.amount ?? 0
    for (const cover of covers) {
      if (['PP', 'PT'].includes(cover.code)) cover.amount = Math.min(cover.amount, death)
    }
    this.changed()
  }

  /** Whether Self's main covers are high enough. */
  private passes() {
    this.limit()
    const main = this.people[0].covers.filter(cover => this.always(cover))
    const refusal = refusalOf(main.map(cover => [tooSmall(cover), tooSmall(cover) ?? '', cover.code]))
    if (refusal) this.app.service.showToast(refusal)
    return !refusal
  }

  override clickTab(place: number) {
    if (this.place || this.passes()) super.clickTab(place)
  }

  proceedtoNextPage() {
    if (!this.passes()) return
    return this.app.nav.push('PremiumlistviewPage', {
      totalPremium: this.yearly,
      PolicyType: this.params.policyType,
      insured: this.people.map(({ member }) => member.title),
    })
  }
}
