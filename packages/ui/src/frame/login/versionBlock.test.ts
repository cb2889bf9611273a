/*
 * Checks which title, remedy and number of lines each pairing of client and refusal gives, then
 * when the wanted version is named. The clients share version 1.2.60, so in the second table the
 * target alone decides.
 */
import { expect, test } from 'vitest'
import { versionBlockText } from './versionBlock.ts'

const desktop = { type: 'desktop', version: '1.2.60', isHarmony: false }
const web = { ...desktop, type: 'h5' }
const harmony = { ...desktop, type: 'mobile', isHarmony: true }

test.each([
  { client: web, kind: 'force-update', target: '9.0', title: '页面资源已更新', remedy: 'reload', lines: 1 },
  { client: desktop, kind: 'h5-refresh', target: '9.0', title: '页面资源已更新', remedy: 'reload', lines: 1 },
  {
    client: desktop,
    kind: 'force-update',
    target: '1.3.0',
    title: '当前版本不在服务范围',
    remedy: 'download',
    lines: 1,
  },
  { client: desktop, kind: 'no-version-header', target: null, title: '当前版本过旧', remedy: 'download', lines: 1 },
  { client: harmony, kind: 'force-update', target: '1.3.0', title: '当前版本不在服务范围', remedy: 'store', lines: 2 },
] as const)('$kind on $client.type: $title', ({ client, kind, target, title, remedy, lines }) => {
  const text = versionBlockText({ kind, targetVersion: target }, client)
  // Lines are compared by count, so rewording them doesn't break the table.
  expect({ ...text, lines: text.lines.length }).toEqual({ title, remedy, lines })
})

test.each([
  ['1.3.0', true],
  ['1.2.60', false],
  [null, false],
])('a demand for %s names the version: %s', (targetVersion, named) => {
  // The suffix needs a target strictly above the client's version: 1.3.0 is named, the equal
  // 1.2.60 isn't, and null leaves nothing to name.
  const [line] = versionBlockText({ kind: 'force-update', targetVersion }, desktop).lines
  expect(line?.endsWith(`(最新版本不低于 v${targetVersion})`)).toBe(named)
})
