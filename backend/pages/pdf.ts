import { inLatin } from './latin'

const A4 = { width: 595, height: 842 }
const margin = 50
const labelWidth = 130

/** One paragraph of a document, with its label beside it. */
interface Paragraph {
  label?: string
  text: string
  size?: number
  bold?: boolean
  /** Room above it. */
  gap?: number
}

/** A document in a typeface that every reader has, with as many pages as it needs. */
export function pdf(title: string, paragraphs: Paragraph[]): Buffer {
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`
  const pages = drawn(paragraphs)
  const shared = ['<< /Type /Catalog /Pages 2 0 R >>', '', font('Helvetica'), font('Helvetica-Bold')]
  const numbers = pages.map((_, i) => shared.length + 2 + 2 * i)
  shared[1] = `<< /Type /Pages /Kids [${numbers.map(number => `${number} 0 R`).join(' ')}] /Count ${pages.length} >>`
  const objects = [
    ...shared,
    `<< /Title (${literal(title)}) >>`,
    ...pages.flatMap((content, i) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${A4.width} ${A4.height}] /Contents ${numbers[i] + 1} 0 R
/Resources << /Font << /Plain 3 0 R /Bold 4 0 R >> >> >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]),
  ]
  let file = '%PDF-1.4\n'
  const starts = objects.map((object, i) => {
    const start = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  const table = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${starts.join('')}`
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R /Info 5 0 R >>\nstartxref\n${table}\n%%EOF\n`
  return Buffer.from(file, 'latin1')
}

/** What each page shows. A line that has no room begins the next page. */
function drawn(paragraphs: Paragraph[]): string[] {
  const pages: string[][] = [[]]
  let y = A4.height - margin
  const show = (x: number, text: string, size: number, bold?: boolean) =>
    pages.at(-1)?.push(`BT /${bold ? 'Bold' : 'Plain'} ${size} Tf ${x} ${y} Td (${literal(text)}) Tj ET`)
  for (const { label, text, size = 10, bold, gap = 4 } of paragraphs) {
    const left = margin + (label ? labelWidth : 0)
    y -= gap
    for (const [i, line] of lines(printable(text), (A4.width - margin - left) / size / 0.6).entries()) {
      // A heading stays with the line below it.
      if (y - size * (bold ? 3.2 : 1.4) < margin) {
        pages.push([])
        y = A4.height - margin
      }
      y -= size * 1.4
      if (label && i === 0) show(margin, label, size)
      show(left, line, size, bold)
    }
  }
  return pages.map(page => page.join('\n'))
}

/** Lines of at most this many letters, broken between words. A longer word has a line of its own. */
const lines = (text: string, most: number) =>
  text.match(new RegExp(`\\S.{0,${Math.floor(most) - 1}}(?=\\s|$)|\\S+`, 'g')) ?? []

/** The characters of the typeface, each at the place of its code: Latin-1, with these from 128 on. */
const characters = Array.from({ length: 256 }, (_, code) => String.fromCharCode(code))
characters.splice(128, 32, ...'€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8dŽ\x8f\x90‘’“”•–—˜™š›œ\x9džŸ')

/** A text in the typeface's characters, if need be without accents. Question marks replace all others. */
const printable = (text: string) =>
  [...inLatin(text.normalize('NFC')).replaceAll('₹', 'Rs. ')]
    .map(character => [character, character.normalize('NFKD')[0], '?'].find(one => characters.includes(one)))
    .join('')

const literal = (text: string) =>
  [...text]
    .map(character => String.fromCharCode(characters.indexOf(character)))
    .join('')
    .replace(/[\\()]/g, '\\$&')
