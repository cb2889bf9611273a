/*
 * Reads and edits the textbook catalogues of the admin side. The list answers with summaries that
 * carry counts alone, while fetching, creating and saving a catalogue answer with its full tree of
 * nodes and volume schedules. An editor therefore goes from a summary's `id` to the whole record
 * before it changes anything.
 */
import { del, get, getList, post, put } from './http.ts'
import { path } from './path.ts'

export type TextbookCatalogSummary = {
  id: string
  /** Code of the edition. */
  version: string
  subject: string
  /** Label of the printing. */
  edition?: string
  /**
   * The intersection keeps 'inactive' among an editor's suggestions; a plain `string` would
   * swallow the literal.
   */
  status?: 'inactive' | (string & {})
  volumeCount: number
  unitCount: number
  lessonCount: number
  scheduledVolumeCount: number
}

/** A volume, a unit or a lesson, by depth. */
export type CatalogNode = { id: string; name: string; note?: string; children?: CatalogNode[] }

export type VolumeSchedule = {
  volumeId: string
  system: 'five_four' | 'six_three' | null
  grade: number | null
  term: 'up' | 'down' | null
  /** Of an entry that names no grade. */
  stage?: 'primary' | 'junior' | 'senior'
  source: 'official' | 'publisher' | 'parsed' | 'manual'
}

export type TextbookCatalog = {
  id: string
  version: string
  subject: string
  edition?: string
  note?: string
  status?: string
  nodes: CatalogNode[]
  schedules: VolumeSchedule[]
}

const catalogs = path`/admin/textbook-catalogs`

export const textbookCatalogsApi = {
  list: () => getList<TextbookCatalogSummary>(catalogs),
  get: (catalogId: string) => get<TextbookCatalog>(path`${catalogs}/${catalogId}`),
  create: (catalog: { version: string; subject: string; edition: string }) => post<TextbookCatalog>(catalogs, catalog),
  // `nodes` and `schedules` are both required, so send both lists even when just one of them
  // changed.
  save: (catalogId: string, catalog: Pick<TextbookCatalog, 'nodes' | 'schedules' | 'edition' | 'note'>) =>
    put<TextbookCatalog>(path`${catalogs}/${catalogId}`, catalog),
  remove: (catalogId: string) => del(path`${catalogs}/${catalogId}`),
}
