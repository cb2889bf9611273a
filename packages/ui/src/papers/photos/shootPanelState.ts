/*
 * Derives the texts and tips of the photo panel from three counts. They are first made whole and
 * non-negative, then room for more photos decides between the two sets of texts.
 */
import { PHOTO_TIPS } from '../uploadTexts.ts'

/**
 * Turns 2.7 into 2, and a negative number, NaN or undefined into 0.
 */
export const nonNegativeInt = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value) ? Math.max(0, Math.floor(value)) : 0

export interface ShootCounts {
  /** Photos picked in this batch. */
  count: number
  roomLeft: number
  /** Pages that the paper has already. */
  existingPages?: number
}

export function shootPanelState(counts: ShootCounts) {
  const [count, room, existing] = [counts.count, counts.roomLeft, counts.existingPages].map(nonNegativeInt)
  const total = count + existing
  if (room === 0) {
    // Without room the pages reached are taken as the limit, but no less than 10: 4 photos give
    // 10, while 2 photos and 18 pages give 20.
    const cap = Math.max(10, total)
    return {
      canAdd: false,
      shootLabel: '已到页数上限',
      caption: existing > 0 ? `这份卷子已有 ${existing} 页，达到 ${cap} 页上限` : `一次最多 ${cap} 张`,
      tips: [],
      nextStep:
        existing > 0
          ? '先传这一批；分析完之后，如果还缺页，在「现有照片」里可以继续补拍。'
          : `先把这 ${count} 张传上去；分析完之后还能在详情页继续补拍剩下的页。`,
    }
  }
  const whole = existing > 0 ? `（这份卷子共 ${total} 页）` : ''
  return {
    canAdd: true,
    shootLabel: `拍第 ${total + 1} 页`,
    caption: total === 0 ? `一页一张，最多 ${room} 张` : `已拍 ${count} 张${whole} · 还能加 ${room} 张`,
    tips: count === 0 ? PHOTO_TIPS : [],
    nextStep: null,
  }
}
