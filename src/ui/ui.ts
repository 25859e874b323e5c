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
   * Nothing else is said of the control until it changes. Of a field that the page has emptied, nobody may
   * say next that it was never filled.
   */
  stands?: boolean
}

/** What pages may say to the user beside their own view. Quasar in the app, a recorder in tests. */
export interface Ui {
  /**
   * Closes when the page changes. What is to blame on a control stands there instead, until the control
   * changes.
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
