/*
 * Checks a picked photo and turns it into a square JPEG data URL. The type and size checks run at
 * picking and again before decoding, since a cropped file is a new one. Failures of the picture
 * are thrown as AvatarImageError, which tells them apart from upload failures.
 */
import { type CropResult, dataUrlByteSize, loadImage } from '#kit/images/cropImage.ts'

export const AVATAR_PHOTO_TYPES = ['image/png', 'image/jpeg', 'image/webp']

const MIB = 1024 * 1024
const MOST_BYTES = 2 * MIB
const LEAST_SIDE = 64
const MOST_SIDE = 512
const WRONG_TYPE = '仅支持 JPG / PNG / WebP 图片'

/** Something about the picture itself; its message is shown as it is. */
export class AvatarImageError extends Error {}

/**
 * One decimal only, so a file one byte over the limit reads as 2.0.
 */
const sizeOf = (file: File) => (file.size / MIB).toFixed(1)

/** Why a picked file isn't even offered for framing; null when it is. */
export function pickedPhotoProblem(file: File): string | null {
  if (!AVATAR_PHOTO_TYPES.includes(file.type)) return WRONG_TYPE
  return file.size > MOST_BYTES ? `图片不能超过 2MB（当前 ${sizeOf(file)}MB），请换一张或先压缩` : null
}

/** The middle square of a picture as a small JPEG on white. */
export async function prepareAvatarPhoto(file: File): Promise<CropResult> {
  if (!AVATAR_PHOTO_TYPES.includes(file.type)) throw new AvatarImageError(WRONG_TYPE)
  if (file.size > MOST_BYTES) throw new AvatarImageError(`图片不能超过 2MB(当前 ${sizeOf(file)}MB),请换一张或先压缩`)
  const image = await decode(file)
  const [width, height] = [image.naturalWidth || image.width, image.naturalHeight || image.height]
  // For 1200×800 the square is 800, cut from x = 200, y = 0 and scaled down to 512.
  const square = Math.min(width, height)
  if (square < LEAST_SIDE) throw new AvatarImageError('图片太小(至少 64×64 像素),请换一张更清晰的照片')

  // Smaller pictures keep their size: a square of 300 stays 300.
  const side = Math.min(MOST_SIDE, square)
  const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side })
  const context = canvas.getContext('2d')
  if (!context) throw new AvatarImageError('当前环境无法处理图片,请升级客户端后重试')
  // JPEG has no transparency; without the white ground, clear areas of a PNG would turn black.
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, side, side)
  const [x, y] = [Math.round((width - square) / 2), Math.round((height - square) / 2)]
  context.drawImage(image, x, y, square, square, 0, 0, side, side)
  const dataUrl = canvas.toDataURL('image/jpeg', 0.92)
  return { dataUrl, width: side, height: side, bytes: dataUrlByteSize(dataUrl) }
}

async function decode(file: File): Promise<HTMLImageElement> {
  const address = URL.createObjectURL(file)
  try {
    return await loadImage(address)
  } catch {
    throw new AvatarImageError('图片无法读取,请换一张试试')
  } finally {
    // Runs after success and failure alike, so no URL is left behind.
    URL.revokeObjectURL(address)
  }
}
