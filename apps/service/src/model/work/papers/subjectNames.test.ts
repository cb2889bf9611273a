import { expect, test } from 'vitest'
import { subjectsIn } from './subjectNames.ts'

test.each<[text: string, ...subjects: string[]]>([
  ['科学记数法单元测验，数学老师讲过了', '数学'],
  ['大多数学生没做完，要更好地理解题意，强化学习方法'],
  ['化学习题第 3 页和地理解答题', '化学', '地理'],
  ['道德与法治期中，要知道法律的作用；外语下周考', '道法', '英语'],
  ['数学校本练习第 5 页，少数学校不做', '数学'],
  ['这次是历史最好成绩'],
  ['历史最后一题没做', '历史'],
  ['数', '数学'],
])('%s', (text, ...subjects) => {
  expect(subjectsIn(text)).toEqual(subjects)
})
