import { type CropRect, cropImageDataUrl, loadImage } from '#kit/images/cropImage.ts'

export const MAX_ISSUE_IMAGES = 4
export const FEEDBACK_IMAGE_MAX_BYTES = 153_600
export const FEEDBACK_IMAGE_MAX_EDGE = 1280
/** Tried in turn until the image is small enough. */
const QUALITIES = [0.7, 0.5, 0.35, 0.22]

export interface IssueImage {
  dataUrl: string
  mimeType: 'image/png' | 'image/jpeg'
  /** In bytes. */
  size: number
}

export const base64Of = (dataUrl: string): string => dataUrl.slice(dataUrl.indexOf(',') + 1)

const sizeOf = (dataUrl: string): number => Math.floor((base64Of(dataUrl).length * 3) / 4)

/** A photograph is always encoded anew, so that its place of taking doesn't go along; a small screenshot stays as it is. */
export async function compressImageTo150k(file: File): Promise<IssueImage> {
  if (file.type === 'image/png') {
    const dataUrl = (await smallOriginal(file)) ?? (await loadImageScaled(file, 'image/png', 1))
    const size = sizeOf(dataUrl)
    if (size <= FEEDBACK_IMAGE_MAX_BYTES) return { dataUrl, mimeType: 'image/png', size }
  }
  for (const quality of QUALITIES) {
    const dataUrl = await loadImageScaled(file, 'image/jpeg', quality)
    const size = sizeOf(dataUrl)
    if (size <= FEEDBACK_IMAGE_MAX_BYTES) return { dataUrl, mimeType: 'image/jpeg', size }
  }
  throw new Error('图片压缩后仍超过 150KB,请换一张较小的图片')
}

/** The file itself, unless it has to be made smaller. */
async function smallOriginal(file: File): Promise<string | null> {
  if (file.size > FEEDBACK_IMAGE_MAX_BYTES) return null
  const isSmall = await withImage(file, (image) => scaleOf(image) === 1)
  return isSmall ? readAsDataUrl(file) : null
}

const scaleOf = ({ naturalWidth, naturalHeight }: HTMLImageElement): number =>
  Math.min(1, FEEDBACK_IMAGE_MAX_EDGE / Math.max(naturalWidth, naturalHeight))

const readAsDataUrl = (file: File): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new Error('图片读取失败'))
    reader.readAsDataURL(file)
  })

async function withImage<T>(file: File, use: (image: HTMLImageElement) => T): Promise<T> {
  const address = URL.createObjectURL(file)
  try {
    const image = await loadImage(address).catch(() => {
      throw new Error('图片读取失败')
    })
    return use(image)
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** The image as a data URL, its longer edge within the limit. */
export const loadImageScaled = (file: File, mimeType: string, quality: number): Promise<string> =>
  withImage(file, (image) => {
    const scale = scaleOf(image)
    const canvas = document.createElement('canvas')
    canvas.width = Math.max(1, Math.round(image.naturalWidth * scale))
    canvas.height = Math.max(1, Math.round(image.naturalHeight * scale))
    const context = canvas.getContext('2d')
    if (!context) throw new Error('无法处理图片')
    if (mimeType === 'image/jpeg') {
      // What was transparent would turn black.
      context.fillStyle = '#ffffff'
      context.fillRect(0, 0, canvas.width, canvas.height)
    }
    context.drawImage(image, 0, 0, canvas.width, canvas.height)
    return canvas.toDataURL(mimeType, quality)
  })

/** Cuts a part out of an attached image. */
export async function cropIssueImage({ dataUrl }: IssueImage, rect: CropRect): Promise<IssueImage> {
  for (const quality of QUALITIES) {
    const crop = await cropImageDataUrl(dataUrl, rect, { maxEdge: FEEDBACK_IMAGE_MAX_EDGE, quality })
    if (crop.bytes <= FEEDBACK_IMAGE_MAX_BYTES) {
      return { dataUrl: crop.dataUrl, mimeType: 'image/jpeg', size: crop.bytes }
    }
  }
  throw new Error('裁完还是超过 150KB —— 换个更小的截图，或者只截有问题的那一块')
}
