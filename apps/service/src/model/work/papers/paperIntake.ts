import { EXAM_PAPER_MAX_PAGES, EXAM_PHOTO_MIN_SHORT_EDGE } from '#domain/examPapers.ts'
import type { Picture } from '#seed/worksheets.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { type PageRecord, pageRecord } from './paperPages.ts'
import { pictureOfPhoto } from './pictures.ts'

export interface SentPhotos {
  pages?: string[]
  force?: boolean
  forcePages?: number[]
}

/** Without looking at pixels: a JPEG that packs this well shows next to nothing. */
const EMPTY_BYTES_PER_PIXEL = 0.012
const MAX_ASPECT = 2.4

function flawOf({ width, height, markup }: Picture): { canForce: boolean; hint: string } | undefined {
  const shortEdge = Math.min(width, height)
  if (shortEdge < EXAM_PHOTO_MIN_SHORT_EDGE / 2) return { canForce: false, hint: '照片太小，字看不清，请靠近重拍' }
  if (Math.max(width, height) > MAX_ASPECT * shortEdge)
    return { canForce: false, hint: '画面太窄，只拍到了一条，请把整页拍进来' }
  if ((0.75 * markup.length) / (width * height) < EMPTY_BYTES_PER_PIXEL) {
    return { canForce: true, hint: '几乎看不到字迹，可能是空白页或没对上焦' }
  }
  return undefined
}

function rejectFlawed(pictures: Picture[], { force, forcePages }: SentPhotos): void {
  const pages = pictures.map((picture, index) => {
    const flaw = flawOf(picture)
    const isForced = flaw?.canForce && force && (forcePages?.includes(index) ?? true)
    return { index, ok: !flaw || Boolean(isForced), canForce: false, ...flaw }
  })
  const flawed = pages.filter(({ ok }) => !ok)
  if (flawed.length === 0) return
  const message = `第 ${flawed.map(({ index }) => index + 1).join('、')} 张照片可能识别不了，请看缩略图下的提示`
  throw new ServiceError(422, 'EXAM_PREPROCESS_REJECTED', message, {
    pages,
    canForce: flawed.every(({ canForce }) => canForce),
  })
}

/** Checks sent photos and makes them the pages that follow `present`; those that are there already are left out. */
export function takeInPhotos(
  sent: SentPhotos,
  present: PageRecord[] = [],
): { pages: PageRecord[]; duplicatePhotos: number } {
  if (!Array.isArray(sent.pages) || sent.pages.length === 0) throw badRequest('请先选择照片')
  const pictures = sent.pages.map(pictureOfPhoto)
  rejectFlawed(pictures, sent)
  const all = [...present]
  for (const picture of pictures) {
    const page = pageRecord(picture, all.length)
    if (!all.some(({ fingerprint }) => fingerprint === page.fingerprint)) all.push(page)
  }
  if (all.length > EXAM_PAPER_MAX_PAGES) throw badRequest(`一份最多 ${EXAM_PAPER_MAX_PAGES} 页`)
  const pages = all.slice(present.length)
  return { pages, duplicatePhotos: pictures.length - pages.length }
}
