import dayjs from 'dayjs'
import { Hono } from 'hono'
import { appData } from '../data/app-data'
import { plainDate } from '../dates'
import type { Policy } from '../services/policies'
import type { State } from '../state'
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
  return app
}

const { Members, Members_HU } = appData.Masters
const relations = new Map([...Members_HU, ...Members].map(({ code, title }) => [code, title]))

const rupees = (amount: number) => `Rs. ${amount.toLocaleString('en-IN')}`
const day = (text: string) => dayjs(text).format('DD-MM-YYYY')

function policyDocument({ holder, insured, Installment, ...policy }: Policy): Buffer {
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
    { text: 'Insured persons', size: 12, bold: true, gap: 24 },
    ...insured.flatMap(({ name, relation, born, sumInsured, nominee }) => [
      { text: name, bold: true, gap: 10 },
      { text: `${relations.get(relation) ?? relation}, born ${plainDate(born)}, nominee ${nominee}` },
      { text: `Sum insured ${rupees(sumInsured)}${policy.floater ? ', shared by the family' : ''}` },
    ]),
  ])
}
