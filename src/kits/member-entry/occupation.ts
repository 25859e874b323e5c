const withoutIncome = ['STDN', 'UNEM', 'HSWF', 'STUD', 'RETR']

/** Students, housewives and the retired are asked for no income. */
export const earns = (occupationCode: string) => !withoutIncome.includes(occupationCode)

/** Nobody else is asked what he does and earns. */
export const asksOccupation = (relation: string) => ['SELF', 'SPOU'].includes(relation)

interface Occupation {
  code: string
  title: string
}

/** What a typed text may mean; nothing more once it names one. */
export function occupationsLike(typed: string, occupations: Occupation[]): Occupation[] {
  const text = typed.trim().toLowerCase()
  if (!text || occupationCalled(typed, occupations)) return []
  return occupations.filter(({ title }) => title.toLowerCase().includes(text)).slice(0, 6)
}

export const occupationCalled = (typed: string, occupations: Occupation[]) =>
  occupations.find(({ title }) => title.toLowerCase() === typed.trim().toLowerCase())
