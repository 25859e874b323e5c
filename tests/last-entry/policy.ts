import type { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { ZudavEntry } from '../../src/products/zudav-health/ZudavEntry'
import type { Agent } from './agent'
import { PLAN } from './controls'
import { expectSame } from './form'
import type { Detours } from './seller'
import { codeOf } from './sheets'

export function lookAtSum(page: MemberEntryPage, { family }: Agent) {
  if (page.sums !== 'one' || !page.familySlide) return
  expectSame('sum', page.optionOf(page.familySlide)?.suminsured, family.sum)
  expectSame('deductible', page.selectdeductSumInsured, family.deductible)
}

export function chooseSum(page: MemberEntryPage, { family, chosen }: Agent, sum: number, deductible = '0') {
  chosen.delete(PLAN)
  page.selectFamilyInsuredSum(codeOf(page, sum))
  page.selectdeductSumInsured = deductible
  Object.assign(family, { sum, deductible })
}

export const hasTypes = ({ definition }: MemberEntryPage) => !definition.typeOf

/** A family has two members at least. */
export const canChangeType = (page: MemberEntryPage, { family: { insured, buyer } }: Agent) =>
  hasTypes(page) && insured.includes(buyer) && (!page.individual || insured.length > 1)

/** With another type of policy, everybody has to be entered again. */
export async function changeType(page: MemberEntryPage, agent: Agent) {
  const { family } = agent
  const { individual, floater } = page.definition.policyTypes
  agent.answer(true)
  await page.changePolicyType(page.individual ? floater : individual)
  family.isIndividual = page.individual
  family.deductible = '0'
  agent.chosen.delete(PLAN)
  // Covers that are put together depend on who is insured: they are chosen anew.
  if (page instanceof ZudavEntry) agent.chosen.clear()
  // The health declaration was about the persons who were insured: it is empty again.
  if (family.buyer.told.has('illness')) family.buyer.says.illness = ''
  family.forget()
}

/** What is chosen for all together. */
export function choices(page: MemberEntryPage, agent: Agent): Detours {
  const sum = agent.pick([5e5, 1e6, 1.5e6].filter(sum => codeOf(page, sum)))
  const { code } = agent.pick(page.deductiblesOf(codeOf(page, sum)))
  return {
    ...(sum &&
      page.sums === 'one' && {
        [`sum ${sum}, deductible ${code}`]: () => chooseSum(page, agent, sum, code),
      }),
    ...(canChangeType(page, agent) && { 'another type of policy': () => changeType(page, agent) }),
  }
}
