import { expect, test } from 'vitest'
import { CAPABILITY_DIMENSIONS } from '#domain/dimensions.ts'
import { ERROR_CAUSES, QUESTION_TYPES } from '#domain/subjects.ts'
import { candidate, choiceOf, replyOf } from '../templates.fixture.ts'
import {
  buildTemplatePrompt,
  normalizeCapabilityImpact,
  normalizeErrorTypes,
  parseTemplateReply,
} from './templateReply.ts'

const one = (fields: object) => JSON.stringify({ ...candidate(), ...fields })

test.each([
  ['prose and a fence', `好的:\n\`\`\`json\n${replyOf(1, 2)}\n\`\`\`\n以上。`, [1, 2]],
  ['a single object', one({ difficulty: '3' }), [3]],
  ['a list of one', `[${one({ difficulty: 0 })}]`, [0]],
  ['a thought as text', one({ thought: '先设后列' }), [1]],
  ['an item without a thought', `{"items":[${one({ thought: '' })},null,${one({ difficulty: 4 })}]}`, [4]],
  [
    'difficulties that are no numbers',
    `{"items":[${['中等', '', null, [], 2].map((difficulty) => one({ difficulty }))}]}`,
    [2],
  ],
])('reads %s', (_, text, difficulties) =>
  expect(parseTemplateReply(text, '数学').items?.map(({ difficulty }) => difficulty)).toEqual(difficulties),
)

test.each([
  [' \n', /^回复为空/],
  ['} 没有 {', /^回复中没有 JSON 对象/],
  [' ab{"a":} ', /^JSON 解析失败: .*\(截取 2~8 字符;/],
  [`[${one({})},${one({})}]`, /^JSON 解析失败/],
  ['{"items":[]}', /^共解析出 0 项/],
  [one({ difficulty: '中等' }), /^共解析出 1 项/],
  [one({ type: 5 }), /^模板字段规范化失败: /],
])('refuses %j', (text, error) => expect(parseTemplateReply(text, '数学').error).toMatch(error))

test('a candidate gets the subject’s type and the usual values for what it lacks', () =>
  expect(parseTemplateReply(one({ type: '选择题（计算）', scoring: 5, extra: 1 }), '数学').items).toEqual([
    {
      ...candidate(),
      type: '选择题(概念辨析)',
      difficulty_range: [1, 5],
      related_points: [],
      error_types: [],
      scoring: '5',
      answer_requirement: '',
    },
  ]))

test('impacts are read under any of their names', () => {
  const written = [
    { 维度: ' 计算能力', 权重: ' 40%' },
    { name: '逻辑推理', percent: 0.6 },
    { weight: 1 },
    '记忆力',
    { name: '理解力', weight: '高' },
  ]
  expect(normalizeCapabilityImpact(written)).toEqual([
    { dimension: '计算能力', weight: 0.4 },
    { dimension: '逻辑推理', weight: 0.6 },
    { dimension: '理解力', weight: 0 },
  ])
})

test.each([
  ['语文', ['成分分析错误', '概括偏差', '修辞手法误判']],
  ['数学', []],
  [undefined, []],
])('error types for %s', (subject, labels) =>
  expect(normalizeErrorTypes(['搭配不当、语序不当', null, '概括偏差', '修辞手法误判', '信息遗漏'], subject)).toEqual(
    labels,
  ),
)

test('the prompt names what a reply may use, and its own example parses', () => {
  const prompt = buildTemplatePrompt(choiceOf('sentence'))
  for (const word of ['病句辨析', ...QUESTION_TYPES.语文, ...ERROR_CAUSES.语文, ...CAPABILITY_DIMENSIONS])
    expect(prompt).toContain(word)
  expect(parseTemplateReply(prompt, '语文').items).toHaveLength(1)
})
