import { version } from '../../package.json'

const fromBuild = import.meta.env
const here = globalThis.location?.href ?? 'http://localhost/'
// Joined by hand, because `URL` would escape the braces.
const localMap = `${new URL('/insurer/', here).href}map/{z}/{x}/{y}.svg`

/** The settings of a build; the defaults serve the local back end. */
export const settings = {
  /** Address of the back end, ending in "/". */
  baseUrl: fromBuild.VITE_BASE_URL ?? new URL('/insurer/', here).href,
  /** Key of requests before sign-in and of every enciphered answer: 16 characters. */
  defaultKey: fromBuild.VITE_DEFAULT_KEY ?? 'local-backend-01',
  /** Folder of the data files that come with the app. */
  packagedFiles: new URL('assets/', here).href,
  appVersion: version,
  /** The pictures of a map service; "{z}", "{x}", "{y}" and "{key}" are filled in. No map is shown without it. */
  mapTiles: fromBuild.VITE_MAP_TILES ?? (fromBuild.VITE_BASE_URL ? '' : localMap),
  mapKey: fromBuild.VITE_MAP_KEY ?? '',
  /** Host of the health-account service, apart from the base address. */
  healthAccountService: fromBuild.VITE_HEALTH_ACCOUNT_SERVICE as string | undefined,
  healthAccountWeb: fromBuild.VITE_HEALTH_ACCOUNT_WEB ?? '',
  /** Where customers write when a message does not arrive. */
  customerCareEmail: fromBuild.VITE_CUSTOMER_CARE_EMAIL ?? 'care@insurer.example',
  insurerName: fromBuild.VITE_INSURER_NAME ?? 'the insurer',
  /** A web page about bank mandates for customers; no link is shown without it. */
  EMandateURL: fromBuild.VITE_EMANDATE_URL ?? '',
  /** The client code of a vehicle's previous insurance: the insurer's live services know another one than trials do. */
  motorClientCode: fromBuild.VITE_MOTOR_CLIENT_CODE ?? (fromBuild.VITE_BASE_URL ? '43207108' : '40012604'),
  /** What a vehicle's enquiry says while its owner is unknown. */
  unknownOwner: {
    mobile: fromBuild.VITE_UNKNOWN_OWNER_MOBILE ?? '9999999999',
    email: fromBuild.VITE_UNKNOWN_OWNER_EMAIL ?? 'unknown@insurer.example',
  },
}
export type Settings = typeof settings
