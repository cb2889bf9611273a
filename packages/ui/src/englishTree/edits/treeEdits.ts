/*
 * Checks, merges into file form and stores the edits that users make to tree segments. Data of
 * unknown shape, be it an imported text, a stored record or a scene's default layout, goes through
 * sanitizeTreeEdits before it leaves as TreeEdits. Storage holds the same shape as an exported
 * file, so loading runs the import's checks too. Edits belong to one treeVersion: loading demands
 * that it matches, while parsing merely reports it and leaves the decision to the caller.
 */
import { clamp } from '#domain/numbers.ts'
import { isPlainObject } from '#domain/values.ts'
import type { TreeScene } from '#service/api/englishTreeApi.ts'
import { webStorage } from '#service/store.ts'
import { clampEditScale } from '../model/transform.ts'

/** A turn in degrees and a scale about a segment's start; `u` moves that start along the parent. */
export interface TreeEdit {
  r: number
  s: number
  u?: number
}

export type TreeEdits = Readonly<Record<string, TreeEdit>>

export interface EditsOrigin {
  stage: string
  treeVersion: string
}

export const TREE_EDITS_FILE_KIND = 'vellora-english-tree-edits'
export const TREE_EDITS_STORAGE_KEY = 'vellora:etree:edits:v1'
export const IDENTITY_EDIT: TreeEdit = { r: 0, s: 1 }

export interface TreeEditsFile extends EditsOrigin {
  kind: typeof TREE_EDITS_FILE_KIND
  version: 1
  savedAt: string
  edits: TreeEdits
}

/** A finite number, or the one that a text spells. */
function numberIn(value: unknown): number | null {
  // A blank text stays a string and so ends as null; Number(' ') would turn it into 0.
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : null
}

function editIn(value: unknown): TreeEdit | null {
  if (!isPlainObject(value)) return null
  // `r` and `s` are both required, but a missing or unusable `u` is left out rather than set. So {
  // r: '15', s: 1, u: 1.4 } keeps r as the number 15 and u as 1.
  const [r, s, u] = [numberIn(value.r), numberIn(value.s), numberIn(value.u)]
  if (r === null || s === null) return null
  return { r, s: clampEditScale(s), ...(u !== null && { u: clamp(u, 0, 1) }) }
}

/** The usable entries of a map that may hold anything; without `knownIds`, those of any segment. */
export function sanitizeTreeEdits(raw: unknown, knownIds?: ReadonlySet<string>): TreeEdits {
  return Object.fromEntries(
    Object.entries(isPlainObject(raw) ? raw : {}).flatMap(([id, value]) => {
      // Without `knownIds` the `?? true` lets each id pass. A failed edit drops that entry alone,
      // not the whole map.
      const edit = (knownIds?.has(id) ?? true) && editIn(value)
      return edit ? [[id, edit]] : []
    }),
  )
}

type ParsedEdits = ({ ok: true; edits: TreeEdits } & EditsOrigin) | { ok: false; error: string }

export function parseTreeEditsFile(input: unknown): ParsedEdits {
  let file = input
  try {
    // Only text is parsed; a value that is already an object goes straight to the checks below.
    // The text 'null' parses well and is then refused as no object.
    if (typeof input === 'string') file = JSON.parse(input)
  } catch {
    return { ok: false, error: '不是合法 JSON' }
  }
  if (!isPlainObject(file)) return { ok: false, error: '文件内容不是对象' }
  if (file.kind !== TREE_EDITS_FILE_KIND) return { ok: false, error: '不是英语树编辑布局文件' }
  if (file.version !== 1) return { ok: false, error: '版本不支持（需要 1）' }
  if (!isPlainObject(file.edits)) return { ok: false, error: '缺少 edits' }
  // A missing origin doesn't refuse the file. It becomes an empty text, which importFile takes as
  // unknown rather than foreign.
  const text = (value: unknown) => (typeof value === 'string' ? value : '')
  return {
    ok: true,
    edits: sanitizeTreeEdits(file.edits),
    stage: text(file.stage),
    treeVersion: text(file.treeVersion),
  }
}

export function buildTreeEditsFile(edits: TreeEdits, { stage, treeVersion }: EditsOrigin): TreeEditsFile {
  return { kind: TREE_EDITS_FILE_KIND, version: 1, stage, treeVersion, savedAt: new Date().toISOString(), edits }
}

/**
 * What is not an ASCII letter, digit, `_`, `.` or `-` becomes `_`: 'v1/a b' gives
 * english-tree-edits-v1_a_b.json.
 */
export const editsFileName = (treeVersion: string): string =>
  `english-tree-edits-${treeVersion.replace(/[^\w.-]/g, '_') || 'scene'}.json`

/**
 * An empty version writes nothing and returns false. All versions share one key, so a save
 * replaces whatever another tree had stored.
 */
export const saveTreeEdits = (edits: TreeEdits, origin: EditsOrigin): boolean =>
  origin.treeVersion !== '' && webStorage.setJson(TREE_EDITS_STORAGE_KEY, buildTreeEditsFile(edits, origin))

export function loadTreeEdits(treeVersion: string): TreeEdits {
  const stored = parseTreeEditsFile(webStorage.get(TREE_EDITS_STORAGE_KEY))
  // The first test matters because a stored file without a version parses to '', which would equal
  // an empty `treeVersion`.
  return treeVersion && stored.ok && stored.treeVersion === treeVersion ? stored.edits : {}
}

export const clearTreeEdits = (): void => webStorage.remove(TREE_EDITS_STORAGE_KEY)

/** The layout that comes with a scene, if it was made for this very tree. */
export function defaultLayoutOf({ defaultLayout, data }: TreeScene): { layoutId: string; edits: TreeEdits } | null {
  const { layoutId, treeVersion, edits } = defaultLayout ?? {}
  if (typeof layoutId !== 'string' || !layoutId || treeVersion !== data?.treeVersion || !isPlainObject(edits))
    return null
  return { layoutId, edits: sanitizeTreeEdits(edits) }
}
