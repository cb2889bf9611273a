// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import * as api from '#service/api/versionPoolApi.ts'
import { attachedCore, saveOutcome } from './poolRules.ts'
import { VersionPoolAdminPage } from './VersionPoolAdminPage.tsx'

const SLOTS: api.PoolSlot[] = [
  { slot: 2, version: 'sv1.0.94', stopped: true },
  { slot: 1, version: '1.0.92', aliasVersions: ['v1.0.93', 'sv1.0.92'] },
]

async function openPool() {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  answer(api, 'getVersionPool', { size: 3, allowRollback: true })
  answer(api, 'getVersionPoolStatus', { reachable: true, pool: { slots: SLOTS, latestSlot: 2 } })
  answer(api, 'listAdminAppReleases', [{ version: '1.0.92', inPool: true }])
  answer(appVersionApi, 'get', { latestVersion: '1.0.94' })
  return renderPage(<VersionPoolAdminPage />, { as: 'operator' })
}
const poll = async () => {
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  await act(async () => {})
}

test.each([
  [' v1.0.95 ', '1.0.95'],
  ['SV1.0.95', '1.0.95'],
  ['1.0', null],
  ['1.0.95-beta', null],
])('the entry "%s" attaches %s', (entry, core) => expect(attachedCore(entry)).toBe(core))

test.each([
  [undefined, /size=3、回退关$/, 'ok'],
  [{ reachable: true, ok: true }, /\(已同步编排器\)$/, 'ok'],
  [{ reachable: false, ok: false }, /未同步到编排器:resize 不可达。/, 'bad'],
  [{ reachable: true, ok: false, message: '磁盘已满' }, /resize 失败:磁盘已满$/, 'bad'],
])('a save that the orchestrator answers with %j', (edge, text, tone) => {
  expect(saveOutcome({ size: 3, allowRollback: false, edge })).toEqual([expect.stringMatching(text), tone])
})

test('a poll leaves the typed size alone and brings the untouched switch up to date', async () => {
  const { user } = await openPool()
  await user.clear(screen.getByRole('spinbutton'))
  await user.type(screen.getByRole('spinbutton'), '7')
  answer(api, 'getVersionPool', { size: 4, allowRollback: false })
  await poll()
  const save = answer(api, 'saveVersionPool', { size: 7, allowRollback: false })
  await user.click(button('保存并生效'))
  expect(save.calls).toEqual([[{ size: 7, allowRollback: false }]])
})

test('a poll with the same answer changes no element; one that fails is told above the earlier data', async () => {
  const { container } = await openPool()
  const changes: MutationRecord[] = []
  new MutationObserver((records) => changes.push(...records)).observe(container, {
    subtree: true,
    childList: true,
    attributes: true,
    characterData: true,
  })
  await poll()
  expect(changes.map(({ target, attributeName }) => `${target.nodeName} ${attributeName}`)).toEqual([])

  answer(api, 'getVersionPool', () => refuse('没有这个接口'))
  await poll()
  await screen.findByText(/^读取失败: 没有这个接口/)
  await screen.findByText('v1.0.92, v1.0.93')
})

test('a size that is put back after a save without an answer is saved again', async () => {
  const { user } = await openPool()
  const size = screen.getByLabelText<HTMLInputElement>(/^池大小/)
  const before = size.value
  // Nor can the page read at once whether it has arrived.
  const saves = answer(api, 'saveVersionPool', () => {
    answer(api, 'getVersionPool', () => refuse('超时'))
    return loseReply()
  })
  for (const value of ['7', before]) {
    fireEvent.change(size, { target: { value } })
    await user.click(button('保存并生效'))
    answer(api, 'getVersionPool', { size: 7, allowRollback: true })
  }
  expect(saves.calls.map(([{ size }]) => String(size))).toEqual(['7', before])
})

test('a state that cannot be read is an orchestrator out of reach, with nothing to attach to or align with', async () => {
  const { user } = await openPool()
  answer(api, 'getVersionPoolStatus', () => refuse('超时'))
  await user.click(button('刷新'))
  await screen.findByText(/^编排器不可达\(编排器状态读取失败\)/)
  expect(screen.queryByPlaceholderText(/客户端号芯/)).toBeNull()
  await user.click(button(/手动对齐/))
  await screen.findByText(/^当前无池内槽位数据/)
})

test('a stopped latest slot keeps its note but not its badge, and a slot stops only after the question', async () => {
  const { user } = await openPool()
  const stopped = within(screen.getByRole('row', { name: /^#2/ }))
  stopped.getByText(/最新槽,唯一跑定时/)
  expect(stopped.queryByText('最新')).toBeNull()

  const control = answer(api, 'controlPoolSlot', { ok: false, message: '没有停下', warning: '超时', dockerNote: '137' })
  await user.click(button('停止'))
  await screen.findByText(/^停止队列号 #1（sv1.0.92）？.*服务 v1.0.92, v1.0.93 的客户端/)
  expect(control.calls).toEqual([])
  await user.click(button('确认'))
  expect(control.calls).toEqual([[1, 'stop']])
  expect((await screen.findByRole('alert')).textContent).toBe('⚠ 没有停下（超时 · 137）')
})

test('aligning sends the versions as they stand', async () => {
  const { user } = await openPool()
  const sync = answer(api, 'syncAppReleases', { matched: 3, updated: 1 })
  answer(api, 'listAdminAppReleases', [{ version: '1.0.92', inPool: false }])
  await user.click(button(/手动对齐/))
  expect(sync.calls).toEqual([[['sv1.0.94', '1.0.92', 'v1.0.93', 'sv1.0.92']]])
  await screen.findByText('历史/出池')
})
