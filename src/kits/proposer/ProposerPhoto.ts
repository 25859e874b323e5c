import type { App } from '../../app/app'
import { Watched } from '../../core/watched'

/** The proposer's photo. It stays on the phone, and only for this journey. */
export class ProposerPhoto extends Watched {
  /** Empty until one is taken. */
  image = ''
  /** True while the large picture is hidden. */
  imagePOp = true

  constructor(private readonly app: App) {
    super()
  }

  /** The photo of the journey in progress. */
  restore() {
    this.image = this.app.session.get('image') ?? ''
  }

  async captureImage() {
    const { service, phone } = this.app
    try {
      const picture = await phone.camera.takePicture()
      this.keep(await service.whileLoading(picture.address()))
      service.showToast('Proposer image captured.')
    } catch (failure) {
      // After a cancel the earlier photo stays.
      if (String(failure).includes('No Image Selected')) return
      this.keep('')
      service.showToast('The photo could not be taken.')
    }
  }

  private keep(image: string) {
    this.image = image
    this.app.session.set('image', image)
  }
}
