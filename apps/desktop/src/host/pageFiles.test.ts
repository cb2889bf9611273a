import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { findPageFile } from './pageFiles.ts'

test('addresses lead to files of the page and to no others', () => {
  const root = mkdtempSync(join(tmpdir(), 'vellora-page-'))
  const folder = join(root, 'page')
  mkdirSync(join(folder, 'ort'), { recursive: true })
  mkdirSync(join(root, 'page-secret'))
  for (const name of ['page/index.html', 'page/ort/run time.wasm', 'page-secret/x', 'x'])
    writeFileSync(join(root, name), '')
  for (const [address, found] of [
    ['/', 'index.html'],
    ['vellora://page/?x#y', 'index.html'],
    ['/ort/run%20time.wasm', 'ort/run time.wasm'],
    ['/ort', null],
    ['/missing', null],
    ['/index.html/x', null],
    [`/${'x'.repeat(300)}`, null],
    ['/..%2Fx', null],
    ['/..%2Fpage-secret%2Fx', null],
    ['/%00', null],
    ['/%', null],
  ]) {
    expect([address, findPageFile(folder, address!)?.path]).toEqual([address, found ? join(folder, found) : undefined])
  }
  expect(findPageFile(folder, '/ort/run%20time.wasm')?.headers['content-type']).toBe('application/wasm')
})
