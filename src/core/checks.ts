export const matchEmail = (text: string) => /^[\w.+-]+@([a-z\d-]+\.)+[a-z\d]{2,}$/i.test(text)

export const isValidMobile = (text: string) => /^[6-9]\d{9}$/.test(text)

export const matchPan = (text: string) => /^[a-z]{5}\d{4}[a-z]$/i.test(text)

/** Body-mass index of a height in centimetres and a weight in kilograms, with two decimals. */
export const getBMI = (height: number | string, weight: number | string) =>
  (Number(weight) / (Number(height) / 100) ** 2).toFixed(2)

/** A registered name without the salutation before it. */
export const removeSalutationCKYC = (name: string) =>
  name.trim().replace(/^(mr|mrs|ms|mx|miss|master|dr|prof|shri|smt|kumari)(\.\s*|\s+)(?=\S)/i, '')
