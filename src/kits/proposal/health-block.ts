import type { MemberCard } from '../../core/members'
import type { Proposal } from './definition'

/** An insured person's habits, for insurers with medical questions of their own. */
export const healthOf = (
  { smoking, tobbacco }: MemberCard,
  insurer = 'Lunor',
  furtherHabits: object = {},
) => ({
  Smoking: String(smoking),
  Tobacco: tobbacco,
  ...furtherHabits,
  IsGoodHealth: 'Y',
  [`IsExisting${insurer}Policy`]: 'N',
})

/**
 * What these insurers are told of a person's health. `inserted` puts each group into the row, after the property
 * that it is named for. `declared`: the flag of an illness on the declaration page.
 */
export function healthBlock(
  { app, kind }: Proposal,
  card: MemberCard,
  health: object = healthOf(card),
  declared = false,
) {
  const information = app.session.sale.purchase.additionalnformationDeclairation
  const isConfirmed = kind === 'confirmation'
  const isDeclared = isConfirmed || kind === 'declaration'
  return {
    Weight: { ...health, AdditionalInformation: isDeclared || kind === 'proposer' ? information : '' },
    MedicalLoading: isDeclared
      ? {
          medicalDeclarationCover: isConfirmed ? !!card.medicalDeclarationCover : declared,
          medicalDeclaration: isConfirmed && card.medicalDeclaration,
        }
      : { additionalnformationDeclairation: information },
  }
}
