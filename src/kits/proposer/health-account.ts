import type { App } from '../../app/app'
import { openOutside } from '../../core/outside'

interface AbhaEntry {
  ReturnCode: string
  Data?: { RedirectURL?: string }
}

function redirectIn({ ABHAProcessResult }: Record<string, unknown>) {
  const { ReturnCode, Data } = ABHAProcessResult as AbhaEntry
  return ReturnCode === '200' ? Data?.RedirectURL : undefined
}

/** Opens the web page where a customer gets a health-account number. `addressIn` finds its address in the answer. */
export async function openHealthAccountPage(app: App, addressIn = redirectIn) {
  const { service } = app
  try {
    openOutside(app, addressIn(await service.whileLoading(service.createAbhaToken())))
  } catch {
    service.showToast('Site Not Reachable Create Abha number through ABHA Website')
  }
}
