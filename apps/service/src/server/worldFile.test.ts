import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, truncateSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'
import { deleteForGood, Store, slice } from './store.ts'
import { openWorldFile } from './worldFile.ts'

const diary = slice('diary', 1, (): string[] => [])

/** In a process of its own each time: a database lets go of its file only when its statements are collected. */
const run = (...args: string[]) => {
  const { stdout, stderr } = spawnSync(process.execPath, args, { cwd: fileURLToPath(new URL('./', import.meta.url)) })
  return { stdout: String(stdout), stderr: String(stderr) }
}
const inDatabase = (path: string, script: string) =>
  run('-e', `const db = new (require('libsql'))(process.argv[1]); ${script}`, path).stdout

const program = fileURLToPath(new URL('./worldFile.fixture.ts', import.meta.url))

test('a world outlives its service, is taken over from the earlier file, and is set aside where no step leads on', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-world-'))
  const path = join(folder, 'world')
  const open = (version: number) => {
    const { stdout, stderr } = run('--import', 'tsx', program, path, String(version))
    const { notes, second } = JSON.parse(stdout || '{}')
    expect(second, stderr).toBe(`${path}.db is in use by another service`)
    return { notes, files: readdirSync(folder).filter((name) => !name.endsWith('-wal')) }
  }

  writeFileSync(`${path}.json`, JSON.stringify({ notes: { version: 1, value: ['earlier'] } }))
  expect(open(1)).toEqual({ notes: ['earlier', 'added'], files: ['world.db', 'world.json'] })
  expect(open(2)).toEqual({ notes: ['earlier', 'added', 'added'], files: ['world.db'] })
  const aside = expect.stringMatching(/^world\.until-\d+\.db$/)
  expect(open(4)).toEqual({ notes: ['seeded', 'added'], files: ['world.db', aside] })
  for (const part of ['', '-wal']) writeFileSync(`${path}.db${part}`, 'no database'.repeat(1000))
  const damaged = expect.stringMatching(/^world\.damaged-\d+\.db$/)
  expect(open(4)).toEqual({ notes: ['seeded', 'added'], files: [damaged, 'world.db', aside] })
})

test.each([
  ['a bracket', "replace(entries, '[', '(')", '("seeded","added"]'],
  ['a character', "CAST(replace(CAST(entries AS BLOB), x'5d', x'e95d') AS TEXT)", '["seeded","added"\ufffd]'],
  ["a row's place", 'entries, place = 7', '["seeded","added"]'],
])('damage to %s sets the world aside with its newest work, and none of it is printed', (_, damaged, left) => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-world-'))
  const path = join(folder, 'world')
  const open = () => run('--import', 'tsx', program, path, '1')
  open()
  inDatabase(`${path}.db`, `db.exec("UPDATE rows SET entries = ${damaged}"); process.kill(process.pid, 9)`)
  const { stdout, stderr } = open()
  expect(JSON.parse(stdout).notes).toEqual(['seeded', 'added'])
  expect(stderr).not.toContain('seeded')
  const aside = readdirSync(folder).find((name) => name.includes('damaged'))!
  const read = "db.prepare('SELECT CAST(entries AS BLOB) AS bytes FROM rows').get().bytes"
  expect(inDatabase(join(folder, aside), `console.log(String(${read}))`)).toBe(`${left}\n`)
})

test.each([
  ['an emptied', truncateSync],
  ['a missing', rmSync],
])('%s file is told of, and the newest work beside it is set aside', (_, spoil) => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-world-'))
  const path = join(folder, 'world')
  const open = () => run('--import', 'tsx', program, path, '1').stderr
  open()
  inDatabase(`${path}.db`, `db.exec("UPDATE rows SET entries = '[]'"); process.kill(process.pid, 9)`)
  spoil(`${path}.db`)
  expect(open()).toContain('is damaged')
  const aside = readdirSync(folder).find((name) => /damaged.*-wal$/.test(name))!
  expect(readFileSync(join(folder, aside)).length).toBeGreaterThan(0)
})

test('a file that cannot be used is named', () => {
  const path = join(mkdtempSync(join(tmpdir(), 'vellora-world-')), 'world')
  mkdirSync(`${path}.db`)
  expect(run('--import', 'tsx', program, path, '1').stderr).toContain(`${path}.db can't be used`)
})

test('what is deleted for good leaves the disk at once', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-world-'))
  const { file, stored } = await openWorldFile(join(folder, 'world'))
  const store = new Store(file, stored)
  const kept = () => readdirSync(folder).some((name) => readFileSync(join(folder, name)).includes('林小禾'))
  store.run(() => diary().push('林小禾'))
  expect(kept()).toBe(true)
  store.run(() => deleteForGood(() => diary().splice(0)))
  expect(kept()).toBe(false)
  await store.serve(true, async () => diary().push('林小禾'))
  await store.serve(true, async () => diary().splice(0), true)
  expect(kept()).toBe(false)
})
