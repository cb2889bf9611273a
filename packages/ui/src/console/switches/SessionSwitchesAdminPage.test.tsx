// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { backgroundTasksApi } from '#service/api/backgroundTasksApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { vectorApi } from '#service/api/vectorApi.ts'
import { SessionSwitchesAdminPage } from './SessionSwitchesAdminPage.tsx'

/**
 * Prepares all reads to say enabled and the setters to answer the opposite, so one click per card
 * counts as a successful switch. The lights differ: their off state is read as null, and their
 * setter answers nothing, since the page then relies on the value it asked for.
 */
function answerAll(enabled: boolean) {
  for (const name of ['AiChat', 'AiDebug', 'SessionPrefetch', 'EnglishTreeEnabled'] as const) {
    answer(userSettingsApi, `get${name}`, { enabled })
    answer(userSettingsApi, `set${name}`, { enabled: !enabled })
  }
  answer(userSettingsApi, 'getCaptureGuard', { protect: enabled, watermark: enabled })
  answer(userSettingsApi, 'setCaptureGuard', { protect: !enabled, watermark: !enabled })
  answer(vectorApi, 'getSemanticSwitch', { enabled })
  answer(vectorApi, 'setSemanticSwitch', { enabled: !enabled })
  answer(backgroundTasksApi, 'getUiShowLights', enabled ? { enabled } : null)
  answer(backgroundTasksApi, 'setUiShowLights', undefined)
}
const open = () => renderPage(<SessionSwitchesAdminPage />, { as: 'operator' })
/**
 * Finds a card by its aria-label, which is the switch's name without the brackets.
 */
const buttonOf = (name: string) => within(screen.getByRole('region', { name })).getByRole('button')

test.each([
  [true, ['AI 对话功能', '语义查询(向量检索)']],
  [false, ['防截屏(系统级)', '预生成下一题']],
])('from %s only %j ask first, and a no leaves them as they are', async (enabled, asking) => {
  answerAll(enabled)
  const { user } = await open()
  const asked: string[] = []
  // The names are collected before the first click, so re-rendering during the loop can't disturb
  // the order in which questions are recorded.
  for (const name of screen.getAllByRole('region').map((card) => card.getAttribute('aria-label') ?? '')) {
    await user.click(buttonOf(name))
    const cancel = screen.queryByText('取消')
    if (cancel) {
      asked.push(name)
      await user.click(cancel)
    }
  }
  await flush()
  expect(asked).toEqual(asking)
  // Of the eight cards, the six that didn't ask have flipped; the two cancelled ones still show
  // the starting state.
  expect(screen.getAllByText(enabled ? '全局开启' : '全局关闭')).toHaveLength(2)
})

test("the notice follows the backend's answer, not the click", async () => {
  answerAll(false)
  // Overrides the setter so that it answers off although the click asks for on.
  answer(userSettingsApi, 'setAiDebug', { enabled: false })
  const { user } = await open()
  await user.click(buttonOf('AI 对话调试'))
  await screen.findByText('「AI 对话调试」已关闭:学习会话不再显示调试框')
  expect(buttonOf('AI 对话调试').textContent).toBe('点击开启')
})

test('after a failed read six cards still work; a missing capture guard takes only its own two', async () => {
  answerAll(false)
  // One refused read fails the whole first load, so the cards fall back to the initial values.
  answer(vectorApi, 'getSemanticSwitch', () => refuse('向量库离线'))
  const { user } = await open()
  await screen.findByText('读取失败: 向量库离线')
  await user.click(buttonOf('AI 对话调试'))
  await flush()
  expect(buttonOf('AI 对话调试').textContent).toBe('已开启(点击关闭)')

  answerAll(false)
  answer(userSettingsApi, 'getCaptureGuard', () => refuse('没有这个接口', { status: 404 }))
  await user.click(button('重试'))
  await screen.findAllByText('不可用')
  expect(screen.queryByRole('alert')).toBeNull()
  // The six include the debug switch turned on above: the retry has refilled the values from the
  // backend. The missing guard raises no alert.
  expect([screen.getAllByText('不可用').length, screen.getAllByText('全局关闭').length]).toEqual([2, 6])
})
