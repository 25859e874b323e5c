import { now } from '../../core/clock'
import { type DateClass, invalidDob } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import { appointeeRelationCheck, type RelationOption } from '../../core/relations'
import { titleCase } from '../../core/words'
import { nomineeRefusal } from '../../kits/nominee/checks'
import type { ProposalDefinition } from '../../kits/proposal/definition'
import { keepsNominee, type NomineeForm, usualAppointees } from '../../kits/proposal/nominee'
import { ProposalPage } from '../../kits/proposal/ProposalPage'
import type { Refusal } from '../../ui/ui'
import { isChild } from './AccidentMembers'
import { nomineeYears } from './proposal'
import { nomineeRelations } from './relations'

interface NomineeParams {
  ProposerDetails: MemberCard[]
  planCardDetails: PlanCard
}

const adultOnly = ['Self', 'Spouse', 'Mother', 'Father', 'Uncle', 'Aunt']

const classOf = (date: string, now: Date): DateClass => {
  if (invalidDob(date, now)) return '2'
  return (nomineeYears(date, now) ?? 0) >= 18 ? '0' : '1'
}

const MINOR = 'Selected nominee is a minor. Please select a nominee above 18 years of age'

/** Whom the cover of each person pays. */
export abstract class AccidentNominees extends ProposalPage<NomineeParams> {
  static override view = () => import('./NomineesView.vue')
  abstract override readonly definition: ProposalDefinition & { next: string }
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
    return classOf(this.form.nomineeDate, now()) !== '1'
  }

  override load() {
    this.receive(this.params.ProposerDetails, this.params.planCardDetails)
    this.setStoredData()
  }

  /** The review may have corrected a nominee. */
  override enter() {
    if (this.receive(this.memberDetails, this.selectedCardArray)) this.setStoredData()
  }

  private setStoredData() {
    const [proposer] = this.memberDetails
    this.forms = this.memberDetails.map(member => {
      const isPreset = member !== proposer && !member.nominee
      return {
        nomineeRelation: this.relationsOf(member).some(({ title }) => title === member.NomineeRelation)
          ? member.NomineeRelation
          : '',
        nomineeName: (isPreset ? proposer.proposerName : member.nominee) ?? '',
        nomineeDate: (isPreset ? proposer.age : member.nomineeAge) ?? '',
        appointeeName: member.appointeeName ?? '',
        appointeeRelation: member.appointeeRelation ?? '',
      }
    })
  }

  relationsOf(member: MemberCard) {
    return nomineeRelations(this.app.data, this.memberDetails, member)
  }

  /** Who can act for a minor: nobody of the nominee's own relation. */
  get appointees(): RelationOption[] {
    const all = isChild(this.member) ? usualAppointees : appointeeRelationCheck(this.app.data)
    return all.filter(({ title }) => title !== this.form.nomineeRelation)
  }

  /** The insured person whom a relation names: for the others this is the proposer alone. */
  private get insured() {
    const [self, ...others] = this.memberDetails
    const { nomineeRelation } = this.form
    if (this.member !== self) return nomineeRelation === 'Self' ? self : undefined
    return others.find(({ title }) => title === nomineeRelation)
  }

  setNomineeRelation() {
    const { form, insured } = this
    if (insured) {
      form.nomineeName = titleCase(insured.proposerName ?? '')
      form.nomineeDate = insured.age
    } else if (!keepsNominee(this.memberDetails, form)) {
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
    if (!adultOnly.includes(form.nomineeRelation)) return this.app.service.showToast(MINOR)
    form.nomineeDate = ''
    this.app.service.showToast({
      toast: 'Please select a nominee above 18 years of age',
      field: 'nomineeDate',
    })
  }

  /** Why these persons' nominees cannot be saved yet. The tab of the first of them opens. */
  private refusal(persons = this.memberDetails): Refusal | undefined {
    for (const member of persons) {
      const place = this.memberDetails.indexOf(member)
      const rules = { now: now(), adultOnly, whose: member.title, classOf }
      const refusal = nomineeRefusal(this.forms[place], rules)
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
    await this.openNext(this.definition.next, {
      ProposerDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
    })
  }

  /** The others' nominees can wait. */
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

  /** Saved proposals keep dates and appointees under two names each. */
  private writeForms() {
    this.memberDetails.forEach((member, i) => {
      const { nomineeRelation, nomineeName, nomineeDate, appointeeName, appointeeRelation } = this.forms[i]
      Object.assign(member, {
        nominee: nomineeName.trim(),
        NomineeRelation: nomineeRelation,
        nomineeAge: nomineeDate,
        nomineeDOB: nomineeDate,
        appointeeName,
        appointeeMember: appointeeName,
        appointeeRelation,
        AptRelWithominee: appointeeRelation,
      } satisfies Partial<MemberCard>)
    })
  }
}
