import { expect, test } from 'vitest'
import { word } from '../scene.fixture.ts'
import { rootWordSearchStatus, searchRootWords } from './searchRootWords.ts'

const words = ['remake', 'maker', 'Make', 'make it', 'make', ''].map((w, x) => word(w, [x, 0]))

test('the word itself comes first, and a word on several roots is one hit', () => {
  const { hits, total, points } = searchRootWords(words, 'MAKE')
  expect(hits.map((hit) => [hit.w, hit.points.length])).toEqual([
    ['Make', 2],
    ['maker', 1],
    ['make it', 1],
    ['remake', 1],
  ])
  expect([total, points]).toEqual([4, 5])
  expect(searchRootWords(words, '  It   make ').hits).toMatchObject([{ w: 'make it', rank: 2 }])
})

test.each([
  ['make', { canHighlight: false }, '找到 4 个词（仅高亮前 2 个）（当前为省电线稿，无法高亮）'],
  ['zoo', { fullTotal: 1 }, '「zoo」在当前显示的 6 个词里没有；全量树里有 1 个 —— 把生长值调到 100% 就能查到'],
  ['zoo', {}, '没有找到「zoo」—— 根上共 9 个词，换个拼法或只输前几个字母'],
  ['zoo', { fullWords: 0 }, '没有找到「zoo」'],
])('the status for %s with %o', (query, reach, text) => {
  const status = rootWordSearchStatus(searchRootWords(words, query, 2), {
    shownWords: 6,
    fullWords: 9,
    fullTotal: 0,
    ...reach,
  })
  expect(status.text).toBe(text)
})
