import type { SumInsuredOption } from '../../core/sums'

/** A sum is chosen with its plan: "5 Lakhs, merrow". */
export const sumChoices = (options: SumInsuredOption[]) =>
  options.map(({ sicode, amtSelectedTitle, title }) => ({
    code: sicode,
    title: `${amtSelectedTitle}, ${title.toLowerCase()}`,
  }))
