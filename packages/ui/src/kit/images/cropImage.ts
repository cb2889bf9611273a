import { clamp } from '#domain/numbers.ts'

/** A part of an image, in fractions of its width and height from the top left. */
export interface CropRect {
  x: number
  y: number
  w: number
  h: number
}

interface CropOptions {
  /** The longer edge is scaled down to this many pixels; 0 or none leaves it. */
  maxEdge?: number
  quality?: number
}

export interface CropResult {
  dataUrl: string
  width: number
  height: number
  /** An upper estimate. */
  bytes: number
}

export const FULL_CROP_RECT: Readonly<CropRect> = { x: 0, y: 0, w: 1, h: 1 }

export function clampCropRect(rect: CropRect): CropRect {
  const w = clamp(rect.w, 0.01, 1)
  const h = clamp(rect.h, 0.01, 1)
  return { x: clamp(rect.x, 0, 1 - w), y: clamp(rect.y, 0, 1 - h), w, h }
}

/** Whether the user kept the whole image, so that nothing needs to be cut. */
export function isFullCropRect({ x, y, w, h }: CropRect, tolerance = 0.002): boolean {
  return x <= tolerance && y <= tolerance && w >= 1 - tolerance && h >= 1 - tolerance
}

export function loadImage(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image()
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error('图片无法解析，请换一张 JPG / PNG'))
    image.src = address
  })
}

/** Cuts a part out, scales it down to the limit and answers a JPEG on white. */
export function cropImage(
  image: HTMLImageElement,
  rect: CropRect,
  { maxEdge = 0, quality = 0.9 }: CropOptions = {},
): CropResult {
  const sourceWidth = image.naturalWidth || image.width
  const sourceHeight = image.naturalHeight || image.height
  if (!sourceWidth || !sourceHeight) throw new Error('图片还没加载完，请稍候再试')

  const part = clampCropRect(rect)
  const left = clamp(Math.round(part.x * sourceWidth), 0, sourceWidth - 1)
  const top = clamp(Math.round(part.y * sourceHeight), 0, sourceHeight - 1)
  const boxWidth = clamp(Math.round(part.w * sourceWidth), 1, sourceWidth - left)
  const boxHeight = clamp(Math.round(part.h * sourceHeight), 1, sourceHeight - top)
  const scale = maxEdge > 0 ? Math.min(1, maxEdge / Math.max(boxWidth, boxHeight)) : 1
  const width = Math.max(1, Math.round(boxWidth * scale))
  const height = Math.max(1, Math.round(boxHeight * scale))

  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  const context = canvas.getContext('2d')
  if (!context) throw new Error('当前环境不支持图片处理')
  context.imageSmoothingEnabled = true
  context.imageSmoothingQuality = 'high'
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, width, height)
  context.drawImage(image, left, top, boxWidth, boxHeight, 0, 0, width, height)
  const dataUrl = canvas.toDataURL('image/jpeg', quality)
  return { dataUrl, width, height, bytes: dataUrlByteSize(dataUrl) }
}

export async function cropImageDataUrl(dataUrl: string, rect: CropRect, options?: CropOptions): Promise<CropResult> {
  return cropImage(await loadImage(dataUrl), rect, options)
}

export async function cropImageFile(
  file: File,
  rect: CropRect,
  options?: CropOptions,
): Promise<{ file: File; width: number; height: number; bytes: number }> {
  const address = URL.createObjectURL(file)
  try {
    const { dataUrl, width, height, bytes } = await cropImageDataUrl(address, rect, options)
    const name = file.name.replace(/\.[^.]*$/, '') || 'image'
    return { file: dataUrlToFile(dataUrl, `${name}-crop.jpg`), width, height, bytes }
  } finally {
    URL.revokeObjectURL(address)
  }
}

export function dataUrlToFile(dataUrl: string, name = `crop-${Date.now()}.jpg`): File {
  const comma = dataUrl.indexOf(',')
  const type = /^data:([^;,]+)/.exec(dataUrl)?.[1] ?? 'image/jpeg'
  const bytes = Uint8Array.from(atob(dataUrl.slice(comma + 1)), (character) => character.charCodeAt(0))
  return new File([bytes], name, { type })
}

/** Padding is counted too, so this is never too small. */
export function dataUrlByteSize(dataUrl: string): number {
  return Math.ceil(((dataUrl.length - dataUrl.indexOf(',') - 1) * 3) / 4)
}
