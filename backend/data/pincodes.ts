type Area = [city: string, state: string, zone: string]

/** Cities by the first three digits of their pincodes, and the zone that some products price by. */
const cities: Record<string, Area> = {
  122: ['Gurugram', 'Haryana', '1'],
  141: ['Ludhiana', 'Punjab', '2'],
  201: ['Noida', 'Uttar Pradesh', '1'],
  208: ['Kanpur', 'Uttar Pradesh', '3'],
  221: ['Varanasi', 'Uttar Pradesh', '3'],
  248: ['Dehradun', 'Uttarakhand', '3'],
  380: ['Ahmedabad', 'Gujarat', '2'],
  390: ['Vadodara', 'Gujarat', '2'],
  395: ['Surat', 'Gujarat', '2'],
  403: ['Panaji', 'Goa', '3'],
  411: ['Pune', 'Maharashtra', '2'],
  440: ['Nagpur', 'Maharashtra', '3'],
  452: ['Indore', 'Madhya Pradesh', '3'],
  530: ['Visakhapatnam', 'Andhra Pradesh', '3'],
  570: ['Mysuru', 'Karnataka', '3'],
  605: ['Puducherry', 'Puducherry', '3'],
  641: ['Coimbatore', 'Tamil Nadu', '3'],
  682: ['Kochi', 'Kerala', '3'],
  831: ['Jamshedpur', 'Jharkhand', '3'],
  834: ['Ranchi', 'Jharkhand', '3'],
}

/** All other pincodes count as their region's main city. `upTo` is the region's highest first two digits. */
const regions: [upTo: number, Area][] = [
  [11, ['New Delhi', 'Delhi', '1']],
  [13, ['Ambala', 'Haryana', '2']],
  [15, ['Amritsar', 'Punjab', '3']],
  [16, ['Chandigarh', 'Chandigarh', '2']],
  [17, ['Shimla', 'Himachal Pradesh', '3']],
  [19, ['Jammu', 'Jammu and Kashmir', '3']],
  [28, ['Lucknow', 'Uttar Pradesh', '3']],
  [34, ['Jaipur', 'Rajasthan', '3']],
  [39, ['Rajkot', 'Gujarat', '3']],
  [40, ['Mumbai', 'Maharashtra', '1']],
  [44, ['Nashik', 'Maharashtra', '3']],
  [48, ['Bhopal', 'Madhya Pradesh', '3']],
  [49, ['Raipur', 'Chhattisgarh', '3']],
  [50, ['Hyderabad', 'Telangana', '2']],
  [53, ['Vijayawada', 'Andhra Pradesh', '3']],
  [56, ['Bengaluru', 'Karnataka', '2']],
  [59, ['Hubballi', 'Karnataka', '3']],
  [60, ['Chennai', 'Tamil Nadu', '2']],
  [66, ['Madurai', 'Tamil Nadu', '3']],
  [69, ['Thiruvananthapuram', 'Kerala', '3']],
  [74, ['Kolkata', 'West Bengal', '2']],
  [77, ['Bhubaneswar', 'Odisha', '3']],
  [78, ['Guwahati', 'Assam', '3']],
  [79, ['Shillong', 'Meghalaya', '3']],
  [85, ['Patna', 'Bihar', '3']],
]

/** Every city that is served. */
export const areas: Area[] = [...Object.values(cities), ...regions.map(([, area]) => area)]

export function areaOf(pincode: string | number): Area | undefined {
  const digits = String(pincode)
  if (!/^[1-8]\d{5}$/.test(digits)) return undefined
  const region = Number(digits.slice(0, 2))
  return cities[digits.slice(0, 3)] ?? regions.find(([upTo]) => region <= upTo)?.[1]
}

/** Kerala takes a cess on premiums, beside the tax. */
export const isInKerala = (pincode: string | number = '') => areaOf(pincode)?.[1] === 'Kerala'
