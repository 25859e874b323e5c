import dayjs from 'dayjs'
import { Hono } from 'hono'
import { rupees } from '../../src/core/amounts'
import type { Policy, State } from '../records'
import { pdf } from './pdf'

/** The policy documents that customers and agents open. */
export function documentPages(state: State) {
  const app = new Hono()
  app.get('/documents/:file', c => {
    const policy = state.policies.find(({ document }) => document === c.req.param('file'))
    if (!policy) return c.notFound()
    return c.body(new Uint8Array(policyDocument(policy)), 200, {
      'Content-Type': 'application/pdf',
      'Content-Disposition': `inline; filename="${policy.PolicyNo}.pdf"`,
    })
  })
  app.get('/uploads/:id', c => {
    const upload = state.uploads.find(({ Id }) => Id === c.req.param('id'))
    if (!upload) return c.notFound()
    // Whatever was sent, a browser must never take it for a page of the app.
    return c.body(new Uint8Array(Buffer.from(upload.base64, 'base64')), 200, {
      'Content-Type': 'application/pdf',
      'X-Content-Type-Options': 'nosniff',
    })
  })
  return app
}

const day = (text: string) => dayjs(text).format('DD-MM-YYYY')

function policyDocument({ holder, covers, Installment, ...policy }: Policy): Buffer {
  const premium = rupees(policy.premium)
  return pdf(`Policy ${policy.PolicyNo}`, [
    { text: policy.title, size: 20, bold: true },
    { text: 'Policy schedule', size: 12 },
    { label: 'Policy number', text: policy.PolicyNo, gap: 24 },
    { label: 'Policyholder', text: holder.name },
    { label: 'Address', text: holder.address },
    { label: 'Contact', text: `${holder.mobile}, ${holder.email}` },
    { label: 'Period of cover', text: `${day(policy.start)} to ${day(policy.end)}` },
    {
      label: 'Premium with tax',
      text: Installment === 'FULL' ? `${premium}, paid in full` : `${premium}, ${Installment.toLowerCase()}`,
    },
    { text: 'What is insured', size: 12, bold: true, gap: 24 },
    ...covers.flatMap(({ title, facts }) => [
      { text: title, bold: true, gap: 10 },
      ...facts.map(text => ({ text })),
    ]),
  ])
}
