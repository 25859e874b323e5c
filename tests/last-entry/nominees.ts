import type { NomineePage } from '../../src/kits/nominee/NomineePage'
import type { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import type { Station } from './agent'
import { emailing } from './emailing'
import type { Family } from './family'
import { expectSame } from './form'

/** The same relative of every proposer. */
const father = ({ buyer }: Family) => ({
  nomineeName: buyer.says.name.replace(/.* /, 'Ravi '),
  nomineeDate: '02-02-1935',
})

/** Whom the buyer has named, by the own name and date of birth. */
function named(family: Family) {
  const { nominee, spouse } = family
  if (nominee !== 'Spouse' || !spouse) return father(family)
  return { nomineeName: spouse.says.name, nomineeDate: spouse.says.born }
}

export const nominee: Station<NomineePage> = {
  look({ nomineeRelation, nomineeName, nomineeDate }, { family }) {
    if (!family.nominee) return
    expectSame('nominee', nomineeRelation, family.nominee)
    expectSame("nominee's details", { nomineeName, nomineeDate }, named(family))
  },

  detours(page, agent) {
    const { nominee, spouse } = agent.family
    if (!nominee) return {}
    const born = agent.pick(spouse?.could.born ?? [])
    return {
      ...(nominee === 'Spouse' &&
        spouse && {
          [`nominee born ${born}, and back`]: () => {
            page.nomineeDate = born
            page.onDateChange()
            spouse.says.born = born
            page.onBackClick()
          },
        }),
      ...emailing(page, agent),
    }
  },

  async goOn(page, agent) {
    const { family } = agent
    if (!family.nominee) {
      page.nomineeRelation = family.nominate()
      page.setNomineeRelation()
      if (family.nominee === 'Father') Object.assign(page, father(family))
    }
    await agent.tap(page.proceedNext())
  },
}

/** Everybody has a nominee. */
export const nominees: Station<AccidentNominees> = {
  async goOn(page, agent) {
    for (const [place, form] of page.forms.entries()) {
      if (form.nomineeRelation) continue
      page.place = place
      form.nomineeRelation = place ? 'Self' : 'Father'
      page.setNomineeRelation()
      if (!place) Object.assign(form, father(agent.family))
    }
    await agent.tap(page.proceedNext())
  },
}
