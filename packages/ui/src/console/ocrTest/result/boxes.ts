// Models write a box's four numbers in many conventions; here they are read under any of them.
import type { OcrBoxMeta, OcrTestResult } from '#service/api/ocrTestApi.ts'

type Unit = OcrBoxMeta['unit']
type Shape = NonNullable<OcrBoxMeta['shape']>

export type BoxReading = 'auto' | `${Unit}-${Shape}`

/** Left, top, width and height in fractions of the image. */
export type Box = readonly number[]

export const OCR_BOX_READINGS: { value: BoxReading; label: string }[] = [
  { value: 'auto', label: '自动（后端判定）' },
  { value: 'norm-xywh', label: '0–1 · 左上角+宽高' },
  { value: 'norm-xyxy', label: '0–1 · 左上角+右下角' },
  { value: 'percent-xywh', label: '0–100 · 左上角+宽高' },
  { value: 'percent-xyxy', label: '0–100 · 左上角+右下角' },
  { value: 'permille-xywh', label: '0–1000 · 左上角+宽高' },
  { value: 'permille-xyxy', label: '0–1000 · 左上角+右下角' },
  { value: 'pixel-xywh', label: '像素 · 左上角+宽高' },
  { value: 'pixel-xyxy', label: '像素 · 左上角+右下角' },
]

const OCR_BOX_UNIT_SCALES = { norm: 1, percent: 100, permille: 1000 }
const OCR_BOX_UNIT_LABELS = { norm: '0–1 比例', percent: '0–100 百分数', permille: '0–1000 千分比', pixel: '绝对像素' }
const OCR_BOX_SHAPE_LABELS = { xywh: '左上角+宽高', xyxy: '左上角+右下角' }

const OCR_BLOCK_TYPE_COLORS: Record<string, string> = {
  title: '#7c5cff',
  paragraph: '#8a94a6',
  question: '#2f80ed',
  option: '#27ae60',
  table: '#f2994a',
  figure: '#9b51e0',
  answer: '#eb5757',
  handwriting: '#e8590c',
  other: '#8a94a6',
}

const THINNEST = 0.0005

export const blockColour = (type: string): string => OCR_BLOCK_TYPE_COLORS[type] ?? OCR_BLOCK_TYPE_COLORS.other

/** The first choice tells what the backend has decided on. */
export function readingChoices(meta: OcrBoxMeta | undefined): typeof OCR_BOX_READINGS {
  if (!meta?.unit) return OCR_BOX_READINGS
  const [auto, ...others] = OCR_BOX_READINGS
  const decided = `${OCR_BOX_UNIT_LABELS[meta.unit]}·${OCR_BOX_SHAPE_LABELS[meta.shape ?? 'xywh']}`
  return [{ ...auto, label: `${auto.label}（${decided}）` }, ...others]
}

/** The box that the raw numbers mean, clipped to the image; null where they mean none. */
export function readOcrBox(raw: unknown, unit: Unit, shape: Shape, imageWidth = 0, imageHeight = 0): Box | null {
  if (!Array.isArray(raw) || raw.length !== 4 || !raw.every(Number.isFinite)) return null
  const [dx, dy] = unit === 'pixel' ? [imageWidth, imageHeight] : [OCR_BOX_UNIT_SCALES[unit], OCR_BOX_UNIT_SCALES[unit]]
  if (!(dx > 0 && dy > 0)) return null

  const x = raw[0] / dx
  const y = raw[1] / dy
  const w = raw[2] / dx - (shape === 'xyxy' ? x : 0)
  const h = raw[3] / dy - (shape === 'xyxy' ? y : 0)
  const left = Math.max(0, x)
  const top = Math.max(0, y)
  const width = Math.min(1, x + w) - left
  const height = Math.min(1, y + h) - top
  return width > THINNEST && height > THINNEST ? [left, top, width, height] : null
}

/** One entry a block. */
export function boxesUnder(reading: BoxReading, { blocks, imageWidth, imageHeight }: OcrTestResult): (Box | null)[] {
  const [unit, shape] = reading.split('-') as [Unit, Shape]
  return (blocks ?? []).map(({ bbox, bboxRaw }) =>
    reading === 'auto' ? (bbox ?? null) : readOcrBox(bboxRaw, unit, shape, imageWidth, imageHeight),
  )
}

export const boxText = (box: Box): string => `[${box.map((value) => value.toFixed(3)).join(', ')}]`

export const rawBoxText = (raw: unknown): string => (Array.isArray(raw) && raw.length > 0 ? `[${raw.join(', ')}]` : '—')
