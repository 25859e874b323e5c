import { Page } from '../../app/page'
import { coordinatesOf, type Place } from './place'

interface LocationParams {
  lat?: Place['lat']
  lang?: Place['lat']
  hospitaldetails?: Place
}

/** One place on a map. */
export class LocationmapPage extends Page<LocationParams> {
  static override view = () => import('./LocationmapView.vue')

  get place(): Place {
    return this.params.hospitaldetails ?? {}
  }

  /** Undefined where there is no map, or nothing to show on it. */
  get map() {
    const { mapTiles, mapKey } = this.app.settings
    const centre = coordinatesOf(this.params.lat, this.params.lang)
    return mapTiles && centre ? { tiles: mapTiles.replace('{key}', mapKey), centre } : undefined
  }
}
