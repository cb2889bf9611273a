import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

/** The service's whole state: one named slice an area, kept in memory and written to one file between runs. */
export class Store {
  private readonly slices: Record<string, unknown>
  private timer: ReturnType<typeof setTimeout> | null = null

  constructor(private readonly file: string | null) {
    this.slices = file ? readState(file) : {}
  }

  /** The area's slice, seeded on first use. Change it in place, then call `touch`. */
  slice<T extends object>(name: string, seed: () => T): T {
    this.slices[name] ??= seed()
    return this.slices[name] as T
  }

  /** Marks the state as changed; it is written shortly afterwards. */
  touch(): void {
    if (!this.file || this.timer) return
    this.timer = setTimeout(() => this.flush(), 200)
    this.timer.unref()
  }

  flush(): void {
    if (this.timer) clearTimeout(this.timer)
    this.timer = null
    if (!this.file) return
    mkdirSync(dirname(this.file), { recursive: true })
    const temporary = `${this.file}.${process.pid}.tmp`
    writeFileSync(temporary, JSON.stringify(this.slices))
    renameSync(temporary, this.file)
  }
}

function readState(file: string): Record<string, unknown> {
  if (!existsSync(file)) return {}
  try {
    const state: unknown = JSON.parse(readFileSync(file, 'utf8'))
    if (state && typeof state === 'object' && !Array.isArray(state)) return state as Record<string, unknown>
  } catch {
    // Told below, together with a file that parses but holds something else.
  }
  const aside = `${file}.damaged-${Date.now()}`
  renameSync(file, aside)
  console.warn(`[service] the state file could not be read; it was set aside as ${aside} and a new one is begun`)
  return {}
}
