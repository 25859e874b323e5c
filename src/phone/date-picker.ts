import { Quasar } from 'quasar'
import { createApp, h } from 'vue'
import DatePicker from './DatePicker.vue'
import type { DateLimits } from './phone'

/** A calendar of its own over the app, as a phone has one. */
export function pickDate(limits: DateLimits): Promise<Date | undefined> {
  const place = document.body.appendChild(document.createElement('div'))
  return new Promise(resolve => {
    const picker = createApp({
      render: () =>
        h(DatePicker, {
          limits,
          onDone(date: Date | undefined) {
            resolve(date)
            picker.unmount()
            place.remove()
          },
        }),
    })
    picker.use(Quasar, {}).mount(place)
  })
}
