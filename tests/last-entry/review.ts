import { figure } from '../../src/core/amounts'
import { factsOfContact } from '../../src/kits/review/facts'
import type { ProposalReview } from '../../src/kits/review/ProposalReview'
import type { Station } from './agent'
import { emailing } from './emailing'
import { Fault, Form, ownOf } from './form'
import { card } from './proposer'

const contact = new Form({
  name: 'Name',
  email: 'E-mail',
  mobile: 'Mobile number',
  address: 'Address',
  home: 'Pincode',
})
const insured = new Form({ name: 'Name', born: 'Date of birth' })

export const review: Station<ProposalReview> = {
  look(page, { family, price }) {
    contact.compare(factsOfContact(page.proposer), family.buyer)
    for (const person of family.insured)
      insured.compare(page.insuredFacts(ownOf(page.memberDetails, family, person)), person)
    const { Premium } = page.policyFacts
    if (Math.abs(figure(Premium) - price) >= 1) throw new Fault(`premium ${Premium}, but agreed to ${price}`)
  },

  detours(page, agent) {
    const { buyer } = agent.family
    const question = agent.pick(['mobile', 'email', 'address'] as const)
    const answer = agent.pick(buyer.could[question])
    return {
      [`${question}: ${answer}`]: () => {
        page.openTab('Contact')
        page.onEditContactDetails()
        card.enter(page.proposer, buyer, { [question]: answer })
        page.saveContactData()
      },
      ...emailing(page, agent),
    }
  },

  goOn: (page, agent) => agent.tap(page.proceedVerifyPage()),
}
