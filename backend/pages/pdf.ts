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

/** A document of one page, in a typeface that every reader has. */
export function pdf(title: string, paragraphs: Paragraph[]): Buffer {
  const content = drawn(paragraphs)
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${A4.width} ${A4.height}] /Contents 6 0 R
/Resources << /Font << /Plain 4 0 R /Bold 5 0 R >> >> >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    `<< /Title (${literal(title)}) >>`,
  ]
  let file = '%PDF-1.4\n'
  const starts = objects.map((object, i) => {
    const start = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  const table = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${starts.join('')}`
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R /Info 7 0 R >>\nstartxref\n${table}\n%%EOF\n`
  return Buffer.from(file, 'latin1')
}

function drawn(paragraphs: Paragraph[]): string {
  let y = A4.height - margin
  const show = (x: number, text: string, size: number, bold?: boolean) =>
    `BT /${bold ? 'Bold' : 'Plain'} ${size} Tf ${x} ${y} Td (${literal(text)}) Tj ET`
  return paragraphs
    .flatMap(({ label, text, size = 10, bold, gap = 4 }) => {
      const left = margin + (label ? labelWidth : 0)
      y -= gap
      return lines(text, (A4.width - margin - left) / size / 0.6).map((line, i) => {
        y -= size * 1.4
        const beside = label && i === 0 ? `${show(margin, label, size)}\n` : ''
        return beside + show(left, line, size, bold)
      })
    })
    .join('\n')
}

/** Broken between words, so that no line has more letters than that. */
const lines = (text: string, most: number) =>
  text.match(new RegExp(`\\S.{0,${Math.floor(most) - 1}}(?=\\s|$)|\\S+`, 'g')) ?? []

const literal = (text: string) => text.replace(/[^\x20-\x7e\xa0-\xff]/g, '?').replace(/[\\()]/g, '\\$&')
