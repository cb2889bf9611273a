// @vitest-environment jsdom
import { EventEmitter } from 'node:events'
import { act, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readFocusConsent, writeFocusConsent } from '#kit/attention/focusConsent.ts'
import { answer, answerLater, loseReply, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { notificationsApi } from '#service/api/notificationsApi.ts'
import { BehaviorMonitorPage } from './BehaviorMonitorPage.tsx'

let channels: { address: string; events: EventEmitter; close: () => void }[] = []
vi.mock('socket.io-client', () => ({
  io: (address: string) => {
    const channel = { address, events: new EventEmitter(), close: vi.fn() }
    channels.push(channel)
    return { on: channel.events.on.bind(channel.events), off: () => channel }
  },
}))

const STATS = { summary: { avgFocusScore: 70 }, series: [], momChange: { activeStudySeconds: 0, breakCount: -2 } }

beforeEach(() => {
  channels = []
  vi.useFakeTimers({ shouldAdvanceTime: true })
  answer(behaviorApi, 'focusConsent', { enabled: true })
  answer(behaviorApi, 'stats', STATS)
  answer(behaviorApi, 'timeline', [])
  answer(behaviorApi, 'activeDays', [])
  answer(notificationsApi, 'list', { items: [], hasMore: false })
  answer(capabilityApi, 'tree', { dimensions: [] })
})
afterEach(() => vi.useRealTimers())

const open = () => renderPage(<BehaviorMonitorPage />, { as: 'parent' })
const send = (event: string, payload?: object) => act(async () => channels[0].events.emit(event, payload))
const halfAMinute = () => act(() => vi.advanceTimersByTimeAsync(30_000))
const liveText = () => screen.getByRole('region', { name: '实时学习状态' }).textContent

test('pushes and polls both write the live card, and nothing of one child reaches the next', async () => {
  const live = answerLater(behaviorApi, 'live')
  const { chooseChild } = await open()
  expect(liveText()).toMatch(/状态获取中.*连接中/)
  await send('connect')
  await send('behavior:live', { online: 1, currentNodeName: '比例尺' })
  expect(liveText()).toMatch(/未在学习0min.*实时推送/)
  expect(live.calls).toEqual([])

  await halfAMinute()
  await live.refuse('忙')
  expect(liveText()).toContain('状态获取中')
  await send('connect_error')
  await live.call(1).reply({ online: true, currentNodeName: '比例尺' })
  expect(liveText()).toMatch(/学习中比例尺.*轮询兜底 30s/)

  await halfAMinute()
  await chooseChild(SIBLING)
  await live.call(2).reply({ online: true })
  expect(liveText()).toMatch(/状态获取中.*连接中/)
  expect(channels[0].close).toHaveBeenCalled()
  expect(channels[1].address).toMatch(/(?<!v1)\/ws\/behavior\/s2$/)
})

test.each([
  [true, '已同意 · 点击关闭', '同意并启用'],
  [false, '同意并启用', '已同意 · 点击关闭'],
])('a change of consent from %s that fails is taken back and told', async (enabled, before, after) => {
  answer(behaviorApi, 'focusConsent', { enabled })
  writeFocusConsent(enabled)
  const save = answerLater(behaviorApi, 'setFocusConsent')
  const { user } = await open()
  await user.dblClick(screen.getByText(before))
  screen.getByText(after)
  expect([save.calls, readFocusConsent()]).toEqual([[[!enabled]], !enabled])

  await save.refuse('服务忙')
  screen.getByText(before)
  expect(readFocusConsent()).toBe(enabled)
  expect(screen.getByRole('alert').textContent).toContain('服务忙')
})

test('a consent whose answer is lost reads as it is stored', async () => {
  answer(behaviorApi, 'focusConsent', { enabled: false })
  answer(behaviorApi, 'setFocusConsent', loseReply)
  const { user } = await open()
  answer(behaviorApi, 'focusConsent', { enabled: true })
  await user.click(screen.getByText('同意并启用'))
  await screen.findByText('已同意 · 点击关闭')
  expect(readFocusConsent()).toBe(true)
})

test('a failed refresh keeps the figures, but not under the name of another range', async () => {
  answer(behaviorApi, 'live', { online: false })
  const { user, container } = await open()
  answer(behaviorApi, 'stats', () => refuse('忙'))
  answer(behaviorApi, 'timeline', () => refuse('时间轴忙'))
  await halfAMinute()
  expect(container.textContent).toMatch(/70%较专注.*加载失败：时间轴忙.*学习时长 持平 · 中断 −2 次/)
  await user.click(screen.getByText('近 30 天'))
  await screen.findByText('行为数据暂时没读到')
  expect(container.textContent).not.toMatch(/70%|暂无|真实学习时长/)
})

test('an unknown stored range is today; five of six alerts are listed', async () => {
  localStorage.setItem('vellora:sel:behavior.rangeKey', '"year"')
  const items = [...Array(6).fill('behavior_alert'), 'system'].map((type, at) => ({
    _id: `m${at}`,
    type,
    title: '专注提醒',
    content: '',
    status: 'unread' as const,
    createdAt: '',
  }))
  answer(notificationsApi, 'list', { items, hasMore: false })
  await open()
  screen.getByText(/「今日」是单日视图/)
  screen.getByText('仅显示最近 5 条，共 6 条未读。')
  expect(screen.getAllByText('专注提醒')).toHaveLength(5)
})
