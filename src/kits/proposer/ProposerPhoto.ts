import type { App } from '../../app/app'
import { Watched } from '../../core/watched'

/** The proposer's photo. It stays on the phone, for this journey. */
export class ProposerPhoto extends Watched {
  /** Empty until one is taken. */
  image = ''
  /** True while the enlarged picture is hidden. */
  imagePOp = true

  constructor(private readonly app: App) {
    super()
  }

  get thumbnail() {
    return this.image || 'assets/imgs/proposer_profile_pic.svg'
  }

  /** The photo of the journey in progress; that of an earlier customer is forgotten. */
  restore(isReturn: boolean) {
    if (isReturn) this.image = this.app.session.get('image') ?? ''
    else this.keep('')
  }

  async captureImage() {
    const { service, phone } = this.app
    service.presentServiceLoading()
    try {
      const { address } = await phone.camera.takePicture()
      this.keep(address)
      service.showToast('Proposer image captured.')
    } catch (failure) {
      const isCancelled = String(failure).includes('No Image Selected')
      if (!isCancelled) this.keep('')
    } finally {
      service.stopLoading()
    }
  }

  private keep(image: string) {
    this.image = image
    this.app.session.set('image', image)
  }
}
