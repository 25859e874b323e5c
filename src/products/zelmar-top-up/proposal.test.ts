import { expect, test } from 'vitest'
import { medicalHistory, onOneLine, pageKinds, savedRecord } from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { topUpProposal } from './proposal'

const cover = '"CoverType":"MERROW","Plantype":"MERROW","Deductible":"300000","SumInsured":"500000"'
const noNominee = '"NomineeName":"","NomineeRelation":"","AnualIncome":""'
const nobody =
  '"NomineeAge":"","AppointeeName":"","AptRelWithNominee":"","MedicalLoading":null,"PreExstDisease":"N"'
const named =
  '"NomineeAge":"16 years","AppointeeName":"Leela Rao","AptRelWithNominee":"Mother","MedicalLoading":null,"PreExstDisease":"N"'
const mother =
  '"NomineeAge":"42 years","AppointeeName":"","AptRelWithNominee":"","MedicalLoading":null,"PreExstDisease":"N"'
const body = '"Height":"165.10","Weight":"61"'
const self = '"InsuredGender":"F","InsuredOccpn":"SVCM"'
const daughter = '"InsuredGender":"F","InsuredOccpn":"STDN"'

/** The rows of a woman and her daughter. */
const examples: Record<PageKind, [stage: string, rows: [string, string]]> = {
  quote: [
    '1',
    [
      `"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F",${cover},
      "DeductibleDiscount":0,"Relation":"SELF",${noNominee},${body},${nobody},"AbhaNo":""`,
      `"MemberId":"2","InsuredDob":"01/02/2015","InsuredGender":"F",${cover},
      "DeductibleDiscount":0,"Relation":"DAUG",${noNominee},${body},${nobody},"AbhaNo":""`,
    ],
  ],
  proposer: [
    '2',
    [
      `"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984 00:00:00",${self},${cover},
      "DeductibleDiscount":"0","Relation":"SELF",${noNominee},${body},${nobody},"AbhaNo":"12-3456-7890-1234"`,
      `"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015 00:00:00",${daughter},${cover},
      "DeductibleDiscount":"0","Relation":"DAUG",${noNominee},${body},${nobody},"AbhaNo":""`,
    ],
  ],
  nominee: [
    '3',
    [
      `"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984 00:00:00",${self},${cover},
      "DeductibleDiscount":"0","Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self",
      "NomineeRelation":"Brother","AnualIncome":"",${body},${named},"AbhaNo":"12-3456-7890-1234"`,
      `"MemberId":2,"InsuredName":"Mira Rao","InsuredDob":"01-02-2015",${daughter},
      "CoverType":"MERROW","Plantype":"MERROW","SumInsured":"500000",
      "DeductibleDiscount":"0","Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter",
      "NomineeRelation":"Mother","AnualIncome":"","Height":"165","Weight":"60",${mother},"AbhaNo":""`,
    ],
  ],
  review: [
    '4',
    [
      `"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984 00:00:00",${self},${cover},
      "DeductibleDiscount":"0","Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self",
      "NomineeRelation":"Brother ","AnualIncome":"",${body},${named},"AbhaNo":"12-3456-7890-1234"`,
      `"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015 00:00:00",${daughter},${cover},
      "DeductibleDiscount":"0","Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter",
      "NomineeRelation":"Mother","AnualIncome":"",${body},${mother},"AbhaNo":""`,
    ],
  ],
  get declaration(): [string, [string, string]] {
    return ['5', this.review[1]]
  },
  confirmation: [
    '6',
    [
      `"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984 00:00:00",${self},${cover},
      "DeductibleDiscount":"0","Relation":"SELF","NomineeName":"Arun Rao",
      "NomineeRelation":"Brother ","AnualIncome":"",${body},${named},"AbhaNo":"12345678901234"`,
      `"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015 00:00:00",${daughter},${cover},
      "DeductibleDiscount":"0","Relation":"DAUG","NomineeName":"Asha Rao",
      "NomineeRelation":"Mother","AnualIncome":"",${body},${mother},"AbhaNo":""`,
    ],
  ],
}

test.each(pageKinds)('the %s page sends its rows', kind => {
  const build = { Height: '165.10', Weight: '61' }
  const record = savedRecord(topUpProposal, kind, { everybody: build })
  const [stage, rows] = examples[kind]
  expect(record.stage).toBe(stage)
  expect(record.Risk.BeneficiaryDetails?.map(row => JSON.stringify(row))).toEqual(
    rows.map(row => onOneLine(`{${row},${medicalHistory}}`)),
  )
})
