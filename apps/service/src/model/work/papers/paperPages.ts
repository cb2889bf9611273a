import { createHash, randomBytes } from 'node:crypto'
import type { PaperPage } from '#api/examPapersApi.ts'
import type { SheetName } from '#seed/sheets.ts'
import type { Picture } from '#seed/worksheets.ts'

export type PageRecord = PaperPage & {
  /** As it stands now, turned and cropped. */
  picture: Picture
  /** Of the picture as it arrived; tells a photo that is sent again. */
  fingerprint: string
  /** Its place when it arrived, which stands in for the number printed on it. */
  arrival: number
  /** What a marking reads on it, and whether the picture really shows that. */
  sheet?: SheetName
  isDrawn?: boolean
}

/** The page checks some ids for this form. */
export const newRecordId = (): string => randomBytes(12).toString('hex')

const fingerprintOf = ({ markup }: Picture): string => createHash('sha1').update(markup).digest('hex')

export const pageRecord = (picture: Picture, pageIndex: number, more?: Partial<PageRecord>): PageRecord => ({
  pageId: newRecordId(),
  pageIndex,
  status: 'pending',
  rotation: 0,
  picture,
  fingerprint: fingerprintOf(picture),
  arrival: pageIndex,
  ...more,
})

export const pageView = ({ picture, fingerprint, arrival, sheet, isDrawn, ...page }: PageRecord): PaperPage => page
