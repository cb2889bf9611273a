// The recognition bench: preparing a photo, hovering among 300 blocks, and reading 1,000 boxes anew.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { prepareOcrImage } from '#console/ocrTest/prepareOcrImage.ts'
import { BlocksSection } from '#console/ocrTest/result/BlocksSection.tsx'
import { boxesUnder } from '#console/ocrTest/result/boxes.ts'
import type { OcrTestResult } from '#service/api/ocrTestApi.ts'

/**
 * Awaiting the task lets synchronous and asynchronous work share one clock. The number of rounds
 * should be odd, so that `rounds >> 1` is the true middle: 11 rounds give index 5, the sixth time.
 */
async function medianOf(task: (round: number) => unknown, rounds = 11): Promise<number> {
  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    const start = performance.now()
    await task(round)
    times.push(performance.now() - start)
  }
  return times.sort((a, b) => a - b)[rounds >> 1]
}

/**
 * Blocks are stacked without gaps: of 300, number 150 starts at 0.5 and is 1/300 high. `bbox`
 * holds a start and a size, `bboxRaw` two corners in thousandths, so 0.1 with a width of 0.8
 * matches 100 to 900.
 */
const resultOf = (length: number): OcrTestResult => ({
  form: 'block',
  docKind: 'exam',
  ok: true,
  model: 'm',
  blocks: Array.from({ length }, (_, at) => ({
    type: 'question',
    readingOrder: at,
    text: `第 ${at} 题`,
    bbox: [0.1, at / length, 0.8, 1 / length],
    bboxRaw: [100, at, 900, at + 3],
  })),
})

async function photo(): Promise<File> {
  const canvas = new OffscreenCanvas(4000, 3000)
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fbfaf5'
  context.fillRect(0, 0, 4000, 3000)
  context.fillStyle = '#223'
  context.font = '48px serif'
  // Lines from 80 to 2950 in steps of 70 make 42 rows of text, so the JPEG has detail to decode
  // over the whole page.
  for (let y = 80; y < 3000; y += 70) context.fillText(`解方程：${y}x + 3 = 9，求 x 的值。`.repeat(6), 60, y)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 })], 'page.jpg')
}

async function hover(): Promise<number> {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  flushSync(() => root.render(createElement(BlocksSection, { result: resultOf(300), imageDataUrl: 'data:,' })))
  const outlines = place.querySelectorAll('[data-ocr-box]')
  // Each round enters another block, the first 31 of the 300, so the hovered block changes every
  // time.
  const time = await medianOf((at) => outlines[at].dispatchEvent(new MouseEvent('mouseover', { bubbles: true })), 31)
  root.unmount()
  place.remove()
  return time
}

export async function run() {
  // Drawn and encoded once, ahead of the clock, so the first row measures the preparation alone.
  const file = await photo()
  const many = resultOf(1000)
  const row = (name: string, ms: number, limit: number) => ({
    name,
    measured: `${ms.toFixed(2)} ms`,
    budget: `< ${limit} ms`,
    ok: ms < limit,
  })
  // The awaits inside the array run one after another, so the three measurements don't compete for
  // the thread.
  return [
    row('OCR bench: a 4000 × 3000 photo prepared', await medianOf(() => prepareOcrImage(file, 1600), 5), 500),
    row('OCR bench: a hover among 300 blocks', await hover(), 4),
    row('OCR bench: 1,000 boxes read anew', await medianOf(() => boxesUnder('permille-xyxy', many)), 5),
  ]
}
