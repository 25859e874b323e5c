import type { App } from '../../app/app'
import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import { type ProceedRequest, pricedRows } from '../../core/records'
import type { SessionValues } from '../../core/stores'

/** A proposal as the back end kept it; `data` is the request of its last save. */
export interface HalfFilledDetails {
  ProductType: string
  data: string
  referenceNo: string
  QuotationID: string
  UID: string
  stage: string | number
}

export type Saved = ProceedRequest & { details: HalfFilledDetails }

export interface Way {
  page: string | ((app: App) => string)
  /** What its page needs: a proposal without all of it cannot be continued. */
  params(saved: Saved): object
  /** What else its pages read from the session. */
  session?(saved: Saved): SessionValues
  /** It can be continued from every list of quotes, not only from the one that is loaded as a whole. */
  quotes?: true
  /** Its pages look things up in the lists of vehicles. */
  vehicles?: true
}

const cards = ({ Risk }: Saved) => ({
  buyPageMemberDetailsResult: Risk.MemberDetails,
  buyPageCardDetailsResult: Risk.CardDetails,
})

/** The medical information that the agent typed: pages save it under one of two names. */
const withMedicalData = (saved: Saved) => {
  const [first] = saved.Risk.BeneficiaryDetails ?? []
  return {
    ...cards(saved),
    additionalMedicalData: first?.AdditionalInformation || first?.additionalnformationDeclairation || '',
  }
}

const whole = ({ details, ...saved }: Saved) => ({
  saved,
  referenceNo: details.referenceNo,
  fromDashboardListing: true,
})

/** A vehicle's proposal goes on under the numbers that the back end has for it, whatever the saved record says. */
const vehicle = (saved: Saved) => {
  const { QuotationID, UID } = saved.details
  return whole({ ...saved, QuotationID, UID })
}

/** The deductible. Not every page saves it with the insured persons, but the priced request has it. */
function deductibleIn({ BeneficiaryDetails, CardDetails }: Saved['Risk']) {
  const rows = [...listOf(BeneficiaryDetails), ...(CardDetails ? pricedRows(CardDetails.Request) : [])]
  return figure(rows.find(({ Deductible }) => Deductible)?.Deductible) || undefined
}

/** Where a proposal is taken up again, by its `ProductType`: a line for each product. */
export const ways = new Map(
  Object.entries<Way | undefined>({
    HKL: { page: 'BuyProposerDetailsPage', params: cards, quotes: true },
    HealthLunor: { page: 'BuyLunorProposerDetailsPage', params: withMedicalData },
    YRV: {
      page: 'BuyYrvProposerDetailsPage',
      params: saved => ({ ...withMedicalData(saved), Risk: saved.Risk }),
    },
    healthorvin: { page: 'HorBuyProposerDetailsPage', params: cards, quotes: true },
    rellow: {
      page: 'HrwProposerDetailsPage',
      params: saved => ({
        ...cards(saved),
        buyPageBeneficiaryDetails: saved.Risk.BeneficiaryDetails,
        CoverType: saved.Risk.CoverType,
      }),
    },
    QuenbyBima: {
      page: 'QbBuyProposerDetailsPage',
      params: saved => ({ ...cards(saved), coPay: saved.Risk.CoPay }),
      quotes: true,
    },
    wexor: {
      page: 'WexproposerdetailsPage',
      params: ({ Risk }) => ({
        buyPageWexorMemberDetailsResult: Risk.MemberDetails,
        buyPageCardDetailsResult: Risk.CardDetails,
      }),
      session: ({ details }) => ({ quoteno: details.referenceNo, QuotationID: details.QuotationID }),
      quotes: true,
    },
    topup: {
      page: 'TProposerDetailsPage',
      params: ({ Risk }) => ({
        TbuyPageMemberDetailsResult: Risk.MemberDetails,
        TbuyPageCardDetailsResult: Risk.CardDetails,
        deductableAmount: deductibleIn(Risk),
      }),
      quotes: true,
    },
    pa: {
      page: ({ session }) =>
        session.get('isAllowedPATemplate') === '1'
          ? 'PaCrBuyProposerDetailsPage'
          : 'PaBuyProposerDetailsPage',
      params: ({ Risk, details }) => ({
        buyPageMemberDetailsResult: Risk.MemberDetails ?? [],
        buyPageCardDetailsResult: Risk.BeneficiaryDetails ?? [],
        paData: details,
      }),
      quotes: true,
    },
    Motor: { page: 'TwBuyProposerDetailsPage', params: vehicle, vehicles: true, quotes: true },
    fourwheeler: { page: 'FourWheelerBuyProposerDetailsPage', params: vehicle, vehicles: true },
    Combo: { page: 'CbBuyProposerDetailsPage', params: whole },
    // These are finished in one sitting: their definitions say `notResumed`.
    ZadidoDazar: undefined,
    MRW: undefined,
  }),
)

/**
 * Why a product's proposals cannot be continued from a list. `quotes`: it is the list of quotes that is loaded page by
 * page, from which only some products can be continued.
 */
export function obstacleTo(productType = '', quotes = false): string | undefined {
  const way = ways.get(productType)
  if (way) return quotes && !way.quotes ? 'Please continue this under Incomplete Policies.' : undefined
  if (ways.has(productType))
    return 'Proposals of this product cannot be continued. If nothing has been paid, please make a new quote.'
}
