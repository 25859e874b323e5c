/** From one foot to seven, by inches: as typed, in centimetres, and as shown. */
export const heights = Array.from({ length: 73 }, (_, i) => {
  const [feet, inches] = [Math.floor(i / 12) + 1, i % 12]
  const text = `${feet}' ${inches}`
  return { text, val: (feet * 30.48 + inches * 2.54).toFixed(2), filledText: `${text}"` }
})

export const heightOf = (text: string) => heights.find(height => height.text === text)

/** The mark comes with the first digit and goes with it. */
export const typedHeight = (text: string) => (text.length === 1 ? `${text}' ` : text.length === 2 ? '' : text)
