import dayjs from 'dayjs'
import { productNamed } from '../products/products'
import { type Context, Refusal, type Service, type Services, signedIn } from '../protocol'
import type { Offer, Policy, Proposal, Quote } from '../records'
import { isFound, onPage } from './lists'
import { ownPolicies } from './policies'
import { customerOf, ownProposal } from './proposals'
import { mustBeUnpaid } from './unpaid'

interface Deal {
  at: string
  row: Record<string, unknown>
}

/** An agent's business, newest first. Figures and lists both come from here. */
function business(context: Context) {
  const { state } = context
  const { username } = signedIn(context)
  const quotes = Object.values(state.quotes).filter(quote => quote.username === username)
  const policyOf = ({ QuotationID }: Quote) =>
    state.policies.find(policy => policy.QuotationID === QuotationID)
  const proposed = quotes.flatMap(quote => {
    const proposal = state.proposals[quote.QuotationID]
    return proposal ? [{ quote, proposal, policy: policyOf(quote) }] : []
  })
  const unsold = proposed.filter(({ policy }) => !policy)
  const proposalDeal = (
    { quote, proposal, policy }: (typeof proposed)[number],
    at = proposal.saved,
  ): Deal => ({
    at,
    // Only lists of proposals name the `PID`, not those of quotes.
    row: { ...dealRow(quote, proposal.offer, customerOf(proposal), proposal, policy), PID: proposal.pID },
  })
  return {
    issued: newestFirst(ownPolicies(context).map(issuedDeal)),
    incomplete: newestFirst(
      unsold.filter(({ proposal }) => !proposal.rejected).map(deal => proposalDeal(deal)),
    ),
    rejected: newestFirst(unsold.filter(({ proposal }) => proposal.rejected).map(deal => proposalDeal(deal))),
    quotes: newestFirst(
      quotes.flatMap(quote => {
        const proposal = state.proposals[quote.QuotationID]
        const { sentTo } = quote
        const offer = proposal?.offer ?? quote.offers[sentTo?.UID ?? '']
        const customer = proposal ? customerOf(proposal) : sentTo
        if (!offer || !customer) return []
        const row = dealRow(quote, offer, customer, proposal, policyOf(quote))
        return [{ at: quote.created, row: { ...row, Term: Number(offer.Duration) } }]
      }),
    ),
    eProposals: newestFirst(
      proposed.flatMap(deal => (deal.proposal.sent ? [proposalDeal(deal, deal.proposal.sent)] : [])),
    ),
  }
}

const newestFirst = (deals: Deal[]) => deals.toReversed().sort((a, b) => b.at.localeCompare(a.at))

const dealRow = (
  { QuotationID, RefrenceNo, productType }: Quote,
  { UID, premium }: Offer,
  { name, mobile }: { name: string; mobile?: string },
  proposal?: Proposal,
  policy?: Policy,
) => ({
  QuotationID,
  UID: proposal?.UID ?? UID,
  ReferenceNo: RefrenceNo,
  ProductType: productType,
  Title: productNamed(productType).title,
  Premium: premium,
  FirstName: name ?? '',
  MobileNo: mobile ?? '',
  PolicyNo: policy?.PolicyNo ?? '',
})

const issuedDeal = ({ holder, title, issued, end, premium, QuotationID, PolicyNo }: Policy): Deal => ({
  at: issued,
  row: {
    QuotationID,
    Title: title,
    Premium: premium,
    FirstName: holder.name,
    MobileNo: holder.mobile,
    PolicyNo,
    PolicyEndDate: `${end}T23:59:59`,
  },
})

/** What happened in a period: "all", a period's name, or two dates "DD-MM-YYYY", both included. */
function within(deals: Deal[], { fromdate, todate }: Record<string, string>, now: Date): Deal[] {
  const days = { today: 0, weekly: 7, monthly: 31 }[fromdate]
  const day = (date?: string) =>
    /^\d{2}-\d{2}-\d{4}$/.test(date ?? '') ? date?.split('-').reverse().join('-') : ''
  const from = days === undefined ? day(fromdate) : dayjs(now).subtract(days, 'day').format('YYYY-MM-DD')
  const to = day(todate)
  return deals.filter(({ at }) => {
    const date = dayjs(at).format('YYYY-MM-DD')
    return (!from || date >= from) && (!to || date <= to)
  })
}

type Kind = keyof ReturnType<typeof business>

/** Two services for one list: `name` gives it whole, `name` with "_V1" page by page, and searched. */
function lists(name: string, kind: Kind, data: (rows: object[]) => object): Services {
  const found = (record: any, context: Context) =>
    within(business(context)[kind], record, context.now).map(({ at, row }) => ({
      ...row,
      createdOn: dayjs(at).format('DD-MM-YYYY HH:mm'),
    }))
  return {
    [`Dashboard.svc/${name}`]: (record, context) => ({ Data: data(found(record, context)) }),
    [`Dashboard.svc/${name}_V1`](record, context) {
      const all = (found(record, context) as Record<string, unknown>[]).filter(row =>
        isFound(record.searchText, [row.PolicyNo, row.FirstName, row.MobileNo]),
      )
      const rows = onPage(record.PageNumber, all)
      if (!rows.length) throw new Refusal('There are no further records.', '101')
      return { Data: data(rows) }
    },
  }
}

const quotes = (Quotes: object[]) => ({ Quotes })
const details = (rows: object[]) => ({ IncompletePolicies: rows.map(PolicyDetails => ({ PolicyDetails })) })

const statistics: Service = (record, context) => {
  const { issued, incomplete, rejected, quotes } = business(context)
  const rows = (deals: Deal[]) =>
    within(deals, record, context.now).map(({ at }) => ({
      createdOn: dayjs(at).format('YYYY-MM-DDTHH:mm:ss'),
      PolicyCount: 1,
    }))
  const detailed = (deals: Deal[]) => rows(deals).map(PolicyDetails => ({ PolicyDetails }))
  return {
    Data: {
      AllPoliciesIssued: detailed(issued),
      AllQuotes: rows(quotes),
      IncompletePolicies: detailed(incomplete),
      AllRejectedPolicies: detailed(rejected),
    },
  }
}

/** Counted by month, or by day for the shorter periods. */
const countedStatistics: Service = (record, context) => {
  const { issued, incomplete, rejected, quotes } = business(context)
  const form = ['all', 'monthly'].includes(record.fromdate) ? 'MMM YYYY' : 'MM/DD/YYYY'
  const counted = (deals: Deal[]) => {
    const counts = new Map<string, number>()
    const found = within(deals, record, context.now)
    for (const { at } of found.toReversed()) {
      const createdOn = dayjs(at).format(form)
      counts.set(createdOn, (counts.get(createdOn) ?? 0) + 1)
    }
    const PolicyData = [...counts].map(([createdOn, PolicyCount]) => ({ createdOn, PolicyCount }))
    return { PolicyData, AllCount: found.length }
  }
  return {
    Data: {
      AllPolicyIssued: counted(issued),
      AllQuotesGenerated: counted(quotes),
      AllIncompletePolicy: counted(incomplete),
      AllRejectedPolicy: counted(rejected),
    },
  }
}

const savedProposal: Service = (record, context) => {
  const { QuotationID, UID, text, stage } = ownProposal(record, context)
  mustBeUnpaid(QuotationID, context.state)
  const { productType, RefrenceNo } = context.state.quotes[QuotationID]
  const ids = { referenceNo: RefrenceNo, QuotationID, UID }
  return { Data: { ProductType: productType, data: text, ...ids, stage: Number(stage) } }
}

export const dashboard: Services = {
  'Dashboard.svc/GetDashBoardStats': statistics,
  'Dashboard.svc/GetDashBoardStats_V1': countedStatistics,
  'Dashboard.svc/GetDashboardBanners': () => ({
    Data: { Banner: [{ Title: 'Renew in time', Text: 'Call customers a month before their cover ends.' }] },
  }),
  ...lists('GetPoliciesIssued', 'issued', quotes),
  ...lists('GetIncompletePolicy', 'incomplete', details),
  ...lists('GetRejectedPolicy', 'rejected', details),
  ...lists('GetQuotesGenerated', 'quotes', quotes),
  ...lists('EproposalStats', 'eProposals', EproposalResponseSet => ({ EproposalResponseSet })),
  'Dashboard.svc/GetHalfFilledDetails': savedProposal,
}
