/** What a service of the back end answers. */
export interface Answer<Data = unknown> {
  ReturnCode: string
  ReturnMsg: string
  UserToken?: { TokenId?: string }
  Data: Data
}

/** The records of an answer as a list. The back end sends a single one without a list, and none as "" or null. */
export const listOf = <T>(records: T | (T | null | undefined)[] | null | undefined | ''): T[] =>
  [records].flat().filter(Boolean) as T[]

export const NO_ANSWER = 'Something went wrong! Please try again.'

/** Tells the user why a request was not granted; without an answer, that none came. */
export type Refuse = (answer?: Answer) => void

/** Why a request was not granted, as the user is told. */
export const reasonOf = (answer: Answer | undefined) => answer?.ReturnMsg || NO_ANSWER
