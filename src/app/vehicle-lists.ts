import { now } from '../core/clock'
import { type VehicleData, withLists } from '../core/master-data'
import type { App } from './app'
import { startRequest } from './start-request'

const DAY = 24 * 60 * 60 * 1000
const keys = ['bikeMasterDetails', 'FourWheelersMasterDetails'] as const

/** What there is to choose from for vehicles: large, and needed by few. The phone keeps it from one start to the next. */
export class VehicleLists {
  private coming?: Promise<void>

  constructor(private readonly app: App) {}

  private get areThere() {
    return keys.every(key => this.app.store.get(key))
  }

  /** Once a day, while nobody waits for them. */
  renew() {
    const age = now().getTime() - Number(this.app.store.get('vehicleListsTime') ?? 0)
    const areNew = this.areThere && age >= 0 && age < DAY
    if (!areNew) this.fetch()
  }

  /** Before a journey that chooses from them. Each page says itself what it lacks. */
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

  /** An insurer may send them with the other master data, too. What an answer lacks stays as it was. */
  keep(lists: Partial<VehicleData>) {
    const { store } = this.app
    const sent = keys.filter(key => lists[key])
    for (const key of sent) store.setRecord(key, lists[key])
    if (sent.length) store.set('vehicleListsTime', String(now().getTime()))
  }
}
