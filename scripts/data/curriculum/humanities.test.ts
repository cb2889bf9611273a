// Pupils' counts are kept by mode id, so an edit of the source must not move these ids or ladders unnoticed.

import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import { expect, test } from 'vitest'
import { placeInShards } from './modeShards.ts'

const { placed } = placeInShards(readModeSource(['history', 'geography', 'chinese', 'politics']))
const inShard = (shard: number) => placed.filter((record) => record.shard === shard)

function rowsOf(shard: number, place: number, direction: number, element: number) {
  const { groups } = inShard(shard)[place]
  return groups.find(({ dirIndex, elIndex }) => dirIndex === direction && elIndex === element)?.rows ?? []
}

test.each([
  [13, 0, '2017.高中|中外历史纲要|中国共产党成立与新民主主义革命兴起.content.db2e84ed#topic#-#f195da62'],
  [13, 5, '2017.高中|中外历史纲要|早期中华文明.content.09e0da06#topic#-#'],
  [16, 0, '2022.第四学段|地理工具与地理实践|地理工具与地理实践.content.e723247e#topic#-#'],
  [16, 1, '2022.第四学段|认识全球|地球的宇宙环境.content.eacd1979#topic#-#'],
  [59, 5, '2017.高中|选择性必修|中华传统文化经典研习.content.cbb4b67d#topic#-#'],
  [61, 2, '2022.第一学段|第一学段(1～2年级)|入学教育.content.6b298f85#topic#-#'],
])('shard %i, topic %i: the first mode id begins %s', (shard, place, head) => {
  expect(inShard(shard)[place].groups[0].rows[0].modeId.slice(0, head.length)).toBe(head)
})

test.each([
  [11, '637b24a2 73bdc29f 7450b63f'],
  [12, '852418dd 9a7e6499 e1c3087a'],
  [14, '8e7070ab d364b3a2'],
  [15, '9613d2ee 09e0da06'],
  [17, '0a4e341d 115b81fd'],
  [18, 'bfda6b52'],
  [57, '9866b53d'],
  [58, 'a11d6313'],
  [60, '8153a7bc 52cf27fc'],
  [61, '69c246c4'],
  [62, 'a2fdec4b e36b1864'],
  [63, 'bee97911 c86aae31'],
  [64, '93d456d1 b13b4b4f'],
  [65, '736b5eb1'],
])('shard %i opens with the items %s', (shard, digits) => {
  const opening = inShard(shard).slice(0, digits.split(' ').length)
  expect(opening.map(({ id }) => id.slice(-8)).join(' ')).toBe(digits)
})

// The end of a mode id is the digest of the row's labels, so it holds ladder and pair together.
test.each([
  [57, '3b91452c'],
  [64, '2c4bd1fb'],
  [65, 'cce141b4'],
])('the first row of shard %i ends in %s', (shard, end) => {
  expect(inShard(shard)[0].groups[0].rows[0].modeId.slice(-8)).toBe(end)
})

// Shard, place in it, direction and element, then the row count and the question type of the last row.
test.each([
  [11, 0, 0, 2, 4, '简答题'],
  [12, 0, 0, 2, 4, '开放性试题'],
  [12, 1, 1, 1, 6, '材料分析题'],
  [15, 1, 4, 0, 6, '单元综合题'],
  [16, 6, 4, 3, 4, '读图填图题'],
  [18, 0, 2, 2, 6, '项目式学习题'],
  [58, 0, 2, 1, 7, '文言内容理解题'],
  [60, 1, 1, 0, 6, '文言断句题'],
  [62, 0, 1, 0, 9, '时事情境题'],
  [62, 1, 4, 0, 6, '综合应用题'],
  [63, 1, 1, 1, 4, '归纳概括题'],
  [64, 1, 3, 0, 8, '跨学科题'],
  [65, 1, 3, 0, 4, '案例分析题'],
  [66, 0, 4, 0, 6, '跨学科题'],
])('shard %i, item %i: element %i.%i has %i rows, the last a %s', (shard, place, direction, element, count, type) => {
  const rows = rowsOf(shard, place, direction, element)
  expect([rows.length, rows.at(-1)?.题型]).toEqual([count, type])
})
