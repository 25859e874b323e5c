import type { App } from '../../app/app'
import { VehicleLists } from '../../app/vehicle-lists'
import { figure } from '../../core/amounts'
import { listOf, type Refuse } from '../../core/answer'
import { removeSalutationCKYC } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import { type ProceedRequest, pricedRows } from '../../core/records'
import type { SessionValues } from '../../core/stores'
import { customerIds } from '../../kits/plans/kyc'
import { RegistryCheck } from '../../kits/plans/RegistryCheck'
import type { ProposerPage } from '../../kits/proposer/ProposerPage'

/** A proposal as the back end kept it; `data` is the request of its last save. */
interface HalfFilledDetails {
  ProductType: string
  data: string
  referenceNo: string
  QuotationID: string
  UID: string
  stage: string | number
}

const OTHER_BIRTH =
  'The KYC registry has another date of birth for the proposer. Please begin a new quote from the home page.'

type Saved = ProceedRequest & { details: HalfFilledDetails }

interface Way {
  page: string | ((app: App) => string)
  /** What its page needs: a proposal without all of it cannot be continued. */
  params(saved: Saved): object
  /** What else its pages read from the session. */
  session?(saved: Saved): SessionValues
  /** It is continued from every list of quotes, not from the whole one alone. */
  quotes?: true
  /** Its pages look things up in the lists of vehicles. */
  vehicles?: true
}

const cards = ({ Risk }: Saved) => ({
  buyPageMemberDetailsResult: Risk.MemberDetails,
  buyPageCardDetailsResult: Risk.CardDetails,
})

/** Each page's save holds the agent's medical information under one of two names. */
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

/** Under the numbers that the back end has for it, whatever the record says. */
const vehicle = (saved: Saved) => {
  const { QuotationID, UID } = saved.details
  return whole({ ...saved, QuotationID, UID })
}

/** Not every save tells it with the insured persons, but they were priced with it. */
function deductibleIn({ BeneficiaryDetails, CardDetails }: Saved['Risk']) {
  const rows = [...listOf(BeneficiaryDetails), ...(CardDetails ? pricedRows(CardDetails.Request) : [])]
  return figure(rows.find(({ Deductible }) => Deductible)?.Deductible) || undefined
}

/** Where a proposal is taken up again, by its `ProductType`: a line for each product. */
const ways = new Map(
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

/** Why a product's proposals are not taken up from a list: from one of `quotes` only those of some are. */
export function obstacleTo(productType = '', quotes = false): string | undefined {
  const way = ways.get(productType)
  if (way) return quotes && !way.quotes ? 'Please continue this under Incomplete Policies.' : undefined
  if (ways.has(productType)) return 'Proposals of this product cannot be continued. Please make a new quote.'
}

/** What names a proposal in a row of a list, as far as the row has it: whether that is enough the back end decides. */
export interface ProposalIds {
  QuotationID?: string
  UID?: string
  PID?: string
}

/** Fetches what was saved and opens its product's proposer page with it. */
export async function resume(
  app: App,
  { QuotationID = '', UID = '', PID = '' }: ProposalIds,
  refuse: Refuse,
  quotes = false,
) {
  const { service } = app
  if (!app.session.isSignedIn) return service.logoutOnTokenIssue()
  const record = { QuotationID, UID, PID }
  const answer = await service.ask<HalfFilledDetails>('Dashboard.svc/GetHalfFilledDetails', record)
  if (answer?.ReturnCode !== '0') return refuse(answer)
  const obstacle = obstacleTo(answer.Data?.ProductType, quotes)
  if (obstacle) return service.showToast(obstacle)
  const way = ways.get(answer.Data?.ProductType)
  const ready = way && prepared(way, answer.Data, record)
  if (!ready) return service.showToast('This cannot be continued in the app.')
  const page = typeof way.page === 'string' ? way.page : way.page(app)
  if (!(await isIdentified(app, page, ready, refuse))) return
  if (way.vehicles) await app.single(VehicleLists).ready()
  const params = { fromDashboardListing: 'true', ...ready.params }
  return app.nav.begin(page, params, () => {
    app.session.setAll(ready.session)
    app.session.sale.purchase.consents = ready.consents
  })
}

/** A quote can be e-mailed before anybody has asked the registry for its customer: then it is asked now. */
async function isIdentified(app: App, page: string, { saved, session }: Ready, refuse: Refuse) {
  if (session.ckyc_number || session.ReferenceNo) return true
  const Proposer = await app.nav.classOf(page)
  if (!Proposer) return false
  const { product } = (new Proposer(app, {}) as ProposerPage).definition
  const { referenceNo: ReferenceNo } = saved.details
  const [proposer = {} as MemberCard] = saved.Risk.MemberDetails ?? []
  const registry = new RegistryCheck(app, refuse)
  const known = await registry.ask({ ReferenceNo }, proposer, product.kyc)
  if (!registry.ProposalDatePopup) app.service.showToast(OTHER_BIRTH)
  if (!known || product.kyc === 'none') return !!known
  const { registered_name, gender } = known
  Object.assign(session, customerIds(known, ReferenceNo, product))
  proposer.proposerName = removeSalutationCKYC(registered_name ?? '') || proposer.proposerName
  proposer.Gender ||= gender ?? undefined
  return true
}

/** The members of these names are texts, though they may be all digits. */
const isTyped = /mobile|pincode|addr|abha/i

/** As they were typed: who keeps a request may make a number of digits, and nothing of an empty text. */
const asTyped = <T>(people: T): T =>
  people &&
  JSON.parse(JSON.stringify(people), (name, value) =>
    value === null || (typeof value === 'number' && isTyped.test(name)) ? String(value ?? '') : value,
  )

function requestIn(data: string): ProceedRequest {
  const { Client, Risk, ...request } = JSON.parse(data)
  return {
    ...request,
    Client: asTyped(Client),
    Risk: { ...Risk, MemberDetails: asTyped(Risk.MemberDetails) },
  }
}

/** What the customer ticked and the agent typed on the confirmation page, whose save is the last one. */
const consentsIn = ({ stage, wFlag, SentToOutSourcePrint, Client, Product }: Saved) => {
  // Until the customer is asked, a combined cover says "N" and 1 with every save; others are silent.
  const isAsked = Product ? wFlag === 'Y' || `${SentToOutSourcePrint}` === '0' : SentToOutSourcePrint != null
  return !wFlag || !(isAsked || Number(stage) >= 5)
    ? undefined
    : {
        termsConditionFive: wFlag === 'Y',
        termsConditionSix: !Number(SentToOutSourcePrint),
        adhaar: Client.AadharNo ?? '',
      }
}

type Ready = NonNullable<ReturnType<typeof prepared>>

/** Undefined where the record lacks what the page needs. */
function prepared(way: Way, found: HalfFilledDetails, row: Required<ProposalIds>) {
  try {
    const request = requestIn(found.data)
    const details = {
      ...found,
      data: JSON.stringify(request),
      referenceNo: found.referenceNo || request.Risk.CardDetails?.ReferenceNo || '',
      QuotationID: found.QuotationID || request.QuotationID || row.QuotationID,
      UID: found.UID || request.UID || row.UID,
    }
    const saved: Saved = { ...request, details }
    const { CKYCNo, CKYCRefNo, FirstName, Address1 } = saved.Client
    const params = way.params(saved)
    const isWhole = Object.values(params).every(value => value != null)
    const session: SessionValues = {
      ckyc_number: CKYCNo,
      ReferenceNo: CKYCRefNo,
      propName: FirstName,
      email: Address1?.EmailAddr,
      mobile: Address1?.MobileNo,
      ...way.session?.(saved),
    }
    return isWhole ? { saved, params, session, consents: consentsIn(saved) } : undefined
  } catch {
    return undefined
  }
}
