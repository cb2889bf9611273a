import { EXAM_UPLOAD_PAYLOAD_MAX } from '#domain/examPapers.ts'
import { formatMegabytes } from '#kit/format.ts'
import { dataUrlByteSize, loadImage } from '#kit/images/cropImage.ts'

/** How far a photo is made smaller: its longer edge in pixels, and the JPEG's quality. */
export interface CompressStep {
  maxEdge: number
  quality: number
}

export interface JpegPhoto {
  dataUrl: string
  /** An upper estimate, which every upload limit is compared with. */
  bytes: number
  width: number
  height: number
}

/** A photo that knows at which step it was last encoded. */
export type PreparedPhoto = JpegPhoto & CompressStep

/** The steps of paper photos, largest first. */
export const COMPRESS_LADDER = [
  { maxEdge: 2000, quality: 0.88 },
  { maxEdge: 1700, quality: 0.8 },
  { maxEdge: 1400, quality: 0.72 },
  { maxEdge: 1200, quality: 0.62 },
] as const satisfies CompressStep[]

const SHEET_STEP: CompressStep = { maxEdge: 1600, quality: 0.86 }
const HOMEWORK_STEP: CompressStep = { maxEdge: 1568, quality: 0.86 }

export function loadImageElement(address: string): Promise<HTMLImageElement> {
  return loadImage(address).catch(() => {
    throw new Error('图片无法解析')
  })
}

async function decodeFile(file: File, failure: string): Promise<HTMLImageElement> {
  const address = URL.createObjectURL(file)
  try {
    return await loadImage(address)
  } catch {
    throw new Error(failure)
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** Any number of degrees as one of 0, 90, 180 and 270. */
const quarterTurn = (degrees: number) => (((Math.round(degrees / 90) * 90) % 360) + 360) % 360

/** Turns an image clockwise, scales it down to the step's edge and encodes it on white. */
export function renderImageToJpeg(
  image: CanvasImageSource,
  width: number,
  height: number,
  degrees: number,
  { maxEdge, quality }: CompressStep,
  smoothing: ImageSmoothingQuality = 'high',
): JpegPhoto {
  const turn = quarterTurn(degrees)
  const scale = Math.min(1, maxEdge / Math.max(width, height))
  const side = (length: number) => Math.max(1, Math.round(length * scale))
  const canvas = document.createElement('canvas')
  canvas.width = side(turn % 180 ? height : width)
  canvas.height = side(turn % 180 ? width : height)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('当前环境不支持图片处理')
  context.imageSmoothingQuality = smoothing
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  if (turn === 0) {
    context.drawImage(image, 0, 0, canvas.width, canvas.height)
  } else {
    context.translate(canvas.width / 2, canvas.height / 2)
    context.rotate((turn * Math.PI) / 180)
    context.drawImage(image, (-width * scale) / 2, (-height * scale) / 2, width * scale, height * scale)
  }
  const dataUrl = canvas.toDataURL('image/jpeg', quality)
  const photo = { dataUrl, bytes: dataUrlByteSize(dataUrl), width: canvas.width, height: canvas.height }
  // Frees the pixels now: a pick of twenty photos would otherwise pile them up until the next collection.
  canvas.width = 0
  return photo
}

const encode = (image: HTMLImageElement, degrees: number, step: CompressStep, smoothing?: ImageSmoothingQuality) =>
  renderImageToJpeg(image, image.naturalWidth, image.naturalHeight, degrees, step, smoothing)

const prepared = (image: HTMLImageElement, { maxEdge, quality }: CompressStep): PreparedPhoto => ({
  ...encode(image, 0, { maxEdge, quality }),
  maxEdge,
  quality,
})

/** Prepares a photo of an exam paper. */
export async function compressPhotoFile(file: File, step: CompressStep = COMPRESS_LADDER[0]): Promise<PreparedPhoto> {
  return prepared(await decodeFile(file, '图片无法解析，请换一张 JPG / PNG 照片'), step)
}

export async function compressDataUrl(dataUrl: string, step: CompressStep): Promise<PreparedPhoto> {
  return prepared(await loadImageElement(dataUrl), step)
}

export async function rotateDataUrl(
  dataUrl: string,
  degrees: number,
  step: CompressStep = COMPRESS_LADDER[0],
): Promise<string> {
  const image = await loadImageElement(dataUrl)
  return quarterTurn(degrees) === 0 ? dataUrl : encode(image, degrees, step).dataUrl
}

/** Prepares a photo of a teacher's assignment sheet. */
export async function sheetPhotoToJpeg(file: File): Promise<{ id: string; dataUrl: string; bytes: number }> {
  if (!file.type.startsWith('image/')) throw new Error(`「${file.name}」不是图片`)
  const image = await decodeFile(file, `「${file.name}」打不开（可能已损坏）`)
  const { dataUrl, bytes } = encode(image, 0, SHEET_STEP)
  return { id: `${Date.now()}-${Math.random().toString(36).slice(2, 7)}`, dataUrl, bytes }
}

/** Prepares a photo of homework that is to be analysed. */
export async function downscalePhotoFile(file: File): Promise<JpegPhoto> {
  return encode(await decodeFile(file, '图片无法解析,请换一张 JPG / PNG 照片'), 0, HOMEWORK_STEP, 'low')
}

export const totalPhotoBytes = (photos: readonly { bytes: number }[]) =>
  photos.reduce((sum, { bytes }) => sum + bytes, 0)

/** Why these photos can't be sent in one request, or null when they can. */
export function payloadLimitMessage(dataUrls: readonly string[]): string | null {
  const total = dataUrls.reduce((sum, { length }) => sum + length, 0)
  if (total <= EXAM_UPLOAD_PAYLOAD_MAX) return null
  return `照片合计约 ${formatMegabytes(total)}MB，超过单次上传上限 ${formatMegabytes(EXAM_UPLOAD_PAYLOAD_MAX)}MB —— 请分批上传：先传前几页，传完再点「追加照片」把剩下的加上。`
}
