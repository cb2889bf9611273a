// Pupils' counts are kept by mode id, so an edit of the source must not move these ids or ladders unnoticed.

import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import { expect, test } from 'vitest'
import { placeInShards } from './modeShards.ts'

/**
 * Runs once for the whole file. Reading three subjects is enough, because shards begin at marked
 * ids and do not depend on how many ids the other subjects have.
 */
const { placed } = placeInShards(readModeSource(['math', 'physics', 'biology']))
/**
 * Filtering keeps the sorted order, so an index into the result is the place within the shard,
 * counted from 0.
 */
const inShard = (shard: number) => placed.filter((record) => record.shard === shard)

test('a topic row is filed under the first of the two items that it mixes', () => {
  const [topic] = inShard(19)[0].groups
  expect(topic.reqId).toBe('2022.第三学段｜数与代数｜数量关系')
  // Only the listed fields are compared. The mode id carries bd723136, the first item of the pair,
  // and 799b0a86 appears only in the mixed label.
  expect(topic.rows[0]).toMatchObject({
    混合对象: '「bd723136」学习项 ＋ 「799b0a86」学习项',
    modeId: '2022.第三学段|数与代数|数量关系.content.bd723136#topic#-#1809c05e',
  })
})

test.each([
  [20, '2022.第三学段|图形与几何|图形的位置与运动.content.95f7cc48'],
  [21, '2022.第四学段|图形与几何|图形的性质.content.1c26cda2'],
  [22, '2022.第四学段|图形与几何|图形的性质.content.a7ce426c'],
  [23, '2022.第三学段|图形与几何|图形的认识与测量.content.731d173a'],
  [24, '2022.第四学段|数与代数|数与式.content.3fc51884'],
  [25, '2022.第三学段|数与代数|数与运算.content.bbd87f2f'],
  [26, '2022.第四学段|数与代数|方程与不等式.content.90fbea21'],
  [27, '2017.高中|必修|几何与代数.content.b7a28b9d'],
  [33, '2017.高中｜选修1｜物理学与社会变革'],
])('shard %i opens with %s', (shard, id) => {
  // The whole id must match here, unlike a comparison of beginnings.
  expect(inShard(shard)[0].id).toBe(id)
})

// Shard, place in it, direction and element, then the row count and the question type of the last row.
test.each([
  [29, 1, 1, 1, 6, '分式运算题'],
  [30, 0, 1, 0, 4, '概率计算题'],
  [31, 0, 4, 0, 8, '实验设计题'],
  [35, 0, 1, 0, 6, '实验操作题'],
  [38, 0, 2, 0, 4, '实验探究题'],
  [38, 0, 3, 1, 4, '生理过程分析题'],
  [39, 0, 0, 2, 9, '生态系统分析题'],
  [42, 2, 1, 1, 6, '实验探究题'],
])('shard %i, item %i: element %i.%i climbs %i steps to %s', (shard, place, direction, element, cap, type) => {
  const { groups } = inShard(shard)[place]
  // A missing group becomes an empty list, so the test fails with a count of 0 and not with a
  // thrown error.
  const rows = groups.find(({ dirIndex, elIndex }) => dirIndex === direction && elIndex === element)?.rows ?? []
  expect([rows.length, rows.at(-1)?.题型]).toEqual([cap, type])
})

test('all groups of a biology item share one situation', () => {
  const mixed = placed.filter(
    ({ groups }) =>
      groups[0].subject === '生物' && new Set(groups.flatMap(({ rows }) => rows.map((row) => row.情境))).size > 1,
  )
  // Comparing places instead of a count makes a failure print where the offending records stand in
  // the source.
  expect(mixed.map(({ place }) => place)).toEqual([])
})
