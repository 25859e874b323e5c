import { Hono } from 'hono'
import { html } from 'hono/html'
import { plainDate } from '../dates'
import type { State } from '../records'
import { kycCase } from '../services/kyc'
import { form, page, refusal, visit } from './page'

const salutations: Record<string, string> = { M: 'MR', F: 'MS', T: 'MX' }

/** Plays the KYC registry: a form asks what the registry is to know of the proposer. */
export function kycPages(state: State, now: () => Date) {
  const app = new Hono().basePath('/KYC').onError(refusal)

  app.get('/CKYCRequest.aspx', c => {
    const { query, record, context, returnTo } = visit(c, state, now())
    const { id, born } = kycCase(record.proposal_id, context)
    const { request, tokenID, outcome, name, gender, number } = query
    if (outcome === 'failed') {
      delete state.kycResults[id]
      return returnTo('KYCFailed.aspx')
    }
    if (outcome) {
      state.kycResults[id] = {
        ckyc_number: number,
        registered_name: `${salutations[gender] ?? ''} ${name}`.trim(),
        // Some records have the date of birth in `age`, with the year first.
        ...(/^\d{4}-/.test(query.dob)
          ? { dob: null, age: query.dob }
          : { dob: plainDate(query.dob) ?? '', age: null }),
        gender,
        email: '',
        mobile: '',
        c_address: '',
        p_address: '',
      }
      return returnTo(outcome === 'fetched' ? 'CKYCFetch.aspx' : 'KYCResponse.aspx')
    }
    const fields = html`<label>Name, instead of the typed one <input name="name" value="Arjun Nair"></label>
<label>Date of birth <input name="dob" value="${plainDate(born) ?? ''}" placeholder="DD-MM-YYYY or YYYY-MM-DD"></label>
<label>Gender (M, F or T) <input name="gender" value="M"></label>
<label>KYC number, if there is one <input name="number" value="${`5${id.replace(/\D/g, '').slice(-13).padStart(13, '0')}`}"></label>`
    const buttons = { verified: 'Verify', fetched: 'Fetch', failed: 'Fail' }
    return c.html(page('KYC check', form({ request, tokenID }, fields, buttons)))
  })

  app.get('/KYCResponse.aspx', c => c.html(page('KYC check', 'The proposer was verified.')))
  app.get('/CKYCFetch.aspx', c => c.html(page('KYC check', 'The record of the proposer was fetched.')))
  app.get('/KYCFailed.aspx', c => c.html(page('KYC check', 'The proposer could not be verified.')))
  return app
}
