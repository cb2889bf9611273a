import { desktopBridge } from '#service/identity.ts'
import { webStorage } from '#service/store.ts'
import type { TreeViewport } from '../model/viewport.ts'

/** What a view was seen of; it is of no use for anything else. */
export interface ViewSubject {
  stage: string
  treeVersion: string
  bboxVersion: string
}

export interface TreeViewState extends ViewSubject, TreeViewport {
  v: 1
  activeSunId?: string | null
  ts: number
}

export const treeViewStorageKey = (stage: string) => `vellora:treeview:english:${stage}`

/** Into the shell's file, or without a shell into web storage. */
export function storeViewState(record: TreeViewState): void {
  try {
    const store = desktopBridge()?.treeViewStateSet
    if (store) return void Promise.resolve(store(record.stage, record)).catch(() => {})
  } catch {
    // A shell that can't even be asked counts as none.
  }
  webStorage.setJson(treeViewStorageKey(record.stage), record)
}

/** Hands over the stored text, or null: at once when there is no shell to wait for. */
export async function readViewState(stage: string, take: (text: string | null) => void): Promise<void> {
  const ask = desktopBridge()?.treeViewStateGet
  let record: unknown
  try {
    if (ask) record = await ask(stage)
  } catch {
    // Web storage may still have it.
  }
  take(record && typeof record === 'object' ? JSON.stringify(record) : webStorage.get(treeViewStorageKey(stage)))
}

export function viewportIn(text: string, subject: ViewSubject): TreeViewport | null {
  try {
    const { v, stage, treeVersion, bboxVersion, cx, cy, scale } = JSON.parse(text) as TreeViewState
    const fits = stage === subject.stage && treeVersion === subject.treeVersion && bboxVersion === subject.bboxVersion
    return v === 1 && fits && [cx, cy, scale].every(Number.isFinite) && scale > 0 ? { cx, cy, scale } : null
  } catch {
    return null
  }
}
