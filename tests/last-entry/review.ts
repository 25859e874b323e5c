import { figure } from '../../src/core/amounts'
import { factsOfContact } from '../../src/kits/review/facts'
import type { ProposalReview } from '../../src/kits/review/ProposalReview'
import { AccidentReview } from '../../src/products/accident-orvin/AccidentReview'
import type { Station } from './agent'
import { emailing } from './emailing'
import { type Family, isChild, type Nominee, type Person } from './family'
import { expectSame, Fault, Form, ownOf } from './form'
import { appointeeFor, candidates, isMinor, titleOf } from './nominees'
import { card } from './proposer'

const contact = new Form({
  name: 'Name',
  email: 'E-mail',
  mobile: 'Mobile number',
  address: 'Address',
  home: 'Pincode',
})
const insured = new Form(
  { name: 'Name', born: 'Date of birth', height: 'Height', weight: 'Weight' },
  {
    height: { "5' 7": `5' 7"`, "5' 8": `5' 8"` },
    weight: { 70: '70 kg', 72: '72 kg', 95: '95 kg' },
  },
)

export const review: Station<ProposalReview> = {
  look(page, { family, price }) {
    contact.compare(factsOfContact(page.proposer), family.buyer)
    for (const person of family.insured) {
      const facts = page.insuredFacts(ownOf(page.memberDetails, family, person))
      insured.compare(facts, person)
      const { says } = person.nominee ?? family.buyer
      expectSame(`nominee of ${person.relation}`, `${facts.Nominee}`.split(',')[0], says.name)
    }
    const { Premium } = page.policyFacts
    if (Math.abs(figure(Premium) - price) >= 1) throw new Fault(`premium ${Premium}, but agreed to ${price}`)
  },

  detours(page, agent) {
    const { family, pick } = agent
    const { buyer } = family
    const question = pick(['mobile', 'email', 'address'] as const)
    const answer = pick(buyer.could[question])
    const person = pick(family.insured)
    const nominee = pick(candidates(family, person))
    return {
      ...(!page.definition.withoutCorrections && {
        [`nominee of ${person.relation}: ${nominee.relation}`]: () => correct(page, family, person, nominee),
      }),
      [`${question}: ${answer}`]: () => {
        page.openTab('Contact')
        page.onEditContactDetails()
        card.enter(page.proposer, buyer, { [question]: answer })
        page.saveContactData()
      },
      ...emailing(page, agent),
    }
  },

  async goOn(page, agent) {
    const { family } = agent
    for (const person of family.insured) {
      const { nominee, nomineeToBe } = person
      // A nominee who became a minor by a corrected date of birth still lacks an appointee.
      const { appointeeName } = ownOf(page.memberDetails, family, person)
      const isLacking = nominee && isMinor(nominee.says.born) && !appointeeName
      if (isLacking) correct(page, family, person, nominee)
      else if (!nominee && nomineeToBe) correct(page, family, person, nomineeToBe)
    }
    await agent.tap(page.proceedVerifyPage())
  },
}

/** The relation of a nominee with somebody else than the buyer. */
function ownWord(who: Person, { relation, says }: Nominee) {
  if (relation === 'Spouse' || relation === 'Father') return 'Father'
  return isChild(who) ? 'Sibling' : says.gender === 'F' ? 'Daughter' : 'Son'
}

/** Names another nominee. */
function correct(page: ProposalReview, family: Family, person: Person, nominee: Nominee) {
  const { name, born } = nominee.says
  const own = ownOf(page.memberDetails, family, person)
  page.openTab('Insured')
  page.onEditClick(own)
  if (page.correctsPan(own)) card.enter(own, person, { pan: person.says.pan })
  own.nominee = name
  own.NomineeRelation =
    page instanceof AccidentReview && person !== family.buyer
      ? ownWord(person, nominee)
      : titleOf(nominee, page.memberDetails, family)
  const form = page.editing?.nominee
  if (form) Object.assign(form, { nomineeDate: born }, appointeeFor(form, born))
  page.saveInsuredDetails(own)
  person.nominee = nominee
}
