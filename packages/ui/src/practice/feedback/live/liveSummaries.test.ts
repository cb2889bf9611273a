import { expect, test } from 'vitest'
import {
  type StrandSummary,
  stripAnalysisMarkup,
  summariseCapability,
  summariseDomain,
  summariseJudge,
  summariseTeach,
} from './liveSummaries.ts'

const tagsOf = ({ tags }: StrandSummary) => tags.map(({ text, tone }) => `${tone}: ${text}`)

test('markup of an analysis becomes plain text; a smaller-than sign is none', () => {
  expect(stripAnalysisMarkup('<p>先**配方**</p>\n- 用 `x < 3`\n- 再比 a&lt;b')).toBe('先配方\n· 用 x < 3\n· 再比 a<b')
})

test('the judgement tells answer and reasoning apart', () => {
  const part = {
    correctness: { is_correct: false },
    reasoning_quality: { level: 'partial', score: 0.6 },
    derived_answer: '<b>15</b>',
  }
  expect(tagsOf(summariseJudge(part))).toEqual(['danger: 答案有误', 'warn: 思路部分完整 60%'])
  expect(summariseJudge(part).note).toBe('推导答案：15')
  expect(tagsOf(summariseJudge({ reasoning_quality: { level: '跳跃' } }))).toEqual(['warn: 思路跳跃'])
})

test('mastery counts what can be read as a number, and else tells the misconceptions', () => {
  const mastery = summariseDomain({
    requirement_completion: [{ completion: 100 }, { completion: 72.4 }, { completion: '45' }, { completion: '' }, null],
  })
  expect(tagsOf(mastery)).toEqual(['ok: 掌握度 100%', 'warn: 掌握度 72%', 'danger: 掌握度 45%'])
  expect(mastery.note).toContain('还有 2 项没练到位')
  expect(summariseDomain({ requirement_completion: [{ completion: 130 }] }).note).toBe('这一项已练到位')

  const misled = summariseDomain({ misconception_hits: ['符号看反', { misconception: '漏掉端点' }, ' ', {}] })
  expect(tagsOf(misled)).toEqual(['info: 知识点已定位', 'warn: 命中误区 2 处'])
  expect(misled.tip).toBe('易错：符号看反·漏掉端点')
})

test('capability changes show with their sign and the first reason that says something', () => {
  const change = summariseCapability({
    capability_deltas: [
      { dimension: '计算能力', delta: 0, basis: '好' },
      { delta: -0.5, basis: '步骤不完整' },
      { delta: 'x' },
    ],
  })
  expect(tagsOf(change)).toEqual(['ok: 计算能力 +0', 'danger: 维度 -0.5'])
  expect(change.note).toBe('步骤不完整')
  expect(tagsOf(summariseCapability({ capability_deltas: [] }))).toEqual(['info: 本次未产生能力维度变化'])
})

test.each([
  null,
  undefined,
  'text',
  7,
  [],
  { requirement_completion: {}, capability_deltas: 3, misconception_hits: 'x' },
])('whatever else the service sends breaks nothing: %j', (data) => {
  for (const summarise of [summariseJudge, summariseDomain, summariseCapability, summariseTeach]) {
    expect(() => summarise(data)).not.toThrow()
  }
})
