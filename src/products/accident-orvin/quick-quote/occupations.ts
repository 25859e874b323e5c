import type { Occupation } from '../AccidentForm'

/** The occupations that the phone can price without the back end. */
const titles = {
  ACCT: 'Accountant',
  ADVO: 'Advocate',
  AMEX: 'Admin Executive',
  BULD: 'Builder',
  BUS1: 'Businessman',
  COME: 'Computer Engineer',
  CONS: 'Consultant',
  DOCT: 'Doctor',
  ENGR: 'Engineer (Non IT)',
  EXEC: 'Executive',
  FARM: 'Farmer',
  HROF: 'Human Resource Officer',
  HSWF: 'Housewife/ HouseHusband',
  MGR: 'Manager',
  MKTG: 'Marketing Executive',
  OFFR: 'Officer',
  RETR: 'Retired',
  SALE: 'Salesmen',
  SPOT: 'Sports Person',
  STDN: 'Student',
  SVCM: 'Service',
  TEAC: 'Teacher',
  TECH: 'Technician',
  UNEM: 'Unemployed',
}

/** Of the second class of risk; all others are of the first. */
const risky = ['BULD', 'ENGR', 'FARM', 'MKTG', 'SALE', 'SPOT', 'TECH']

export const occupations: Occupation[] = Object.entries(titles).map(([code, title]) => ({
  code,
  title,
  riskClass: risky.includes(code) ? '2' : '1',
}))
