// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import {
  clampCropRect,
  cropImage,
  cropImageFile,
  dataUrlByteSize,
  dataUrlToFile,
  FULL_CROP_RECT,
  isFullCropRect,
} from './cropImage.ts'

afterEach(() => vi.restoreAllMocks())

/**
 * Stands in for canvas drawing, which jsdom does not do by itself, and returns the spy that
 * records the source and target rectangles. The four base64 characters of the fixed result count
 * as 3 bytes.
 */
function fakeCanvas() {
  const drawImage = vi.fn()
  const context = { fillRect: vi.fn(), drawImage } as unknown as CanvasRenderingContext2D
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/jpeg;base64,AAAA')
  return drawImage
}
const image = (naturalWidth: number, naturalHeight: number) => ({ naturalWidth, naturalHeight }) as HTMLImageElement

test.each([
  [
    { x: 0, y: 0, w: 0, h: 2 },
    { x: 0, y: 0, w: 0.01, h: 1 },
  ],
  [
    { x: 0.9, y: -1, w: 0.5, h: 0.5 },
    { x: 0.5, y: 0, w: 0.5, h: 0.5 },
  ],
])('%j is kept inside the image', (rect, expected) => {
  // In the first row a width of 0 is raised to 0.01 and a height of 2 cut to 1. In the second, x
  // may be at most 1 - 0.5, so 0.9 becomes 0.5.
  expect(clampCropRect(rect)).toEqual(expected)
})

test('the whole image is told from a part within a small tolerance', () => {
  // With a tolerance of 0.002, an offset of 0.001 and a width of 0.999 pass; 0.003 and 0.997 both
  // miss it.
  expect(isFullCropRect({ x: 0.001, y: 0, w: 0.999, h: 1 })).toBe(true)
  expect(isFullCropRect({ x: 0.003, y: 0, w: 0.997, h: 1 })).toBe(false)
})

// The third row shows that a small image is not enlarged. In the last, the scale is 100 / 4000 =
// 0.025, so the width of 10 would round to 0 and is raised to 1.
test.each([
  [[4000, 3000], FULL_CROP_RECT, 2000, [0, 0, 4000, 3000], [2000, 1500]],
  [[1000, 800], { x: 0.25, y: 0.25, w: 0.5, h: 0.5 }, 0, [250, 200, 500, 400], [500, 400]],
  [[100, 100], FULL_CROP_RECT, 1600, [0, 0, 100, 100], [100, 100]],
  [[10, 4000], FULL_CROP_RECT, 100, [0, 0, 10, 4000], [1, 100]],
])('of %j the part %j within %i pixels is %j, drawn as %j', ([w, h], rect, maxEdge, source, [width, height]) => {
  const drawImage = fakeCanvas()
  const picture = image(w!, h!)
  expect(cropImage(picture, rect, { maxEdge })).toEqual({
    dataUrl: 'data:image/jpeg;base64,AAAA',
    width,
    height,
    bytes: 3,
  })
  expect(drawImage).toHaveBeenCalledWith(picture, ...source, 0, 0, width, height)
})

test('an image without a size is refused', () => {
  expect(() => cropImage(image(0, 0), FULL_CROP_RECT)).toThrow('图片还没加载完，请稍候再试')
})

/**
 * Setting the handler schedules its call, since no picture is really loaded; the size only has to
 * be other than zero.
 */
class LoadedImage {
  naturalWidth = 4
  naturalHeight = 4
  set onload(tell: () => void) {
    setTimeout(tell)
  }
}

test.each([
  ['作业.page1.png', '作业.page1-crop.jpg'],
  ['.png', 'image-crop.jpg'],
])('the part of %s is named %s', async (name, expected) => {
  fakeCanvas()
  const revoke = vi.fn()
  vi.stubGlobal('URL', { createObjectURL: () => 'blob:1', revokeObjectURL: revoke })
  vi.stubGlobal('Image', LoadedImage)
  const { file } = await cropImageFile(new File([], name), FULL_CROP_RECT)
  // The afterEach hook restores spies but not stubbed globals, so they are put back before an
  // expectation can fail.
  vi.unstubAllGlobals()
  expect([file.name, file.type, file.size]).toEqual([expected, 'image/jpeg', 3])
  expect(revoke).toHaveBeenCalledWith('blob:1')
})

test('data URLs become files of their type', () => {
  const file = dataUrlToFile('data:image/png;base64,aGk=', 'a.png')
  // The text decodes to 2 bytes, while the estimate counts the padding as well: 4 * 3 / 4 = 3.
  expect([file.type, file.size, dataUrlByteSize('data:image/png;base64,aGk=')]).toEqual(['image/png', 2, 3])
})
