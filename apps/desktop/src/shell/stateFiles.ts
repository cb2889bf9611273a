import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'

export type JsonObject = Record<string, unknown>

export const isObject = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A text file without its byte-order mark, or null when it can't be read. */
export function readText(file: string): string | null {
  try {
    return readFileSync(file, 'utf8').replace(/^\uFEFF/, '')
  } catch {
    return null
  }
}

/** The object that a state file holds; a missing or damaged file counts as an empty one. */
export function readObject(file: string): JsonObject {
  try {
    const value: unknown = JSON.parse(readText(file) ?? '')
    return isObject(value) ? value : {}
  } catch {
    return {}
  }
}

/** Writes the whole file and answers whether that worked. */
export const writeObject = (file: string, value: JsonObject): boolean =>
  succeeds(() => {
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, JSON.stringify(value, null, 2))
  })

/** Like `writeObject`, but readers see either the old file or the new one, never a half of it. */
export function replaceObject(file: string, value: JsonObject): boolean {
  // The learning client and the console share the files, so the name must differ between them.
  const temporary = join(dirname(file), `.${basename(file)}.tmp-${process.pid}`)
  if (writeObject(temporary, value) && succeeds(() => renameSync(temporary, file))) return true
  succeeds(() => rmSync(temporary))
  return false
}

function succeeds(act: () => void): boolean {
  try {
    act()
    return true
  } catch {
    return false
  }
}
