import { ServicePage } from '../../app/service-page'
import { NO_ANSWER } from '../../core/answer'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { Refusal } from '../../ui/ui'
import type { PageKind, Proposal, ProposalDefinition } from './definition'
import { getProceedrequest } from './request'
import { saleLine } from './summary'

/** What a save is answered with. Nothing of it is sure to come. */
interface SavedProposal {
  pID?: string
  QuotationID?: string
  UID?: string
}

interface Saving {
  /** An e-proposal follows. */
  emailed?: true
  kind?: PageKind
}

/** A page that saves the proposal at its stage, and can have it e-mailed to the customer instead of going on. */
export abstract class ProposalPage<Params extends object = object> extends ServicePage<Params> {
  abstract readonly kind: PageKind
  abstract readonly definition: ProposalDefinition

  /** The insured persons, the proposer first: the one list that the page works on. */
  memberDetails: MemberCard[] = []
  /** The chosen plan. */
  selectedCardArray!: PlanCard
  /** True while the popup is hidden. */
  thankyouPopup = true

  /** Whether the page has "Save & e-mail". */
  get canEmail() {
    const { product, savesLater } = this.definition
    return !savesLater && (product.emails?.(this.kind) ?? true)
  }

  /** Whether the session holds the lists of a page from which the agent came back. */
  protected get returned() {
    return this.app.session.get('isViewPopped') === 'true'
  }

  /** What is being sold, for the bar. */
  get saleLine() {
    const { card } = this.proposal
    return card && saleLine(this.definition.product, card)
  }

  /** What the page's own fields add to the proposal, or hold in place of the two lists below. */
  protected proposalValues(): Partial<Proposal> {
    return {}
  }

  /** Why the proposal may not be saved and e-mailed now, as a toast. */
  protected emailRefusal(): string | Refusal | undefined {
    return undefined
  }

  private get proposal(): Proposal {
    return {
      app: this.app,
      kind: this.kind,
      card: this.selectedCardArray,
      members: this.memberDetails,
      now: now(),
      ...this.proposalValues(),
    }
  }

  /**
   * Saves the proposal. Gives what the back end made of it; undefined once the user was told why it did not.
   * `kind`: in place of a page that is left out.
   */
  protected async sendStage1Data({
    emailed,
    kind = this.kind,
  }: Saving = {}): Promise<SavedProposal | undefined> {
    const { product, savesLater } = this.definition
    if (savesLater) return {}
    const record = getProceedrequest(product, { ...this.proposal, kind })
    if (!record) {
      this.showServicePopup(NO_ANSWER)
      return undefined
    }
    const { savePath, answerIsCipher, identifiedBy = ['proposer'] } = product
    const answer = await this.app.service.ask<SavedProposal | null>(savePath(kind, emailed), record, {
      answerIsCipher,
    })
    if (answer?.ReturnCode !== '0') {
      this.refuse(answer)
      return undefined
    }
    const saved = answer.Data ?? {}
    if (saved.pID && !emailed && identifiedBy.includes(kind)) this.app.session.set('policyID', saved.pID)
    return saved
  }

  async onSaveAndEmail() {
    const refusal = this.emailRefusal()
    if (refusal) this.app.service.showToast(refusal)
    else await this.saveEmailData()
  }

  protected async saveEmailData() {
    if (await this.sendStage1Data({ emailed: true })) await this.callEProposalService()
  }

  private async callEProposalService() {
    const { QuotationID, UID } = this.proposal.card
    const { eProposalPath } = this.definition.product
    const path = eProposalPath?.(this.kind) ?? 'RODazave.svc/Eproposal'
    const answer = await this.app.service.ask(path, { QuotationID, UID })
    if (answer?.ReturnCode === '0') this.thankyouPopup = false
    else this.refuse(answer)
  }

  /** The journey ends here, where the proposal can be taken up again. */
  OkButton() {
    this.thankyouPopup = true
    if (!this.definition.product.notResumed) this.app.nav.push('LandingScreenPage')
  }

  /** Takes over the lists of the page before, or those of the session after a way back; tells whether it was one. */
  protected receive(members: MemberCard[], card: PlanCard): boolean {
    const { returned } = this
    const { session } = this.app
    this.memberDetails = (returned && session.record<MemberCard[]>('ProposerDetails')) || members
    this.selectedCardArray = (returned && session.record<PlanCard>('planCardDetails')) || card
    return returned
  }

  /** After a way back, the page goes on with the lists of the one it comes from. */
  override enter() {
    this.receive(this.memberDetails, this.selectedCardArray)
  }

  /** Opens the next page. The session's lists follow, so that no page ever returns to older ones. */
  protected openNext(name: string, params: object) {
    this.keepLists()
    return this.app.nav.push(name, params)
  }

  override onBackClick() {
    this.keepLists()
    this.app.session.set('isViewPopped', 'true')
    this.app.nav.pop()
  }

  private keepLists() {
    const { members, card } = this.proposal
    this.app.service.keepLists(members, card)
  }
}
