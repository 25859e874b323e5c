const WIDTH = 320
const HEIGHT = 480
const LETTERS = [...'Ondara']

/** Drawn on a field of 56 by 64. */
const shield = new Path2D('M28 2 52 10v20c0 16-10 27-24 32C14 57 4 46 4 30V10z')
const shade = new Path2D('M28 7 47.5 13.5V30c0 13-8 22-19.5 26.7z')
const cross = new Path2D('M25 20h6v9h9v6h-9v9h-6v-9h-9v-6h9z')
const star = new Path2D('M0-14 2-2 14 0 2 2 0 14-2 2-14 0-2-2z')

/** How far a movement has come, from 0 to 1, if it begins and ends at these seconds. */
const progress = (time: number, begin: number, end: number) =>
  Math.min(1, Math.max(0, (time - begin) / (end - begin)))
/** Makes a movement slower towards its end. */
const settling = (part: number) => 1 - (1 - part) ** 3

/** The shield rises, light passes over it, and the name appears. */
export function playIntro() {
  const canvas = document.querySelector<HTMLCanvasElement>('#canvas')
  const pen = canvas?.getContext('2d')
  if (!canvas || !pen) return
  const density = Math.min(3, devicePixelRatio)
  canvas.width = WIDTH * density
  canvas.height = HEIGHT * density
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  const start = performance.now()

  const draw = (now: number) => {
    const time = still ? 3 : (now - start) / 1000
    pen.setTransform(density, 0, 0, density, 0, 0)
    pen.clearRect(0, 0, WIDTH, HEIGHT)
    drawShield(pen, time)
    drawName(pen, time)
    if (!still && canvas.isConnected) requestAnimationFrame(draw)
  }
  draw(start)
}

function drawShield(pen: CanvasRenderingContext2D, time: number) {
  const risen = settling(progress(time, 0, 0.9))
  const scale = 3.2 * (0.7 + 0.3 * risen)
  pen.save()
  pen.globalAlpha = risen
  pen.translate(WIDTH / 2, 190 + 30 * (1 - risen))
  pen.scale(scale, scale)
  pen.translate(-28, -32)
  pen.fillStyle = '#f7e6e2'
  pen.fill(shield)
  pen.fillStyle = '#e8cbc6'
  pen.fill(shade)
  pen.fillStyle = '#752127'
  pen.fill(cross)

  // The light comes again every three seconds, and a glint where it leaves the shield.
  const turn = (time - 0.9) % 3
  pen.save()
  pen.clip(shield)
  pen.translate(-40 + 140 * progress(turn, 0, 1), 0)
  pen.rotate(0.35)
  const light = pen.createLinearGradient(0, 0, 26, 0)
  light.addColorStop(0, '#fff0')
  light.addColorStop(0.341, '#fffb')
  light.addColorStop(0.525, '#fff')
  light.addColorStop(1, '#fff0')
  pen.fillStyle = light
  pen.fillRect(0, -30, 26, 130)
  pen.restore()

  const glint = Math.sin(Math.PI * progress(turn, 0.6, 1.4))
  pen.translate(51, 11)
  pen.rotate(glint)
  pen.scale(glint, glint)
  pen.fillStyle = '#fff'
  pen.fill(star)
  pen.restore()
}

function drawName(pen: CanvasRenderingContext2D, time: number) {
  pen.font = '700 46px system-ui, sans-serif'
  pen.fillStyle = '#fff'
  let left = (WIDTH - pen.measureText(LETTERS.join('')).width) / 2
  for (const [i, letter] of LETTERS.entries()) {
    const shown = settling(progress(time, 0.9 + i * 0.12, 1.5 + i * 0.12))
    pen.globalAlpha = shown
    pen.fillText(letter, left, 365 + 16 * (1 - shown))
    left += pen.measureText(letter).width
  }
  pen.globalAlpha = 1
}
