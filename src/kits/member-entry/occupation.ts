const withoutIncome = ['STDN', 'UNEM', 'HSWF', 'STUD', 'RETR']

/** Students, housewives and the retired are asked for no income. */
export const earns = (occupationCode: string) => !withoutIncome.includes(occupationCode)

/** Only the proposer and the spouse are asked for occupation and income. */
export const asksOccupation = (relation: string) => ['SELF', 'SPOU'].includes(relation)
