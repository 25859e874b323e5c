import { ServicePage } from '../../app/service-page'
import type { Answer } from '../../core/answer'
import { refusalOf } from '../../core/refusals'

interface PdfDownloadParams {
  Id?: string
  PolicyNo?: string
  ProductType?: string
  /** The form replaces one that was sent before. */
  editFlag?: boolean
}

/** Long enough for a scanned form over a bad network. */
const LONGEST = 120_000

/** Sends a signed form, as a PDF, for a policy. */
export class PdfDownloadPage extends ServicePage<PdfDownloadParams> {
  static override view = () => import('./PdfDownloadView.vue')
  /** The products, each with an example of its policy numbers. */
  readonly prodType = [
    { DisplayValue: 'YRV', Placeholder: 'YRV-26-01-0000001-00-000' },
    { DisplayValue: 'Health Lunor', Placeholder: 'KHU-26-01-0000001-00-000' },
    { DisplayValue: 'Health Reriro', Placeholder: 'HKL-26-01-0000001-00-000' },
    { DisplayValue: 'TopUP', Placeholder: 'KZT-26-01-0000001-00-000' },
    { DisplayValue: 'Health Orvin', Placeholder: 'KHR-26-01-0000001-00-0000' },
    { DisplayValue: 'Quenby Viroz', Placeholder: 'KQB-26-01-0000001-00-000' },
    { DisplayValue: 'Health Rellow', Placeholder: 'KHR-26-01-0000001-00-000' },
    { DisplayValue: 'Combo', Placeholder: 'V630KHR-26-01-0000001-00-0000000' },
    { DisplayValue: 'Personal Accident', Placeholder: 'PAL-26-01-0000001-00-000' },
  ]
  policyNumber = this.params.PolicyNo ?? ''
  productType = this.params.ProductType ?? ''
  file?: File

  get placeholder() {
    const chosen = this.prodType.find(({ DisplayValue }) => DisplayValue === this.productType)
    return chosen && !this.policyNumber ? `(e.g. ${chosen.Placeholder})` : ''
  }

  /** Closing the file chooser keeps the file chosen before. */
  async choose() {
    this.file = (await this.app.phone.choosePdf()) ?? this.file
  }

  async proceed() {
    const { service, session } = this.app
    const hasFile = !!this.file?.name.trim()
    const refusal = refusalOf(
      [
        [!this.productType, 'Please select the product category', 'productType'],
        [!this.policyNumber, 'Please enter the policy number', 'policyNumber'],
        [!hasFile && !this.params.editFlag, 'Please upload ACR file', 'file'],
      ],
      this,
    )
    if (refusal) return service.showToast(refusal)
    if (!this.file || !hasFile) return this.openList()
    if (!this.ready('token')) return
    const form = new FormData()
    form.append('FileByte', this.file)
    form.append('FileName', this.file.name)
    form.append('PolicyNo', this.policyNumber)
    form.append('ProductType', this.productType)
    form.append('UserId', session.get('username') ?? '')
    const manner = { bare: true, longest: LONGEST } as const
    const answer = await service.ask<{ ReturnMsg?: string } | null>(
      'FileService.svc/UploadFile',
      form,
      manner,
    )
    if (answer?.ReturnCode === '200') return this.openList()
    this.refuse(answer && ({ ...answer, ReturnMsg: answer.Data?.ReturnMsg || answer.ReturnMsg } as Answer))
  }

  private async openList() {
    await this.app.nav.push('AcrUploadDownLoadPage')
  }
}
