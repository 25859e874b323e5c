import type { MemberCard } from '../../../core/members'
import { type Cover, hasAmount, mainCovers, tooSmall } from '../../../kits/covers/covers'
import { CoverChoice, type Insured } from '../covers'
import { coverPremium, coversFor, mostOf, personOf } from './premiums'

interface QuickQuote {
  displayMembers: MemberCard[]
  policyType: string
}

/** Prices each cover on the phone. */
export class PremiumcalciPage extends CoverChoice<QuickQuote> {
  override load() {
    const { displayMembers } = this.params
    const self = personOf(displayMembers[0])
    this.people = displayMembers.map(member => {
      const person = personOf(member)
      const covers = coversFor(person, self).map((code): Cover => {
        const most = mostOf(code, person, self)
        const taken = mainCovers.includes(code)
        const amount = taken ? most : 0
        return { code, taken, amount, most, premium: coverPremium(code, amount, person, self) }
      })
      return { member, covers }
    })
  }

  always({ code }: Cover) {
    return mainCovers.includes(code)
  }

  /** Self's disability covers are no higher than the one for accidental death. */
  protected changed() {
    const [self] = this.people
    const death = self.covers.find(({ code }) => code === 'AD')?.amount ?? 0
    for (const cover of self.covers) {
      if (['PP', 'PT'].includes(cover.code)) cover.amount = Math.min(cover.amount, death)
    }
    for (const person of this.people) this.price(person)
  }

  private price({ member, covers }: Insured) {
    const self = personOf(this.people[0].member)
    for (const cover of covers) {
      cover.premium = hasAmount(cover) ? coverPremium(cover.code, cover.amount, personOf(member), self) : 0
    }
  }

  private get refusal() {
    return this.people[0].covers
      .filter(({ code }) => mainCovers.includes(code))
      .map(tooSmall)
      .find(Boolean)
  }

  override nextPageClick() {
    if (this.place || !this.refusal) return super.nextPageClick()
    this.app.service.showToast(this.refusal)
  }

  proceedtoNextPage() {
    if (this.refusal) return this.app.service.showToast(this.refusal)
    const { yearly: totalPremium, params } = this
    return this.app.nav.push('PremiumlistviewPage', { totalPremium, PolicyType: params.policyType })
  }
}
