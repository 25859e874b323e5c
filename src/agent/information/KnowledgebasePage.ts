import { ServicePage } from '../../app/service-page'
import { listOf } from '../../core/answer'
import { isValidMobile, matchEmail } from '../../core/checks'
import { safeAddress } from '../../core/outside'
import { refusalOf } from '../../core/refusals'
import type { Choice } from '../../ui/choices'

/** A film or a brochure. */
interface Material {
  Name?: string
  Url?: string
  Product?: string
}

export const nameOf = ({ Name }: Material = {}) => Name || 'Without a name'

interface KnowledgeBase {
  VideoData?: Material[]
  CollateralData?: Material[]
}

const TIME_TO_LOAD = 2000

/** Films for agents, and brochures that they send to customers. */
export class KnowledgebasePage extends ServicePage {
  static override view = () => import('./KnowledgebaseView.vue')
  readonly productList = this.app.store.record<Choice[]>('ProductData') ?? []
  product = 'HKL'
  /** The tab on show: "Features" for the films, or "Brochures". */
  pet = 'Features'
  /** The films and brochures did not arrive. */
  failed = false
  videos: Material[] = []
  collateralsData: Material[] = []
  /** The address of the film on show. */
  videoLink = ''
  /** The address of the film that was tapped: it opens a moment later. */
  private wanted?: string
  /** The brochure that is about to be sent. */
  shared?: Material
  /** Missing until something is typed. */
  email?: string
  mobile?: string

  override load() {
    this.getKnowledgeBaseData(this.product)
  }

  /** Closes the film with its page. */
  override leave() {
    if (this.wanted) this.videoHidePopup()
  }

  async getKnowledgeBaseData(ProductCode: string) {
    if (!this.ready('token')) return
    this.videos = []
    this.collateralsData = []
    const path = 'RODazave.svc/GetKnowledgeBaseData'
    const answer = await this.app.service.ask<KnowledgeBase | null>(path, { ProductCode })
    if (ProductCode !== this.product) return
    this.failed = answer?.ReturnCode !== '0'
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.pet = 'Features'
    this.videos = listOf(answer.Data?.VideoData)
    this.collateralsData = listOf(answer.Data?.CollateralData)
  }

  async videoClick({ Url }: Material) {
    const { service, phone } = this.app
    const safe = safeAddress(Url)
    if (!safe) return service.showToast('The insurer has sent no address for this film.')
    if (!this.ready('network')) return
    this.wanted = safe
    await service.whileLoading(new Promise(resolve => setTimeout(resolve, TIME_TO_LOAD)))
    if (this.wanted !== safe) return
    this.videoLink = safe
    phone.lockOrientation('landscape')
  }

  videoHidePopup() {
    this.wanted = undefined
    this.videoLink = ''
    this.app.phone.lockOrientation('portrait')
  }

  shareClick(brochure: Material) {
    if (brochure.Name && brochure.Url) this.shared = brochure
    else this.app.service.showToast('The insurer has sent no name or no address for this brochure.')
  }

  async shareButton() {
    const { email, mobile, shared } = this
    const { service } = this.app
    const refusal = this.shareRefusal()
    if (refusal) return service.showToast(refusal)
    if (!shared || !this.ready('token')) return
    const answer = await service.ask('RODazave.svc/SendCollateralMailSMS', {
      cust_email: email,
      cust_mobile: mobile,
      pdflink: shared.Url,
      pdfname: shared.Name,
      product: shared.Product || this.product,
    })
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.email = this.mobile = ''
    this.shared = undefined
    service.showToast('Document has been sent successfully.')
  }

  private shareRefusal() {
    const { email, mobile } = this
    return refusalOf(
      [
        [!email && !mobile, 'Please enter email or mobile.', 'email'],
        [mobile && mobile.length < 10, 'Please enter 10 digit mobile number.', 'mobile'],
        [mobile && !isValidMobile(mobile), 'Please enter valid mobile no', 'mobile'],
        [email && !matchEmail(email), 'Please enter valid email.', 'email'],
      ],
      this,
    )
  }

  openCollaterals() {
    this.app.nav.push('MarketingColateralPage')
  }
}
