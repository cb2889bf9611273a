import { existsSync, mkdirSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { dirname } from 'node:path'
import Database from 'libsql'
import { textsOf } from './rows.ts'
import type { Change, StoredSlice, WorldFile } from './store.ts'

type World = Map<string, StoredSlice>

const TABLES = `
  CREATE TABLE IF NOT EXISTS slices (name TEXT PRIMARY KEY, version INTEGER, seeded TEXT) WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS rows (slice TEXT, place INTEGER, entries TEXT, PRIMARY KEY (slice, place)) WITHOUT ROWID;`

const codeOf = (error: unknown) => String((error as { code?: string }).code)
const timeInName = () => new Date().toISOString().replace(/\D/g, '').slice(0, 14)

/** The world that lies in `<path>.db`; one that an earlier service has kept in `<path>.json` is taken over. */
export function openWorldFile(path: string): { file: WorldFile; stored: World } {
  mkdirSync(dirname(path), { recursive: true })
  const name = `${path}.db`
  try {
    return open(path)
  } catch (error) {
    if (codeOf(error) === 'SQLITE_BUSY')
      throw Object.assign(new Error(`${name} is in use by another service`), { code: 'BUSY' })
    if (!['SQLITE_NOTADB', 'SQLITE_CORRUPT'].includes(codeOf(error))) throw error
    const aside = `${path}.damaged-${timeInName()}.db`
    renameSync(name, aside)
    rmSync(`${name}-wal`, { force: true })
    console.warn(`[service] ${name} could not be read; it was set aside as ${aside} and a new world begins`)
    return open(path)
  }
}

function open(path: string): { file: WorldFile; stored: World } {
  const database = new Database(`${path}.db`)
  // Held until the end: a second service would overwrite what this one has stored.
  database.pragma('locking_mode = EXCLUSIVE')
  database.pragma('journal_mode = WAL')
  database.pragma('synchronous = FULL')
  // Who is deleted is gone from the disk too.
  database.pragma('secure_delete = ON')
  database.exec(`BEGIN IMMEDIATE; ${TABLES} COMMIT`)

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
      throw error
    }
  }

  // Kept until the next start. Longer it must not be: who is deleted now would live on in it.
  if (database.prepare('SELECT name FROM slices').get()) rmSync(`${path}.json`, { force: true })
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
  try {
    const slices: [string, { version: number; value: object }][] = Object.entries(
      JSON.parse(readFileSync(file, 'utf8')),
    )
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

function readWorld(database: Database.Database): World {
  const stored: World = new Map()
  const slices = database.prepare('SELECT * FROM slices').all() as { name: string; version: number; seeded: string }[]
  for (const { name, version, seeded } of slices) stored.set(name, { version, seeded: JSON.parse(seeded), rows: [] })
  const rows = database.prepare('SELECT slice, entries FROM rows ORDER BY slice, place').all()
  for (const { slice, entries } of rows as { slice: string; entries: string }[]) stored.get(slice)!.rows.push(entries)
  return stored
}
