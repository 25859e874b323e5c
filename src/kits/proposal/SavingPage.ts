import { ServicePage } from '../../app/service-page'
import { figure } from '../../core/amounts'
import { NO_ANSWER } from '../../core/answer'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { Refusal } from '../../ui/ui'
import type { PageKind, Proposal, ProposalDefinition } from './definition'
import { nameNominees } from './nominee'
import { getProceedrequest } from './request'
import { saleLine } from './summary'

/** The answer to a save. Any of it may be missing. */
interface SavedProposal {
  pID?: string
  QuotationID?: string
  UID?: string
}

interface Saving {
  /** The proposal is e-mailed to the customer next. */
  emailed?: true
  kind?: PageKind
}

/** A page that saves the proposal at its stage, and can have it e-mailed to the customer instead of going on. */
export abstract class SavingPage<Params extends object = object> extends ServicePage<Params> {
  abstract readonly kind: PageKind
  abstract readonly definition: ProposalDefinition

  /** True while the popup is hidden. */
  thankyouPopup = true

  /** Whether the page has "Save & e-mail". */
  get canEmail() {
    const { product, savesLater } = this.definition
    return !savesLater && (product.emails?.(this.kind) ?? true)
  }

  /** Whether the next page's save carries what was entered here. */
  protected get savesLater() {
    return !!this.definition.savesLater
  }

  /** The sale that the page is a part of. */
  protected readonly sale = this.app.session.sale
  private hasGoneOn = false

  override enter() {
    if (this.hasGoneOn) this.comeBack?.()
    this.hasGoneOn = false
  }

  /** Called on the return from the next page, where something may have been entered or corrected. */
  protected comeBack?(): void

  /** What is being sold, as the line above the page's title. */
  get saleLine() {
    const { card } = this.lists
    return card && saleLine(this.definition.product, card)
  }

  /** The insured persons and the chosen premium. */
  protected abstract get lists(): { members: MemberCard[]; card?: PlanCard }

  /** What the page's own fields add to the proposal. */
  protected proposalValues(): Partial<Proposal> {
    return {}
  }

  /** Why the proposal may not be saved and e-mailed now, as a toast. */
  protected emailRefusal(): string | Refusal | undefined {
    return undefined
  }

  /**
   * Saves the proposal, and gives the ids that it has now. Undefined once the user was told why it was not saved.
   * `kind`: the next page, where that is skipped and this one saves in its place.
   */
  protected async sendStage1Data({
    emailed,
    kind = this.kind,
  }: Saving = {}): Promise<SavedProposal | undefined> {
    const { product } = this.definition
    nameNominees(product, this.sale)
    if (this.savesLater) return {}
    const { app } = this
    const { members, card } = this.lists
    if (!card || figure(card.CalculatedServiceResp.PremWithServTax) <= 0) {
      this.showServicePopup('The premium of this proposal is not known. Please make a new quote.')
      return undefined
    }
    const record = getProceedrequest(product, {
      app,
      kind,
      now: now(),
      members,
      card,
      ...this.proposalValues(),
    })
    if (!record) {
      this.showServicePopup(NO_ANSWER)
      return undefined
    }
    const { savePath, answerIsCipher, identifiedBy = ['proposer'] } = product
    const answer = await app.service.ask<SavedProposal | null>(savePath(kind, emailed), record, {
      answerIsCipher,
    })
    if (answer?.ReturnCode !== '0') {
      if (kind === product.signsInFrom) this.refuseOrSignIn(answer)
      else this.refuse(answer)
      return undefined
    }
    this.sale.isSaved = true
    const saved = answer.Data ?? {}
    if (saved.pID && !emailed && identifiedBy.includes(kind)) app.session.set('policyID', saved.pID)
    return saved
  }

  async onSaveAndEmail() {
    const refusal = this.emailRefusal()
    if (refusal) this.app.service.showToast(refusal)
    else await this.saveEmailData()
  }

  protected async saveEmailData() {
    const { card } = this.lists
    if ((await this.sendStage1Data({ emailed: true })) && card) await this.callEProposalService(card)
  }

  private async callEProposalService({ QuotationID, UID }: PlanCard) {
    const { eProposalPath } = this.definition.product
    const path = eProposalPath?.(this.kind) ?? 'RODazave.svc/Eproposal'
    const answer = await this.app.service.ask(path, { QuotationID, UID })
    const isSent = answer?.ReturnCode === '0'
    // Even without an answer, the customer may have received the proposal.
    if (isSent || !answer) this.sale.purchase.mayBePaid = true
    if (isSent) this.thankyouPopup = false
    else this.refuse(answer)
  }

  /** Leaves the sale, unless the dashboard cannot continue proposals of this product. */
  OkButton() {
    this.thankyouPopup = true
    if (!this.definition.product.notResumed) this.app.nav.push('LandingScreenPage')
  }

  /** Opens the next page of the sale. */
  protected async openNext(name: string) {
    this.hasGoneOn = !!(await this.app.nav.push(name))
  }
}
