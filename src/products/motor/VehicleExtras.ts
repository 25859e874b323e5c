import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import { ProposalPage } from '../../kits/proposal/ProposalPage'
import type { Refusal } from '../../ui/ui'
import { noAnswers } from './answers'
import { expiryRefusal, hasLongThirdParty, isLessThan90days, thirdPartyEnd, thirdPartyRefusal } from './dates'
import type { Vehicle } from './definition'
import { officesAndInsurers } from './models'
import { vehicleProposal } from './proposal'
import { regNumValid, WRONG_NUMBER } from './VehicleNumber'

interface ExtrasParams {
  ProposerDetails: MemberCard[]
  planCardDetails: PlanCard
}

type InsurerName = 'previousPolicyName' | 'tpinsurerName'
type ThirdPartyDate = 'tpPolicyStart' | 'tpPolicyEnd'

const codes = { previousPolicyName: 'PolicyInsurerCode', tpinsurerName: 'tpPolicyInsurerCode' } as const
const FILL = 'Please fill all the details to proceed'
const NO_PHOTO = 'Kindly capture or select TP Document Image'

/** What identifies the vehicle, and the policies that it has had. */
export abstract class VehicleExtras extends ProposalPage<ExtrasParams> {
  static override view = () => import('./VehicleExtrasView.vue')
  abstract readonly vehicle: Vehicle
  /** Saved at that page's stage: the nominee page saves nothing. */
  readonly kind = 'nominee'

  form = { ...noAnswers().hypothecationDetails, regNo: '', polExpDate: '' }
  isFinanced = false

  get definition() {
    return vehicleProposal(this.vehicle)
  }
  get journey() {
    return this.app.single(this.vehicle.Journey)
  }
  private get answers() {
    return this.journey.answers
  }
  get hasPreviousPolicy() {
    return !this.answers.bikeDetails.isBikeNew
  }
  /** Own damage alone is sold beside a third party policy. */
  get hasThirdPartyPolicy() {
    const { odCheck, tpCheck } = this.answers.coverdetails
    return odCheck && !tpCheck && (this.hasPreviousPolicy || this.vehicle.kind === 'bike')
  }
  private get insurers() {
    return officesAndInsurers(this.app)?.InsuredDetails_Master ?? []
  }

  override load() {
    this.receive(this.params.ProposerDetails, this.params.planCardDetails)
    const { hypothecationDetails, regNo, claimBonusPageDetails } = this.answers
    this.form = { ...hypothecationDetails, regNo, polExpDate: claimBonusPageDetails.PolicYExpiryDate }
    // Earlier versions kept the former insurer here.
    if (this.codeOf(this.form.bankNames)) this.form.bankNames = ''
    this.isFinanced = !!this.form.bankNames
    for (const name of ['previousPolicyName', 'tpinsurerName'] as const) this.onInsurerNamechange(name)
  }

  private codeOf(name: string) {
    const wanted = name.trim().toUpperCase()
    return this.insurers.find(({ InsuredName }) => InsuredName.toUpperCase() === wanted)?.InsuredCode ?? ''
  }

  /** A name typed in full counts as picked. */
  onInsurerNamechange(name: InsurerName) {
    this.form[codes[name]] = this.codeOf(this.form[name])
  }

  onInsurerSelection(name: InsurerName, chosen: string) {
    this.form[name] = chosen
    this.onInsurerNamechange(name)
  }

  insurersFor(name: InsurerName): string[] {
    const typed = this.form[name].toUpperCase()
    if (!typed || this.form[codes[name]]) return []
    return this.insurers
      .map(({ InsuredName }) => InsuredName)
      .filter(insurer => insurer.toUpperCase().startsWith(typed))
      .slice(0, 50)
  }

  /** The former policy's last day, as it was answered before the premium. */
  private expiryRefusal() {
    const { isPolicyExpired, policyExpMonths } = this.answers.claimBonusPageDetails
    const { polExpDate } = this.form
    const toast = expiryRefusal(polExpDate, isPolicyExpired, this.answers.bikeDetails.regDate, now())
    const band = isLessThan90days(polExpDate, now()) ? 'lessThan90' : 'moreThan90'
    if (toast || !isPolicyExpired || band === policyExpMonths) return toast
    return 'The premium was worked out for another expiry date.'
  }

  onOtherDateChange() {
    const toast = this.form.polExpDate.length === 10 && this.expiryRefusal()
    if (toast) this.app.service.showToast({ toast, field: 'polExpDate' })
  }

  async DatePick() {
    this.form.polExpDate =
      (await pickDate(this.app.phone, this.form.polExpDate, { start: now() })) ?? this.form.polExpDate
    this.onOtherDateChange()
  }

  private get forFiveYears() {
    return this.vehicle.kind === 'bike' && hasLongThirdParty(this.answers.bikeDetails.regDate)
  }

  /** Such a policy's last day follows from its first. */
  onStartChange() {
    const { form } = this
    if (form.tpPolicyStart.length === 10 && this.forFiveYears)
      form.tpPolicyEnd = thirdPartyEnd(form.tpPolicyStart)
  }

  async pickThirdPartyDate(name: ThirdPartyDate) {
    const date = await pickDate(this.app.phone, this.form[name], { start: now() })
    if (!date) return
    this.form[name] = date
    if (name === 'tpPolicyStart') this.onStartChange()
  }

  async captureImage(from: 'camera' | 'library') {
    const { service, phone } = this.app
    try {
      const picture = await service.whileLoading(phone.camera.takePicture(from))
      this.form.tPPolicyExpiryUploadDoc = await picture.base64()
      service.showToast(from === 'camera' ? 'Image captured.' : 'Image uploaded.')
    } catch (failure) {
      if (!String(failure).includes('No Image Selected')) service.showToast('The photo could not be taken.')
    }
  }

  private refusal(): Refusal | undefined {
    const { form, vehicle } = this
    const isCar = vehicle.kind === 'car'
    const needsNumber = !isCar || this.hasPreviousPolicy || form.regNo
    const office = this.answers.bikeDetails.cityRtoCode
    const needsThirdParty = this.hasThirdPartyPolicy && this.hasPreviousPolicy
    const own = this.hasPreviousPolicy
    const expiry = own && form.polExpDate ? this.expiryRefusal() : undefined
    const dates = needsThirdParty
      ? thirdPartyRefusal(form.tpPolicyStart, form.tpPolicyEnd, this.forFiveYears, now())
      : undefined
    const checks: [fails: unknown, toast: string | undefined, field: string][] = [
      [needsNumber && !form.regNo, FILL, 'regNo'],
      [needsNumber && !regNumValid(form.regNo), WRONG_NUMBER, 'regNo'],
      [
        needsNumber && form.regNo.slice(0, 4) !== office,
        'Registration no. RTO does not match the RTO selected during quote',
        'regNo',
      ],
      [!form.engineNumber, FILL, 'engineNumber'],
      [
        isCar && form.engineNumber.length < 5,
        'Please enter valid Engine no. of minimum 5 characters',
        'engineNumber',
      ],
      [!form.chasisNumber, FILL, 'chasisNumber'],
      [this.isFinanced && !form.bankNames.trim(), FILL, 'bankNames'],
      [own && !form.previousPolicyName.trim(), FILL, 'previousPolicyName'],
      [own && !isCar && !form.PolicyInsurerCode, 'Please select Previous Insurer Name', 'previousPolicyName'],
      [own && !form.previousPolicyNumber.trim(), FILL, 'previousPolicyNumber'],
      [own && !form.polExpDate, FILL, 'polExpDate'],
      [expiry, expiry, 'polExpDate'],
      [needsThirdParty && !form.tpinsurerName.trim(), FILL, 'tpinsurerName'],
      [needsThirdParty && !form.tpPolicyNumber.trim(), FILL, 'tpPolicyNumber'],
      [dates, dates, 'tpPolicyEnd'],
      [needsThirdParty && !isCar && !form.tPPolicyExpiryUploadDoc, NO_PHOTO, 'photo'],
    ]
    const [, toast, field] = checks.find(([fails]) => fails) ?? []
    return toast && field ? { toast, field } : undefined
  }

  async onSubmit() {
    if (!this.ready('token', 'network')) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.store()
    if (!(await this.sendStage1Data())) return
    const { pages, kind } = this.vehicle
    const next = this.answers.coverdetails.paOwnerCheck ? pages.nominee : pages.review
    const { memberDetails: ProposerDetails, selectedCardArray: planCardDetails } = this
    await this.openNext(next, { ProposerDetails, planCardDetails })
    // A car goes on without the photo. Opening a page closes the toasts before it.
    const lacksPhoto = this.hasThirdPartyPolicy && !this.form.tPPolicyExpiryUploadDoc
    if (lacksPhoto && kind === 'car') this.app.service.showToast(NO_PHOTO)
  }

  private store() {
    const { regNo, polExpDate, ...form } = this.form
    const { answers } = this
    answers.regNo = regNo
    answers.hypothecationDetails = { ...form, bankNames: this.isFinanced ? form.bankNames : '' }
    if (this.hasPreviousPolicy) answers.claimBonusPageDetails.PolicYExpiryDate = polExpDate
  }
}
