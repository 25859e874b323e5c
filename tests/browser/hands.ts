import type { Page } from 'playwright-core'

/** Taps and types as a person does, by what stands on the screen. */
export function hands(page: Page) {
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  return {
    /** One button after the other. */
    async tap(...names: (string | RegExp)[]) {
      for (const name of names) await button(name).tap()
    },
    /** Taps twice, as people do when a phone seems slow. */
    async tapTwice(name: string) {
      await button(name).tap({ trial: true })
      const { x, y } = (await button(name).boundingBox()) ?? { x: 0, y: 0 }
      for (let taps = 0; taps < 2; taps++) await page.touchscreen.tap(x + 20, y + 20)
    },
    async type(texts: Record<string, string>) {
      for (const [label, text] of Object.entries(texts)) {
        await page.getByLabel(label, { exact: true }).and(page.locator('input')).fill(text)
      }
    },
    /** Chooses from what is suggested below a field. */
    pick: (suggestion: string | RegExp) =>
      page.getByRole('listbox').getByRole('option', { name: suggestion, exact: true }).tap(),
    choose: (label: string, choice: string) =>
      page.getByRole('combobox', { name: label, exact: true }).selectOption(choice),
    /** Waits for the page with this title. */
    reach: (title: string) => page.getByRole('heading', { name: title, exact: true, level: 1 }).waitFor(),
  }
}
