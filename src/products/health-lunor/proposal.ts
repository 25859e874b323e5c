import { getCorrectAge } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'

export const healthOf = ({ smoking, tobbacco }: MemberCard) => ({
  Smoking: String(smoking),
  Tobacco: tobbacco,
  IsGoodHealth: 'Y',
  IsExistingLunorPolicy: 'N',
})

export const lunorProposal: ProposalProduct = {
  savePath: 'HUQuoteEnquiry.svc/Proceed_Policy',
  thirdGender: 'Third Gender',
  tests: ['network'],
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  thirdGenderPartner: true,

  client: (usual, { kind, members: [{ proposerNationality, othersNationality }] }) =>
    inserted(usual, {
      PANNo:
        kind === 'proposer'
          ? { proposerNationality, othersNationality }
          : { 'proposerNationality ': proposerNationality, 'othersNationality ': othersNationality },
    }),

  row(usual, { app, kind, now }, card, inList) {
    const information = app.service.additionalnformationDeclairation
    const isConfirmed = kind === 'confirmation'
    const isDeclared = isConfirmed || kind === 'declaration'
    const own = {
      ...usual,
      CoverType: kind === 'quote' ? String(usual.CoverType).toLowerCase() : usual.CoverType,
      DeductibleDiscount: inList && kind !== 'proposer' ? card.DeductibleDiscount : usual.DeductibleDiscount,
      NomineeAge: usual.NomineeAge && getCorrectAge(card.nomineeAge ?? '', now),
    }
    return inserted(own, {
      Weight: {
        ...healthOf(card),
        AdditionalInformation: isDeclared || kind === 'proposer' ? information : '',
      },
      MedicalLoading: isDeclared
        ? {
            medicalDeclarationCover: isConfirmed && !!card.medicalDeclarationCover,
            medicalDeclaration: isConfirmed && card.medicalDeclaration,
          }
        : { additionalnformationDeclairation: information },
      BaseSubLimit: { AbhaNo: usual.AbhaNo },
    })
  },
}
