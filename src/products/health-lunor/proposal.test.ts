import { expect, test } from 'vitest'
import {
  addresses,
  bank,
  medicalHistory,
  offer,
  onOneLine,
  pageKinds,
  quotedAddresses,
  savedRecord,
  savedText,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { lunorProposal } from './proposal'

const habits = '"Smoking":"N","Tobacco":"Y","IsGoodHealth":"Y","IsExistingLunorPolicy":"N"'
const body = `"AnualIncome":"","Height":"165","Weight":"60",${habits}`

// What the back end is sent, word for word; only the two lists that travel whole are left out.
const examples: Record<PageKind, string> = {
  quote: `{"QuotationID":"Q1","UID":"U1","stage":"1",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","proposerNationality ":"Indian","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${quotedAddresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F",
    "CoverType":"merrow","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"SELF",
    "NomineeName":"","NomineeRelation":"",${body},"AdditionalInformation":"",
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":"2","InsuredDob":"01/02/2015","InsuredGender":"F",
    "CoverType":"merrow","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"DAUG",
    "NomineeName":"","NomineeRelation":"",${body},"AdditionalInformation":"",
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
  proposer: `{"QuotationID":"Q1","UID":"U1","stage":"2",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality":"Indian","othersNationality":"","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"0","Relation":"SELF",
    "NomineeName":"","NomineeRelation":"",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","BaseSubLimit":"Standard",
    "AbhaNo":"12-3456-7890-1234","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"0","Relation":"DAUG",
    "NomineeName":"","NomineeRelation":"",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","BaseSubLimit":"Standard",
    "AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
  nominee: `{"QuotationID":"Q1","UID":"U1","stage":"3",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality ":"Indian","othersNationality ":"","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"SELF",
    "NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother",${body},"AdditionalInformation":"",
    "NomineeAge":"16 years","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"12-3456-7890-1234","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":2,"InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"DAUG",
    "NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},"AdditionalInformation":"",
    "NomineeAge":"42 years","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
  review: `{"QuotationID":"Q1","UID":"U1","stage":"4",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality ":"Indian","othersNationality ":"","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"SELF",
    "NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother ",${body},"AdditionalInformation":"",
    "NomineeAge":"16 years","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"12-3456-7890-1234","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"DAUG",
    "NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},"AdditionalInformation":"",
    "NomineeAge":"42 years","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "additionalnformationDeclairation":"Asthma","AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
  declaration: `{"QuotationID":"Q1","UID":"U1","stage":"4",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality ":"Indian","othersNationality ":"","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"SELF",
    "NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"16 years","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "medicalDeclarationCover":false,"medicalDeclaration":false,
    "AbhaNo":"12-3456-7890-1234","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"DAUG",
    "NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"42 years","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "medicalDeclarationCover":false,"medicalDeclaration":false,
    "AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
  confirmation: `{"QuotationID":"Q1","UID":"U1","stage":"6",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality ":"Indian","othersNationality ":"","GSTIN":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "wFlag":"N","SentToOutSourcePrint":0,
    "Risk":{${bank},${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"SELF",
    "NomineeName":"Arun Rao","NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"16 years","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "medicalDeclarationCover":true,"medicalDeclaration":false,
    "AbhaNo":"12345678901234","PreExstDisease":"N",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015","InsuredGender":"F","InsuredOccpn":"STDN",
    "CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"25000","Relation":"DAUG",
    "NomineeName":"Asha Rao","NomineeRelation":"Mother",${body},"AdditionalInformation":"Asthma",
    "NomineeAge":"42 years","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "medicalDeclarationCover":true,"medicalDeclaration":false,
    "AbhaNo":"","PreExstDisease":"N",${medicalHistory}}]}}`,
}

test.each(pageKinds)('the %s page sends its whole record', kind => {
  expect(savedText(savedRecord(lunorProposal, kind))).toBe(onOneLine(examples[kind]))
})

test('a person insured alone has the deductible that was priced, and an illness only where one was told', () => {
  const proposer = { medicalDeclarationCover: undefined }
  const { BeneficiaryDetails } = savedRecord(lunorProposal, 'confirmation', { alone: true, proposer }).Risk
  expect(BeneficiaryDetails).toMatchObject([
    { DeductibleDiscount: '0', InsuredDob: '05-11-1984', medicalDeclarationCover: false },
  ])
})
