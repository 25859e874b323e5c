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

/** What the back end calls a marital status; whoever has told none counts as single. */
export const maritalCodeOf = (status: string) =>
  marriedStatusArray.find(({ code }) => code === status)?.maritalCode ?? 'S'
