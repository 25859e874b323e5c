import { getCorrectAge } from '../../core/dates'
import type { ProposalProduct } from '../../kits/proposal/definition'

export const lunorProposal: ProposalProduct = {
  savePath: 'HUQuoteEnquiry.svc/Proceed_Policy',
  tests: ['network'],
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  thirdGenderPartner: true,

  client({ kind, members: [{ proposerNationality, othersNationality }] }) {
    if (kind === 'proposer') return { proposerNationality, othersNationality }
    return { 'proposerNationality ': proposerNationality, 'othersNationality ': othersNationality }
  },

  row({ app, kind, now }, priced, card, inList) {
    const information = app.service.additionalnformationDeclairation
    const hasNominee = kind !== 'quote' && kind !== 'proposer'
    const isConfirmed = kind === 'confirmation'
    const isDeclared = isConfirmed || kind === 'declaration'
    return {
      CoverType: kind === 'quote' ? String(priced.CoverType).toLowerCase() : priced.CoverType,
      DeductibleDiscount: inList && kind !== 'proposer' ? card.DeductibleDiscount : priced.DeductibleDiscount,
      Smoking: String(card.smoking),
      Tobacco: card.tobbacco,
      IsGoodHealth: 'Y',
      IsExistingLunorPolicy: 'N',
      AdditionalInformation: isDeclared || kind === 'proposer' ? information : '',
      ...(hasNominee && card.nomineeAge && { NomineeAge: getCorrectAge(card.nomineeAge, now) }),
      ...(isDeclared
        ? {
            medicalDeclarationCover: isConfirmed && card.medicalDeclarationCover,
            medicalDeclaration: isConfirmed && card.medicalDeclaration,
          }
        : { additionalnformationDeclairation: information }),
    }
  },
  rowOrder: [
    'MemberId',
    'InsuredName',
    'InsuredDob',
    'InsuredGender',
    'InsuredOccpn',
    'CoverType',
    'SumInsured',
    'DeductibleDiscount',
    'Relation',
    'NomineeName',
    'RelationName',
    'NomineeRelation',
    'AnualIncome',
    'Height',
    'Weight',
    'Smoking',
    'Tobacco',
    'IsGoodHealth',
    'IsExistingLunorPolicy',
    'AdditionalInformation',
    'NomineeAge',
    'AppointeeName',
    'AptRelWithominee',
    'MedicalLoading',
    'additionalnformationDeclairation',
    'medicalDeclarationCover',
    'medicalDeclaration',
    'BaseSubLimit',
    'AbhaNo',
    'PreExstDisease',
    'DiseaseMedicalHistoryList',
  ],
}
