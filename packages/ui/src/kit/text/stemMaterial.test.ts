import { expect, test } from 'vitest'
import { missingMaterialCheck, stemContainsText } from './stemMaterial.ts'

const quoted = (length: number) => `“${'字'.repeat(length)}”`
const long = '字'.repeat(200)

test.each([
  ['', false],
  ['解方程 x+1=2', false],
  ['如图，求阴影部分的面积。', true],
  ['如图，纵轴每格表示10元，求总额。', false],
  ['如图，纵轴表示路程。', true],
  ['下列说法正确的是', true],
  ['以下说法正确的是 ？', true],
  ['下列说法正确的是（ ）', false],
  ['A. 甲 B. 乙，下列说法正确的是', false],
  ['甲乙两说：\n Ａ）甲\n下列说法正确的是', false],
  ['在____处，下列说法正确的是', false],
  ['阅读第3段，概括作者的观点。', true],
  ['第 ② 自然段写了什么？', true],
  ['赏析加点的词。', true],
  [`${quoted(11)}赏析画线句。`, true],
  [`${quoted(12)}赏析画线句。`, false],
  [`${quoted(39)}第2句好在哪里？`, true],
  [`${quoted(40)}第2句好在哪里？`, false],
  ['结合语境解释词义。', true],
  ['这段路有多长？', false],
  [`${quoted(12)}这段话说了什么？`, false],
  ['根据下表计算平均数。', true],
  ['根据下表计算 1.5 的倍数。', true],
  ['根据下表，1月为12，2月为15，计算平均数。', false],
  ['根据下表：甲|乙', false],
  [`${long}文中第3段的画线句`, false],
  [`${long}如图`, true],
])('%j needs material: %s', (stem, needs) => {
  expect(missingMaterialCheck(stem)).toBe(needs)
})

test.each([
  ['ABC DEF', 'C D', true],
  ['ABC', 'CD', false],
  [null, ' \n', true],
  [undefined, '甲', false],
  ['字'.repeat(60), `${'字'.repeat(60)}尾`, true],
  ['字'.repeat(60), `${'字'.repeat(59)}尾`, false],
])('%j contains %j: %s', (stem, text, contains) => {
  expect(stemContainsText(stem, text)).toBe(contains)
})
