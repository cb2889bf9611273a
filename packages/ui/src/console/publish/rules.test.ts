/*
 * Pins down the pure rules behind the publishing page as tables of input and expected result:
 * colouring of terminal logs, which of two task logs comes first, which desktop version is
 * suggested, and how newly read state is merged. No component is rendered and no service is asked.
 */
import { expect, test } from 'vitest'
import { ansiLogSpans } from './log/ansi.ts'
import { mainLogOf } from './log/taskLog.ts'
import type { CloudPoolSlot } from './protocol.ts'
import { changed, defaultDesktopVersion, NOTHING_READ } from './publishState.ts'

test.each([
  [
    '<1;31>ERROR <0> done',
    [
      ['ERROR ', { fontWeight: 700, color: '#e74c3c' }],
      [' done', {}],
    ],
  ],
  [
    '<1;;32>a<>b',
    [
      ['a', { color: '#2ecc71' }],
      ['b', {}],
    ],
  ],
  [
    '<1;2;4;104>a<22>b',
    [
      ['a', { fontWeight: 700, opacity: 0.75, textDecoration: 'underline', background: '#6ab0f3' }],
      ['b', { textDecoration: 'underline', background: '#6ab0f3' }],
    ],
  ],
  ['<38;5;33>a', [['a', { color: '#f1c40f' }]]],
  ['\u001b[2Ka', [['\u001b[2Ka', {}]]],
  ['<31><0>', []],
])('the spans of %j', (written, spans) => {
  // The tables write an escape sequence as `<1;31>`. Only brackets holding nothing but digits and
  // semicolons are rewritten, so `<>` becomes a reset without a number, while the case with a raw
  // ESC[2K reaches the parser as it is and must stay in the text.
  const line = written.replace(/<([\d;]*)>/g, '\u001b[$1m')
  expect(ansiLogSpans(line, 'l0').map(({ text, style }) => [text, style])).toEqual(spans)
})

// Equal start times go to the deploy log. A missing start time or an empty log loses, even when
// that task started later, as in the third row. With nothing to show on either side the deploy
// name stands.
test.each([
  [{ log: ['a'], startedAt: '1' }, { log: ['b'], startedAt: '1' }, '部署'],
  [{ log: ['a'] }, { log: ['b'], startedAt: '1' }, '出包'],
  [{ log: [], startedAt: '2' }, { log: ['b'], startedAt: '1' }, '出包'],
  [null, { log: [] }, '部署'],
])('the main log of %j and %j', (deploy, mobile, name) => expect(mainLogOf(deploy, mobile).name).toBe(name))

const pool = (...slots: CloudPoolSlot[]) => ({ poolStatus: { reachable: true, pool: { size: 5, slots } } })

// Versions compare by number, so 1.0.10 beats 1.0.9. An alias outranks the slot's own version, and
// the bare `v` is passed over. A slot without a version gives an empty text; only a pool without
// slots falls back to the mobile version.
test.each([
  [pool({ slot: 1, version: 'sv1.0.9' }, { slot: 2, version: 'SV1.0.10' }), '1.0.10'],
  [pool({ slot: 1, version: '1.0.9', aliasVersions: ['v', 'v1.0.102', 'v1.0.103'] }), '1.0.102'],
  [pool({ slot: 1 }), ''],
  [pool(), '2.0.0'],
])('the default desktop version of %j', (state, version) => {
  expect(defaultDesktopVersion({ ...NOTHING_READ, mobileVersion: { latestVersion: '2.0.0' }, ...state })).toBe(version)
})

test('a changed pool fills only an empty input, and an unchanged one changes nothing', () => {
  const filled = changed(NOTHING_READ, pool({ slot: 1, version: '1.0.1' }))
  expect(filled.desktopInput).toBe('1.0.1')
  expect(changed(filled, pool({ slot: 1, version: '1.0.2' })).desktopInput).toBe('1.0.1')
  // An input emptied by hand must stay empty when the same pool is read again, hence `toBe`: the
  // very same state object has to come back.
  const emptied = changed(filled, { desktopInput: '' })
  expect(changed(emptied, pool({ slot: 1, version: '1.0.1' }))).toBe(emptied)
})
