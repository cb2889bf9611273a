import { loadImage } from '#kit/images/cropImage.ts'

/** An image as it will be sent. */
export interface PreparedOcrImage {
  dataUrl: string
  /** `dataUrl` without its head. */
  b64: string
  mime: string
  width: number
  height: number
  /** An estimate. */
  bytes: number
  name: string
}

const MIME = 'image/jpeg'
const QUALITY = 0.86
const NO_CANVAS = '浏览器不支持 canvas，无法压缩图片'
const MEGABYTE = 1024 * 1024

const readDataUrl = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new Error('读取文件失败'))
    reader.readAsDataURL(file)
  })

/** Always a fresh JPEG on white, never enlarged; a long edge of 0 keeps the size. */
export async function prepareOcrImage(file: File, longEdge: number): Promise<PreparedOcrImage> {
  const image = await loadImage(await readDataUrl(file)).catch(() => {
    throw new Error('图片解码失败（webp 请先另存为 jpg/png）')
  })
  const sides = [image.naturalWidth || image.width, image.naturalHeight || image.height]
  if (sides.includes(0)) throw new Error('图片尺寸为 0，可能已损坏')
  const scale = longEdge > 0 ? Math.min(1, longEdge / Math.max(...sides)) : 1
  const [width, height] = sides.map((side) => Math.max(1, Math.round(side * scale)))

  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')
  if (!context) throw new Error(NO_CANVAS)
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, width, height)
  context.drawImage(image, 0, 0, width, height)

  const dataUrl = canvas.toDataURL(MIME, QUALITY)
  const b64 = dataUrl.slice(dataUrl.indexOf(',') + 1)
  // A canvas that is too large exports nothing, and doesn't say so.
  if (!b64) throw new Error(NO_CANVAS)
  return { dataUrl, b64, mime: MIME, width, height, bytes: Math.round(b64.length * 0.75), name: file.name }
}

export function sendSizeText({ width, height, bytes }: PreparedOcrImage): string {
  const size = bytes >= MEGABYTE ? `${(bytes / MEGABYTE).toFixed(2)} MB` : `${Math.round(bytes / 1024)} KB`
  return `发送尺寸 ${width}×${height} · ${size}（jpeg q0.86）`
}
