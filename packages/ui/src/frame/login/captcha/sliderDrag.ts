import type { SliderAttempt, SliderChallenge } from '#service/api/smsCodeApi.ts'

/** A move counts for the trail when it comes this long after the last one recorded. */
const SAMPLE_MS = 16

/** All positions are pixels of the background picture, whatever size it is shown at. */
export type Puzzle = Required<SliderChallenge>

export const puzzleOf = (challenge: SliderChallenge): Puzzle => ({
  ...challenge,
  bgWidth: challenge.bgWidth ?? 320,
  bgHeight: challenge.bgHeight ?? 160,
  pieceSize: challenge.pieceSize ?? 48,
})

const largestOffset = ({ bgWidth, pieceSize }: Puzzle): number => Math.max(0, bgWidth - pieceSize)

/** One pull of the handle, with the trail that the service judges. Times are milliseconds of any steady clock. */
export class SliderDrag {
  offset = 0
  private readonly trail: SliderAttempt['trail'] = [{ x: 0, t: 0 }]
  private lastSample = 0

  constructor(
    private readonly puzzle: Puzzle,
    private readonly pointerX: number,
    private readonly startedAt: number,
  ) {}

  /** Follows the pointer over a track of the given width on screen. */
  follow(pointerX: number, trackWidth: number, now: number): void {
    this.moveTo((pointerX - this.pointerX) * (trackWidth ? this.puzzle.bgWidth / trackWidth : 1), now)
  }

  moveTo(offset: number, now: number): void {
    this.offset = Math.min(Math.max(offset, 0), largestOffset(this.puzzle))
    const t = Math.floor(now - this.startedAt)
    if (t - this.lastSample < SAMPLE_MS) return
    this.trail.push({ x: Math.round(this.offset), t })
    this.lastSample = t
  }

  release(now: number): SliderAttempt {
    const last = { x: Math.round(this.offset), t: Math.floor(now - this.startedAt) }
    return { challengeId: this.puzzle.challengeId, x: this.offset, trail: [...this.trail, last] }
  }
}
