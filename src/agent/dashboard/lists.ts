import { listOf } from '../../core/answer'
import type { ListDefinition } from '../../kits/listing/PagedList'
import type { ProposalIds } from './resume'

/** What the back end tells of a policy, a proposal or a quote. */
export interface DashboardRow extends ProposalIds {
  createdOn?: string
  PolicyNo: string
  FirstName: string
  MobileNo: string
  Title: string
  ProductType?: string
  /** The quote number, as the agent knows it from the sale. */
  ReferenceNo?: string
  Premium: number | string
  /** The last day of an issued policy. */
  PolicyEndDate?: string
  /** The term of a quote, in years. */
  Term?: number | string
  /** The policy numbers of the parts of a combined cover. */
  PolicyNo_HOR?: string
  PolicyNo_HKL?: string
  PolicyNo_PA?: string
  PolicyNo_TOPUP?: string
}

export interface Period {
  fromdate: string
  todate: string
}
export const ALWAYS: Period = { fromdate: 'all', todate: 'all' }

/** The dates among a page's parameters. */
export const periodOf = ({ fromdate = 'all', todate = 'all' }: Partial<Period>): Period => ({
  fromdate,
  todate,
})

type Rows = ListDefinition<DashboardRow>['rows']

const details: Rows = ({ IncompletePolicies }) =>
  listOf<{ PolicyDetails?: DashboardRow }>(IncompletePolicies).map(({ PolicyDetails }) => PolicyDetails)

/** The service and the rows of each list, by the code of its tab. */
const lists = {
  policy_issued: ['GetPoliciesIssued', ({ Quotes }) => Quotes],
  policy_incomplete: ['GetIncompletePolicy', details],
  policy_rejected: ['GetRejectedPolicy', details],
  quotes_generated: ['GetQuotesGenerated', ({ Quotes }) => Quotes],
  e_proposal: ['EproposalStats', ({ EproposalResponseSet }) => EproposalResponseSet],
} satisfies Record<string, [string, Rows]>

export type ListName = keyof typeof lists

/** A list that is loaded as a whole. `wanted`: how many of its first rows to keep, if not all. */
export function wholeList(
  name: ListName,
  period: () => Partial<Period>,
  wanted: () => number | undefined,
): ListDefinition<DashboardRow> {
  const [method, rows] = lists[name]
  return {
    path: `Dashboard.svc/${method}`,
    record: period,
    rows: data => listOf(rows(data)).slice(0, wanted()),
    whole: ['PolicyNo', 'FirstName', 'MobileNo'],
  }
}

/** A list that the back end pages and searches. */
export function pagedList(name: ListName, period: Period): ListDefinition<DashboardRow> {
  const [method, rows] = lists[name]
  return {
    path: `Dashboard.svc/${method}_V1`,
    record: (PageNumber, searchText) => ({ ...period, PageNumber, searchText }),
    rows,
  }
}
