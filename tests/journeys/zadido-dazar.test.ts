import { expect, test } from 'vitest'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { chooseCovers } from '../covers'
import { sellUntil } from '../selling'
import { until } from '../start-app'

test('a cover that was chosen for a higher sum goes with it, and the agent is told', async () => {
  const sale = { entry: 'BuyNerelPage', steps: { BuyNerelCoverPage: chooseCovers } }
  const { page, requests, toasts } = await sellUntil(sale, PlanSelectionPage)
  const priced = async () => {
    await until(() => page.cardsOnShow.length, 'the premiums')
    const rows: any[] = requests.at(-1)?.record.Risk.BeneficiaryDetails
    return rows.map(({ CriticalCare, AccidentCare }) => `${CriticalCare}, ${AccidentCare}`)
  }
  expect(await priced()).toEqual(['300000, 500000', '300000, 500000', '0, 500000'])
  toasts.length = 0

  page.edit()
  page.changePlan('si001')
  page.generateQuote()
  expect(toasts).toEqual([expect.stringMatching('have been taken out')])
  expect(await priced()).toEqual(['300000, 0', '300000, 0', '0, 0'])
})
