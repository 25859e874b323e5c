import type { SavingPage } from '../../src/kits/proposal/SavingPage'
import type { Agent } from './agent'

/** What the registry knows of the buyer. It replaces what was entered before, but later corrections stay. */
export function register({ definition }: SavingPage<object>, { family, pick }: Agent) {
  const { buyer } = family
  if (family.registered) return family.registered
  const [name, gender] = pick([
    ['', ''],
    [buyer.could.name[1], pick(buyer.could.gender)],
  ])
  if (name) buyer.says.name = name
  if (gender && definition.product.kyc !== 'plain') {
    buyer.says.gender = gender
    buyer.told.add('gender')
  }
  family.registered = { name, gender }
  return family.registered
}
