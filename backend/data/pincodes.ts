/** Cities by the first three digits of their pincodes, and the zone that some products price by. */
const areas: Record<string, [city: string, state: string, zone: string]> = {
  110: ['New Delhi', 'Delhi', '1'],
  122: ['Gurugram', 'Haryana', '1'],
  160: ['Chandigarh', 'Chandigarh', '2'],
  201: ['Noida', 'Uttar Pradesh', '1'],
  226: ['Lucknow', 'Uttar Pradesh', '3'],
  302: ['Jaipur', 'Rajasthan', '3'],
  380: ['Ahmedabad', 'Gujarat', '2'],
  390: ['Vadodara', 'Gujarat', '2'],
  395: ['Surat', 'Gujarat', '2'],
  400: ['Mumbai', 'Maharashtra', '1'],
  411: ['Pune', 'Maharashtra', '2'],
  440: ['Nagpur', 'Maharashtra', '3'],
  500: ['Hyderabad', 'Telangana', '2'],
  560: ['Bengaluru', 'Karnataka', '2'],
  600: ['Chennai', 'Tamil Nadu', '2'],
  682: ['Kochi', 'Kerala', '3'],
  695: ['Thiruvananthapuram', 'Kerala', '3'],
  700: ['Kolkata', 'West Bengal', '2'],
  751: ['Bhubaneswar', 'Odisha', '3'],
  800: ['Patna', 'Bihar', '3'],
}

export const areaOf = (pincode: string) => (/^\d{6}$/.test(pincode) ? areas[pincode.slice(0, 3)] : undefined)
