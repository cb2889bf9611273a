import type { ScreenPoint } from '../model/viewport.ts'

const DOUBLE_CLICK_MS = 500
const DOUBLE_CLICK_PX = 8

/**
 * A double click on what lies over the stage, a panel's ✕ say, presses the stage with its second half. Clicks of that
 * kind reach nobody, but the stage listens to presses.
 */
export class StrayPresses {
  /** Whether the last press was such a half. */
  isStray = false
  private last: (ScreenPoint & { time: number; onStage: boolean }) | null = null

  press(at: ScreenPoint, time: number, onStage: boolean): void {
    const { last } = this
    this.isStray =
      onStage &&
      last !== null &&
      !last.onStage &&
      time - last.time < DOUBLE_CLICK_MS &&
      Math.hypot(at.x - last.x, at.y - last.y) < DOUBLE_CLICK_PX
    this.last = { ...at, time, onStage: onStage && !this.isStray }
  }
}
