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

export async function compressImageTo150k(file: File): Promise<IssueImage> {
  const isPng = file.type === 'image/png'
  const mimeType = isPng ? 'image/png' : 'image/jpeg'
  // A PNG looks and weighs the same at every quality.
  for (const quality of isPng ? QUALITIES.slice(0, 1) : QUALITIES) {
    const dataUrl = await loadImageScaled(file, mimeType, quality)
    const size = Math.floor((base64Of(dataUrl).length * 3) / 4)
    if (size <= FEEDBACK_IMAGE_MAX_BYTES) return { dataUrl, mimeType, size }
  }
  throw new Error('图片压缩后仍超过 150KB,请换一张较小的图片')
}

/** The image as a data URL, its longer edge within the limit. */
export async function loadImageScaled(file: File, mimeType: string, quality: number): Promise<string> {
  const address = URL.createObjectURL(file)
  try {
    const image = await loadImage(address).catch(() => {
      throw new Error('图片读取失败')
    })
    const { naturalWidth, naturalHeight } = image
    const scale = Math.min(1, FEEDBACK_IMAGE_MAX_EDGE / Math.max(naturalWidth, naturalHeight))
    const canvas = document.createElement('canvas')
    canvas.width = Math.max(1, Math.round(naturalWidth * scale))
    canvas.height = Math.max(1, Math.round(naturalHeight * scale))
    const context = canvas.getContext('2d')
    if (!context) throw new Error('无法处理图片')
    if (mimeType === 'image/jpeg') {
      // What was transparent would turn black.
      context.fillStyle = '#ffffff'
      context.fillRect(0, 0, canvas.width, canvas.height)
    }
    context.drawImage(image, 0, 0, canvas.width, canvas.height)
    return canvas.toDataURL(mimeType, quality)
  } finally {
    URL.revokeObjectURL(address)
  }
}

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
