const fromBuild = import.meta.env
const here = globalThis.location?.href ?? 'http://localhost/'

/** The settings of a build; the defaults serve the local back end. */
export const settings = {
  /** Address of the back end, ending in "/". */
  baseUrl: fromBuild.VITE_BASE_URL ?? new URL('/insurer/', here).href,
  /** Key of requests before sign-in and of every enciphered answer: 16 characters. */
  defaultKey: fromBuild.VITE_DEFAULT_KEY ?? 'local-backend-01',
  /** Folder of the data files that come with the app. */
  packagedFiles: new URL('assets/', here).href,
  appVersion: '1.5.48',
  mapKey: fromBuild.VITE_MAP_KEY ?? '',
  /** The insurer's public list of hospitals and branches. */
  locatorHost: fromBuild.VITE_LOCATOR_HOST ?? '',
  /** Host of the health-account service, apart from the base address. */
  healthAccountService: fromBuild.VITE_HEALTH_ACCOUNT_SERVICE as string | undefined,
  healthAccountWeb: fromBuild.VITE_HEALTH_ACCOUNT_WEB ?? '',
  /** Where customers write when a message does not arrive. */
  customerCareEmail: fromBuild.VITE_CUSTOMER_CARE_EMAIL ?? 'care@insurer.example',
  insurerName: fromBuild.VITE_INSURER_NAME ?? 'the insurer',
  /** What customers may read about bank mandates; no link is shown without it. */
  EMandateURL: fromBuild.VITE_EMANDATE_URL ?? '',
}
export type Settings = typeof settings
