import { Dialog } from 'quasar'
import type { DateLimits } from './phone'

/** A calendar over the app; its code is loaded with the first use. */
export async function pickDate(limits: DateLimits): Promise<Date | undefined> {
  const { default: component } = await import('./DatePicker.vue')
  return new Promise(resolve => {
    Dialog.create({ component, componentProps: limits })
      .onOk(resolve)
      .onDismiss(() => resolve(undefined))
  })
}
