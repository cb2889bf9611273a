import { AsyncLocalStorage } from 'node:async_hooks'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'

interface Declaration {
  version: number
  seed: () => object
}

type State = Record<string, { version: number; value: object }>

const declared = new Map<string, Declaration>()
/** Several services can run in one process; a request, and every timer that it starts, knows its own. */
const running = new AsyncLocalStorage<Store>()

function currentStore(): Store {
  const store = running.getStore()
  if (!store) throw new Error('State is read inside a route, a seed or `inWorld`, never while a module loads')
  return store
}

/** Declares a part of the state and gives its reader. Change the value in place; raise the version with its shape. */
export function slice<T extends object>(name: string, version: number, seed: () => T): () => T {
  if (declared.has(name)) throw new Error(`The slice "${name}" is declared twice`)
  declared.set(name, { version, seed })
  return () => currentStore().read(name) as T
}

/** A slice with one value for each pupil, made when it is first asked for. */
export function perPupil<T>(name: string, version: number, first: (studentId: string) => T): (studentId: string) => T {
  const all = slice(name, version, (): Record<string, T> => ({}))
  return (studentId) => {
    all()[studentId] ??= first(studentId)
    return all()[studentId]
  }
}

/** As a slice, but forgotten when the service ends: for codes, running jobs and other things of the moment. */
export function memory<T>(make: () => T): () => T {
  const values = new WeakMap<Store, T>()
  return () => {
    const store = currentStore()
    if (!values.has(store)) values.set(store, make())
    return values.get(store) as T
  }
}

/** Has the state written soon. Routes that write need not call it; a GET or a timer that changes something does. */
export const changed = (): void => currentStore().touch()

/** The whole state of one service: kept in memory, and in one file between runs. */
export class Store {
  private readonly state: State
  private timer: ReturnType<typeof setTimeout> | null = null
  private isBehind = false

  constructor(private readonly file: string | null) {
    if (file) removeHalfWritten(file)
    const saved = file ? readState(file) : {}
    // Slices refer to each other, so one of another version takes all the others with it.
    const fits = Object.entries(saved).every(
      ([name, entry]) => entry?.value && entry.version === (declared.get(name)?.version ?? entry.version),
    )
    if (!fits) console.warn('[service] the state file is of another version; the world is seeded anew')
    this.state = fits ? saved : {}
  }

  run<T>(work: () => T): T {
    return running.run(this, work)
  }

  read(name: string): object {
    const { version, seed } = declared.get(name)!
    this.state[name] ??= { version, value: seed() }
    return this.state[name].value
  }

  /** All at the start, in the order of their declaration: a seed may book records, and no sum may jump later. */
  seed(failed: (what: string, error: unknown) => void): void {
    for (const name of declared.keys()) {
      try {
        this.run(() => this.read(name))
      } catch (error) {
        failed(`the slice "${name}"`, error)
      }
    }
  }

  touch(): void {
    if (!this.file || this.timer) return
    this.timer = setTimeout(() => this.flush(), 200)
    this.timer.unref()
  }

  /** Where the file can't be written, on a full disk say, the service goes on from memory until the next write. */
  flush(): void {
    if (this.timer) clearTimeout(this.timer)
    this.timer = null
    if (!this.file) return
    const temporary = `${this.file}.${process.pid}.tmp`
    try {
      mkdirSync(dirname(this.file), { recursive: true })
      writeFileSync(temporary, JSON.stringify(this.state))
      renameSync(temporary, this.file)
      this.isBehind = false
    } catch (error) {
      rmSync(temporary, { force: true })
      if (!this.isBehind) console.warn(`[service] the state is kept in memory only: ${(error as Error).message}`)
      this.isBehind = true
    }
  }
}

/** What a service left behind that was ended while it wrote. */
function removeHalfWritten(file: string): void {
  const folder = dirname(file)
  if (!existsSync(folder)) return
  for (const name of readdirSync(folder)) {
    if (name.startsWith(`${basename(file)}.`) && name.endsWith('.tmp')) rmSync(join(folder, name), { force: true })
  }
}

function readState(file: string): State {
  if (!existsSync(file)) return {}
  try {
    const state: unknown = JSON.parse(readFileSync(file, 'utf8'))
    if (state && typeof state === 'object' && !Array.isArray(state)) return state as State
  } catch {
    // Told below, together with a file that parses but holds something else.
  }
  const aside = `${file}.damaged-${Date.now()}`
  renameSync(file, aside)
  console.warn(`[service] the state file could not be read; it was set aside as ${aside} and a new one is begun`)
  return {}
}
