import { EXAM_PHOTO_MIN_SHORT_EDGE, EXAM_UPLOAD_PHOTO_BYTES_MAX, type PageRotation } from '#domain/examPapers.ts'
import { failureMessage } from '#kit/data/errorText.ts'
import { formatMegabytes } from '#kit/format.ts'
import {
  COMPRESS_LADDER,
  type CompressStep,
  compressDataUrl,
  compressPhotoFile,
  type PreparedPhoto,
  payloadLimitMessage,
  rotateDataUrl,
  totalPhotoBytes,
} from '../photoPreparation.ts'

/** A photo that is chosen but not yet uploaded. */
export interface PickedPhoto extends PreparedPhoto {
  id: string
  name: string
  /** Still to be applied, at the upload. */
  rotation: PageRotation
  /** Raised by every turn, reset and crop. */
  revision: number
}

export const PHOTO_BUDGET_LABEL = `${formatMegabytes(EXAM_UPLOAD_PHOTO_BYTES_MAX)}MB`

const MAX_RECOMPRESSIONS = 20 * COMPRESS_LADDER.length + 4

export const randomLetters = (count: number): string =>
  Array.from({ length: count }, () => Math.floor(Math.random() * 36).toString(36)).join('')

/** Prepares files, one decoded at a time. Gives the photos to append and the last message for the user. */
export async function addPickedPhotos(
  files: readonly File[],
  room: number,
  alreadyPicked: readonly PickedPhoto[],
): Promise<{ next: PickedPhoto[]; error: string | null }> {
  let error = files.length > room ? `最多还能加 ${room} 张，多出的已忽略` : null
  const next: PickedPhoto[] = []
  for (const file of files.slice(0, Math.max(0, room))) {
    try {
      const photo = await compressPhotoFile(file, COMPRESS_LADDER[0])
      if (Math.min(photo.width, photo.height) < EXAM_PHOTO_MIN_SHORT_EDGE) {
        error = `「${file.name}」太小（最短边 < ${EXAM_PHOTO_MIN_SHORT_EDGE} 像素），请靠近重拍`
      } else {
        next.push({ ...photo, id: `${Date.now()}-${randomLetters(5)}`, name: file.name, rotation: 0, revision: 0 })
      }
    } catch (failure) {
      error = failureMessage(failure, '图片无法读取')
    }
  }

  const budget = EXAM_UPLOAD_PHOTO_BYTES_MAX - totalPhotoBytes(alreadyPicked)
  await compressInto(budget, next)
  const prepared = next.length
  while (next.length > 0 && totalPhotoBytes(next) > budget) next.pop()
  if (next.length < prepared) {
    error = `照片合计超过单次上传上限（${PHOTO_BUDGET_LABEL}），最后 ${prepared - next.length} 张自动压缩后仍装不下，先没加进来 —— 请先传这批；剩下的等这份建好后，在「编辑 → 追加照片」里传第二次。`
  }
  return { next, error }
}

const stepAfter = ({ maxEdge }: CompressStep): CompressStep | undefined =>
  COMPRESS_LADDER.find((step) => step.maxEdge < maxEdge)

/** Takes the largest photo one step down the ladder, again and again, until all of them fit. */
async function compressInto(budget: number, photos: PickedPhoto[]): Promise<void> {
  for (let steps = 0; steps < MAX_RECOMPRESSIONS && totalPhotoBytes(photos) > budget; steps++) {
    const [largest] = photos.filter(stepAfter).sort((one, other) => other.bytes - one.bytes)
    const step = largest && stepAfter(largest)
    const smaller = step && (await compressDataUrl(largest.dataUrl, step).catch(() => null))
    if (!smaller) return
    Object.assign(largest, smaller)
  }
}

export const stepOf = ({ maxEdge, quality }: CompressStep): CompressStep => ({ maxEdge, quality })

export const turnedDataUrl = async (photo: PickedPhoto): Promise<string> =>
  photo.rotation === 0 ? photo.dataUrl : rotateDataUrl(photo.dataUrl, photo.rotation, stepOf(photo))

/** The photos as they are sent. Fails, in words for the user, when one request can't carry them. */
export async function pagesToSend(photos: readonly PickedPhoto[]): Promise<string[]> {
  const pages: string[] = []
  for (const photo of photos) pages.push(await turnedDataUrl(photo))
  const tooLarge = payloadLimitMessage(pages)
  if (tooLarge) throw new Error(tooLarge)
  return pages
}
