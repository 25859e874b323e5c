import { type Fault, refusalOf } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import { FILL } from './answers'
import { FormerPolicies } from './FormerPolicies'
import { isOfficeOf, regNumValid, WRONG_NUMBER } from './plates'
import { vehicleProposal } from './proposal'
import { usedExtras } from './risk'

const NO_PHOTO = 'Kindly capture or select TP Document Image'
const OTHER_OFFICE = 'Registration no. RTO does not match the RTO selected during quote'
const OTHER_CAR =
  'Model, dates and price belong to the other number. Please correct them, from the first page on.'

/** What identifies the vehicle, and the policies that it has had. */
export abstract class VehicleExtras extends FormerPolicies {
  static override view = () => import('./VehicleExtrasView.vue')
  /** Saves at the stage of the nominee page, which usually saves nothing itself. */
  readonly kind = 'nominee'

  get definition() {
    return vehicleProposal(this.vehicle)
  }

  override load() {
    this.journey = this.app.ofSale(this.vehicle.Journey)
    this.findInsurers()
  }

  /** Whether the plate is of another office than the vehicle that was priced. */
  private get isElsewhere() {
    return !isOfficeOf(this.answers.bikeDetails.cityRtoCode, this.answers.regNo)
  }

  /** After the field is left. */
  checkRegNoRTO() {
    const { answers, isElsewhere, vehicle } = this
    if (!answers.regNo) return
    if (!isElsewhere && regNumValid(answers.regNo)) return this.acceptNumber()
    if (isElsewhere || vehicle.kind === 'bike') answers.regNo = ''
    const toast = isElsewhere ? OTHER_OFFICE : 'Please Enter Valid Registration Number'
    this.app.service.showToast({ toast, field: 'regNo', stands: !answers.regNo })
  }

  /** Drops what the registry told if the number has changed: the agent has to enter it for the other car. */
  private acceptNumber() {
    const { journey, answers, vehicle } = this
    if (answers.isFound && !journey.isSame(answers.regNo)) {
      journey.identify(answers.regNo)
      this.app.service.showToast({ toast: OTHER_CAR, field: 'regNo' })
    }
    // The first page shows this number from now on, and asks the registry for it.
    if (vehicle.hasRegistry && answers.accepted.regNo) answers.accepted.regNo = answers.regNo
  }

  async captureImage(from: 'camera' | 'library') {
    const { service, phone } = this.app
    try {
      const picture = await phone.camera.takePicture(from)
      this.form.tPPolicyExpiryUploadDoc = await service.whileLoading(picture.base64())
      service.showToast(from === 'camera' ? 'Image captured.' : 'Image uploaded.')
    } catch (failure) {
      if (!String(failure).includes('No Image Selected')) service.showToast('The photo could not be taken.')
    }
  }

  private refusal(): Refusal | undefined {
    const { form, vehicle, isElsewhere, hasPreviousPolicy: own } = this
    const { regNo, isFound } = this.answers
    const isCar = vehicle.kind === 'car'
    const lacksInsurer = !form.PolicyInsurerCode && this.insurers.length > 0
    // A new vehicle may have no plate yet.
    const needsNumber = own || isFound || regNo
    const needsThirdParty = this.hasThirdPartyPolicy && own
    const expiry = own && form.polExpDate ? this.expiryRefusal() : undefined
    const dates = needsThirdParty ? this.thirdPartyRefusal('sent') : undefined
    const faults: Fault[] = [
      [needsNumber && !regNo, FILL, 'regNo'],
      [needsNumber && !regNumValid(regNo), WRONG_NUMBER, 'regNo'],
      [needsNumber && isElsewhere, OTHER_OFFICE, 'regNo'],
      [!form.engineNumber, FILL, 'engineNumber'],
      [
        isCar && !isFound && form.engineNumber.length < 5,
        'Please enter valid Engine no. of minimum 5 characters',
        'engineNumber',
      ],
      [!form.chasisNumber, FILL, 'chasisNumber'],
      [form.isFinanced && !form.bankNames.trim(), FILL, 'bankNames'],
      [own && !form.previousPolicyName.trim(), FILL, 'previousPolicyName'],
      [own && !isCar && lacksInsurer, 'Please select Previous Insurer Name', 'previousPolicyName'],
      [own && !form.previousPolicyNumber.trim(), FILL, 'previousPolicyNumber'],
      [own && !form.polExpDate, FILL, 'polExpDate'],
      [expiry, expiry ?? '', 'polExpDate'],
      [needsThirdParty && !form.tpinsurerName.trim(), FILL, 'tpinsurerName'],
      [needsThirdParty && !form.tpPolicyNumber.trim(), FILL, 'tpPolicyNumber'],
      [dates, dates ?? '', 'tpPolicyEnd'],
      [needsThirdParty && !isCar && !form.tPPolicyExpiryUploadDoc, NO_PHOTO, 'photo'],
    ]
    return refusalOf(faults, { ...form, regNo })
  }

  async onSubmit() {
    if (!this.ready('token', 'network')) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.accept()
    if (!(await this.sendStage1Data())) return
    const { pages, kind } = this.vehicle
    const next = this.answers.coverdetails.paOwnerCheck ? pages.nominee : pages.review
    await this.openNext(next)
    // A car can go on without the photo. The toast comes last, because opening a page closes all toasts.
    const lacksPhoto = this.hasThirdPartyPolicy && !this.form.tPPolicyExpiryUploadDoc
    if (lacksPhoto && kind === 'car') this.app.service.showToast(NO_PHOTO)
  }

  /** Takes over what was entered: only this goes into the records. */
  private accept() {
    const { answers, form, isExpired } = this
    const { claimBonusPageDetails: policy } = answers
    answers.accepted = usedExtras(answers, answers)
    if (this.hasPreviousPolicy) policy.PolicYExpiryDate = form.polExpDate
    if (policy.isPolicyExpired && !isExpired)
      Object.assign(policy, { isPolicyExpired: false, policyExpMonths: '' })
  }

  override onBackClick() {
    if (!this.refusal()) this.accept()
    super.onBackClick()
  }
}
