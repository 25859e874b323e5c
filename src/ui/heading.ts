import { useTemplateRef, watchEffect } from 'vue'

/** Has screen readers announce each page: its title goes to the document, and the element "heading" gets the focus. */
export function useHeading(title: () => string) {
  const heading = useTemplateRef<HTMLElement>('heading')
  watchEffect(
    () => {
      document.title = title()
      heading.value?.focus({ preventScroll: true })
    },
    { flush: 'post' },
  )
}
