import { expect, test } from 'vitest'
import { matches } from './shortAnswers.ts'

test.each([
  [
    '一共要付多少钱？',
    '2 元 5 角',
    ['2元5角', '2.5元', '25角', '2.5', '2块5', '两块五', '2，5'],
    ['25元', '2.05元', '2元'],
  ],
  [
    '用了多长时间？',
    '1 小时 20 分钟',
    ['80分钟', '1小时20', '1时20分', '一个小时二十分钟', '1:20'],
    ['1.2小时', '120分钟', '20分钟'],
  ],
  ['绳子长几米几分米？', '3 米 5 分米', ['3.5米', '35分米', '3米50厘米', '3 5'], ['3.05米', '5分米']],
  ['现在是几时几分？', '5 时 30 分', ['5:30', '五点半', '5点30分'], ['6:30', '5时']],
  ['电影放了多少分钟？', '90', ['1小时30分', '1.5小时', '一个半小时'], ['1小时']],
  ['苹果 3 元 5 角，梨 2 元 4 角，一共多少钱？', '5 元 9 角', ['3.5+2.4=5.9', '5.9元'], ['3元5角', '6元9角']],
])('%s %s', (stem, standard, right, wrong) => {
  const findings = (answers: string[]) => answers.map((answer) => [answer, matches(stem, standard, answer)])
  expect(findings(right)).toEqual(right.map((answer) => [answer, true]))
  expect(findings(wrong)).toEqual(wrong.map((answer) => [answer, false]))
})
