import type { PincodePage } from '../../src/kits/pincode/PincodePage'
import type { DeductiblePicker } from '../../src/products/zelmar-top-up/DeductiblePicker'
import type { Agent, Station } from './agent'
import { expectSame, Form } from './form'

const home = new Form({ home: 'pincode' })

export const pincode: Station<PincodePage> = {
  look: (page, { family: { buyer } }) => home.compare(page.home, buyer),
  detours(page, agent) {
    const answer = agent.pick(agent.family.buyer.could.home)
    return { [`home ${answer}`]: () => enterHome(page, agent, answer) }
  },
  async goOn(page, agent) {
    if (!page.home.pincode) await enterHome(page, agent, agent.family.buyer.says.home)
    await agent.tap(page.proceedButtonClick())
  },
}

async function enterHome(page: PincodePage, { family: { buyer } }: Agent, answer: string) {
  buyer.early.add('home')
  home.enter(page.home, buyer, { home: answer })
  await page.validatePinCode()
}

export const deductible: Station<DeductiblePicker> = {
  look(page, { family }) {
    if (page.selectSumInsured) expectSame('sum', Number(page.selectSumInsured), family.sum)
  },
  detours(page, agent) {
    const sum = agent.pick([5e5, 1e6, 1.5e6])
    return { [`sum ${sum}`]: () => pickSum(page, agent, sum) }
  },
  async goOn(page, agent) {
    if (!page.selectSumInsured) pickSum(page, agent, agent.family.sum)
    await agent.tap(page.proceedButtonClick())
  },
}

/** Picks a sum insured above a deductible of three lakhs. */
function pickSum(page: DeductiblePicker, { family }: Agent, sum: number) {
  family.sum = sum
  page.selectDeductionClick('300000')
  page.selectSumInsuredClick(String(sum))
}
