import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { appointeeRelationCheck, type RelationOption } from '../../core/relations'
import type { Refusal } from '../../ui/ui'
import type { ProposalDefinition } from '../proposal/definition'
import {
  appointeeOf,
  keepsNominee,
  type NomineeForm,
  nomineeOf,
  nomineeOptions,
  personNamed,
  personRelated,
  writeNominee,
} from '../proposal/nominee'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced, notPriced } from '../proposal/priced'
import { type Check, firstRefusal } from '../proposer/checks'
import { MINOR, nomineeRefusal, parents } from './checks'

export interface NomineeDefinition extends ProposalDefinition {
  /** The relations on offer, where they are not those of the master data and the insured persons. */
  nominees?: RelationOption[]
  appointees?: RelationOption[]
  /**
   * The ages at which somebody can be insured, where they do not change the premium. Absent: another date of birth
   * needs another premium, and is tested with that.
   */
  agesOf?(title: string): Check[]
  /** The appointee stays when a minor's date of birth changes; absent: it is asked for again. */
  keepsAppointee?: true
  next: string
}

/** Whose date of birth is picked. */
export type BirthField = 'nomineeDate' | 'appointeeAge'

/** The proposer's nominee, and an appointee while that nominee is a minor. */
export abstract class NomineePage extends ProposalPage implements NomineeForm {
  static override view: typeof ProposalPage.view = () => import('./NomineeView.vue')
  abstract override readonly definition: NomineeDefinition
  readonly kind = 'nominee'

  nomineeRelation = ''
  nomineeName = ''
  nomineeDate = ''
  appointeeName = ''
  appointeeRelation = ''
  appointeeAge?: string
  /** True while the appointee's fields are hidden. */
  hideApt = true
  rellationArrayMembers: RelationOption[] = []
  appointeeRelationArray: RelationOption[] = []

  get ReferenceNo() {
    return this.selectedCardArray.ReferenceNo
  }
  get proposerName() {
    return this.memberDetails[0].proposerName
  }

  override load() {
    const { data } = this.app
    const { product, nominees, appointees } = this.definition
    this.rellationArrayMembers = nominees ?? nomineeOptions(product, data, this.memberDetails)
    this.appointeeRelationArray = appointees ?? appointeeRelationCheck(data)
    this.setStoredData()
  }

  /** The review may have corrected the nominee. */
  protected override comeBack() {
    this.setStoredData()
  }

  /** The insured person who is the nominee, where another date of birth was entered here. */
  private get correctedPerson() {
    const { definition, memberDetails } = this
    const nominee = personNamed(definition.product, memberDetails, memberDetails[0], this)
    return nominee?.age === this.nomineeDate ? undefined : nominee
  }

  protected setStoredData() {
    const { definition, memberDetails, rellationArrayMembers } = this
    Object.assign(this, nomineeOf(definition.product, memberDetails[0], rellationArrayMembers))
    this.hideApt = isDateValid(this.nomineeDate, now()) !== '1'
  }

  setNomineeRelation() {
    const { definition, memberDetails, nomineeRelation } = this
    const insured = personRelated(definition.product, memberDetails, memberDetails[0], nomineeRelation)
    if (insured) {
      this.nomineeName = insured.proposerName ?? ''
      this.nomineeDate = insured.age
      this.dateEntered()
    } else if (!keepsNominee(memberDetails, this)) {
      this.nomineeName = ''
      this.nomineeDate = ''
      this.hideApt = true
    }
  }

  /** At each change in the date field. */
  onDateChange() {
    if (this.nomineeDate.length < 10) return
    this.app.phone.keyboard.hide()
    this.dateEntered()
  }

  async DatePick(field: BirthField = 'nomineeDate') {
    const date = await pickDate(this.app.phone, this[field] ?? '', { latest: now() })
    if (!date) return
    this[field] = date
    if (field === 'nomineeDate') this.dateEntered()
  }

  /** A whole date stands in the field: typed, picked, or that of the insured person who was chosen. */
  protected dateEntered() {
    const { service } = this.app
    const { adultOnly = parents } = this.definition.product.nomineeRules ?? {}
    const age = isDateValid(this.nomineeDate, now())
    const field = 'nomineeDate'
    // An insured person may have no date of birth yet: an empty field is no fault here.
    if (this.nomineeDate && age === '2') {
      return service.showToast({ toast: 'Please enter valid nominee DOB.', field })
    }
    this.hideApt = age !== '1'
    if (!this.hideApt && adultOnly.includes(this.nomineeRelation)) {
      this.hideApt = true
      const toast = `Selected nominee is ${this.nomineeRelation} .Hence you cant select a nominee below 18 years of age`
      return service.showToast({ toast, field })
    }
    if (this.hideApt || !this.definition.keepsAppointee) this.emptyAppointee()
    if (!this.hideApt) service.showToast(MINOR)
  }

  private emptyAppointee() {
    Object.assign(this, appointeeOf(this.definition.product))
  }

  async proceedNext() {
    if (!this.ready('token', 'network')) return
    const refusal = this.formRefusal() ?? this.priceRefusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.writeForm()
    if (!(await this.sendStage1Data())) return
    await this.openNext(this.definition.next)
  }

  /** What is wrong with the form. */
  private formRefusal(rules = this.definition.product.nomineeRules) {
    return nomineeRefusal(this, { now: now(), ...rules }) ?? this.ageRefusal()
  }

  /** Why an insured nominee could not be insured with the corrected date of birth. */
  private ageRefusal(): Refusal | undefined {
    const { correctedPerson: person, definition, nomineeDate: age } = this
    const refusal = person && firstRefusal(definition.agesOf?.(person.title) ?? [], { ...person, age })
    return refusal && { ...refusal, field: 'nomineeDate' }
  }

  /** An e-mailed proposal may name any minor who has an appointee. Only the sale asks some relations to be adults. */
  protected override emailRefusal(): Refusal | undefined {
    const refusal = this.formRefusal({ adultOnly: [] }) ?? this.priceRefusal()
    if (refusal?.field?.startsWith('appointee')) this.hideApt = false
    return refusal
  }

  /** A premium worked out for an insured person's date of birth does not hold for another one. */
  private priceRefusal() {
    const person = this.correctedPerson
    const corrected = person && { ...person, age: this.nomineeDate }
    const members = this.memberDetails.map(member => (member === person && corrected ? corrected : member))
    return isAsPriced(this.selectedCardArray, members, corrected)
      ? undefined
      : { toast: notPriced(this.sale.purchase), field: 'nomineeDate' }
  }

  protected override async saveEmailData() {
    this.writeForm()
    await super.saveEmailData()
  }

  override onBackClick() {
    this.writeForm()
    super.onBackClick()
  }

  /** Writes the nominee into the cards. An insured person takes over a date of birth that was accepted. */
  protected writeForm() {
    const person = this.correctedPerson
    if (person && this.formRefusal()?.field !== 'nomineeDate') person.age = this.nomineeDate
    writeNominee(this.definition.product, this.sale, this)
  }
}
