import { figure } from '../../core/amounts'
import { pricedRows } from '../../core/records'
import type { ProposerDefinition } from './definition'

/** For products with a guideline on low sums insured in some cities: it holds for sums below the limits of the city. */
export const cityGuideline =
  (
    limits: Record<string, [individual: number, floater: number]>,
  ): NonNullable<ProposerDefinition['cityNotice']> =>
  ({ city = '' }, { Request, ptTitle }) => {
    const [{ SumInsured }] = pricedRows(Request)
    const limit = limits[city]?.[ptTitle === undefined ? 1 : 0]
    return limit && figure(SumInsured) < limit
      ? `In ${city}, policies of this sum insured follow a guideline of their own. Please ask your branch.`
      : undefined
  }
