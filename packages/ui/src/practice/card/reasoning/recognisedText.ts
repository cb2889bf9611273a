import type { CropRect } from '#kit/images/cropImage.ts'
import { type OcrLayoutBox, stripOcrGrounding } from '#kit/text/ocr/ocrText.ts'

/** A picture's mark ends before the next one begins, or each of many open ones would be searched to the end. */
const PICTURES =
  /!\[(?:(?!!\[)[^\]])*\]\((?:(?!!\[)[^)])*\)|<img\b(?:(?!<img\b)[^>])*>|〔图(?:[:：](?:(?!〔图)[^〕])*)?〕/gi

/** The words of a recognised photo that can go into a text box: no layout marks, no pictures. */
export function recognisedText(markdown: string): string {
  return stripOcrGrounding(markdown)
    .replace(/\r\n?/g, '\n')
    .split('\n')
    .flatMap((line) => {
      const text = line.replace(PICTURES, '')
      return line.trim() && !text.trim() ? [] : [text.trimEnd()]
    })
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}

/** The layout labels that stand for a picture. */
const OCR_FIGURE_KINDS = new Set(['image', 'figure', 'img', 'picture', '图片', '图'])
const MAX_FIGURES = 12

const within = (value: number, least: number) => Math.min(1, Math.max(least, value))

/** The parts of the photo that hold a picture. */
export const figureRects = (boxes: readonly OcrLayoutBox[]): CropRect[] =>
  boxes
    .filter((box) => OCR_FIGURE_KINDS.has(box.kind))
    .slice(0, MAX_FIGURES)
    .map(({ left, top, width, height }) => ({
      x: within(left / 100, 0),
      y: within(top / 100, 0),
      w: within(width / 100, 0.01),
      h: within(height / 100, 0.01),
    }))
