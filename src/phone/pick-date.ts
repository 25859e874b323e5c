import { ask } from '../ui/ask'
import type { DateLimits } from './phone'

/** A calendar over the app; its code is loaded with the first use. */
export async function pickDate(limits: DateLimits): Promise<Date | undefined> {
  const { default: component } = await import('./DatePicker.vue')
  return ask(component, answer => ({ ...limits, onOk: answer, onClose: () => answer(undefined) }))
}
