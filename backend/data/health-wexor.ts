/** What a person pays for a year, before tax, by the sum insured. */
export const wexorRates: Record<number, number> = { 10000: 254, 25000: 461, 50000: 923, 75000: 1384 }

export const wexorData = {
  WexorDiseases: [
    { code: 'CANC', title: 'Cancer' },
    { code: 'HEAR', title: 'Heart disease' },
    { code: 'STRK', title: 'Stroke' },
    { code: 'KIDN', title: 'Kidney failure' },
    { code: 'LIVR', title: 'Liver disease' },
  ],
}
