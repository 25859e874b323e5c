import type { App } from '../../app/app'
import type { Refuse } from '../../core/answer'
import { openOutside, safeAddress } from '../../core/outside'

export const NO_DOCUMENT = 'The insurer has sent no address for this document.'

/** Asks for a policy's document and opens it. `refuse` tells the user why there is none. */
export async function openDocument(
  app: App,
  policyno: string,
  refuse: Refuse,
  path = 'Dashboard.svc/GetPDFDashboard',
) {
  const { service, session } = app
  if (!session.isSignedIn) return service.logoutOnTokenIssue()
  const record = { username: session.get('username'), policyno }
  const answer = await service.ask<{ PdfLink?: string } | null>(path, record)
  if (answer?.ReturnCode !== '0') return refuse(answer)
  const address = answer.Data?.PdfLink
  if (!safeAddress(address)) return service.showToast(NO_DOCUMENT)
  if (answer.ReturnMsg) service.showToast(answer.ReturnMsg)
  openOutside(app, address)
}
