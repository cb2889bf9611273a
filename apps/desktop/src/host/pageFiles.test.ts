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

test('the start document names the port of a service that is not the usual one, at the length that it then has', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-page-'))
  const page = `<meta content="frame-src 'self' https://x.y; base-uri 'self'"><title>青禾</title><body>`
  writeFileSync(join(folder, 'index.html'), page)
  const read = async (servicePort?: number) => {
    const file = findPageFile(folder, '/', { servicePort })!
    return { headers: file.headers, document: String(Buffer.concat(await file.read().toArray())) }
  }
  const [usual, first, second] = await Promise.all([read(), read(4310), read(4410)])
  expect(usual.document).toBe(page)
  expect(first.document).toBe(
    `<meta content="frame-src 'self' http://127.0.0.1:4310 https://x.y; base-uri 'self'"><title>青禾</title><meta name="service-port" content="4310" /><body>`,
  )
  expect(Number(first.headers['content-length'])).toBe(Buffer.byteLength(first.document))
  expect(new Set([usual, first, second].map(({ headers }) => headers.etag)).size).toBe(3)
})
