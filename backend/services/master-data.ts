import { appData } from '../data/app-data'
import { merrowTables } from '../data/health-merrow'
import { areaOf } from '../data/pincodes'
import { carModels, vehicleData } from '../data/vehicles'
import { Refusal, type Services } from '../protocol'

const tables = (Data: object) => ({ signedOut: true as const, answer: () => ({ Data }) })

const dropDowns: Record<string, string[][]> = {
  RP: [
    ['Health', 'HKL', 'HKL-26-01-0000123-00-000'],
    ['Motor', 'motor', 'CAR-26-01-0000123-00-000'],
  ],
  PG: [
    ['Pay online now', 'online', ''],
    ['Payment link', 'link', ''],
    ['Cheque', 'cheque', ''],
  ],
}

/** What the app offers to choose from. */
export const masterData: Services = {
  'RODazave.svc/Bootstrap': tables(appData),
  'MRWQuoteEnquiry.svc/GetBootstrapDetails_MRW': tables(merrowTables),
  'RODazave.svc/GetMotorMasterDetails': tables(vehicleData),
  'RODazave.svc/GetMakeModel': () => ({
    Data: { GetMakeModel: JSON.stringify(carModels), response_msg: 'Success' },
  }),
  'RODazave.svc/GetDropDownValues': {
    signedOut: true,
    plainRequest: true,
    answer({ sType }) {
      const rows = dropDowns[sType] ?? []
      const liDropDown = rows.map(([DisplayValue, StoreValue, Placeholder]) => ({
        DisplayValue,
        StoreValue,
        Placeholder,
      }))
      return { Data: { liDropDown } }
    },
  },
  'RODazave.svc/GetPinDetails'({ pin }) {
    const area = areaOf(pin)
    if (!area) throw new Refusal('We do not serve this pincode.', '801')
    const [city, state, Zone] = area
    return { Data: { city, state, Zone } }
  },
}
