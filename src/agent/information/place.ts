/** A hospital or a branch, as the back end knows it. */
export interface Place {
  hospitalName?: string
  /** Where a branch lies. */
  area?: string
  address?: string
  lat?: string | number | null
  longitude?: string | number | null
}

export const nameOf = ({ hospitalName, area }: Place) => hospitalName || area || 'No name'

/** Where it lies on a map. An empty text would be read as 0, a spot in the sea. */
export function coordinatesOf(
  lat: Place['lat'],
  longitude: Place['longitude'],
): [number, number] | undefined {
  const [north, east] = [lat, longitude].map(value => Number.parseFloat(String(value)))
  return Math.abs(north) <= 90 && Math.abs(east) <= 180 ? [north, east] : undefined
}
