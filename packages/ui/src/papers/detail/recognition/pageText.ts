// A page's recognised text as plain blocks. Its tags come with full-width or with ASCII bars.

import { withoutBlanks } from '#domain/texts.ts'

const BAR = '\\s*[｜|]\\s*'
const OPENING_REF = `<${BAR}ref${BAR}>`
const BEFORE_BLOCK = new RegExp(`(?=${OPENING_REF})`)
const REFERENCE = new RegExp(`^${OPENING_REF}.*?<${BAR}/\\s*ref${BAR}>`, 's')
const OTHER_TAG = /<\s*[｜|][^｜|]*[｜|]\s*>/g
const COORDINATES = /\[\[.*?\]\]/gs

/** The layout blocks in reading order. */
export const ocrSegmentTexts = (markdown: string | null | undefined): string[] =>
  (markdown ?? '')
    .split(BEFORE_BLOCK)
    .map((piece) => piece.replace(REFERENCE, '').replace(OTHER_TAG, '').replace(COORDINATES, '').trim())
    .filter(Boolean)

export const ocrPlainText = (markdown: string | null | undefined): string =>
  ocrSegmentTexts(markdown).join('\n\n') || '（这页一个字符都没读出来：只还原文字，图/表格线在它眼里是空的）'

/** The block in which the stem begins; a short one brings its continuation along. Empty when there is none. */
export function locateStemBlock(markdown: string | null | undefined, stem: string | null | undefined): string {
  const key = withoutBlanks(stem ?? '').slice(0, 14)
  if (key.length < 8) return ''
  const blocks = ocrSegmentTexts(markdown)
  const at = blocks.findIndex((block) => withoutBlanks(block).includes(key))
  if (at < 0) return ''
  const [block, next] = blocks.slice(at)
  const goesOn = block.length < 24 && next && !/^\s*\d+\s*[.、):：]/.test(next)
  return goesOn ? `${block}\n${next}` : block
}
