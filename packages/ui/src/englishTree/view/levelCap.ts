export const FULL_DETAIL = 3
const MOST_SHAPES = 3600
/** Far enough below the most for a higher level to have room. */
const FEW_SHAPES = 3060
const SAMPLES = 6

/** The highest level of detail that this device draws smoothly. */
export class LevelCap {
  cap = FULL_DETAIL
  private samples: number[] = []
  private shapes = 0
  private picture: unknown
  private crowded: unknown = null

  /** After a redraw. `picture` stays the same for as long as zoom, size and scene do. */
  drew(shapes: number, picture: object): number {
    this.shapes = shapes
    this.picture = picture
    if (shapes > MOST_SHAPES) {
      this.crowded = picture
      this.cap = Math.max(0, this.cap - 1)
    }
    return this.cap
  }

  sampled(fps: number): number {
    if (this.samples.push(fps) < SAMPLES) return this.cap
    const median = this.samples.sort((a, b) => a - b)[SAMPLES / 2]
    this.samples = []
    // A picture that was too crowded would only be so again, and flip between two levels for ever.
    const hasRoom = this.shapes <= FEW_SHAPES && this.picture !== this.crowded
    if (median < 30) this.cap = Math.max(0, this.cap - 1)
    else if (median >= 50 && hasRoom) this.cap = Math.min(FULL_DETAIL, this.cap + 1)
    return this.cap
  }
}
