import type { Occupation } from '../AccidentMembers'

/** By class of risk: these can be insured without asking the back end. */
const byClass: Record<string, Record<string, string>> = {
  1: {
    ACCT: 'Accountant',
    ADVO: 'Advocate',
    AMEX: 'Admin Executive',
    BUS1: 'Businessman',
    COME: 'Computer Engineer',
    CONS: 'Consultant',
    DOCT: 'Doctor',
    EXEC: 'Executive',
    HROF: 'Human Resource Officer',
    HSWF: 'Housewife/ HouseHusband',
    MGR: 'Manager',
    OFFR: 'Officer',
    RETR: 'Retired',
    STDN: 'Student',
    SVCM: 'Service',
    TEAC: 'Teacher',
    UNEM: 'Unemployed',
  },
  2: {
    BULD: 'Builder',
    ENGR: 'Engineer (Non IT)',
    FARM: 'Farmer',
    MKTG: 'Marketing Executive',
    SALE: 'Salesmen',
    SPOT: 'Sports Person',
    TECH: 'Technician',
  },
}

export const occupations: Occupation[] = Object.entries(byClass).flatMap(([riskClass, titles]) =>
  Object.entries(titles).map(([code, title]) => ({ code, title, riskClass })),
)
