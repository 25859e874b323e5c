export const UNDERWRITING =
  'Regret we cannot process proposal further on app as it requires medical underwriting. Please contact our nearest Branch office.'
