import { type Component, markRaw, shallowReactive } from 'vue'

/** The popup that belongs to no page: the app shows it over whatever is in front. */
export const asked = shallowReactive<{ component?: Component; props?: object; open: boolean; count: number }>(
  {
    open: false,
    count: 0,
  },
)

let earlier: Promise<unknown> = Promise.resolve()

/** Shows a popup and gives its answer. If another one is open, it waits for that to be answered. */
export function ask<T>(component: Component, props: (answer: (value: T) => void) => object): Promise<T> {
  const show = () =>
    new Promise<T>(resolve => {
      const answer = (value: T) => {
        asked.open = false
        resolve(value)
      }
      Object.assign(asked, { component: markRaw(component), props: props(answer), open: true })
      asked.count++
    })
  const answer = earlier.then(show)
  earlier = answer
  return answer
}
