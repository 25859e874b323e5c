import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { MINOR, nomineeRefusal } from '../../kits/nominee/checks'
import type { ProposalDefinition } from '../../kits/proposal/definition'
import {
  keepsNominee,
  type NomineeForm,
  nameOf,
  nominate,
  nomineeOf,
  personNamed,
  personRelated,
} from '../../kits/proposal/nominee'
import { ProposalPage } from '../../kits/proposal/ProposalPage'
import type { Refusal } from '../../ui/ui'
import { nomineeRules } from './proposal'
import { type AppointeeRule, appointeeRelations, nomineeRelations } from './relations'

/** Asks whom each person's cover pays. */
export abstract class AccidentNominees extends ProposalPage {
  static override view = () => import('./NomineesView.vue')
  abstract override readonly definition: ProposalDefinition & AppointeeRule & { next: string }
  readonly kind = 'nominee'

  /** One for each insured person, in their order. */
  forms: NomineeForm[] = []
  /** The place of the tab on show. */
  place = 0

  get member() {
    return this.memberDetails[this.place]
  }
  get form() {
    return this.forms[this.place]
  }
  get next(): MemberCard | undefined {
    return this.memberDetails[this.place + 1]
  }
  get hideApt() {
    return nomineeRules.classOf(this.insuredDate() ?? this.form.nomineeDate, now()) !== '1'
  }

  /** The date of birth of a nominee who is insured too: it is corrected on the proposer page. */
  insuredDate(place = this.place) {
    const { definition, memberDetails, forms } = this
    return personNamed(definition.product, memberDetails, memberDetails[place], forms[place])?.age
  }

  override load() {
    this.setStoredData()
  }

  /** The review may have corrected a nominee. */
  protected override comeBack() {
    this.setStoredData()
  }

  private setStoredData() {
    this.forms = this.memberDetails.map(member => this.formOf(member))
  }

  /** Until somebody else is named, the proposer is the nominee of all others. */
  private formOf(member: MemberCard): NomineeForm {
    const [proposer] = this.memberDetails
    const form = nomineeOf(this.definition.product, member, this.relationsOf(member))
    if (member === proposer || member.NomineeRelation) return form
    return { ...form, nomineeName: proposer.proposerName ?? '', nomineeDate: proposer.age }
  }

  relationsOf(member: MemberCard) {
    return nomineeRelations(this.app.data, this.memberDetails, member)
  }

  get appointees() {
    return appointeeRelations(this.app.data, this.definition, this.member, this.form.nomineeRelation)
  }

  setNomineeRelation() {
    const { definition, memberDetails, member, form } = this
    const insured = personRelated(definition.product, memberDetails, member, form.nomineeRelation)
    if (insured) {
      form.nomineeName = nameOf(definition.product, memberDetails, insured, member)
      form.nomineeDate = insured.age
    } else if (!keepsNominee(memberDetails, form)) {
      Object.assign(form, { nomineeName: '', nomineeDate: '' })
    }
    if (form.appointeeRelation === form.nomineeRelation) form.appointeeRelation = ''
    this.dateEntered()
  }

  /** At each change in the date field. */
  onDateChange() {
    if (this.form.nomineeDate.length < 10) return
    this.app.phone.keyboard.hide()
    this.dateEntered()
  }

  async DatePick() {
    const { form } = this
    const date = await pickDate(this.app.phone, form.nomineeDate, { latest: now() })
    if (!date) return
    form.nomineeDate = date
    this.dateEntered()
  }

  /** Some relations only an adult can have; any other minor needs an appointee. */
  private dateEntered() {
    const { form, hideApt } = this
    if (hideApt) return void Object.assign(form, { appointeeName: '', appointeeRelation: '' })
    if (!nomineeRules.adultOnly.includes(form.nomineeRelation)) return this.app.service.showToast(MINOR)
    this.app.service.refuseEntry(form, 'nomineeDate', 'Please select a nominee above 18 years of age')
  }

  /** Why these persons' nominees cannot be saved yet. The tab of the first of them opens. */
  private refusal(persons = this.memberDetails): Refusal | undefined {
    for (const member of persons) {
      const place = this.memberDetails.indexOf(member)
      const form = this.forms[place]
      const nomineeDate = this.insuredDate(place) ?? form.nomineeDate
      const rules = { now: now(), whose: member.title, ...nomineeRules }
      const refusal = nomineeRefusal({ ...form, nomineeDate }, rules)
      if (!refusal) continue
      this.place = place
      return refusal
    }
    return undefined
  }

  /** Opens a tab, once everybody before it has a nominee. */
  clickTab(place: number) {
    const refusal = this.refusal(this.memberDetails.slice(0, place))
    if (refusal) return this.app.service.showToast(refusal)
    this.place = place
  }

  async proceedNext() {
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.writeForms()
    if (!(await this.sendStage1Data())) return
    this.place = 0
    await this.openNext(this.definition.next)
  }

  /** An e-mailed proposal needs the proposer's nominee alone. */
  protected override emailRefusal() {
    return this.refusal(this.memberDetails.slice(0, 1))
  }

  protected override async saveEmailData() {
    this.writeForms()
    await super.saveEmailData()
  }

  override onBackClick() {
    this.writeForms()
    super.onBackClick()
  }

  private writeForms() {
    for (const [i, member] of this.memberDetails.entries())
      nominate(this.definition.product, this.sale, member, this.forms[i])
  }
}
