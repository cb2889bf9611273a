import { expect, test } from 'vitest'
import { elapsedTime, expectedWait, waitInfo } from './waitTexts.ts'

test.each([
  [undefined, '约 30 秒'],
  [59_400, '约 59 秒'],
  [59_500, '约 1 分钟'],
  [75_000, '约 1 分 15 秒'],
  [-5, '约 0 秒'],
])('an expected wait of %s ms', (ms, text) => {
  expect(expectedWait(ms)).toBe(text)
})

test('the line below a wait', () => {
  expect(elapsedTime(120.9)).toBe('2 分钟')
  expect(waitInfo('正在准备…', 3)).toBe('正在准备… · ⏱ 约 30 秒 · 已用 3 秒')
  expect(waitInfo('正在准备…', 75, { model: 'm1', maxWaitMs: 75_000 })).toBe(
    '使用模型: m1 · ⏱ 约 1 分 15 秒 · 已用 1 分 15 秒（AI 深度思考中,请继续耐心等待）',
  )
})
