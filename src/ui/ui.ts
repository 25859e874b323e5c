export interface Question {
  title: string
  message: string
  /** The button that changes nothing. */
  cancel: string
  ok: string
  /** When in doubt, `cancel` is the button to press. */
  cautious?: true
}

/** Why something cannot go on, with the `name` of the control that is to blame. */
export interface Refusal {
  toast: string
  field?: string
  /** More controls to mark: what else is empty, who else is concerned. */
  others?: string[]
  /**
   * No other refusal replaces this one until the control changes. If the page has emptied a field, the next check
   * would otherwise only say that it is empty.
   */
  stands?: boolean
}

/** What pages can show beside their own view. In the app Quasar shows it, in tests it is recorded. */
export interface Ui {
  /**
   * Shows a message, at most until the page changes. If a control is to blame, the message stands there instead,
   * until the control changes.
   */
  toast(refusal: Refusal): void
  closeToasts(): void
  showLoading(delay: number): void
  hideLoading(): void
  /** True for `ok`, false for `cancel`. */
  confirm(question: Question): Promise<boolean>
  /** Closes what lies over the page. False where nothing does, or where an answer is needed to go on. */
  closeTop(): boolean
}
