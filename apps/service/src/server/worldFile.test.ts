import { spawnSync } from 'node:child_process'
import { mkdtempSync, readdirSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'

const program = fileURLToPath(new URL('./worldFile.fixture.ts', import.meta.url))

test('a world outlives its service, is taken over from the earlier file, and is set aside where no step leads on', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-world-'))
  const path = join(folder, 'world')
  // In a process of its own each time: the database lets go of its file only when its process ends.
  const open = (version: number) => {
    const { stdout, stderr } = spawnSync(process.execPath, ['--import', 'tsx', program, path, String(version)])
    const { notes, second } = JSON.parse(String(stdout) || '{}')
    expect(second, String(stderr)).toBe(`${path}.db is in use by another service`)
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
