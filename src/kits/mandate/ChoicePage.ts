import type { Answer } from '../../core/answer'
import { refusalOf } from '../../core/refusals'
import { type Details, isPaid } from '../payment/outcome'
import type { PayingDefinition } from '../payment/PayingPage'
import type { Attempt } from '../payment/UnknownOutcomes'
import { isMonthly, premiumBeforeMandate } from './instalments'
import { MandatePage } from './MandatePage'

export interface ChoiceDefinition extends PayingDefinition {
  /** Where a mandate is set up with the banks that need a payment first. */
  followUpPage: string
}

const MONTHLY_NOTE =
  '* For other banks, 2 months’ instalment premium will be charged before setting up mandate for auto debit.'
const NOTE =
  '* For Other Banks, 1st installment premium will be charged before setting up the mandate for auto debit.'

/** What is noted of a first premium: once it has gone through, only the mandate is left to set up. */
const FIRST_PREMIUM = 'The payment of the first premium was begun'

/** How the later instalments are collected: by a standing instruction or by a bank mandate. */
export abstract class ChoicePage extends MandatePage {
  static override view = () => import('./ChoiceView.vue')
  abstract override readonly definition: ChoiceDefinition

  modeType?: 'standing' | 'mandate'
  /** "Non" is any other bank. */
  bankType: 'ICICI' | 'HDFC' | 'Non' = 'ICICI'
  /** "Y" once the customer has authorised a standing instruction. */
  selectedValue = 'N'
  selectedCheckbox = true
  showPopUp = false

  override get amount() {
    return this.isOtherBank ? premiumBeforeMandate(this.planCardDetails) : super.amount
  }
  get otherBankTextMsg() {
    return isMonthly(this.planCardDetails) ? MONTHLY_NOTE : NOTE
  }
  get offersInformation() {
    return !!this.app.settings.EMandateURL
  }
  /** A standing instruction that was not authorised leaves the later instalments to the customer. */
  get paysLaterAlone() {
    return this.modeType === 'standing' && this.selectedValue !== 'Y'
  }
  private get isOtherBank() {
    return this.modeType === 'mandate' && this.bankType === 'Non'
  }

  petChange(value: string) {
    if (value === 'standingScreen') this.selectedValue = 'Y'
  }

  openThemebaleBrowser() {
    this.openOutside(this.app.settings.EMandateURL)
  }

  async goToPaymentPage() {
    const refusal = refusalOf(
      [
        [!this.modeType, 'Please select one of the modes of payment to proceed.', 'modeType'],
        [
          !this.selectedCheckbox,
          'Please accept the Terms & Conditions to proceed further.',
          'selectedCheckbox',
        ],
      ],
      this,
    )
    if (refusal) return this.app.service.showToast(refusal)
    const { isOtherBank } = this
    const on = {
      Success: async () => (isOtherBank ? this.openFollowUp(await this.inquire()) : this.askOutcome()),
      SuccessEnach: () => this.askOutcome(),
    }
    await this.pay(() =>
      this.visitGateway(() => this.requestAddress(), on, isOtherBank ? FIRST_PREMIUM : undefined),
    )
  }

  /** Only the back end can say that the first premium is paid: the address of a return page proves nothing. */
  private async openFollowUp(answer: Answer<Details> | undefined) {
    if (answer?.ReturnCode === '807') return this.refuse(answer)
    const firstPremiumPaid = isPaid(answer)
    await this.app.nav.push(this.definition.followUpPage, { ...this.params, firstPremiumPaid })
  }

  protected override tellEarlier(answer: Answer<Details>, latest?: Attempt) {
    return latest?.what === FIRST_PREMIUM ? this.openFollowUp(answer) : super.tellEarlier(answer)
  }

  private requestAddress() {
    if (this.modeType === 'standing') {
      return this.mandateAddress('PGRequest', this.selectedValue, { isOpt_enach: 'N' })
    }
    const page = this.bankType === 'Non' ? 'PGRequestNew' : 'PGRequestEnach'
    return this.mandateAddress(page, this.selectedValue, {
      BankType: this.bankType,
      isOpt_enach: 'Y',
      enforce_paymethod: 'enach',
      freeTrail: '0',
    })
  }
}
