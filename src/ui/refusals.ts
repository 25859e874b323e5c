import { getCurrentInstance, onMounted, onUnmounted, type Ref, ref, watch } from 'vue'
import type { Refusal } from './ui'

interface Control {
  element: HTMLElement
  /** An empty message only marks the control. */
  refuse(message: string, stands?: boolean): void
}

/** The controls on the screen that can show a refusal, by name. */
const controls = new Map<string, Control>()

/**
 * Why the control of this name is refused, until its value changes: an empty text where it is only marked,
 * undefined where nothing is wrong. The control is the component that calls this.
 */
export function useRefusal(name: string | undefined, value: () => unknown): Ref<string | undefined> {
  const refusal = ref<string>()
  if (!name) return refusal
  const component = getCurrentInstance()?.proxy
  let isFinal = false
  const refuse: Control['refuse'] = (message, stands = false) => {
    if (!stands && (isFinal || (!message && refusal.value))) return
    refusal.value = message
    isFinal = stands
  }
  watch(value, () => {
    refusal.value = undefined
    isFinal = false
  })
  onMounted(() => controls.set(name, { element: component?.$el, refuse }))
  onUnmounted(() => {
    if (controls.get(name)?.refuse === refuse) controls.delete(name)
  })
  return refusal
}

/** Shows a refusal at the control that is to blame. False where that is not on the screen. */
export function refuseInPlace({ toast, field = '', others = [], stands }: Refusal): boolean {
  const control = controls.get(field)
  if (!control) return false
  control.refuse(toast, stands)
  for (const other of others) controls.get(other)?.refuse('')
  reveal(control.element)
  return true
}

const entries = 'input:not([type=checkbox]), select, textarea'

const show = (element?: Element | null) =>
  element?.querySelector('[role="alert"]')?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })

/** Keeps a refusal in sight when the phone's keyboard opens and takes half of the screen. */
addEventListener('resize', () => show(document.activeElement?.closest('.q-field--error')))

function reveal(element: HTMLElement) {
  const focused = document.activeElement
  // Users who have gone on to another field are not called back.
  if (!focused?.matches(entries) && !element.contains(focused)) {
    element.querySelector<HTMLElement>(`${entries}, button, [tabindex="0"]`)?.focus({ preventScroll: true })
  }
  // Waits for the browser, which itself scrolls to the focused field.
  requestAnimationFrame(() => show(element))
}
