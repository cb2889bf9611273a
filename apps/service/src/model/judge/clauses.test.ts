import { expect, test } from 'vitest'
import { denialOf } from './clauses.ts'

test.each([
  ['不是那条绿色的小虫咬的', '小虫', 'firm'],
  ['不是因为水结冰体积变大，是因为玻璃太薄了', '变大', 'firm'],
  ['不是因为水结冰体积变大，是因为玻璃太薄了', '玻璃', undefined],
  ['不是因为怕晒，才躲进壳里', '躲', 'firm'],
  ['不是，还指留下的痕迹', '痕迹', undefined],
  ['自由不是想干什么就干什么，规则保障我们的自由', '保障', undefined],
  ['不是小鸟，虫子咬的', '虫子', undefined],
  ['不是用眼睛而是用脚', '脚', undefined],
  ['他不高兴', '高兴', 'firm'],
  ['不是那条绿色的小虫咬的，小鸟吃的', '小鸟', undefined],
  ['小鸟吃的，不是那条绿色的小虫咬的', '小虫', 'firm'],
  ['不想保护燕子', '保护', 'firm'],
  ['外公没看懂', '看', 'firm'],
  ['外公没看懂', '懂', 'firm'],
  ['没做好而难为情', '难为情', undefined],
  ['专心也没有', '专心', 'firm'],
  ['x=-9(舍去)', '-9', 'firm'],
  ['不是(0,0)', '(0,0)', 'firm'],
  ['它没有引进技术，也没有培养人才', '人才', 'loose'],
  ['没有太阳光了', '太阳', 'loose'],
  ['没有规则就没有安全', '安全', undefined],
  ['以前没有机器', '机器', undefined],
  ['不然瓶子会胀破', '胀', undefined],
  ['不留空会撑破瓶子', '撑', undefined],
  ['没有人会帮助他', '帮助', 'loose'],
  ['看不见的水蒸气', '水蒸气', undefined],
  ['不能吵到别人', '吵', undefined],
  ['不停地跑', '跑', undefined],
  ['不得不离开', '离开', undefined],
  ['不是5就是6', '5', undefined],
  ['不是没有难过', '难过', undefined],
])('"%s" denies %s: %s', (text, words, denial) => {
  const start = text.indexOf(words)
  expect(denialOf(text, start, start + words.length)).toBe(denial)
})
