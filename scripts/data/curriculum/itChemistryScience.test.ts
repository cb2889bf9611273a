// Pupils' counts are kept under mode ids, so these ids must survive every edit of the three subjects' source files.

import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import { expect, test } from 'vitest'
import { placeInShards } from './modeShards.ts'

const { placed, problems } = placeInShards(readModeSource(['it', 'chemistry', 'science']))

const recordOf = (idEnd: string) => placed.find(({ id }) => id.endsWith(idEnd))

test('the three subjects pass all checks and fill their shards', () => {
  expect(problems).toEqual([])
  const sizeOf = (shard: number) => placed.filter((record) => record.shard === shard).length
  expect([0, 1, 2, 3, 4, 46].map(sizeOf)).toEqual([48, 48, 48, 48, 48, 48])
  expect([5, 6, 7, 8, 9, 10, 43, 44, 45, 47, 48, 49, 50, 51, 52, 53].filter((shard) => !sizeOf(shard))).toEqual([])
})

test.each([
  ['2017.高中｜数据与计算｜数据与计算', 2, '2017.高中|数据与计算|数据与计算.content.c968d751#topic#-#e6f5faf6'],
  ['2017.高中｜必修｜化学与社会发展', 7, '2017.高中|必修|化学与社会发展.content.53c0953f#topic#-#754eee88'],
  [
    '2022.第三学段｜地球系统｜10.3岩石和土壤',
    46,
    '2022.第三学段|地球系统|10.3岩石和土壤.content.987c5647#topic#-#435bcd2f',
  ],
])('topic %s lies in shard %i and keeps its first mode id', (id, shard, modeId) => {
  const topic = recordOf(id)
  expect([topic?.shard, topic?.groups[0].rows[0].modeId]).toEqual([shard, modeId])
})

// A row's hash covers its ladder step and its direction's pair, but not the element's wording.
test.each([
  ['403b5177', 0, 2, '462efd8b'],
  ['403b5177', 1, 3, 'c4b136cf'],
  ['403b5177', 3, 2, '827e3909'],
  ['ebef3784', 0, 2, 'db20a8a5'],
  ['ebef3784', 2, 1, '96b3242b'],
  ['f17fc36e', 2, 1, '4100e4f2'],
])('item %s, group %i, difficulty %i ends in %s', (digits, group, difficulty, hash) => {
  expect(recordOf(digits)?.groups[group].rows[difficulty - 1].modeId.split('#').at(-1)).toBe(hash)
})
