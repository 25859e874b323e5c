import { figure } from '../../core/amounts'

/** How many policies, proposals or quotes a day or a month brought. */
export interface DashboardStatRow {
  createdOn: string
  PolicyCount: number | string
}

export type Duration = 'all' | 'today' | 'week' | 'month'

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** The rows of a period that ends now. */
export function rowsOf(rows: DashboardStatRow[], duration: Duration, now: Date): DashboardStatRow[] {
  if (duration === 'all') return rows
  if (duration === 'today') {
    return rows.filter(({ createdOn }) => new Date(createdOn).toDateString() === now.toDateString())
  }
  const start = new Date(now)
  start.setDate(now.getDate() - (duration === 'week' ? 7 : 31))
  return rows.filter(({ createdOn }) => {
    const date = new Date(createdOn)
    return start < date && date < now
  })
}

export const countOf = (rows: DashboardStatRow[]) =>
  rows.reduce((sum, { PolicyCount }) => sum + figure(PolicyCount), 0)

/** A column for each month, whatever the year. */
export const monthly = (rows: DashboardStatRow[]) =>
  MONTHS.map((title, month) => ({
    title,
    value: countOf(rows.filter(({ createdOn }) => new Date(createdOn).getMonth() === month)),
  }))

/** The share of 500 open proposals, in percent; more than those give more than a hundred. */
export const shareOf = (count: number) => Math.round(count / 5)
