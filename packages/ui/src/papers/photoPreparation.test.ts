// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { formatMegabytes } from '#kit/format.ts'
import {
  COMPRESS_LADDER,
  compressPhotoFile,
  downscalePhotoFile,
  payloadLimitMessage,
  rotateDataUrl,
  sheetPhotoToJpeg,
} from './photoPreparation.ts'

// The image element and the canvas of a browser, as far as the preparation uses them.
let picture: [width: number, height: number] | null
/**
 * Counts the addresses given back, which shows that failed decoding frees them too.
 */
const revoked = vi.fn()
const rotate = vi.fn()

// jsdom doesn't decode or draw pictures, so the tests replace both ends: the image reports the
// size in `picture`, and the canvas answers with its own size.
beforeEach(() => {
  vi.stubGlobal('URL', { createObjectURL: () => 'blob:1', revokeObjectURL: revoked })
  vi.stubGlobal(
    'Image',
    class {
      /**
       * Read when the image is created, so a test has to set `picture` before it calls the code.
       * With null the size stays undefined and loading fails.
       */
      naturalWidth = picture?.[0]
      naturalHeight = picture?.[1]
      onload = () => {}
      onerror = () => {}
      set src(_address: string) {
        // Fires later, as in a browser, so handlers that are set after `src` are still reached.
        setTimeout(() => (picture ? this.onload() : this.onerror()))
      }
    },
  )
  const context = { fillRect: vi.fn(), drawImage: vi.fn(), translate: vi.fn(), rotate }
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockImplementation(function (this: HTMLCanvasElement) {
    // The address carries the canvas size at the time of encoding, since the canvas is emptied
    // right afterwards.
    return `data:image/jpeg;base64,${this.width}x${this.height}`
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  // These two mocks are shared by all tests, so their calls must be cleared for the counts to
  // start at zero.
  revoked.mockClear()
  rotate.mockClear()
})

const file = (name = '卷子.jpg', type = 'image/jpeg') => new File(['x'], name, { type })

// The third case shows that small photos aren't enlarged. In the last, the scale is 2000 / 9000,
// so a height of 2 becomes 0.44, rounds to 0 and is raised to 1, as a canvas without height holds
// no picture.
test.each([
  [[4000, 3000], COMPRESS_LADDER[0], [2000, 1500]],
  [[4000, 3000], COMPRESS_LADDER[3], [1200, 900]],
  [[800, 600], COMPRESS_LADDER[3], [800, 600]],
  [[9000, 2], COMPRESS_LADDER[0], [2000, 1]],
] as const)('a photo of %j pixels becomes, at %j, one of %j', async (size, step, [width, height]) => {
  picture = [...size]
  expect(await compressPhotoFile(file(), step)).toMatchObject({ width, height, ...step })
})

// Quarter turns swap the sides, a half turn doesn't. 450 degrees is a full turn and 90 more.
test.each([
  [90, '1500x2000'],
  [-90, '1500x2000'],
  [180, '2000x1500'],
  [450, '1500x2000'],
])('a turn of %i degrees gives %s', async (degrees, size) => {
  picture = [4000, 3000]
  expect(await rotateDataUrl('data:,x', degrees)).toBe(`data:image/jpeg;base64,${size}`)
  // The canvas gets radians from 0 up to a full turn: -90 becomes 270 degrees, or 1.5 π.
  expect(rotate.mock.lastCall?.[0]).toBeCloseTo((((degrees + 360) % 360) * Math.PI) / 180)
})

// 44 degrees is nearer to 0 than to 90, and the others are full turns. The same string comes back,
// so the photo isn't encoded a second time and loses no quality.
test.each([0, 44, 360, -720])('a turn of %i degrees leaves the photo as it is', async (degrees) => {
  expect(await rotateDataUrl('data:,x', degrees)).toBe('data:,x')
})

test('homework is kept smaller than a teacher’s sheet', async () => {
  picture = [1600, 1200]
  // The scale is 1568 / 1600 = 0.98, and 0.98 × 1200 = 1176. The sheet's limit is 1600, so that
  // photo keeps its size.
  expect(await downscalePhotoFile(file())).toMatchObject({ width: 1568, height: 1176 })
  expect((await sheetPhotoToJpeg(file())).dataUrl).toContain('1600x1200')
})

test('what is no picture says so, and leaves no address behind', async () => {
  picture = null
  await expect(compressPhotoFile(file())).rejects.toThrow('图片无法解析，请换一张 JPG / PNG 照片')
  await expect(downscalePhotoFile(file())).rejects.toThrow('图片无法解析,请换一张 JPG / PNG 照片')
  await expect(sheetPhotoToJpeg(file())).rejects.toThrow('「卷子.jpg」打不开（可能已损坏）')
  await expect(rotateDataUrl('data:,x', 90)).rejects.toThrow('图片无法解析')
  // One for each of the three files; `rotateDataUrl` gets its address from the caller and has none
  // to give back.
  expect(revoked).toHaveBeenCalledTimes(3)
  await expect(sheetPhotoToJpeg(file('名单.txt', 'text/plain'))).rejects.toThrow('「名单.txt」不是图片')
  // Still three: the text file is refused by its type before an address is made for it.
  expect(revoked).toHaveBeenCalledTimes(3)
})

test('one character too many for a request is told with both sizes', () => {
  // Two halves make exactly 16 × 1024 × 1024 characters, which is still allowed. One more is
  // refused, though both sizes round to 16.0MB in the message.
  const half = 'x'.repeat(8 * 1024 * 1024)
  expect(payloadLimitMessage([half, half])).toBeNull()
  expect(payloadLimitMessage([half, half, 'x'])).toMatch(/^照片合计约 16\.0MB，超过单次上传上限 16\.0MB/)
  expect(formatMegabytes(0)).toBe('0.0')
})
