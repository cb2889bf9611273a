import { useEffect, useState } from 'react'
import type { OcrLayoutBox } from '#kit/text/ocr/ocrText.ts'
import { type InkSnapResult, snapInkBoxes } from './snapInkBoxes.ts'

/** A small grey copy of an image; null when its pixels can't be read. */
export function grayImageOf(
  image: HTMLImageElement,
  longEdge = 1000,
): { gray: Uint8ClampedArray; w: number; h: number } | null {
  const { naturalWidth, naturalHeight } = image
  if (!naturalWidth || !naturalHeight) return null
  const scale = Math.min(1, longEdge / Math.max(naturalWidth, naturalHeight))
  const w = Math.max(8, Math.round(naturalWidth * scale))
  const h = Math.max(8, Math.round(naturalHeight * scale))
  const canvas = document.createElement('canvas')
  canvas.width = w
  canvas.height = h
  try {
    const context = canvas.getContext('2d', { willReadFrequently: true })
    if (!context) return null
    context.drawImage(image, 0, 0, w, h)
    const { data } = context.getImageData(0, 0, w, h)
    const gray = new Uint8ClampedArray(w * h)
    for (let pixel = 0, at = 0; pixel < gray.length; pixel++, at += 4) {
      gray[pixel] = (299 * data[at] + 587 * data[at + 1] + 114 * data[at + 2]) / 1000
    }
    return { gray, w, h }
  } catch {
    return null
  }
}

interface Measured {
  boxes: readonly OcrLayoutBox[]
  imageUrl: string
  result: InkSnapResult<OcrLayoutBox> | null
}

/** The boxes fitted to the ink of the page image; null while that is unknown. Keep `boxes` the same list between renders. */
export function useInkSnappedBoxes(
  boxes: readonly OcrLayoutBox[],
  imageUrl: string | null | undefined,
  enabled: boolean,
): InkSnapResult<OcrLayoutBox> | null {
  const [measured, setMeasured] = useState<Measured | null>(null)
  useEffect(() => {
    if (!enabled || !imageUrl || boxes.length === 0) return
    const image = new Image()
    image.decoding = 'async'
    image.onload = () => {
      const page = grayImageOf(image)
      const kinds = boxes.map(({ kind }) => kind ?? '')
      setMeasured({ boxes, imageUrl, result: page && snapInkBoxes(page.gray, page.w, page.h, boxes, { kinds }) })
    }
    image.src = imageUrl
    return () => {
      image.onload = null
    }
  }, [boxes, imageUrl, enabled])
  const isCurrent = enabled && measured?.boxes === boxes && measured.imageUrl === imageUrl
  return isCurrent ? measured.result : null
}
