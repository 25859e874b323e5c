import { now } from '../core/clock'
import { type VehicleData, withLists } from '../core/master-data'
import type { App } from './app'
import { startRequest } from './start-request'

const DAY = 24 * 60 * 60 * 1000
const keys = ['bikeMasterDetails', 'FourWheelersMasterDetails'] as const

/** The makes, models and other lists for vehicles. They are large and few need them, so the phone keeps them. */
export class VehicleLists {
  private coming?: Promise<void>

  constructor(private readonly app: App) {}

  private get areThere() {
    return keys.every(key => this.app.store.get(key))
  }

  /** Fetches the lists once a day, while nobody waits for them. */
  renew() {
    const age = now().getTime() - Number(this.app.store.get('vehicleListsTime') ?? 0)
    const areNew = this.areThere && age >= 0 && age < DAY
    if (!areNew) this.fetch()
  }

  /** Waits for the lists before a journey that needs them. If they do not come, its pages say what is missing. */
  async ready() {
    if (!this.areThere) await this.app.service.whileLoading(this.fetch(), 300)
  }

  private fetch() {
    this.coming ??= this.ask().finally(() => {
      this.coming = undefined
    })
    return this.coming
  }

  private async ask() {
    const { service } = this.app
    const path = 'RODazave.svc/GetMotorMasterDetails'
    const manner = { signedOut: true, quiet: true } as const
    const answer = await service.ask<Partial<VehicleData>>(path, startRequest(this.app), manner)
    if (answer?.ReturnCode === '0') this.keep(withLists(answer.Data ?? {}))
  }

  /** Stores the lists, which may also come with the other master data. A missing one stays as it was. */
  keep(lists: Partial<VehicleData>) {
    const { store } = this.app
    const sent = keys.filter(key => lists[key])
    for (const key of sent) store.setRecord(key, lists[key])
    if (sent.length) store.set('vehicleListsTime', String(now().getTime()))
  }
}
