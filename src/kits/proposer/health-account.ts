import type { App } from '../../app/app'

interface AbhaEntry {
  ReturnCode: string
  Data?: { RedirectURL?: string }
}

/** Opens the web page where a customer gets a health-account number. */
export async function CreateAbha({ service, phone }: App) {
  service.presentServiceLoading()
  try {
    const { ABHAProcessResult } = await service.createAbhaToken()
    const { ReturnCode, Data } = ABHAProcessResult as AbhaEntry
    const address = Data?.RedirectURL ?? ''
    const isSafe = address.startsWith('https:') || address.startsWith(service.baseUrl)
    if (ReturnCode === '200' && isSafe) phone.openBrowser(address)
  } catch {
    service.showToast('Site Not Reachable Create Abha number through ABHA Website')
  } finally {
    service.stopLoading()
  }
}
