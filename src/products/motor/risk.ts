import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { usualAppointees } from '../../kits/proposal/nominee'
import { type Answers, noAnswers } from './answers'
import { newBonus, oldBonus } from './bonus'
import { isNewVehicle } from './dates'
import { codeIn, nominees, titleIn } from './nominees'

type Path = {
  [Part in keyof Answers]: Answers[Part] extends object
    ? `${Part}.${keyof Answers[Part] & string}`
    : `${Part}`
}[keyof Answers]

/** A flag travels as "Y" or "N"; any other answer as it is. */
type Row = [member: string, answer: Path]

/** Where each answer stands in the record: by this it is written, and read when a proposal is resumed. */
const rows: Row[] = [
  ['Vehicle.RegistrationNo', 'regNo'],
  ['Vehicle.RTOCode', 'bikeDetails.cityRtoCode'],
  ['Vehicle.ModelCode', 'bikeDetails.makeModelCode'],
  ['Vehicle.Make', 'bikeDetails.make'],
  ['Vehicle.RegistrationDate', 'bikeDetails.regDate'],
  ['Vehicle.ManufacturingYear', 'bikeDetails.manuFactYear'],
  ['Vehicle.BodyType', 'bikeDetails.bodyType'],
  ['Vehicle.IDV', 'IDV_selected_value'],
  ['Vehicle.EngineNo', 'hypothecationDetails.engineNumber'],
  ['Vehicle.ChassiNo', 'hypothecationDetails.chasisNumber'],
  ['Vehicle.CC', 'bikeMasterDetails.cc'],
  ['Vehicle.SeatingCapacity', 'bikeMasterDetails.seatingCapacity'],
  ['Vehicle.CarryingCapacity', 'bikeMasterDetails.carryingCapacity'],
  ['Vehicle.FuelCode', 'bikeMasterDetails.fuelcode'],
  ['PreviousInsDtls.NewVehicle', 'bikeDetails.isBikeNew'],
  ['PreviousInsDtls.IsPolicyExpired', 'claimBonusPageDetails.isPolicyExpired'],
  ['PreviousInsDtls.PolicyExpMonths', 'claimBonusPageDetails.policyExpMonths'],
  ['PreviousInsDtls.RollOverList.ClaimInExpiringPolicy', 'claimBonusPageDetails.isPolicyClaimMade'],
  ['PreviousInsDtls.RollOverList.PreviousPolExpDt', 'claimBonusPageDetails.PolicYExpiryDate'],
  ['PreviousInsDtls.RollOverList.InsuredName', 'hypothecationDetails.previousPolicyName'],
  ['PreviousInsDtls.RollOverList.PolicyNo', 'hypothecationDetails.previousPolicyNumber'],
  ['PreviousInsDtls.RollOverList.InsurerCode', 'hypothecationDetails.PolicyInsurerCode'],
  ['PreviousTPInsDtls.PreviousInsurer', 'hypothecationDetails.tpinsurerName'],
  ['PreviousTPInsDtls.TPPolicyNumber', 'hypothecationDetails.tpPolicyNumber'],
  ['PreviousTPInsDtls.TPPolicyEffdate', 'hypothecationDetails.tpPolicyStart'],
  ['PreviousTPInsDtls.TPPolicyExpiryDate', 'hypothecationDetails.tpPolicyEnd'],
  ['PreviousTPInsDtls.InsurerCode', 'hypothecationDetails.tpPolicyInsurerCode'],
  ['PreviousTPInsDtls.Document', 'hypothecationDetails.tPPolicyExpiryUploadDoc'],
  ['InterestParty.BankName', 'hypothecationDetails.bankNames'],
  ['AdditionalBenefit.CPAReq', 'coverdetails.paOwnerCheck'],
  ['AdditionalBenefit.CPAYear', 'coverdetails.cpaYear'],
  ['AdditionalBenefit.Discount', 'discount'],
  ['AdditionalBenefit.ElectricalAccessoriesValues', 'coverdetails.electricalAcCount'],
  ['AdditionalBenefit.NonElectricalAccessoriesValues', 'coverdetails.nonElectricalAcCount'],
  ['AdditionalBenefit.PACoverForUnnamedPassengers', 'coverdetails.paUnPassengerCheckValue'],
  ['AdditionalBenefit.LegalLiabilitytoPaidDriver', 'coverdetails.llDriverEmpCount'],
  ['AdditionalBenefit.LegalLiabilityForOtherEmployees', 'coverdetails.llOtherEmpCOunt'],
  ['AdditionalBenefit.ZeroDepreciation', 'coverdetails.zeroDpCheck'],
  ['AdditionalBenefit.RoadSideAssistance', 'coverdetails.roadSideAssCheck'],
  ['AdditionalBenefit.Consumables', 'coverdetails.consumableCheck'],
  ['AdditionalBenefit.EngineProtection', 'coverdetails.engineProCheck'],
]

const carRows: Row[] = [
  ['AdditionalBenefit.TyreCover', 'coverdetails.tyerCov'],
  ['AdditionalBenefit.InconvenienceAllowance', 'coverdetails.inconvenienceAllow'],
  ['AdditionalBenefit.NCBProtection', 'coverdetails.ncbProtect'],
  ['AdditionalBenefit.ReturnToInvoice', 'coverdetails.retInvoice'],
  ['AdditionalBenefit.BiFuelKit', 'coverdetails.fuelKitCount'],
  ['AdditionalBenefit.PACoverForPaidDriver', 'coverdetails.noPAPaidDriverValue'],
  ['AdditionalBenefit.PAPaidDriverSumInsured', 'coverdetails.noPAPaidSumInsuredValue'],
  ['AdditionalBenefit.OnARAI', 'coverdetails.onArai'],
  ['AdditionalBenefit.Handicapped', 'coverdetails.handicap'],
]

/** A car's record keeps the old bonus where a bike's has the new one. */
const bonusMembers = {
  bike: { old: 'PreviousInsDtls.RollOverList.NCBInExpiringPolicy', earned: 'AdditionalBenefit.NCB' },
  car: { old: 'AdditionalBenefit.NCB', earned: 'AdditionalBenefit.NewNCB' },
}
export type VehicleKind = keyof typeof bonusMembers
const rowsOf = (kind: VehicleKind) => (kind === 'car' ? [...rows, ...carRows] : rows)

// biome-ignore lint/suspicious/noExplicitAny: a saved record may hold anything, or lack it
export type Tree = { [name: string]: any }
const read = (tree: Tree, path: string) =>
  path.split('.').reduce<Tree[string]>((part, name) => part?.[name], tree)

function write(tree: Tree, path: string, value: unknown) {
  const names = path.split('.')
  const last = names.pop() ?? ''
  let part = tree
  for (const name of names) {
    part[name] ??= {}
    part = part[name]
  }
  part[last] = value
}

/** Own damage alone, third party alone, or both. */
export const coverCode = ({ odCheck, tpCheck }: Answers['coverdetails']) =>
  odCheck && tpCheck ? 'CO' : odCheck ? 'OD' : 'LO'
export const contractType = (cover: string) => (cover === 'OD' ? 'TWO' : 'KTW')

/** Stands for a nominee while there is none. */
const placeholder = { CPARelation: 'SPOU', CPANomName: 'Legal Hair', CPANomAgeDet: 'Y', CPANomAge: '21' }

function nomineeNode({ nominee, NomineeRelation, nomineeAge, appointeeName, appointeeRelation }: MemberCard) {
  return {
    ...(nominee
      ? {
          CPARelation: codeIn(nominees, NomineeRelation),
          CPANomName: nominee,
          CPANomAgeDet: nomineeAge,
          CPANomAge: `${ageYears(nomineeAge, now()) ?? ''}`,
        }
      : placeholder),
    CPAAppointeeName: appointeeName ?? '',
    CPAAppointeRel: codeIn(usualAppointees, appointeeRelation),
  }
}

/** The answers without those that this vehicle or these covers have no use for. */
function asInsured(answers: Answers): Answers {
  const { isBikeNew } = answers.bikeDetails
  const noPolicy = { previousPolicyName: '', previousPolicyNumber: '', PolicyInsurerCode: '' }
  const noThirdParty = {
    tpinsurerName: '',
    tpPolicyNumber: '',
    tpPolicyStart: '',
    tpPolicyEnd: '',
    tpPolicyInsurerCode: '',
    tPPolicyExpiryUploadDoc: '',
  }
  return {
    ...answers,
    ...(isBikeNew && { claimBonusPageDetails: noAnswers().claimBonusPageDetails }),
    hypothecationDetails: {
      ...answers.hypothecationDetails,
      ...(isBikeNew && noPolicy),
      ...(coverCode(answers.coverdetails) !== 'OD' && noThirdParty),
    },
  }
}

interface Insured {
  answers: Answers
  clientCode: string
}

/** The vehicle with everything about it, as the back end prices and insures it; `card`: what was chosen. */
export function getRiskNode(
  kind: VehicleKind,
  { answers, clientCode }: Insured,
  owner: MemberCard,
  card?: PlanCard,
): object {
  const risk: Tree = {}
  const insured = asInsured(answers)
  for (const [member, answer] of rowsOf(kind)) {
    const value = read(insured, answer)
    write(risk, member, typeof value === 'boolean' ? (value ? 'Y' : 'N') : value)
  }
  write(risk, bonusMembers[kind].old, oldBonus(answers))
  write(risk, bonusMembers[kind].earned, newBonus(answers))
  write(risk, 'PreviousInsDtls.RollOverList.ClientCode', clientCode)
  write(risk, 'AdditionalBenefit.CPA', nomineeNode(owner))
  const Cover = coverCode(answers.coverdetails)
  const chosen: Partial<PlanCard['CalculatedServiceResp']> = card?.CalculatedServiceResp ?? {}
  const { PremWithServTax = '', RiskType = contractType(Cover) } = chosen
  return { ...risk, TotalPremium: PremWithServTax, Duration: card?.Request.Duration ?? '', RiskType, Cover }
}

/** The answers that a saved record was made from. What an older one lacks stays empty. */
export function answersFrom(kind: VehicleKind, risk: Tree): Answers {
  const answers = noAnswers()
  for (const [member, answer] of rowsOf(kind)) {
    const value = read(risk, member)
    const isFlag = typeof read(answers, answer) === 'boolean'
    write(answers, answer, isFlag ? value === 'Y' : String(value ?? ''))
  }
  answers.claimBonusPageDetails.NoClaimBonusVal = String(read(risk, bonusMembers[kind].old) ?? '0')
  if (!risk.PreviousInsDtls?.NewVehicle) {
    answers.bikeDetails.isBikeNew = kind === 'bike' || isNewVehicle(answers.bikeDetails.regDate, now())
  }
  answers.coverdetails.odCheck = risk.Cover !== 'LO'
  answers.coverdetails.tpCheck = risk.Cover !== 'OD'
  return answers
}

/** The nominee as the owner's card keeps it. */
export function nomineeFrom(risk: Tree): Partial<MemberCard> {
  const { CPARelation, CPANomName, CPANomAgeDet, CPAAppointeeName, CPAAppointeRel } =
    risk.AdditionalBenefit?.CPA ?? {}
  if (!CPANomName || CPANomName === placeholder.CPANomName) return {}
  return {
    nominee: CPANomName,
    NomineeRelation: titleIn(nominees, CPARelation),
    nomineeAge: CPANomAgeDet,
    appointeeName: CPAAppointeeName,
    appointeeRelation: titleIn(usualAppointees, CPAAppointeRel),
  }
}
