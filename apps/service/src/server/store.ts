import { AsyncLocalStorage } from 'node:async_hooks'
import { ServiceError } from './errors.ts'
import {
  type Entries,
  entriesOf,
  freezeRow,
  isSameRow,
  ROW,
  rowCountOf,
  rowText,
  valueFrom,
  valueFromTexts,
} from './rows.ts'
import { idsIn } from './steps.ts'

/**
 * Makes what the version before has stored into the value of the version under which the step stands. `seed` gives what
 * new worlds begin with, `seeded` the ids that earlier seeds have brought.
 */
export type Steps<T> = { [version: number]: (stored: never, seed: () => T, seeded: Set<string>) => T }

type Step = (stored: never, seed: never, seeded: Set<string>) => object

interface Declaration {
  version: number
  seed: () => object
  steps: { [version: number]: Step }
  isGrowing: boolean
  /** How many entries make a row of it. */
  perRow: number
}

/** A slice as it lies in the file. */
export interface StoredSlice {
  version: number
  seeded: string[]
  /** The JSON of so many entries each. */
  rows: string[]
  /** What they hold. */
  value: object
}

export interface Change extends Omit<StoredSlice, 'rows' | 'value'> {
  name: string
  /** By their place. */
  rows: Map<number, string>
  /** Rows beyond are gone. */
  rowCount: number
}

/** Where the world is kept between runs. */
export interface WorldFile {
  /** All or nothing, and on the disk before it returns. */
  write: (changes: Change[]) => unknown
  /** Also what was deleted leaves the disk. */
  forget: () => void
  /** Empties the file, and tells where a copy of it lies. */
  setAside: () => string
  close: () => void
}

interface Slice {
  version: number
  value: object
  seeded: Set<string>
  /** What of it is stored: of a growing slice its entries, of another the text of its rows. */
  stored?: { version: number; rowCount: number; entries?: Entries; texts?: string[] }
}

/** A request, or whatever else reads and changes the world. While it waits, others run. */
interface Work {
  store: Store
  /** The slices that it has read, and so may have changed. */
  read: Set<string>
  /** Somebody waits to hear whether its changes are stored. */
  isWriting: boolean
  /** Why changes of it may be gone. */
  lost?: ServiceError
  /** What has to be done once more when it ends. */
  last?: (() => void)[]
  /** It deletes what nobody may find on the disk any more. */
  isForGood: boolean
}

const declared = new Map<string, Declaration>()
/** Several services can run in one process; a request, and every timer that it starts, knows its own. */
const running = new AsyncLocalStorage<Work>()

function currentWork(): Work {
  const work = running.getStore()
  if (!work) throw new Error('State is read inside a route, a seed or `inWorld`, never while a module loads')
  return work
}

const declaring =
  (isGrowing: boolean) =>
  <T extends object>(name: string, version: number, seed: () => T, steps: Steps<T> = {}, perRow = ROW): (() => T) => {
    if (declared.has(name)) throw new Error(`The slice "${name}" is declared twice`)
    declared.set(name, { version, seed, steps, isGrowing, perRow })
    return () => currentWork().store.read(name) as T
  }

/**
 * Declares a part of the state and gives its reader; its value is changed in place. Who changes shape or seed raises the
 * version and gives the step that leads there.
 */
export const slice = declaring(false)

/**
 * For what grows for ever. Its records are frozen once they are stored: put a changed copy in the old one's place. A row
 * is written whole, so `perRow` is less where the entries are large; stored ones must not get another.
 */
export const growing = declaring(true)

/** A slice with one value for each pupil, made when it is first asked for. Its steps are given all of them. */
export function perPupil<T>(
  name: string,
  version: number,
  first: (studentId: string) => T,
  steps?: Steps<Record<string, T>>,
): (studentId: string) => T {
  const all = slice(name, version, (): Record<string, T> => ({}), steps)
  return (studentId) => {
    all()[studentId] ??= first(studentId)
    return all()[studentId]
  }
}

/** The values of all slices, for what concerns every one of them. */
export const allSlices = (): Record<string, object> =>
  Object.fromEntries([...declared.keys()].map((name) => [name, currentWork().store.read(name)]))

/** As a slice, but forgotten when the service ends: for codes, running jobs and other things of the moment. */
export function memory<T>(make: () => T): () => T {
  const values = new WeakMap<Store, T>()
  return () => {
    const { store } = currentWork()
    if (!values.has(store)) values.set(store, make())
    return values.get(store) as T
  }
}

/** For timers: stores what they change. Routes and `inWorld` do so by themselves. */
export const changed = (): void => currentWork().store.endSoon(currentWork())

/** Deletes now, and once more at the end of whatever else is under way and may undo it. */
export function deleteForGood(deletion: () => void): void {
  deletion()
  currentWork().isForGood = true
  currentWork().store.repeatAfterOthers(deletion)
}

/** The versions between, each with its step; nothing when one has none. */
function stepsFrom(name: string, from: number): Step[] | undefined {
  const { version, steps } = declared.get(name)!
  const path = Array.from({ length: Math.max(0, version - from) }, (_, place) => steps[from + place + 1])
  return from <= version && path.every(Boolean) ? path : undefined
}

/** The slices of older or newer versions from which no steps lead to the declared ones. */
export const withoutStep = (stored: Map<string, Pick<StoredSlice, 'version'>>): string[] =>
  [...stored].flatMap(([name, { version }]) => (declared.has(name) && !stepsFrom(name, version) ? [name] : []))

function notStored(cause: unknown): ServiceError {
  const { code, message } = cause as { code?: string; message: string }
  const reason = code === 'SQLITE_FULL' ? '磁盘已满' : `数据文件无法写入（${message}）`
  return new ServiceError(507, 'NOT_STORED', `${reason}，这次操作没有保存，请处理后再试`)
}

/** The whole world of one service: read and changed in memory, and stored at the end of each work as far as it differs. */
export class Store {
  private readonly slices = new Map<string, Slice>()
  private readonly underWay = new Set<Work>()
  private isBehind = false

  constructor(
    private readonly file: WorldFile | null = null,
    stored = new Map<string, StoredSlice>(),
  ) {
    const stuck = withoutStep(stored)
    if (file && stuck.length) {
      const copy = file.setAside()
      console.warn(
        `[service] the world is of another version (${stuck.join(', ')}): it lies in ${copy}, a new one begins`,
      )
      stored.clear()
    }
    for (const [name, { version, seeded, rows, value }] of stored) {
      // What a file of routes declares that fails to load stays stored until it loads again.
      if (!declared.has(name)) continue
      this.slices.set(name, { version, value, seeded: new Set(seeded) })
      this.keep({ name, version, seeded, rowCount: rows.length, rows: new Map(rows.entries()) })
    }
  }

  /** Whatever `work` changes is stored when it ends. */
  run<T>(work: () => T): T {
    const own = this.begin(false)
    let result: T
    try {
      result = running.run(own, work)
    } catch (error) {
      this.end(own)
      throw error
    }
    if (result instanceof Promise) return result.finally(() => this.end(own)) as T
    this.end(own)
    return result
  }

  /** As `run`, for a request. One that writes is refused when its changes can't be stored, whatever became of it. */
  async serve<T>(isWriting: boolean, work: () => Promise<T>, isForGood = false): Promise<T> {
    const own = this.begin(isWriting, isForGood)
    const [outcome] = await Promise.allSettled([running.run(own, work)])
    const lost = this.end(own)
    if (lost && isWriting) throw lost
    if (outcome.status === 'rejected') throw outcome.reason
    return outcome.value
  }

  /** All at the start, in the order of their declaration: a seed may book records, and no sum may jump later. */
  seed(failed: (what: string, error: unknown) => void): void {
    const own = this.begin(true)
    running.run(own, () => {
      for (const name of declared.keys()) {
        try {
          this.read(name)
        } catch (error) {
          failed(`the slice "${name}"`, error)
        }
      }
    })
    const lost = this.end(own)
    if (lost) throw lost
  }

  read(name: string): object {
    currentWork().read.add(name)
    const { version, seed, isGrowing } = declared.get(name)!
    let slice = this.slices.get(name)
    if (!slice) {
      const value = seed()
      slice = { version, value, seeded: new Set(isGrowing ? [] : idsIn(value)) }
      this.slices.set(name, slice)
    }
    if (slice.version !== version) {
      // On copies, so that a step that fails leaves all as it was. Records of a growing slice can't be changed anyway.
      let value = isGrowing ? valueFrom(entriesOf(slice.value)) : structuredClone(slice.value)
      const seeded = new Set(slice.seeded)
      for (const step of stepsFrom(name, slice.version)!) value = step(value as never, seed as never, seeded)
      Object.assign(slice, { version, value, seeded })
    }
    return slice.value
  }

  /** Ends what goes on after its request has ended, as a timer does. */
  endSoon(work: Work): void {
    if (this.underWay.has(work)) return
    this.underWay.add(work)
    setImmediate(() => this.end(work))
  }

  repeatAfterOthers(deletion: () => void): void {
    const own = currentWork()
    for (const other of this.underWay) if (other !== own) other.last = [...(other.last ?? []), deletion]
  }

  close(): void {
    this.run(() => {})
    this.file?.close()
  }

  private begin(isWriting: boolean, isForGood = false): Work {
    const work = { store: this, read: new Set<string>(), isWriting, isForGood }
    this.underWay.add(work)
    return work
  }

  /**
   * Stores what differs in the slices that this work has read, and those that others have which wait meanwhile: half of
   * what they have done must not be stored without the other half. Tells why when it can't; all that differs is then
   * taken back, and with it what the others have done.
   */
  private end(own: Work): ServiceError | undefined {
    const { last = [], isForGood } = own
    own.last = undefined
    own.isForGood = false
    running.run(own, () => {
      for (const deletion of last) deletion()
    })
    const names = new Set([...this.underWay].flatMap(({ read }) => [...read]))
    this.underWay.delete(own)
    const changes: Change[] = []
    let { lost } = own
    // A timer that goes on begins anew.
    own.lost = undefined
    try {
      for (const name of names) changes.push(...this.changesOf(name))
      if (changes.length && !lost) this.file?.write(changes)
    } catch (cause) {
      lost = notStored(cause)
      if (!this.isBehind) console.warn(`[service] nothing can be stored: ${(cause as Error).message}`)
      this.isBehind = true
    }
    if (!lost) {
      for (const change of changes) this.keep(change)
      if (changes.length) this.isBehind = false
      if (isForGood || last.length) this.file?.forget()
    } else {
      for (const name of names) if (this.differs(name)) this.takeBack(name)
      for (const other of this.underWay) if (other.isWriting) other.lost = lost
    }
    return lost
  }

  /** From what is stored. A slice that no text can be made of does, too. */
  private differs(name: string): boolean {
    try {
      return this.changesOf(name).length > 0
    } catch {
      return true
    }
  }

  /** At most one. */
  private changesOf(name: string): Change[] {
    const { isGrowing, perRow } = declared.get(name)!
    const slice = this.slices.get(name)
    // Without a file only what has to be frozen counts.
    if (!slice || !(isGrowing || this.file)) return []
    const { version, value, seeded, stored } = slice
    const entries = entriesOf(value, perRow)
    const rowCount = rowCountOf(entries)
    const rows = new Map<number, string>()
    for (let row = 0; row < rowCount; row++) {
      if (stored?.entries && isSameRow(entries, stored.entries, row)) continue
      const text = rowText(entries, row)
      if (text !== stored?.texts?.[row]) rows.set(row, text)
    }
    const isSame = rows.size === 0 && rowCount === stored?.rowCount && version === stored.version
    return isSame ? [] : [{ name, version, seeded: [...seeded], rows, rowCount }]
  }

  /** Notes what is stored now. */
  private keep({ name, version, rows, rowCount }: Change): void {
    const slice = this.slices.get(name)!
    const { isGrowing, perRow } = declared.get(name)!
    if (isGrowing) {
      const entries = entriesOf(slice.value, perRow)
      for (const row of rows.keys()) freezeRow(entries, row)
      slice.stored = { version, rowCount, entries: { ...entries, values: [...entries.values] } }
    } else {
      const texts = slice.stored?.texts?.slice(0, rowCount) ?? []
      for (const [row, text] of rows) texts[row] = text
      slice.stored = { version, rowCount, texts }
    }
  }

  private takeBack(name: string): void {
    const slice = this.slices.get(name)!
    const { entries, texts } = slice.stored ?? {}
    if (entries) slice.value = valueFrom(entries)
    else if (texts) slice.value = valueFromTexts(texts)
    else this.slices.delete(name)
  }
}
