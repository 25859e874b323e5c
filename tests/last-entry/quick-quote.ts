import type { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import type { QuickQuoteResult } from '../../src/kits/quick-quote/QuickQuoteResult'
import type { Station } from './agent'
import { changes, lookAtChange } from './change'
import { controls, lookAtControls } from './controls'
import { isChild } from './family'
import { ownOf } from './form'
import { codeOf, health } from './sheets'

const yearsOf = (born: string) => 2026 - Number(born.slice(-4))

/** Asks for ages in place of dates of birth. */
export const quickEntry: Station<MemberEntryPage> = {
  async goOn(page, agent) {
    const { family } = agent
    if (page.sums === 'one') page.selectFamilyInsuredSum(codeOf(page, family.sum))
    for (const person of family.insured) {
      const { relation, says, told } = person
      if (isChild(person) && !ownOf(page.membersShow, family, person))
        page.addMemberClicked(page.membersShow[0])
      page.fillData(ownOf(page.membersShow, family, person))
      const years = yearsOf(says.born)
      const memberAge = page.bands.find(({ min, max }) => min <= years && years <= max)?.ageCode ?? ''
      const smokes = says.smokes === 'Y'
      const gender = says.gender === 'F' ? 'female' : 'male'
      if (page.sums === 'own') page.selectedAmount(codeOf(page, family.sum))
      Object.assign(page.form, { memberAge, gender, memberSmokes: smokes })
      if (relation === 'Self') health.form.enter(page.form, person, { status: family.status })
      told.add('smokes')
      page.saveMemberDetails()
    }
    await agent.tap(page.getBuyResultClicked())
  },
}

export const quickQuote: Station<QuickQuoteResult> = {
  look(page, agent) {
    lookAtChange(page, agent)
    lookAtControls(page, agent)
  },
  detours: (page, agent) => ({ ...controls(page, agent), ...changes(page, agent) }),
  async goOn(page, agent) {
    await agent.tap(page.proceedQuickQuote())
    if (agent.page === page) return
    // It goes on in a sale of its own.
    agent.begin()
  },
}
