import type { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import type { QuickQuoteResult } from '../../src/kits/quick-quote/QuickQuoteResult'
import { deductibles } from '../../src/kits/quoting/deductibles'
import type { Agent } from './agent'
import { PLAN } from './controls'
import { expectSame, ownOf } from './form'
import type { Detours } from './seller'

/** The pages of premiums on which the family can be changed. */
type Changing = PlanSelectionPage | QuickQuoteResult

const sharesSum = (page: Changing) => 'sharesSum' in page && page.sharesSum

/** The common sum insured; nothing where everybody has an own one, or another page asks for it. */
function commonSum(page: Changing) {
  const [{ insuredCode }] = page.change.members
  const options = page.sumInsuredOptions
  return sharesSum(page) && options.find(({ sicode }) => sicode === insuredCode)?.suminsured
}

export function lookAtChange(page: Changing, { family }: Agent) {
  const { change } = page
  change.edit()
  expectSame('insured in "Change"', change.members.length, family.insured.length)
  const sum = commonSum(page)
  if (sum) expectSame('sum in "Change"', sum, family.sum)
  for (const person of family.insured.filter(({ sum }) => sum)) {
    const { insuredCode } = ownOf(change.members, family, person)
    const option = page.sumInsuredOptions.find(({ sicode }) => sicode === insuredCode)
    expectSame(`sum of ${person.relation} in "Change"`, option?.suminsured, person.sum)
  }
  change.editing = false
}

/** Takes somebody out, or changes a sum insured. Either may be given up before it counts. */
export function changes(page: Changing, { family, pick, started, chosen }: Agent): Detours {
  const { change } = page
  const { definition } = page
  const canLeave = 'buyPage' in definition ? definition.removesMembers : !definition.keepsMembers
  const leaver = pick(family.children)
  change.edit()
  const offered = sharesSum(page) ? change.insurenceAmtToShow(change.members[0]) : []
  const option = pick(offered.filter(({ suminsured }) => [5e5, 1e6, 1.5e6].includes(suminsured)))
  const person = pick(family.insured)
  const hasOwn = person !== family.buyer && 'memberSums' in definition && !page.floater
  const own = hasOwn && pick(change.insurenceAmtToShow(ownOf(change.members, family, person)))
  change.editing = false

  const drafts: Record<string, { draft(): void; taken(): void }> = {}
  if (leaver && canLeave && family.insured.length > 2) {
    drafts[`without ${leaver.relation}`] = {
      draft: () => change.removeMember(ownOf(change.members, family, leaver)),
      taken: () => family.leave(leaver),
    }
  }
  if (option) {
    drafts[`sum ${option.suminsured}`] = {
      draft: () => change.changePlan(option.sicode),
      taken() {
        family.sum = option.suminsured
        chosen.delete(PLAN)
        const offered = deductibles(definition.plans?.(started.app) ?? [], option.sicode)
        family.deductible = offered.find(({ code }) => code === family.wished)?.code ?? '0'
      },
    }
  }
  if (own) {
    drafts[`${person.relation}, sum ${own.suminsured}`] = {
      draft: () => change.selectedMemberValue(ownOf(change.members, family, person), own.sicode),
      taken() {
        person.sum = own.suminsured
      },
    }
  }
  return Object.fromEntries(
    Object.entries(drafts).flatMap(([text, { draft, taken }]) => [
      [
        text,
        () => {
          change.edit()
          draft()
          taken()
          return page.generateQuote()
        },
      ],
      [
        `${text}, given up`,
        () => {
          change.edit()
          draft()
          change.editing = false
        },
      ],
    ]),
  )
}
