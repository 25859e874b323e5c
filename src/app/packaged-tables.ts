import type { App } from './app'

interface ZoneRow {
  Zone: string | number
}
interface OrvinTables {
  hor_pincode: { Pincodes: (ZoneRow & { Pincode: string | string[] })[] }
  hor_premium: { Zones: (ZoneRow & { Plans: unknown[] })[] }
}

/** The premium tables that come with the app, for quotes without the back end. */
export function storePackagedTables(app: App) {
  const { store, service } = app
  const read = async <T>(file: string, wrapper: string, keep: (content: T) => void) => {
    const answer = await service.packagedFile<Record<string, { ReturnCode: string } & T>>(file)
    if (answer?.[wrapper]?.ReturnCode === '0') keep(answer[wrapper])
  }

  read<{ Data_Offline: OrvinTables }>('BootstrapDetails_HOR.json', 'BootstrapDetails_HORResult', tables => {
    const { Pincodes } = tables.Data_Offline.hor_pincode
    const { Zones } = tables.Data_Offline.hor_premium
    store.setRecord('hor_premium_data_offline', Pincodes)
    store.setRecord('hor_premium_data_offline_zone_plan', Zones)
    const known = ({ Zone }: ZoneRow) => ['1', '2', '3'].includes(String(Zone))
    for (const row of Pincodes.filter(known)) store.set(`hor_premium_zone_${row.Zone}`, String(row.Pincode))
    for (const row of Zones.filter(known)) store.setRecord(`hor_premium_zone_${row.Zone}_plan`, row.Plans)
  })
  read<{ Data_Offline: object }>('BootstrapDetails_HRW.json', 'BootstrapDetails_HRWResult', tables =>
    store.setRecord('AppData_hor', tables.Data_Offline),
  )
  read<{ Data: object }>('BootstrapDetails_HNR.json', 'GetBootstrapDetails_HNRResult', tables =>
    store.setRecord('AppData_HNR', tables.Data),
  )
}
