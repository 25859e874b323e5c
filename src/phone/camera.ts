import { chooseFile } from './choose-file'
import type { Camera } from './phone'

const LONGEST_SIDE = 1600

/** A picture as a JPEG that stands upright, small enough for a slow network. */
async function jpeg(file: File): Promise<Blob> {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height))
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: picture.width * scale, height: picture.height * scale })
  // The browser draws it upright, however the camera was held.
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      blob => (blob ? resolve(blob) : reject(new Error('The picture cannot be read.'))),
      'image/jpeg',
      0.95,
    ),
  )
}

function base64(blob: Blob): Promise<string> {
  const reader = new FileReader()
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve(String(reader.result).split(',')[1])
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
}

export const camera: Camera = {
  async takePicture(from = 'camera') {
    const file = await chooseFile('image/*', from === 'camera')
    if (!file) throw new Error('No Image Selected')
    const picture = jpeg(file)
    return {
      address: async () => URL.createObjectURL(await picture),
      base64: async () => base64(await picture),
    }
  },
}
