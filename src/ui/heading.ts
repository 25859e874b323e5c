import { useTemplateRef, watchEffect } from 'vue'

/** A screen reader tells each page by its title: the document has it, and the element "heading" gets the focus. */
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
