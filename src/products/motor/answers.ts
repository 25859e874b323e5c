/** The toast for every field that is left empty. */
export const FILL = 'Please fill all the details to proceed'

export const noPolicy = {
  previousPolicyName: '',
  previousPolicyNumber: '',
  PolicyInsurerCode: '',
  /** The last day of that policy, as entered or found by the registry; empty if nobody knows it. */
  polExpDate: '',
}
export const noThirdParty = {
  tpinsurerName: '',
  tpPolicyNumber: '',
  tpPolicyStart: '',
  tpPolicyEnd: '',
  tpPolicyInsurerCode: '',
  /** The photo of the third party policy, as Base64 text. */
  tPPolicyExpiryUploadDoc: '',
}

/** What identifies a vehicle, and the policies that it has had. */
export const noExtras = (regNo = '') => ({
  /** In capitals; empty while the journey runs without a number. */
  regNo,
  hypothecationDetails: {
    engineNumber: '',
    chasisNumber: '',
    isFinanced: false,
    bankNames: '',
    ...noPolicy,
    ...noThirdParty,
  },
})
export type Extras = ReturnType<typeof noExtras>

/**
 * An empty record of all that is known of a vehicle. The pages write into it as the agent types. Another sale has a
 * record of its own: nothing of the vehicle before can be insured with it.
 */
export const noAnswers = () => ({
  ...noExtras(),
  /** Number, engine and policies as a page accepted them last: the insurer gets these, and nothing half entered. */
  accepted: noExtras(),
  /** The registry has found the vehicle by its number. */
  isFound: false,
  /** `bikeDetails` as they were accepted last, in JSON. */
  describedAs: '',
  bikeDetails: {
    cityRtoCode: '',
    makeModelCode: '',
    make: '',
    regDate: '',
    manuFactYear: '',
    bodyType: '',
    /** Priced as a new vehicle, registered within the last six months. */
    isBikeNew: false,
  },
  /** Where the vehicle is kept. Its owner may live elsewhere. */
  home: { pincode: '', city: '', state: '' },
  /** What is known of a car's model, and its age in whole years. */
  bikeMasterDetails: { cc: '', seatingCapacity: '', carryingCapacity: '', fuelcode: '', MotRegiYear: '0' },
  claimBonusPageDetails: {
    isPolicyExpired: false,
    /** How long ago it expired: "lessThan90" or "moreThan90". */
    policyExpMonths: '',
    /** The last day for the records. A car's expired policy has an invented one until the real day is entered. */
    PolicYExpiryDate: '',
    isPolicyClaimMade: false,
    /** The bonus of the previous policy, and the one that the new policy earns, in per cent. */
    NoClaimBonusVal: '0',
    NCBInExpiringPolicy: '0',
  },
  /** The insured value; "0" before one is on offer. */
  IDV_selected_value: '0',
  discount: '0',
  /** Of the last answered enquiry. */
  QuotationID: '',
  coverdetails: {
    odCheck: true,
    tpCheck: true,
    paOwnerCheck: true,
    cpaYear: '',
    electricalAcCount: '',
    nonElectricalAcCount: '',
    fuelKitCount: '',
    paUnPassengerCheckValue: '',
    noPAPaidDriverValue: '',
    noPAPaidSumInsuredValue: '',
    llDriverEmpCount: '',
    llOtherEmpCOunt: '',
    zeroDpCheck: false,
    roadSideAssCheck: false,
    consumableCheck: false,
    engineProCheck: false,
    tyerCov: false,
    inconvenienceAllow: false,
    ncbProtect: false,
    retInvoice: false,
    onArai: false,
    handicap: false,
  },
  /** What the covers were chosen for: the vehicle, and how long ago its policy expired, in JSON; empty before. */
  coversFor: '',
})

export type Answers = ReturnType<typeof noAnswers>
export type PolicyAnswers = Answers['claimBonusPageDetails']
export type Covers = Answers['coverdetails']
