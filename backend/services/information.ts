import { type Place, places, statesWithCities } from '../data/places'
import type { Services } from '../protocol'

const found = (kind: Place['kind'], city: string, name = '') =>
  places.filter(
    place =>
      place.kind === kind &&
      (!city || place.city.toLowerCase() === city.toLowerCase()) &&
      place.name.toLowerCase().includes(name.trim().toLowerCase()),
  )

const rowOf = ({ address, lat, longitude }: Place) => ({ address, lat, longitude })

export const information: Services = {
  'NetworkLocator.svc/GetStateDetails': () => ({ Data: { Details: statesWithCities() } }),
  'NetworkLocator.svc/GetHospitalList': ({ cityORstate, hospital }) => {
    const hospitals = found('hospital', cityORstate, hospital).map(place => ({
      hospitalName: place.name,
      ...rowOf(place),
    }))
    return { Data: { Root: { hospitals } } }
  },
  'NetworkLocator.svc/GetBranchList': ({ cityORstate }) => {
    const Branches = found('branch', cityORstate).map(place => ({ area: place.name, ...rowOf(place) }))
    return { Data: { Root: { Branches } } }
  },
  'RODazave.svc/GetTwoWheelerEComJourney': (_, { baseUrl }) => ({ Data: `${baseUrl}partner/two-wheelers` }),
  'RODazave.svc/GetKnowledgeBaseData'({ ProductCode }, { baseUrl }) {
    const material = (Name: string, path: string) => ({
      Name,
      Url: `${baseUrl}${path}/${encodeURIComponent(ProductCode)}`,
      Product: ProductCode,
    })
    return {
      Data: {
        VideoData: [material('How to present it', 'films')],
        CollateralData: [material('Brochure for customers', 'brochures')],
      },
    }
  },
}
