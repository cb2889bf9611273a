/*
 * Turns picked files into photos that wait to be sent, and judges whether each is large enough to
 * be read. Picking and cropping both end in `pendingPhoto`, so the same size rule holds for both.
 * A photo over the byte limit is refused with an error, while one with too short an edge is kept
 * and only marked, for `unclearPhotosTip` to report.
 */
import { type CropRect, cropImageDataUrl } from '#kit/images/cropImage.ts'
import { downscalePhotoFile, type JpegPhoto } from '../photoPreparation.ts'
import { HW_PHOTO_MAX_BYTES, HW_PHOTO_MAX_EDGE, HW_PHOTO_MIN_SHORT_EDGE } from './vocabulary.ts'

export interface PendingPhoto extends JpegPhoto {
  id: string
  name: string
  /** Large enough to be read. */
  ok: boolean
  reason?: string
}

function pendingPhoto(id: string, name: string, photo: JpegPhoto): PendingPhoto {
  // Measured after the downscaling: a file of 4000 × 2000 pixels arrives as 1568 × 784, and 784 is
  // below 800, so `ok` is false.
  const shortEdge = Math.min(photo.width, photo.height)
  const ok = shortEdge >= HW_PHOTO_MIN_SHORT_EDGE
  return { ...photo, id, name, ok, reason: ok ? undefined : `这张短边只有 ${shortEdge} 像素` }
}

/** All of them or none. */
export async function preparePhotos(files: readonly File[]): Promise<PendingPhoto[]> {
  const photos: PendingPhoto[] = []
  // One file after another, so that the large originals aren't all decoded at once.
  for (const file of files) {
    const photo = await downscalePhotoFile(file)
    if (photo.bytes > HW_PHOTO_MAX_BYTES) throw new Error(`「${file.name}」压缩后仍超过 1.5MB，请走近一点重拍`)
    // Several files may be done within the same millisecond, so the time alone wouldn't tell them
    // apart.
    photos.push(pendingPhoto(`${Date.now()}-${Math.random().toString(36).slice(2, 8)}`, file.name, photo))
  }
  return photos
}

export async function cropPendingPhoto({ id, name, dataUrl }: PendingPhoto, rect: CropRect): Promise<PendingPhoto> {
  const photo = await cropImageDataUrl(dataUrl, rect, { maxEdge: HW_PHOTO_MAX_EDGE, quality: 0.86 })
  if (photo.bytes > HW_PHOTO_MAX_BYTES) throw new Error('裁剪后仍然超过 1.5MB，请走近一点重拍这一张')
  // The id and name stay, so the result can replace the photo in its place; `ok` is judged anew,
  // since a cut can shorten the short edge.
  return pendingPhoto(id, name, photo)
}

export function unclearPhotosTip(tray: readonly PendingPhoto[]): string | null {
  // Places count from 1. With the second and third photo too small this is [2, 3], and the reason
  // quoted is that of `tray[1]`.
  const places = tray.flatMap(({ ok }, at) => (ok ? [] : [at + 1]))
  if (places.length === 0) return null
  return `第 ${places.join('、')} 张的短边不够（${tray[places[0] - 1].reason}）， 建议点「重拍这张」——模糊、过暗、倾斜的照片识别结果会明显变差。`
}
