import { expect, test } from 'vitest'
import { normalizeQuestionType, subjectRank } from './subjects.ts'

test.each([
  ['选择题（语病）', '语文', '选择题(病句辨析)'],
  ['选择题(文本理解)', '语文', '选择题(阅读理解)'],
  ['选择题(阅读)', '英语', '完形/阅读题'],
  ['选择题(阅读)', '数学', '选择题(概念辨析)'],
  ['填空题（求值）', '数学', '填空题(计算/求值)'],
  ['解答题', '数学', '解答题(计算/证明)'],
  ['阅读题', '英语', '完形/阅读题'],
  ['分析', '生物', '简答/分析题(生理过程)'],
  ['证明题', '数学', '证明题'],
  ['　自拟题（甲，乙／丙）', '音乐', '自拟题(甲,乙/丙)'],
  [undefined, undefined, ''],
])('%s in %s', (type, subject, label) => {
  expect(normalizeQuestionType(type, subject)).toBe(label)
})

test('subjects outside the ten come last', () => {
  expect(['科学', '信息科技', ' 数学 ', null].map(subjectRank)).toEqual([9, 10, 1, 10])
})
