/*
 * Chooses the Chinese texts shown while a page is photographed: noteText joins every note that
 * applies, while tipText returns the first hint that fits.
 */
import type { QuadDetection } from './find/quad.ts'
import { isStraightenable } from './straighten/straighten.ts'

interface NoteFacts {
  isFront: boolean
  turns: number
  outline: QuadDetection | null
  hasGuide: boolean
}

/** What happens to the picture, for the line above the shutter. */
export function noteText({ isFront, turns, outline, hasGuide }: NoteFacts): string {
  // Conditions that don't hold leave a falsy entry, which the filter drops. An outline that can't
  // be straightened adds no note at all.
  const notes = [
    isFront && '正在用前置摄像头 · 画面已翻正（字不再是反的）；想更清楚点右上「切换」',
    turns !== 0 && '画面已按设备方向转正；还是歪的就点右上「⟳」',
    hasGuide && outline && isStraightenable(outline) && '按快门后自动按纸边拉正，只保留纸面',
    hasGuide && !outline && '只保留框内的画面',
  ]
  return notes.filter(Boolean).join('　·　')
}

interface TipFacts {
  isWarping: boolean
  isFiring: boolean
  taken: number
  remaining: number
  outline: QuadDetection | null
}

/** What to do next. */
export function tipText({ isWarping, isFiring, taken, remaining, outline }: TipFacts): string {
  // The order matters: work in progress hides the count, and the count hides advice about the
  // outline.
  if (isWarping) return '正在按纸边拉正…'
  if (isFiring) return '正在保存这一张…'
  if (taken >= remaining) return `已拍满 ${remaining} 张，点「完成」加入`
  if (taken > 0) return `已拍 ${taken} 张，还能再拍 ${remaining - taken} 张`
  if (outline?.fullFrame) return '整页都在画面里 · 可以按快门了'
  if (outline?.clipped) return '纸有一部分在画面外 · 往后退一点，让四个角都进来'
  if (outline) return '绿线是识别到的纸面 · 按快门会沿这条线拉正'
  return '把整页四个角都放进框里（上下有黑边是正常的），再按快门'
}
