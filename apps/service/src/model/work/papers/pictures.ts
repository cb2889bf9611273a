import { createHash } from 'node:crypto'
import type { PageRect } from '#api/examPapersApi.ts'
import type { Picture } from '#seed/worksheets.ts'
import { type Bytes, bytes, bytesOfDataUrl } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { growing } from '#server/store.ts'

/**
 * The data of uploaded photos, by their digest. A deleted one leaves its place empty: a row for each photo stays where it
 * is, and none of the others is written anew.
 */
export const photos = growing('photos', 1, (): Record<string, string> => ({}), {}, 1)

/** What the results of an uploaded photo say, since they are samples. */
export const SAMPLE_NOTE = '本地示例，不读取照片内容'

/** Reads the size from the frame header. */
function jpegSize(data: Buffer): { width: number; height: number } | undefined {
  for (let at = 2; at + 9 <= data.length && data[at] === 0xff; at += 2 + data.readUInt16BE(at + 2)) {
    if (data[at + 1] >= 0xc0 && data[at + 1] <= 0xc2) {
      return { height: data.readUInt16BE(at + 5), width: data.readUInt16BE(at + 7) }
    }
  }
  return undefined
}

/** Refuses what is no JPEG data URL. */
export function pictureOfPhoto(dataUrl: string): Picture {
  const data = Buffer.from(bytesOfDataUrl(dataUrl)?.data ?? '')
  const size = jpegSize(data)
  if (!size) throw badRequest('照片无法读取，请换一张 JPG 照片')
  const href = `data:image/jpeg;base64,${data.toString('base64')}`
  return { ...size, markup: `<image width="${size.width}" height="${size.height}" href="${href}"/>` }
}

export const showsPhoto = ({ markup }: Picture): boolean => markup.includes('<image ')

const PHOTO_DATA = /data:image\/jpeg;base64,[^"]*/
const PHOTO = /photo:([0-9a-f]{40})/

/** Puts the data of these pages' photos where it is stored once and compared no more; the pictures then only name it. */
export function keepPhotos<Page extends { picture?: Picture }>(pages: Page[]): Page[] {
  for (const page of pages) {
    const [data] = page.picture?.markup.match(PHOTO_DATA) ?? []
    if (!page.picture || !data) continue
    const id = createHash('sha1').update(data).digest('hex')
    photos()[id] ||= data
    page.picture = { ...page.picture, markup: page.picture.markup.replace(data, `photo:${id}`) }
  }
  return pages
}

/** Deletes the data of all photos that none of these pictures shows. */
export function dropPhotosExcept(pictures: (Picture | undefined)[]): void {
  const shown = new Set(pictures.map((picture) => picture?.markup.match(PHOTO)?.[1]))
  for (const [id, data] of Object.entries(photos())) if (data && !shown.has(id)) photos()[id] = ''
}

const moved = (markup: string, transform: string) => `<g transform="${transform}">${markup}</g>`

/** Clockwise, by a multiple of 90 degrees. */
export function turned(picture: Picture, degrees: number): Picture {
  if (degrees <= 0) return picture
  const { width, height, markup } = picture
  return turned(
    { width: height, height: width, markup: moved(markup, `translate(${height}) rotate(90)`) },
    degrees - 90,
  )
}

export function cropped({ width, height, markup }: Picture, rect: PageRect | undefined): Picture {
  const { x = -1, y = -1, w = 0, h = 0 } = rect ?? {}
  const isInside = x >= 0 && y >= 0 && w > 0 && h > 0 && x + w <= 1.001 && y + h <= 1.001
  if (!isInside) throw badRequest('裁剪范围不在照片里')
  return {
    width: Math.max(1, Math.round(w * width)),
    height: Math.max(1, Math.round(h * height)),
    markup: moved(markup, `translate(${-Math.round(x * width)} ${-Math.round(y * height)})`),
  }
}

/** As a route's answer, scaled down to `maxEdge`. */
export function pictureBytes({ width, height, markup }: Picture, maxEdge = Number.POSITIVE_INFINITY): Bytes {
  const scale = Math.min(1, maxEdge / Math.max(width, height))
  const size = `width="${Math.round(width * scale)}" height="${Math.round(height * scale)}"`
  return bytes(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${markup.replace(PHOTO, (_, id) => photos()[id])}</svg>`,
  )
}
