import type { Page } from 'playwright-core'

interface TestPhoto {
  width?: number
  height?: number
  /** `noise` hardly packs at all; a `written` page bears a red mark in its top left corner. */
  fill?: 'written' | 'blank' | 'noise'
}

/** Paints photos in the page and hands them to its album button as 1.jpg, 2.jpg and so on. */
export function pickPhotos(page: Page, photos: readonly TestPhoto[]): Promise<void> {
  return page.locator('input[type=file]').evaluate(async (input: HTMLInputElement, wanted) => {
    const picked = new DataTransfer()
    for (const [index, { width = 1200, height = 1600, fill = 'written' }] of wanted.entries()) {
      const canvas = new OffscreenCanvas(width, height)
      const context = canvas.getContext('2d')!
      context.fillStyle = '#fbfaf5'
      context.fillRect(0, 0, width, height)
      if (fill === 'written') {
        context.fillStyle = '#d00'
        context.fillRect(0, 0, 90, 90)
        context.fillStyle = '#223'
        context.font = '40px serif'
        for (let line = 1; line <= 14; line++) {
          context.fillText(
            `${14 * index + line}. 解方程：${line + 1}x + ${index + 3} = ${3 * line + index + 6}，x = 3`,
            130,
            80 + 100 * line,
          )
        }
      }
      if (fill === 'noise') {
        const pixels = Uint32Array.from({ length: width * height }, () => (Math.random() * 0xffffff) | 0xff000000)
        context.putImageData(new ImageData(new Uint8ClampedArray(pixels.buffer), width), 0, 0)
      }
      const blob = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 })
      picked.items.add(new File([blob], `${index + 1}.jpg`, { type: 'image/jpeg' }))
    }
    input.files = picked.files
    input.dispatchEvent(new Event('change', { bubbles: true }))
  }, photos)
}
