// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useInkSnappedBoxes } from './useInkSnappedBoxes.ts'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('boxes are measured once for each image, and a late image changes nothing', () => {
  const images: { src: string; onload: (() => void) | null }[] = []
  vi.stubGlobal(
    'Image',
    class {
      naturalWidth = 2000
      naturalHeight = 500
      src = ''
      onload = null
      constructor() {
        images.push(this)
      }
    },
  )
  const getImageData = vi.fn((_x: number, _y: number, w: number, h: number) => ({
    data: new Uint8ClampedArray(w * h * 4),
  }))
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ drawImage() {}, getImageData } as never)

  const boxes = [
    { left: 10, top: 10, width: 50, height: 20, kind: 'text', raw: [0, 0, 0, 0] as [number, number, number, number] },
  ]
  const { result, rerender } = renderHook(({ url }) => useInkSnappedBoxes(boxes, url, true), {
    initialProps: { url: 'blob:1' },
  })
  expect(result.current).toBeNull()
  rerender({ url: 'blob:2' })
  expect(images.map(({ src, onload }) => [src, onload !== null])).toEqual([
    ['blob:1', false],
    ['blob:2', true],
  ])
  act(() => images[1].onload!())
  expect(result.current).toMatchObject({ snapped: [true] })
  rerender({ url: 'blob:2' })
  expect(getImageData.mock.calls).toEqual([[0, 0, 1000, 250]])
  rerender({ url: 'blob:3' })
  expect(result.current).toBeNull()
})
