/** What a service of the back end answers. */
export interface Answer<Data = unknown> {
  ReturnCode: string
  ReturnMsg: string
  UserToken?: { TokenId?: string }
  Data: Data
}

export const NO_ANSWER = 'Something went wrong! Please try again.'

/** Why a request was not granted, as the user is told. */
export const reasonOf = (answer: Answer | undefined) => answer?.ReturnMsg || NO_ANSWER
