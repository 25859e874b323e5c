import type { ShownControl } from '../../src/kits/quoting/product'
import { codeOf } from '../../src/ui/choices'
import type { Agent } from './agent'
import { expectSame } from './form'
import type { Detours } from './seller'

/** The label of the choice that depends on the sum insured: another sum makes it void. */
export const PLAN = 'Plan'

interface Choosing {
  readonly controls: ShownControl[]
}

/** What was chosen beside premiums lasts as long as the sale, wherever it is on offer. */
export function lookAtControls({ controls }: Choosing, { chosen }: Agent) {
  for (const { label, code, choices } of controls) {
    const last = chosen.get(label)
    if (last && choices.map(codeOf).includes(last)) expectSame(label, code, last)
    // What cannot be had any more does not come back by itself.
    else chosen.delete(label)
  }
}

export function controls(page: Choosing, { pick, wish, chosen }: Agent): Detours {
  // There is nothing to choose where no single plan has everybody's sum.
  const control = pick(page.controls.filter(({ choices }) => choices.length))
  if (!control) return {}
  const choice = codeOf(pick(control.choices))
  return {
    [`${control.label}: ${choice}`]: () => {
      wish.choices[control.label] = choice
      chosen.set(control.label, choice)
      return control.choose(choice)
    },
  }
}

/** Chooses what was wished before, where that is on offer, and leaves everything else as it stands. */
export async function settleControls(page: Choosing, { wish, chosen }: Agent) {
  for (const { label } of page.controls) {
    const control = page.controls.find(control => control.label === label)
    const codes = control?.choices.map(codeOf) ?? []
    const wished = wish.choices[label]
    if (!chosen.has(label) && wished !== control?.code && codes.includes(wished))
      await control?.choose(wished)
  }
  for (const { label, code } of page.controls) {
    chosen.set(label, code)
    wish.choices[label] = code
  }
}
