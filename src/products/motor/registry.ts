import type { App } from '../../app/app'
import { type Answer, listOf } from '../../core/answer'
import type { VehicleModel } from '../../core/master-data'
import { registryDate } from './dates'
import { masterDetails, modelsOf } from './models'
import type { VehicleJourney } from './VehicleJourney'

/** What the registry tells of a number. Any of it may be missing. */
export interface Certificate {
  similarities?: { code?: string } | { code?: string }[]
  [member: `rc_${string}`]: string | undefined
}

interface Registered {
  response_code: string
  response_msg: string
  result?: Certificate
}

/** Where the back end only passes on another service's answer, `response_msg` has the reason for a refusal. */
export function withReason(answer?: Answer<{ response_msg?: string } | null>): Answer | undefined {
  const reason = answer?.Data?.response_msg
  const tells = reason && reason !== 'Success' && answer.ReturnCode !== '807'
  return tells ? { ...answer, ReturnMsg: reason } : answer
}

/** Asks which car has this number, and whose it is. */
export async function lookUp(app: App, reg_no: string) {
  const record = { reg_no, consent: 'Y', content_txt: 'test RC no verification' }
  const answer: Answer<Registered> | undefined = await app.service.ask(
    'FourWQuoteEnquiry.svc/VerifyRCDetailsValidRCNo_FourW',
    record,
  )
  const { response_code, result } = answer?.Data ?? {}
  const isFound = answer?.ReturnCode === '0' && String(response_code) === '101'
  if (!isFound) return { answer: withReason(answer) }
  return { certificate: result ? asTexts(result) : undefined }
}

/** Numbers and years may come as numbers, and what is unknown as `null`. */
const asTexts = (found: Certificate) =>
  Object.fromEntries(
    Object.entries(found)
      .filter(([, value]) => value != null)
      .map(([name, value]) => [name, typeof value === 'number' ? String(value) : value]),
  ) as Certificate

/** Leaves out what the registry does not know, so that typed answers stay. */
const known = (texts: Record<string, string | undefined>) =>
  Object.fromEntries(Object.entries(texts).filter(([, text]) => text))

/** Fills the records with what was found: dates, year and model in the app's own form. */
export function takeOver(app: App, { answers, owner }: VehicleJourney, found: Certificate) {
  const model = modelOf(modelsOf(app, 'car'), found)
  answers.isFound = true
  Object.assign(
    answers.bikeDetails,
    model && { makeModelCode: model.VehCode, make: model.MakeName1, bodyType: model.BodyType ?? '' },
    known({ regDate: registryDate(found.rc_regn_dt), manuFactYear: found.rc_manu_month_yr?.slice(-4) }),
  )
  if (model) Object.assign(answers.bikeMasterDetails, masterDetails(model))
  if (found.rc_pincode) answers.home = { pincode: found.rc_pincode, city: '', state: '' }
  Object.assign(
    answers.hypothecationDetails,
    found.rc_insurance_comp && { previousPolicyName: found.rc_insurance_comp, PolicyInsurerCode: '' },
    known({
      engineNumber: found.rc_eng_no,
      chasisNumber: found.rc_chasi_no,
      previousPolicyNumber: found.rc_insurance_policy_no,
      polExpDate: registryDate(found.rc_insurance_upto),
    }),
  )
  const { purchase } = app.session.sale
  if (purchase.buyer) return
  // The registered owner is expected to buy.
  const proposerName = found.rc_owner_name || found.rc_owner_first_name || ''
  purchase.buyer = proposerName
  app.session.set('propName', proposerName)
  Object.assign(owner, {
    proposerName,
    address: found.rc_permanent_address ?? '',
    address2: found.rc_present_address ?? '',
  })
}

/** The model that the registry finds most similar, else the one that it names. */
function modelOf(models: VehicleModel[], { similarities, rc_maker_model }: Certificate) {
  const named = (text?: string) =>
    text && models.find(({ Make }) => Make.toUpperCase().includes(String(text).toUpperCase()))
  return named(listOf(similarities)[0]?.code) || named(rc_maker_model) || undefined
}
