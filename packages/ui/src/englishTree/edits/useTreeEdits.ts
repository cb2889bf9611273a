/*
 * Keeps the user's edits in state and lays them over the defaults, segment by segment. Changes go
 * to `local`, which is also what gets stored; drags start from `effective`, the merged map limited
 * to known nodes, and exports write it. A drag is one grab, some moves and an end: state follows
 * each move, storage is written at the end. Import replaces `local`, and restoring the defaults
 * empties it together with its stored copy.
 */
import { useMemo, useState } from 'react'
import { useFlash } from '#kit/data/useFlash.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import type { ScreenPoint } from '../model/viewport.ts'
import { type EditScene, editableSegmentAt, startEditDrag } from './editDrag.ts'
import {
  buildTreeEditsFile,
  clearTreeEdits,
  type EditsOrigin,
  editsFileName,
  loadTreeEdits,
  parseTreeEditsFile,
  sanitizeTreeEdits,
  saveTreeEdits,
  type TreeEdits,
} from './treeEdits.ts'

const NOTICE_MS = 3200

function download(name: string, text: string): void {
  const href = URL.createObjectURL(new Blob([text], { type: 'application/json' }))
  Object.assign(document.createElement('a'), { href, download: name }).click()
  // The click only starts the download, so the URL has to outlive it for a moment; without the
  // revoke the blob would stay in memory.
  setTimeout(() => URL.revokeObjectURL(href), 1000)
}

const countOf = (edits: TreeEdits) => Object.keys(edits).length

export type TreeEditor = ReturnType<typeof useTreeEdits>

/** The user's own layout over the default one, and the mode in which it is changed. */
export function useTreeEdits(nodes: readonly TreeNode[], defaults: TreeEdits | undefined, origin: EditsOrigin) {
  const { treeVersion } = origin
  const [isOn, setOn] = useState(false)
  const [notice, tell] = useFlash(NOTICE_MS)
  const [highlighted, setHighlighted] = useState<string | null>(null)
  /** Set while a start point slides, with the place that is read out. */
  const [slide, setSlide] = useState<{ u?: number } | null>(null)
  const [local, setLocal] = useState(() => loadTreeEdits(treeVersion))
  const [loadedFor, setLoadedFor] = useState(treeVersion)
  // State set during render makes React render again at once, so a new tree is not shown with the
  // old tree's edits. `loadedFor` must change too, or this would repeat without end. An empty
  // version is skipped and leaves `local` as it is.
  if (treeVersion && treeVersion !== loadedFor) {
    setLoadedFor(treeVersion)
    setLocal(loadTreeEdits(treeVersion))
  }

  const ids = useMemo(() => new Set(nodes.map(({ id }) => id)), [nodes])
  // An own edit replaces the default one whole, not field by field: { r: 5, s: 1 } over { r: 10,
  // s: 1, u: 0.3 } has no `u`. Ids that the tree lacks are dropped here but stay in `local`.
  const effective = useMemo(() => sanitizeTreeEdits({ ...defaults, ...local }, ids), [defaults, local, ids])

  function grab(scene: EditScene, point: ScreenPoint) {
    const drag = startEditDrag(scene, point, effective, highlighted)
    if (!drag) return null
    setHighlighted(drag.id)
    setSlide(drag.slides ? { u: drag.base.u } : null)
    // This closure keeps seeing `local` as it was at the grab. `edited` therefore carries the
    // latest map from move to end, and an end without a move saves the map unchanged.
    let edited = local
    return {
      move(dx: number, dy: number) {
        const edit = drag.editAfter(dx, dy)
        edited = { ...local, [drag.id]: edit }
        setLocal(edited)
        // The readout changes only in steps of 0.01 or more: with 0.50 shown, 0.505 keeps the same
        // object and 0.52 replaces it. An edit without `u` counts as near.
        const isNear = (u?: number) => u !== undefined && Math.abs(u - (edit.u ?? u)) < 0.01
        setSlide((shown) => (!shown || isNear(shown.u) ? shown : { u: edit.u }))
      },
      end() {
        setSlide(null)
        saveTreeEdits(edited, origin)
      },
    }
  }

  async function importFile(file: File) {
    const text = await file.text().catch(() => null)
    const parsed = text === null ? ({ ok: false, error: '文件读不出来' } as const) : parseTreeEditsFile(text)
    if (!parsed.ok) return tell(`导入失败：${parsed.error}`)
    // Entries for unknown ids are removed before saving, so the count in the message is of those
    // that remained.
    const edits = sanitizeTreeEdits(parsed.edits, ids)
    setLocal(edits)
    saveTreeEdits(edits, origin)
    const isForeign = parsed.treeVersion !== '' && parsed.treeVersion !== treeVersion
    tell(`已导入 ${countOf(edits)} 根枝的布局${isForeign ? '（源文件版本不同，已按节点 id 对齐）' : ''}`)
  }

  return {
    isOn,
    notice,
    effective,
    ownCount: countOf(local),
    highlighted,
    slide,
    grab,
    importFile,
    hover: (scene: EditScene, point: ScreenPoint) => setHighlighted(editableSegmentAt(scene, point)?.id ?? null),
    toggle() {
      setOn(!isOn)
      tell(null)
    },
    exportFile() {
      // The defaults are written along with the user's edits, so importing this file again turns
      // them into own edits.
      download(editsFileName(treeVersion), JSON.stringify(buildTreeEditsFile(effective, origin), null, 2))
      tell(`已导出 ${countOf(effective)} 根枝的布局（含全局默认）`)
    },
    restoreDefaults() {
      setLocal({})
      clearTreeEdits()
      setHighlighted(null)
      tell('已恢复全局默认布局')
    },
  }
}
