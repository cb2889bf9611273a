// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { button, flush, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { PublishAdminPage } from './PublishAdminPage.tsx'
import { PUBLISH_SERVICE_BASE } from './protocol.ts'

/** A body, a status with an unreadable body, or no answer at all. */
type Answers = Record<string, object | number | null>

beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }))
afterEach(() => void vi.useRealTimers().restoreAllMocks())

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

async function open(given: Answers = {}) {
  const answers: Answers = { '/health': { services: {} }, ...given }
  const asked: string[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const path = String(url).replace(PUBLISH_SERVICE_BASE, '')
    const { [path]: answer = {} } = answers
    asked.push(path)
    if (answer === null) throw new TypeError('Failed to fetch')
    return typeof answer === 'number' ? new Response('', { status: answer }) : Response.json(answer)
  })
  const page = await renderPage(<PublishAdminPage />, { as: 'operator', at: '/admin/publish' })
  await pass(50)
  async function press(name: string | RegExp, andConfirm = false) {
    await page.user.click(screen.getAllByRole('button', { name })[0])
    if (andConfirm)
      await page.user.click(
        within(await screen.findByRole('dialog'))
          .getAllByRole('button')
          .at(-1)!,
      )
    await flush()
  }
  return { ...page, answers, press, timesAsked: (path: string) => asked.filter((one) => one === path).length }
}

const RUNNING = { task: { running: true, env: 'cloud' }, tail: ['one'] }

test('a build dies with the service; a desktop build is read on, until the page is left', async () => {
  const { answers, timesAsked, unmount } = await open({ '/status': RUNNING, '/desktop-status': RUNNING })
  button('出包中...')
  Object.assign(answers, { '/status': null, '/desktop-status': null, '/health': null })
  await pass(3000)
  screen.getByText(/出包任务是发布服务的子进程/)
  screen.getByText('❌ 失败')
  screen.getByText('⚠️ 发布服务未运行')
  const [mobile, desktop] = [timesAsked('/status'), timesAsked('/desktop-status')]
  await pass(3000)
  unmount()
  await pass(6000)
  expect([timesAsked('/status'), timesAsked('/desktop-status')]).toEqual([mobile, desktop + 1])
})

test('old and failing reads have their own words, and a failed toolchain stops a local build', async () => {
  const { press, user } = await open({
    '/cloud-deploy-state': 404,
    '/cloud-desktop-version': 405,
    '/cloud-harmony-version': 500,
    '/harmony-toolchain': { ok: false, error: '磁盘忙' },
  })
  for (const text of [/缺少 \/cloud-deploy-state/, /桌面包版本: ⚠️/, /读取失败\(HTTP 500\)/, /读取失败:磁盘忙/])
    screen.getByText(text)
  await press('🖥 本地出包')
  screen.getByText(/请先在手填目标版本/)
  await user.type(screen.getByLabelText(/^鸿蒙版本号/), '1.2')
  await press('🐻 本地出包')
  screen.getByText(/当前「1\.2」/)
  await user.type(screen.getByLabelText(/^鸿蒙版本号/), '.3-beta')
  await press('🐻 本地出包')
  screen.getByText(/^未检测到 hvigorw/)
})

test('a service that is down is told of in Chinese', async () => {
  await open({ '/harmony-toolchain': null, '/cloud-desktop-version': null })
  screen.getByText('工具链状态读取失败:发布服务不可达')
  screen.getByText(/读取失败\(发布服务不可达\)/)
})

test('a trigger that answers 200 without ok is refused and not followed', async () => {
  const { press, timesAsked } = await open({ '/pool-publish': { ok: false } })
  await press(/^🚀/, true)
  await screen.findByText('触发失败')
  expect(timesAsked('/pool-status')).toBe(1)
})

test('a release whose reply was lost is followed where it runs, and the pool is read anew', async () => {
  const { answers, press, timesAsked } = await open({ '/pool-publish': null })
  const before = timesAsked('/cloud-pool-status')
  await press(/^🚀/, true)
  await pass(6000)
  expect([timesAsked('/cloud-pool-status') - before, timesAsked('/pool-status')]).toEqual([1, 2])
  answers['/pool-status'] = RUNNING
  await press(/^🚀/, true)
  await pass(6000)
  expect(timesAsked('/pool-status')).toBeGreaterThan(4)
})

test('the switch for going back leaves the pool as large as another page has made it', async () => {
  const { answers, user } = await open({ '/cloud-pool-config': { size: 3, allowRollback: true } })
  answers['/cloud-pool-config'] = { size: 7, allowRollback: true }
  await user.click(screen.getByLabelText(/^允许客户端回退/))
  await flush()
  const saves = vi.mocked(fetch).mock.calls.filter(([, init]) => init?.method === 'PUT')
  expect(saves.map(([, init]) => JSON.parse(String(init?.body)))).toEqual([{ size: 7, allowRollback: false }])
})

test('a restart whose connection drops is waited for, fifteen times', async () => {
  const { answers, press, timesAsked } = await open({ '/self-restart': null })
  answers['/health'] = { stale: true }
  await press('🔄 重启发布服务', true)
  const card = screen.getByText(/^本地 APK 下载服务/)
  expect(card.compareDocumentPosition(screen.getByText(/发布服务重启中/))).toBe(Node.DOCUMENT_POSITION_FOLLOWING)
  await pass(30_100)
  screen.getByText(/新实例未在 30 秒内就绪/)
  expect(timesAsked('/health')).toBe(1 + 15 + 1)
})

test('polls that bring nothing new change no element', async () => {
  const pool = { size: 2, slots: [{ slot: 1, version: '1.0.1' }] }
  await open({ '/cloud-pool-status': { reachable: true, pool }, '/pool-status': RUNNING })
  const seen = vi.fn()
  new MutationObserver(seen).observe(document.body, {
    subtree: true,
    childList: true,
    attributes: true,
    characterData: true,
  })
  await pass(31_000)
  expect(seen).not.toHaveBeenCalled()
})
