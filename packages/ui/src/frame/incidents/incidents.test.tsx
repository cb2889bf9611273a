// @vitest-environment jsdom
import { act, fireEvent, render as renderInto, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { recordBreadcrumb } from './breadcrumbs.ts'
import { ErrorBoundary } from './ErrorBoundary.tsx'
import { IncidentReporter } from './IncidentReporter.tsx'

const create = vi.hoisted(() => vi.fn(async (_feedback: { content: string }) => ({})))
vi.mock('#service/api/feedbackApi.ts', () => ({ feedbackApi: { create } }))

/** The tests share one page load and its pause between two reports, so they are an hour apart. */
let hour = Date.now()
beforeEach(() => {
  hour += 3_600_000
  vi.useFakeTimers({ now: hour })
  vi.clearAllMocks()
  localStorage.clear()
  sessionStorage.clear()
  localStorage.setItem('vellora_access_token', 'token')
})
afterEach(() => void vi.useRealTimers())

/** Into the page's root element, which is watched. */
const render = (screen: ReactNode) => {
  const container = document.body.appendChild(document.createElement('div'))
  container.id = 'root'
  return renderInto(screen, { container })
}
const page = <p>页面</p>
const fail = (message: string) => {
  const event = new ErrorEvent('error', { message, error: new Error(message), cancelable: true })
  act(() => void window.dispatchEvent(event))
}
const later = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))
const toast = () => document.querySelector('[data-vl-crash="toast"]')?.textContent ?? null
const modal = () => screen.queryByRole('alertdialog')?.textContent ?? null

test('a failure is mentioned twice; the third time within 15 seconds it stops the user and is reported', async () => {
  render(<IncidentReporter>{page}</IncidentReporter>)
  fail('甲')
  expect(toast()).toContain('⚠️ 甲')
  await later(8)
  expect(toast()).toBeNull()
  fail('甲')
  // The window runs from the first occurrence.
  await later(8)
  fail('甲')
  fail('甲')
  expect(modal()).toBeNull()
  expect(create).not.toHaveBeenCalled()

  fail('甲')
  expect(modal()).toContain('连续出现了 3 次')
  expect(toast()).toBeNull()
  fail('甲')
  expect(modal()).toContain('连续出现了 4 次')
  expect(create).toHaveBeenCalledOnce()

  fireEvent.click(screen.getByText('再试一次'))
  expect(modal()).toBeNull()
  fail('甲')
  expect(toast()).toContain('甲')
})

test('a broken image is only mentioned, a harmless notice of the browser not even that', () => {
  const { container } = render(
    <IncidentReporter>
      <img src="/cat.png" alt="猫" />
    </IncidentReporter>,
  )
  fail('ResizeObserver loop completed with undelivered notifications.')
  expect(toast()).toBeNull()
  for (let i = 0; i < 4; i++) fireEvent.error(container.querySelector('img')!)
  expect(toast()).toContain('资源加载失败 <img>')
  expect(modal()).toBeNull()
  expect(create).not.toHaveBeenCalled()
})

test.each(['modulepreload', 'stylesheet'])('a failed %s link is left to the import that made it', (rel) => {
  render(<IncidentReporter>{page}</IncidentReporter>)
  const link = document.head.appendChild(Object.assign(document.createElement('link'), { rel }))
  fireEvent.error(link)
  link.remove()
  expect(toast()).toBeNull()
})

test.each([
  [new Error('没有网络'), '没有网络'],
  [new RangeError(), 'RangeError'],
  ['直接抛出的文字', '直接抛出的文字'],
  [{ code: 7 }, '{"code":7}'],
  [7n, '(无法序列化的错误)'],
  [undefined, '(无法序列化的错误)'],
])('a rejection with %s is mentioned as %s', (reason, text) => {
  render(<IncidentReporter>{page}</IncidentReporter>)
  act(() => void window.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason })))
  expect(toast()).toContain(`⚠️ ${text}`)
})

test('a crash of the phone shell is reported without a word, with what led to it', async () => {
  recordBreadcrumb('question_show', { questionId: 'q-7', at: null, other: 1 })
  vi.stubGlobal('__VELLORA_LAST_CRASH__', { kind: 'anr', detail: 'main blocked', thread: 'main', at: 5 })
  render(<IncidentReporter>{page}</IncidentReporter>)
  vi.unstubAllGlobals()
  const content = create.mock.calls[0][0].content
  expect(content).toContain('错误 原生层崩溃(anr)')
  expect(content).toContain('补充 thread=main at=5')
  expect(content).toMatch(/崩前 \d\d:\d\d:\d\d question_show questionId=q-7$/)
  expect(toast()).toBeNull()
})

test('a page that stays empty is noticed once', async () => {
  render(<IncidentReporter>{null}</IncidentReporter>)
  await later(4)
  expect(toast()).toBeNull()
  await later(1)
  expect(toast()).toContain('页面未能显示')
  await later(20)
  expect(toast()).toBeNull()
})

let broken = false
function Screen() {
  if (broken) throw new Error('缺少题目')
  return '题目'
}

test('a screen that cannot be drawn gives way to one with a retry', () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const program = () => (
    <IncidentReporter>
      <ErrorBoundary>
        <Screen />
      </ErrorBoundary>
    </IncidentReporter>
  )
  const { rerender } = render(program())
  broken = true
  rerender(program())
  expect(screen.getByRole('main').textContent).toMatch(/页面出了点问题缺少题目指纹 [\da-f]{12}at Screen/)
  fireEvent.click(screen.getByText('重试'))
  expect(modal()).toBeNull()
  fireEvent.click(screen.getByText('重试'))
  expect(modal()).toContain('连续出现了 3 次')
  fireEvent.click(screen.getByText('再试一次'))
  broken = false
  fireEvent.click(screen.getByText('重试'))
  expect(document.body.textContent).toBe('题目')
})

test('two clicks on the way out of a broken screen are one report', () => {
  vi.spyOn(console, 'error').mockReturnValue()
  broken = true
  render(
    <ErrorBoundary>
      <Screen />
    </ErrorBoundary>,
  )
  broken = false
  const leave = screen.getByText('退出并上报')
  fireEvent.click(leave)
  fireEvent.click(leave)
  expect(create).toHaveBeenCalledOnce()
  expect(localStorage.getItem('vellora_incident_queue')).toBeNull()
})
