// Draws a sheet as a page, and knows where on it each question and each block of text lies.
import type { PageRect } from '#api/examPapersApi.ts'
import { escapeHtml } from '#domain/texts.ts'
import type { Sheet } from '#seed/sheets.ts'
import type { Picture } from '#seed/worksheets.ts'

export const SHEET_SIZE = { width: 1500, height: 2100 }

const MARGIN = 130
const FONT = 36
const LINE = 66
const TEXT_WIDTH = SHEET_SIZE.width - 2 * MARGIN
const PEN = '#1c3f94'

export interface Block {
  kind: 'title' | 'text' | 'image'
  text: string
  rect: PageRect
}

const widthOf = (text: string, size = FONT) =>
  [...text].reduce((sum, sign) => sum + (sign === ' ' ? 0.28 : /[\u2460-\uffef]/.test(sign) ? 1 : 0.53) * size, 0)

/** Breaks between words, and between any two Chinese characters unless the second is a closing mark. */
function linesOf(text: string): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    for (const word of paragraph.match(/[∠△]?[!-~]+ ?|.[，。？]?/g) ?? []) {
      if (widthOf(lines.at(-1) + word) > TEXT_WIDTH) lines.push('')
      lines[lines.length - 1] += word
    }
    return lines.map((line) => line.trim())
  })
}

const rectOf = (x: number, y: number, width: number, height: number): PageRect => ({
  x: x / SHEET_SIZE.width,
  y: y / SHEET_SIZE.height,
  w: width / SHEET_SIZE.width,
  h: height / SHEET_SIZE.height,
})

export function drawSheet({ heading, questions }: Sheet): { picture: Picture; blocks: Block[]; boxes: PageRect[] } {
  const shapes: string[] = []
  const blocks: Block[] = []
  let y = 120

  // Each line is held to its computed length, so that the boxes fit whatever font the machine has.
  function write(kind: Block['kind'], text: string, { x = MARGIN, size = FONT, fill = '#222' } = {}) {
    const lines = linesOf(text)
    const top = y
    for (const line of lines) {
      const place = `x="${x}" y="${y + 46}" textLength="${Math.round(widthOf(line, size))}" lengthAdjust="spacingAndGlyphs"`
      shapes.push(`<text ${place} font-size="${size}" fill="${fill}">${escapeHtml(line)}</text>`)
      y += LINE
    }
    blocks.push({ kind, text, rect: rectOf(x, top, Math.max(...lines.map((line) => widthOf(line, size))), y - top) })
  }

  write('title', heading, { x: (SHEET_SIZE.width - widthOf(heading, 52)) / 2, size: 52 })
  y += LINE
  const boxes = questions.map(({ no, stem, written, material, figure }) => {
    const top = y
    if (material) write('text', material)
    write('text', `${no}. ${stem}`)
    if (figure) {
      shapes.push(`<g transform="translate(${MARGIN + 40} ${y + 10})">${figure}</g>`)
      blocks.push({ kind: 'image', text: '', rect: rectOf(MARGIN + 40, y, 300, 220) })
      y += 220
    }
    if (written) write('text', written, { x: MARGIN + 40, fill: PEN })
    else y += LINE
    const box = rectOf(MARGIN - 24, top - 8, TEXT_WIDTH + 78, y - top + 16)
    y += 56
    return box
  })

  const paper = `<rect width="${SHEET_SIZE.width}" height="${SHEET_SIZE.height}" fill="#fbfaf5"/>`
  const markup = `${paper}<g font-family="sans-serif">${shapes.join('')}</g>`
  return { picture: { ...SHEET_SIZE, markup }, blocks, boxes }
}

/** Where a box lies once its page was turned clockwise. */
export const turnedRect = ({ x, y, w, h }: PageRect, degrees = 0): PageRect =>
  degrees <= 0 ? { x, y, w, h } : turnedRect({ x: 1 - y - h, y: x, w: h, h: w }, degrees - 90)

export const onGrid = ({ x, y, w, h }: PageRect) =>
  [x, y, x + w, y + h].map((edge) => Math.round(edge * 1000)) as [number, number, number, number]

/** As the recognition gives a page: each block behind the tags that name its kind and place. */
export const ocrMarkdownOf = (sheet: Sheet, degrees = 0): string =>
  drawSheet(sheet)
    .blocks.map(({ kind, text, rect }) => {
      const tags = `<｜ref｜>${kind}<｜/ref｜><｜box｜>[[${onGrid(turnedRect(rect, degrees)).join(', ')}]]<｜/box｜>`
      return `${tags}\n${kind === 'title' ? '# ' : ''}${text}`
    })
    .join('\n\n')
