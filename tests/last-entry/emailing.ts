import type { SavingPage } from '../../src/kits/proposal/SavingPage'
import type { Agent } from './agent'
import type { Detours } from './seller'

/** "Save & e-mail", where a page has it. The sale goes on afterwards. */
export const emailing = (
  page: SavingPage<object>,
  agent: Agent,
  complete: () => unknown = () => undefined,
): Detours =>
  page.canEmail
    ? {
        'saved and e-mailed': async () => {
          await complete()
          agent.answer(true)
          await page.onSaveAndEmail()
          page.thankyouPopup = true
        },
      }
    : {}
