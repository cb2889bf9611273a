import { expect, test, vi } from 'vitest'
import { type ProgressMap, type Restored, syncCaption } from './progressCopy.ts'
import { openProgressVisit, type ProgressKeeping } from './progressVisit.ts'

type Levels = ProgressMap<number>
const cloud = (remote: Levels): Restored<number> => ({ status: 'ok', remote, lastSaved: '2025-03-01' })
const OFFLINE: Restored<number> = { status: 'offline', remote: {}, lastSaved: null }

function device({ stored = {} as Levels, isFull = false } = {}) {
  const keeping = {
    load: () => stored,
    loadMeta: () => null,
    store: (_id, map) => {
      if (!isFull) stored = map
      return !isFull
    },
    merge: (local, remote) => ({
      merged: Object.fromEntries(
        Object.keys({ ...local, ...remote }).map((id) => [id, Math.max(local[id] ?? 0, remote[id] ?? 0)]),
      ),
      fromRemote: Object.keys(remote).filter((id) => !(id in local)),
    }),
    restore: vi.fn<ProgressKeeping<number>['restore']>(),
    send: vi.fn<ProgressKeeping<number>['send']>(async () => ({ ok: true, lastSaved: '2025-03-02' })),
  } satisfies ProgressKeeping<number>
  return { ...keeping, visit: openProgressVisit(keeping, 's1') }
}

test('an answer given before the cloud has answered is sent only together with the cloud’s copy', async () => {
  const { visit, restore, send } = device()
  let reply = (_answer: Restored<number>) => {}
  restore.mockReturnValue(
    new Promise((resolve) => {
      reply = resolve
    }),
  )
  visit.restore()
  const saved = visit.save({ b: 1 })
  expect(visit.shown.get().progress).toEqual({ b: 1 })
  reply(cloud({ a: 3 }))
  await saved
  expect(restore).toHaveBeenCalledTimes(1)
  expect(send.mock.calls).toEqual([['s1', { a: 3, b: 1 }]])
  expect(visit.shown.get().sync).toEqual({ kind: 'ok', restored: 1, lastSaved: '2025-03-02' })
})

test('after a failed restore nothing is sent until one succeeds', async () => {
  const { visit, restore, send } = device()
  restore.mockResolvedValue(OFFLINE)
  await visit.restore()
  await visit.save({ b: 1 })
  expect(send).not.toHaveBeenCalled()
  expect(visit.shown.get().sync.kind).toBe('offline')
  restore.mockResolvedValue(cloud({ a: 3 }))
  await visit.save({ b: 2 })
  expect(send.mock.calls).toEqual([['s1', { a: 3, b: 2 }]])
})

test.each([
  ['what a merge added to a known entry', { stored: { a: 1 } }],
  ['the visit’s progress on a device that stores nothing', { isFull: true }],
])('the next save keeps %s', async (_name, options) => {
  const { visit, restore, send } = device(options)
  restore.mockResolvedValue(cloud({ a: 3 }))
  await visit.restore()
  await visit.save({ ...visit.read(), b: 1 })
  expect(send.mock.calls).toEqual([['s1', { a: 3, b: 1 }]])
})

test('a restore that nobody waits for any more changes nothing', async () => {
  const { visit, restore, load } = device()
  restore.mockResolvedValue(cloud({ a: 3 }))
  await visit.restore(() => false)
  expect(load()).toEqual({})
})

test('the caption prefers the cloud’s date, and warns whenever the cloud has no copy', () => {
  expect(syncCaption({ kind: 'ok', restored: 0, lastSaved: '03-02' }, '03-01')).toBe(
    '已同步云端 · 上次保存 03-02 · 换设备可恢复',
  )
  expect(syncCaption({ kind: 'loading' }, '03-01')).toBe('进度记在本机 · 上次保存 03-01 · 清浏览器数据会永久丢失')
})
