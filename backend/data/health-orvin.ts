import type { PlanRow } from '../../src/core/master-data'

const plan = (plancode: string, title: string, lakhs: Record<string, number>): PlanRow => ({
  plancode,
  title,
  isquote: true,
  suminsured: Object.entries(lakhs).map(([sicode, sum]) => ({
    sicode,
    suminsured: sum * 1e5,
    suminsured_text: `${sum}L`,
  })),
})

/** Plans of Health Orvin. Their rates, which depend on the place, are packaged with the app. */
export const orvinData = {
  PlanType_HOR: [
    // A sum has one code in all plans. Children can be insured for one lakh, nobody else.
    plan('P001', 'GOLD', { si007: 1, si001: 3, si002: 5, si003: 10 }),
    plan('P002', 'PLATINUM', { si002: 5, si003: 10, si004: 15 }),
    plan('P004', 'DIAMOND', { si003: 10, si005: 25, si006: 50 }),
  ],
}
