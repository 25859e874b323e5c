import type { App } from '../../app/app'
import { openOutside } from '../../core/outside'

interface AbhaEntry {
  ReturnCode: string
  Data?: { RedirectURL?: string }
}

/** Opens the web page where a customer gets a health-account number. */
export async function openHealthAccountPage(app: App) {
  const { service } = app
  try {
    const { ABHAProcessResult } = await service.whileLoading(service.createAbhaToken())
    const { ReturnCode, Data } = ABHAProcessResult as AbhaEntry
    if (ReturnCode === '200') openOutside(app, Data?.RedirectURL)
  } catch {
    service.showToast('Site Not Reachable Create Abha number through ABHA Website')
  }
}
