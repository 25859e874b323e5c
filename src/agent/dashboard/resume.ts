import type { App } from '../../app/app'
import { VehicleLists } from '../../app/vehicle-lists'
import type { Refuse } from '../../core/answer'
import { removeSalutationCKYC } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import type { ProceedRequest } from '../../core/records'
import type { SessionValues } from '../../core/stores'
import { customerIds } from '../../kits/plans/kyc'
import { RegistryCheck } from '../../kits/plans/RegistryCheck'
import type { ProposerPage } from '../../kits/proposer/ProposerPage'
import { type HalfFilledDetails, obstacleTo, type Saved, type Way, ways } from './resumable'

/** The ids of a proposal in a list. A row may lack some of them: the back end decides whether the others are enough. */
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

/** Whether the KYC registry knows the customer. If it was not asked before the quote was e-mailed, it is asked now. */
async function isIdentified(app: App, page: string, { saved, session }: Ready, refuse: Refuse) {
  if (session.ckyc_number || session.ReferenceNo) return true
  const Proposer = await app.nav.classOf(page)
  if (!Proposer) return false
  // Only an instance of the page has its definition.
  const { product } = (new Proposer(app, {}) as ProposerPage).definition
  const { referenceNo: ReferenceNo } = saved.details
  const [proposer = {} as MemberCard] = saved.Risk.MemberDetails ?? []
  const registry = new RegistryCheck(app, refuse)
  const known = await registry.ask({ ReferenceNo }, proposer, product.kyc)
  if (!registry.ProposalDatePopup)
    app.service.showToast(`${registry.otherBirth} Please begin a new quote from the home page.`)
  if (!known || product.kyc === 'none') return !!known
  const { registered_name, gender } = known
  Object.assign(session, customerIds(known, ReferenceNo, product))
  proposer.proposerName = removeSalutationCKYC(registered_name ?? '') || proposer.proposerName
  proposer.Gender ||= gender ?? undefined
  return true
}

/** The members of these names are texts, though they may be all digits. */
const isTyped = /mobile|pincode|addr|abha/i

/** As they were typed: a stored request may have numbers in place of digits, and `null` in place of empty texts. */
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
  // Before the customer was asked, a combined cover sends "N" and 1 with every save. Others do not mention the print.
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

/** What is needed to continue a proposal; undefined if the record lacks something that the page needs. */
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
