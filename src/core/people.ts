export const marriedStatusArray = [
  { code: 'Single', title: 'Single', maritalCode: 'S' },
  { code: 'Married', title: 'Married', maritalCode: 'M' },
  { code: 'Live-In Partner', title: 'Live in relationship', maritalCode: 'L' },
  { code: 'Divorced', title: 'Divorced', maritalCode: 'D' },
  { code: 'Widow / Widower', title: 'Widow / Widower', maritalCode: 'W' },
]
export const nationalityList = [
  { code: 'Indian', title: 'Indian' },
  { code: 'N', title: 'NRI' },
  { code: 'O', title: 'Others' },
]

/**
 * The marital statuses that a product offers. `partner` is its spelling of "Live-In Partner"; without it that
 * status is not on offer. A status whose letter is not among `codes` goes out as "S".
 */
export const statusesOf = (partner?: string, codes = 'MLDW') =>
  marriedStatusArray
    .map(status => (status.maritalCode === 'L' ? { ...status, code: partner ?? '' } : status))
    .filter(({ code }) => code)
    .map(status => ({
      ...status,
      maritalCode: codes.includes(status.maritalCode) ? status.maritalCode : 'S',
    }))

/** The back end's letter for a marital status. Without a status a person counts as single. */
export const maritalCodeOf = (status: string, statuses = marriedStatusArray) =>
  statuses.find(({ code }) => code === status)?.maritalCode ?? 'S'

/** The marital status as it is sent: "Single" if the product has no letter for it, whatever the screens show. */
export const sentStatus = ({ maritalStatus, maritalCode }: { maritalStatus: string; maritalCode: string }) =>
  maritalCode === 'S' ? 'Single' : maritalStatus
