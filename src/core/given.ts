/** An answer, kept together with the question that it was given for. */
export interface Given<Answer> {
  question: string
  answer: Answer
}

export const given = <Answer>(question: unknown, answer: Answer): Given<Answer> => ({
  question: JSON.stringify(question),
  answer,
})

/** The kept answer, if it was given to this question; undefined if the question has changed since. */
export const answerTo = <Answer>(question: unknown, kept?: Given<Answer>): Answer | undefined =>
  kept?.question === JSON.stringify(question) ? kept.answer : undefined
