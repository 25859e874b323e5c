const withoutIncome = ['STDN', 'UNEM', 'HSWF', 'STUD', 'RETR']

/** Students, housewives and the retired are asked for no income. */
export const earns = (occupationCode: string) => !withoutIncome.includes(occupationCode)

/** Nobody else is asked what he does and earns. */
export const asksOccupation = (relation: string) => ['SELF', 'SPOU'].includes(relation)
