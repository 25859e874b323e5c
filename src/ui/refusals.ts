import { onMounted, onUnmounted, type Ref, ref, watch } from 'vue'

type Show = (message: string) => void

/** The fields on the screen, by name. */
const fields = new Map<string, Show>()

/** What was refused in the field of this name; empty again once its value changes. */
export function useRefusal(name: string | undefined, value: () => unknown): Ref<string> {
  const refusal = ref('')
  if (!name) return refusal
  const show: Show = message => {
    refusal.value = message
  }
  watch(value, () => show(''))
  onMounted(() => fields.set(name, show))
  onUnmounted(() => {
    if (fields.get(name) === show) fields.delete(name)
  })
  return refusal
}

export const refuseField = (name: string, message: string) => fields.get(name)?.(message)
