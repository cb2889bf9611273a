// The knowledge points that operators have ticked as free of duplicates: kept here, and shared through the backend.
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { createStore, type Store, webStorage } from '#service/store.ts'
import { saveEdits } from '../../shared/withEdits.ts'

const KEY = 'vellora_dedup_marked'
const SAVE_DELAY_MS = 600

function localMarks(): string[] {
  try {
    const stored: unknown = JSON.parse(webStorage.get(KEY) ?? '')
    return Array.isArray(stored) ? stored : []
  } catch {
    return []
  }
}

/** For marks that the backend took away: an empty list from there would leave those kept here. */
export function dropLocalMarks(...pointIds: string[]): void {
  webStorage.set(KEY, JSON.stringify(localMarks().filter((id) => !pointIds.includes(id))))
}

interface DedupMarks {
  ids: Store<ReadonlySet<string>>
  toggle(pointId: string): void
  /** Reads the shared list; the function that it returns ends the visit. */
  start(): () => void
}

const readShared = async () => (await templatesAdminApi.dedupMarked())?.ids ?? []

/** A save replaces the list of all operators, so none goes out before that list has been read. */
export function createDedupMarks(): DedupMarks {
  const ids = createStore<ReadonlySet<string>>(new Set(localMarks()))
  /** The shared list as it was read, or the marks as they were last saved. */
  let known: string[] = []
  /** Ticks set or taken away before the shared list is known; they are laid over it. */
  const early = new Map<string, boolean>()
  let shared: 'awaited' | 'unread' | 'read' = 'awaited'
  let firstRead: Promise<void> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let isShown = false

  const set = (base: Iterable<string>, changes: Iterable<[string, boolean]> = []) => {
    const next = new Set(base)
    for (const [id, isMarked] of changes) {
      if (isMarked) next.add(id)
      else next.delete(id)
    }
    ids.set(next)
    if (isShown) webStorage.set(KEY, JSON.stringify([...next]))
  }
  const read = async () => {
    const answer = await readShared().catch(() => null)
    if (shared === 'read') return
    known = answer ?? []
    shared = answer ? 'read' : 'unread'
    if (answer?.length) set(answer, early)
  }
  const save = async () => {
    timer = undefined
    await firstRead
    if (shared !== 'read') await read()
    if (shared === 'read') await sendChanges().catch(() => {})
  }
  /** Others may have ticked points since the list was read. */
  const sendChanges = async () => {
    const marks = [...ids.get()]
    await saveEdits({ base: known, draft: marks }, readShared, templatesAdminApi.saveDedupMarked)
    known = marks
  }
  const saveSoon = () => {
    clearTimeout(timer)
    if (isShown && shared !== 'awaited') timer = setTimeout(save, SAVE_DELAY_MS)
  }

  return {
    ids,
    toggle(pointId) {
      const isMarked = !ids.get().has(pointId)
      if (shared !== 'read') early.set(pointId, isMarked)
      set(ids.get(), [[pointId, isMarked]])
      saveSoon()
    },
    start() {
      isShown = true
      set(ids.get())
      firstRead = read().then(saveSoon)
      return () => {
        isShown = false
        clearTimeout(timer)
        if (timer !== undefined || (shared !== 'read' && early.size > 0)) save()
      }
    },
  }
}
