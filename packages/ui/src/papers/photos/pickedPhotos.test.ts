// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { fakePreparation, MB, photoFile } from './photos.fixture.ts'
import { addPickedPhotos } from './pickedPhotos.ts'
import { shootPanelState } from './shootPanelState.ts'

test('the largest new photo goes down the ladder first, and earlier photos stay as they are', async () => {
  const reEncoded = fakePreparation()
  const earlier = (await addPickedPhotos([photoFile('old', 6)], 20, [])).next
  // The new photos hold 2 + 4 + 1 = 7 MB. Halving b leaves 5, still too much; a and b are then
  // level at 2 MB, and the stable sort puts a first. That leaves 4, which fits, so c keeps its
  // 2000.
  const { next, error } = await addPickedPhotos([photoFile('a', 2), photoFile('b', 4), photoFile('c', 1)], 19, earlier)
  expect(reEncoded).toEqual(['b', 'a'])
  expect(next.map(({ maxEdge }) => maxEdge)).toEqual([1700, 1700, 2000])
  expect([error, earlier[0].bytes]).toEqual([null, 6 * MB])
})

test('what does not fit at the last step is dropped from the end', async () => {
  fakePreparation()
  // Equal sizes that never fit together bring all four to the last step, 1200, before c and d are
  // dropped.
  const { next, error } = await addPickedPhotos(
    ['a', 'b', 'c', 'd'].map((name) => photoFile(name, 32)),
    20,
    [],
  )
  expect(next.map(({ dataUrl, maxEdge }) => [dataUrl[0], maxEdge])).toEqual([
    ['a', 1200],
    ['b', 1200],
  ])
  expect(error).toContain('最后 2 张自动压缩后仍装不下')
})

// 720 is the smallest side that passes. In the second row the third file is cut off too, but the
// message about the small photo replaces the one about room: only the last message survives.
test.each([
  [[720, 720, 720], 2, '最多还能加 2 张，多出的已忽略'],
  [[719, 720, 720], 1, '「p 1 719」太小（最短边 < 720 像素），请靠近重拍'],
])('of sides %j, with room for two, %i are taken', async (sides, taken, message) => {
  fakePreparation()
  const { next, error } = await addPickedPhotos(
    sides.map((side) => photoFile('p', 1, side)),
    2,
    [],
  )
  expect([next.length, error]).toEqual([taken, message])
})

// The third row counts a room of -1 as none. The last one gets its limit of 20 from 2 + 18 pages.
test.each([
  [0, 20, 0, '拍第 1 页', '一页一张，最多 20 张', 5],
  [2, 15, 3, '拍第 6 页', '已拍 2 张（这份卷子共 5 页） · 还能加 15 张', 0],
  [4, -1, 0, '已到页数上限', '一次最多 10 张', 0],
  [2, 0, 18, '已到页数上限', '这份卷子已有 18 页，达到 20 页上限', 0],
])('the panel with %i photos, room for %i and %i pages', (count, roomLeft, existingPages, ...shown) => {
  const { shootLabel, caption, tips } = shootPanelState({ count, roomLeft, existingPages })
  expect([shootLabel, caption, tips.length]).toEqual(shown)
})
