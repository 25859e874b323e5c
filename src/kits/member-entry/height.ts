/** From one foot to seven, by inches: as typed, in centimetres, and as shown. */
export const heights = Array.from({ length: 73 }, (_, i) => {
  const [feet, inches] = [Math.floor(i / 12) + 1, i % 12]
  const text = `${feet}' ${inches}`
  return { text, val: (feet * 30.48 + inches * 2.54).toFixed(2), filledText: `${text}"` }
})

export const heightOf = (text: string) => heights.find(height => height.text === text)

/** Only digits are typed: the mark between feet and inches comes by itself. */
export const typedHeight = (text: string) => {
  const [feet = '', ...inches] = text.replace(/\D/g, '').slice(0, 3)
  return inches.length ? `${feet}' ${inches.join('')}` : feet
}
