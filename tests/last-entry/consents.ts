import type { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import type { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
import { takeStep } from '../selling'
import type { Station } from './agent'
import type { Question } from './answers'
import { emailing } from './emailing'
import { Form } from './form'

/** What the buyer says of this purchase alone, on pages that have nothing else to enter. */
const asking = <P extends HealthDeclaration | ConfirmationPage>(
  form: Form,
  askedOn: (page: P) => Question[],
): Station<P> => ({
  look: (page, { family: { buyer } }) => form.compare(page, buyer, askedOn(page)),
  detours(page, agent) {
    const { buyer } = agent.family
    const question = agent.pick(askedOn(page))
    const answer = question && agent.pick(buyer.could[question])
    return {
      ...(question && { [`${question}: ${answer}`]: () => form.enter(page, buyer, { [question]: answer }) }),
      ...emailing(page, agent, () => {
        if (askedOn(page).includes('aadhaar')) form.enter(page, buyer, { aadhaar: buyer.could.aadhaar[1] })
      }),
    }
  },
  async goOn(page, agent) {
    const { buyer } = agent.family
    for (const question of askedOn(page))
      if (!buyer.told.has(question)) form.enter(page, buyer, { [question]: buyer.says[question] })
    await agent.tap(takeStep(agent.started, agent.sale))
  },
})

export const declaration = asking<HealthDeclaration>(
  new Form({ illness: 'additionalnformationDeclairation' }),
  ({ definition }) => (definition.informationText ? ['illness'] : []),
)

export const confirmation = asking<ConfirmationPage>(
  new Form(
    { messages: 'termsConditionFive', paper: 'termsConditionSix', aadhaar: 'adhaar' },
    { messages: { Y: true, N: false }, paper: { Y: false, N: true } },
  ),
  ({ definition }) => ['messages', 'paper', ...(definition.asksAadhaar ? (['aadhaar'] as const) : [])],
)
