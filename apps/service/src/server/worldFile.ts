import { accessSync, constants, existsSync, mkdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs'
import { dirname } from 'node:path'
import { setImmediate } from 'node:timers/promises'
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import Database from 'libsql'
import { groupBy } from '#domain/lists.ts'
import { textsOf, valueFromTexts } from './rows.ts'
import type { Change, StoredSlice, WorldFile } from './store.ts'

type World = Map<string, StoredSlice>

const TABLES = `
  CREATE TABLE IF NOT EXISTS slices (name TEXT PRIMARY KEY, version INTEGER, seeded TEXT) WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS rows (slice TEXT, place INTEGER, entries TEXT, PRIMARY KEY (slice, place)) WITHOUT ROWID;`

/** The last but one is what a damaged table of contents leads to. */
const DAMAGED = ['SQLITE_NOTADB', 'SQLITE_CORRUPT', 'SQLITE_ERROR', 'DAMAGED']
const failure = (code: string, message: string) => Object.assign(new Error(message), { code })
const codeOf = (error: unknown) => String((error as { code?: string }).code)
const sizeOf = (name: string) => statSync(name, { throwIfNoEntry: false })?.size
const timeInName = () => new Date().toISOString().replace(/\D/g, '').slice(0, 14)

/** The world that lies in `<path>.db`; one that an earlier service has kept in `<path>.json` is taken over. */
export async function openWorldFile(path: string): Promise<{ file: WorldFile; stored: World }> {
  const name = `${path}.db`
  mkdirSync(dirname(path), { recursive: true })
  try {
    // The database would take it for a new one without a word, and delete the newest work beside it.
    if (!sizeOf(name) && (existsSync(name) || sizeOf(`${name}-wal`))) throw failure('DAMAGED', 'empty or gone')
    // The database would only tell of a "disk I/O error".
    for (const needed of [dirname(name), name]) if (existsSync(needed)) accessSync(needed, constants.W_OK)
    return open(path)
  } catch (error) {
    const code = codeOf(error)
    if (code === 'SQLITE_BUSY') throw failure('BUSY', `${name} is in use by another service`)
    if (!DAMAGED.includes(code)) throw failure(code, `${name} can't be used: ${(error as Error).message}`)
  }
  await letGo()
  const aside = `${path}.damaged-${timeInName()}.db`
  // The newest work may lie in the second file.
  for (const part of ['', '-wal']) if (existsSync(name + part)) renameSync(name + part, aside + part)
  console.warn(`[service] ${name} is damaged or gone; what is left was set aside as ${aside} and a new world begins`)
  return open(path)
}

/** A closed database keeps its files, and would delete those of the next one, until its statements are collected. */
async function letGo(): Promise<void> {
  setFlagsFromString('--expose-gc')
  runInNewContext('gc')()
  await setImmediate()
}

function open(path: string): { file: WorldFile; stored: World } {
  const database = new Database(`${path}.db`)
  try {
    return worldIn(database, path)
  } catch (error) {
    database.close()
    throw error
  }
}

function worldIn(database: Database.Database, path: string): { file: WorldFile; stored: World } {
  // Held until the end: a second service would overwrite what this one has stored.
  database.pragma('locking_mode = EXCLUSIVE')
  database.pragma('journal_mode = WAL')
  database.pragma('synchronous = FULL')
  // Who is deleted is gone from the disk too.
  database.pragma('secure_delete = ON')
  database.exec(`BEGIN IMMEDIATE; ${TABLES} COMMIT`)
  const [{ quick_check: state }] = database.pragma('quick_check(1)') as [{ quick_check: string }]
  if (state !== 'ok') throw failure('DAMAGED', state)

  const putSlice = database.prepare('INSERT OR REPLACE INTO slices VALUES (?, ?, ?)')
  const putRow = database.prepare('INSERT OR REPLACE INTO rows VALUES (?, ?, ?)')
  const dropRows = database.prepare('DELETE FROM rows WHERE slice = ? AND place >= ?')
  const write = (changes: Change[]) => {
    database.exec('BEGIN IMMEDIATE')
    try {
      for (const { name, version, seeded, rows, rowCount } of changes) {
        putSlice.run(name, version, JSON.stringify(seeded))
        for (const [place, text] of rows) putRow.run(name, place, text)
        dropRows.run(name, rowCount)
      }
      database.exec('COMMIT')
    } catch (error) {
      // A full disk has ended the transaction already.
      if (database.inTransaction) database.exec('ROLLBACK')
      throw failure(codeOf(error), `${path}.db: ${(error as Error).message}`)
    }
  }

  // Kept until the next start. Longer it must not be: who is deleted now would live on in it.
  if (database.prepare('SELECT 1 FROM slices').get()) rmSync(`${path}.json`, { force: true })
  else write(earlierWorld(`${path}.json`))

  return {
    stored: readWorld(database),
    file: {
      write,
      setAside() {
        const copy = `${path}.until-${timeInName()}.db`
        // No rename, which Windows refuses for an open file.
        database.prepare('VACUUM INTO ?').run(copy)
        database.exec('BEGIN IMMEDIATE; DELETE FROM rows; DELETE FROM slices; COMMIT')
        return copy
      },
      forget() {
        try {
          database.pragma('wal_checkpoint(TRUNCATE)')
        } catch (error) {
          console.warn(`[service] what was deleted stays in ${path}.db-wal until the end: ${(error as Error).message}`)
        }
      },
      close() {
        database.pragma('wal_checkpoint(TRUNCATE)')
        database.close()
      },
    },
  }
}

/** What this service kept as one JSON text before it had a database. */
function earlierWorld(file: string): Change[] {
  if (!existsSync(file)) return []
  const text = readFileSync(file, 'utf8')
  try {
    const slices: [string, { version: number; value: object }][] = Object.entries(JSON.parse(text))
    return slices.map(([name, { version, value }]) => {
      const texts = textsOf(value)
      return { name, version, seeded: [], rows: new Map(texts.entries()), rowCount: texts.length }
    })
  } catch {
    const aside = `${file}.damaged-${timeInName()}`
    renameSync(file, aside)
    console.warn(`[service] ${file} could not be read; it was set aside as ${aside} and a new world begins`)
    return []
  }
}

/** Of a text that is damaged inside a character the database would end the process: it gives the bytes. */
const textIn = (bytes: Buffer) => new TextDecoder('utf-8', { fatal: true }).decode(bytes)

function readWorld(database: Database.Database): World {
  const read = (query: string) => database.prepare(query).raw().all() as [Buffer, Buffer, number][]
  const slices = read('SELECT CAST(name AS BLOB), CAST(seeded AS BLOB), version FROM slices')
  const rows = read('SELECT CAST(slice AS BLOB), CAST(entries AS BLOB), place FROM rows ORDER BY slice, place')
  try {
    const texts = groupBy(rows, ([slice]) => textIn(slice))
    return new Map(
      slices.map(([bytes, seeded, version]) => {
        const name = textIn(bytes)
        const own = texts.get(name)!.map(([, entries, place], at) => {
          if (place !== at) throw new Error('a row is missing')
          return textIn(entries)
        })
        return [name, { version, seeded: JSON.parse(textIn(seeded)), rows: own, value: valueFromTexts(own) }]
      }),
    )
  } catch {
    // Its message would show what stands there.
    throw failure('DAMAGED', 'a text is damaged')
  }
}
