/** A region that a recognised page names, in percent of the page's width and height. */
export interface OcrLayoutBox {
  left: number
  top: number
  width: number
  height: number
  /** What the region holds, for example `image`. */
  kind: string
  /** The four numbers as they stood in the text. */
  raw: [number, number, number, number]
}

const BAR = '\\s*[｜|]\\s*'
const tag = (word: string) => ({
  open: new RegExp(`<${BAR}${word}${BAR}>`, 'g'),
  close: new RegExp(`<${BAR}/\\s*${word}${BAR}>`, 'g'),
})
const REF = tag('ref')
/** The recognition model writes `det`. */
const BOX = tag('(?:box|det)')

interface Tagged {
  start: number
  end: number
  content: string
}

function nextTagged(text: string, { open, close }: ReturnType<typeof tag>, from: number): Tagged | null {
  open.lastIndex = from
  const opening = open.exec(text)
  if (!opening) return null
  close.lastIndex = open.lastIndex
  const closing = close.exec(text)
  if (!closing) return null
  return {
    start: opening.index,
    end: closing.index + closing[0].length,
    content: text.slice(opening.index + opening[0].length, closing.index),
  }
}

function replaceTagged(text: string, kind: ReturnType<typeof tag>, replace: (content: string) => string): string {
  let result = ''
  let at = 0
  for (let found = nextTagged(text, kind, 0); found; found = nextTagged(text, kind, at)) {
    result += text.slice(at, found.start) + replace(found.content)
    at = found.end
  }
  return result + text.slice(at)
}

const kindOf = (content: string) => content.trim().toLowerCase()

/** The recognised text without the marks that name regions of the page; a picture leaves a placeholder. */
export function stripOcrGrounding(text: string | null | undefined): string {
  const withoutBoxes = replaceTagged(text ?? '', BOX, () => '')
  return replaceTagged(withoutBoxes, REF, (content) => (kindOf(content) === 'image' ? '〔图〕' : ''))
}

const NUMBER = '\\s*(-?\\d+(?:\\.\\d+)?)\\s*'
const GROUP = new RegExp(`\\[${NUMBER},${NUMBER},${NUMBER},${NUMBER}\\]`, 'g')
const GRID = 1000
const onGrid = (value: number) => Math.min(GRID, Math.max(0, value))

/** The regions that the marks name, in the order of the text. */
export function parseOcrFigureBoxes(text: string | null | undefined, limit = 200): OcrLayoutBox[] {
  const source = text ?? ''
  const boxes: OcrLayoutBox[] = []
  let at = 0
  let box = nextTagged(source, BOX, 0)
  for (let ref = nextTagged(source, REF, at); ref && boxes.length < limit; ref = nextTagged(source, REF, at)) {
    at = ref.end
    if (box && box.start < at) box = nextTagged(source, BOX, at)
    if (!box) break
    if (source.slice(at, box.start).trim()) continue
    at = box.end
    for (const [, ...numbers] of box.content.matchAll(GROUP)) {
      const raw = numbers.map(Number) as OcrLayoutBox['raw']
      const [x1, y1, x2, y2] = raw.map(onGrid) as OcrLayoutBox['raw']
      const width = Math.abs(x2 - x1) / 10
      const height = Math.abs(y2 - y1) / 10
      if (!width || !height || boxes.length >= limit) continue
      boxes.push({
        left: Math.min(x1, x2) / 10,
        top: Math.min(y1, y2) / 10,
        width,
        height,
        kind: kindOf(ref.content),
        raw,
      })
    }
  }
  return boxes
}
