import type { MemberCard } from '../../core/members'
import type { Purchase } from '../../core/sale'

const copy = <T>(record: T): T => JSON.parse(JSON.stringify(record))

/**
 * Takes the persons into a purchase as they are quoted now. Who is in it already keeps what was entered there,
 * but for what was answered otherwise since.
 */
export function goOnWith(purchase: Purchase, persons: MemberCard[]) {
  const { members, quoted } = purchase
  const places = placesIn(quoted, persons)
  purchase.members = persons.map((person, i) => {
    const before = quoted[places[i]]
    const changed = Object.entries(copy(person)).filter(
      ([name, value]) => JSON.stringify(value) !== JSON.stringify(before?.[name as keyof MemberCard]),
    )
    return { ...members[places[i]], ...Object.fromEntries(changed) } as MemberCard
  })
  purchase.quoted = copy(persons)
}

/**
 * Where each person stood before; -1 for a new one. An only son is "Son", and "Son1" beside a second one: whoever is
 * not found by title is the next of that relation who is left.
 */
function placesIn(before: MemberCard[], persons: MemberCard[]): number[] {
  const places = persons.map(({ title }) => before.findIndex(person => person.title === title))
  for (const [i, { code }] of persons.entries()) {
    if (places[i] < 0)
      places[i] = before.findIndex((card, place) => card.code === code && !places.includes(place))
  }
  return places
}

/** What the members' pages ask, and the proposer page lets correct. */
const corrected = [
  ...['age', 'ageText', 'maritalStatus', 'maritalCode'],
  ...['proposerNationality', 'occupationCode', 'occupationName'],
] as (keyof MemberCard)[]

/** Brings what was corrected in a purchase back to the quoted persons, where they were asked for it. */
export function takeCorrections(persons: MemberCard[], { members }: Purchase) {
  const places = placesIn(members, persons)
  for (const [i, person] of persons.entries()) {
    const correction = members[places[i]]
    if (!correction) continue
    // A quote may have a code of its own for the same status.
    const isSameStatus = person.maritalStatus === correction.maritalStatus
    const names = corrected.filter(name => person[name] && !(isSameStatus && name === 'maritalCode'))
    Object.assign(person, Object.fromEntries(names.map(name => [name, correction[name]])))
  }
}
