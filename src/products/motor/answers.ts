/** Said of whatever has no answer. */
export const FILL = 'Please fill all the details to proceed'

export const noPolicy = {
  previousPolicyName: '',
  previousPolicyNumber: '',
  PolicyInsurerCode: '',
  /** The last day of that policy, as somebody knew it. */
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
 * All that is known of a vehicle, empty. The pages write into it as the agent types, and another vehicle has a
 * record of its own: nothing of the one before can be insured with it.
 */
export const noAnswers = () => ({
  ...noExtras(),
  /** The same as a page accepted it last: only this reaches the insurer, and nothing half entered. */
  accepted: noExtras(),
  /** A registry has told of it by its number. */
  isFound: false,
  /** The details that were accepted last. */
  describedAs: '',
  bikeDetails: {
    cityRtoCode: '',
    makeModelCode: '',
    make: '',
    regDate: '',
    manuFactYear: '',
    bodyType: '',
    /** Priced as registered within the last six months. */
    isBikeNew: false,
  },
  /** Where it is kept. Its owner may live elsewhere. */
  home: { pincode: '', city: '', state: '' },
  /** What is known of a car's model, and its age in whole years. */
  bikeMasterDetails: { cc: '', seatingCapacity: '', carryingCapacity: '', fuelcode: '', MotRegiYear: '0' },
  claimBonusPageDetails: {
    isPolicyExpired: false,
    /** How long ago: "lessThan90" or "moreThan90". */
    policyExpMonths: '',
    /** The last day as records tell it: cars invent one where nobody has to know the day. */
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
  /** The vehicle and its former policy as they were when these were chosen; empty before. */
  coversFor: '',
})

export type Answers = ReturnType<typeof noAnswers>
export type PolicyAnswers = Answers['claimBonusPageDetails']
export type Covers = Answers['coverdetails']
