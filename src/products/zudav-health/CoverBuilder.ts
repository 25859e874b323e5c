import { Page } from '../../app/page'
import { type Fault, refusalOf } from '../../core/refusals'
import { getSumInsuredArray } from '../../core/sums'
import { optionalNames } from './covers'
import { optionRefusal, partnerIn } from './family'
import { type BaseCover, HealthYRVService, type OptionalCover } from './HealthYRVService'
import { baseChoices, type Choices, type OptionName, optionChoices } from './offers'

/** What is shown of an optional cover. */
interface Option extends Choices<OptionName> {
  ticked: boolean
  value: string
}

/** The customer puts the cover together: base covers, optional ones, and a share of every bill. */
export abstract class CoverBuilder extends Page {
  static override view = () => import('./CoverView.vue')
  /** The page with the premiums. */
  protected abstract readonly next: string

  baseCovers: Choices<keyof BaseCover>[] = []
  base!: BaseCover
  options: Option[] = []

  /** Whether the family has a partner who may need maternity cover. */
  protected abstract get ShowMaternity(): boolean
  /** Whether a child is insured whom somebody accompanies in hospital. */
  protected abstract get ShowAccompanyingPerson(): boolean

  private get memory() {
    return this.app.ofSale(HealthYRVService)
  }
  protected get membersInsured() {
    return this.app.session.sale.insured
  }
  private get self() {
    return this.membersInsured[0]
  }
  private get partner() {
    return partnerIn(this.membersInsured)
  }

  /** The covers chosen before, as far as they are still on offer for this family and plan. */
  override enter() {
    const { covers, chosen } = this.memory
    const sums = getSumInsuredArray(this.app.data?.Masters.PlanType_YRV ?? [])
    const { suminsured = 0 } = sums.find(({ sicode }) => sicode === this.self.insuredCode) ?? {}
    this.baseCovers = baseChoices(suminsured)
    this.base = { ...covers.BaseCover }
    for (const { name, choices } of this.baseCovers) {
      if (!choices.some(({ code }) => code === this.base[name])) this.base[name] = ''
    }
    const isOffered = ({ name }: Choices<OptionName>) =>
      ({
        MaternityBenefit: this.ShowMaternity,
        AccompanyingPerson: this.ShowAccompanyingPerson,
        AccidentalDeathSpouse: !!this.partner,
      })[name as string] ?? true
    this.options = optionChoices.filter(isOffered).map(option => {
      const value = option.choices.find(({ code }) => code === chosen[option.name])?.code ?? ''
      return { ...option, ticked: !!value, value }
    })
  }

  /** A cover without a choice of its own is chosen by its tick alone. */
  tick(option: Option, ticked: boolean) {
    option.ticked = ticked
    option.value = ticked && option.choices.length === 1 ? option.choices[0].code : ''
  }

  proceedClick() {
    const { service } = this.app
    const ofBase = this.baseCovers.map(
      ({ name }): Fault => [!this.base[name], 'All base cover are mandatory', name],
    )
    const ofOptions = this.options.map(
      ({ ticked, value, cover, name }): Fault => [
        ticked && !value,
        `Please select ${cover} to proceed`,
        name,
      ],
    )
    const refusal = refusalOf([...ofBase, ...ofOptions], this.base)
    if (refusal) return service.showToast(refusal)
    this.keep()
    const toast = optionRefusal(this.memory.covers, this.membersInsured)
    if (toast) return service.showToast({ toast, field: 'options' })
    return this.app.nav.push(this.next)
  }

  /** Keeps the choices for an agent who goes back a page and returns. */
  override leave() {
    this.keep()
  }

  private keep() {
    const options = Object.fromEntries(this.options.map(({ name, value }) => [name, value]))
    this.memory.chosen = { ...this.memory.chosen, ...options }
    const chosen = (name: OptionName) => options[name] ?? ''
    const isPlain = (name: OptionName) =>
      optionChoices.find(option => option.name === name)?.choices.length === 1
    this.memory.covers = {
      BaseCover: { ...this.base },
      OptionalCover: Object.fromEntries(
        optionalNames.map(name => [name, chosen(name) || (isPlain(name) ? 'N' : '')]),
      ) as OptionalCover,
      Discounting: {
        VoluntaryCopay: chosen('VoluntaryCopay'),
        VoluntarilyDeductible: this.self.DeductibleDiscount || '0',
      },
    }
    this.self.AccidentalDeath = chosen('AccidentalDeath')
    if (this.partner) this.partner.AccidentalDeath = chosen('AccidentalDeathSpouse')
  }
}
