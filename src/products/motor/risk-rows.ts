import type { Answers } from './answers'

type Path = {
  [Part in keyof Answers]: Answers[Part] extends object
    ? `${Part}.${keyof Answers[Part] & string}`
    : `${Part}`
}[keyof Answers]

/** A flag travels as "Y" or "N"; any other answer as it is. */
type Row = [member: string, answer: Path]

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
  ['PreviousInsDtls.NewVehicle', 'bikeDetails.isBikeNew'],
  ['PreviousInsDtls.IsPolicyExpired', 'claimBonusPageDetails.isPolicyExpired'],
  ['PreviousInsDtls.PolicyExpMonths', 'claimBonusPageDetails.policyExpMonths'],
  ['PreviousInsDtls.RollOverList.ClaimInExpiringPolicy', 'claimBonusPageDetails.isPolicyClaimMade'],
  ['PreviousInsDtls.RollOverList.PreviousPolExpDt', 'claimBonusPageDetails.PolicYExpiryDate'],
  ['PreviousInsDtls.RollOverList.KnownExpDt', 'hypothecationDetails.polExpDate'],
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

/**
 * Where each answer stands in the record, both to write it and to read a proposal that is resumed. A car's record
 * has the former bonus where a bike's has the new one.
 */
export const rowsOf = {
  bike: [
    ...rows,
    ['PreviousInsDtls.RollOverList.NCBInExpiringPolicy', 'claimBonusPageDetails.NoClaimBonusVal'],
    ['AdditionalBenefit.NCB', 'claimBonusPageDetails.NCBInExpiringPolicy'],
  ],
  car: [
    ...rows,
    ['AdditionalBenefit.NCB', 'claimBonusPageDetails.NoClaimBonusVal'],
    ['AdditionalBenefit.NewNCB', 'claimBonusPageDetails.NCBInExpiringPolicy'],
    ['Vehicle.CC', 'bikeMasterDetails.cc'],
    ['Vehicle.SeatingCapacity', 'bikeMasterDetails.seatingCapacity'],
    ['Vehicle.CarryingCapacity', 'bikeMasterDetails.carryingCapacity'],
    ['Vehicle.FuelCode', 'bikeMasterDetails.fuelcode'],
    ['Vehicle.MotRegiYear', 'bikeMasterDetails.MotRegiYear'],
    ['AdditionalBenefit.TyreCover', 'coverdetails.tyerCov'],
    ['AdditionalBenefit.InconvenienceAllowance', 'coverdetails.inconvenienceAllow'],
    ['AdditionalBenefit.NCBProtection', 'coverdetails.ncbProtect'],
    ['AdditionalBenefit.ReturnToInvoice', 'coverdetails.retInvoice'],
    ['AdditionalBenefit.BiFuelKit', 'coverdetails.fuelKitCount'],
    ['AdditionalBenefit.PACoverForPaidDriver', 'coverdetails.noPAPaidDriverValue'],
    ['AdditionalBenefit.PAPaidDriverSumInsured', 'coverdetails.noPAPaidSumInsuredValue'],
    ['AdditionalBenefit.OnARAI', 'coverdetails.onArai'],
    ['AdditionalBenefit.Handicapped', 'coverdetails.handicap'],
  ],
} satisfies Record<string, Row[]>
export type VehicleKind = keyof typeof rowsOf

// biome-ignore lint/suspicious/noExplicitAny: a saved record may hold anything, or lack it
export type Tree = { [name: string]: any }
export const read = (tree: Tree, path: string) =>
  path.split('.').reduce<Tree[string]>((part, name) => part?.[name], tree)

export function write(tree: Tree, path: string, value: unknown) {
  const names = path.split('.')
  const last = names.pop() ?? ''
  let part = tree
  for (const name of names) {
    part[name] ??= {}
    part = part[name]
  }
  part[last] = value
}
