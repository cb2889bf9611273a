/** How long a frame is that the figures below are meant for. */
const FRAME_MS = 1000 / 60
const FRICTION = 0.34
const STOP_SPEED = 0.06
const RELEASE_SPEED_MAX = 12
const HOLD_FRAMES = 60
const SPRING = 0.02
const DAMPING = 0.198
const BACK_SPEED_MAX = 7
const AT_REST = 0.05
const DETENT_DEGREES = 5
const NUDGE_SPEED = 1.6

type Mode = 'idle' | 'drag' | 'fling' | 'hold' | 'back'

interface DialMotionOptions {
  /** Then the ring doesn't follow the pointer, and springs back without waiting. */
  isQuiet: boolean
  onDetent: () => void
  /** Whole turns were taken off the ring's angle; what follows the ring takes off the same. */
  onUnwind: (degrees: number) => void
}

const clamp = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value))

/** Frames that have passed, for a step that neither stands still nor jumps. */
export const framesBetween = (time: number, last: number): number =>
  Math.min(3, Math.max(0.4, (time - last) / FRAME_MS))

/** The ring that a pupil can spin: it follows the pointer, coasts, waits a moment and springs back. */
export class DialMotion {
  /** Degrees, 0 at rest. */
  angle = 0
  mode: Mode = 'idle'
  private speed = 0
  private holdFrames = 0
  private detents = 0
  private drag: { pointer: number; last: number; raw: number; speed: number; time: number } | null = null

  constructor(private readonly options: DialMotionOptions) {}

  press(pointer: number, pointerAngle: number, time: number): void {
    this.drag = { pointer, last: pointerAngle, raw: this.angle, speed: 0, time }
    this.detents = Math.round(this.angle / DETENT_DEGREES)
    this.mode = 'drag'
    this.speed = 0
  }

  /** Whether the ring moved. */
  move(pointer: number, pointerAngle: number, time: number): boolean {
    const { drag } = this
    if (!drag || drag.pointer !== pointer || this.options.isQuiet) return false
    const change = ((((pointerAngle - drag.last + 180) % 360) + 360) % 360) - 180
    const elapsed = Math.max(8, time - drag.time)
    drag.raw += change
    drag.speed = 0.65 * drag.speed + 0.35 * ((change / elapsed) * FRAME_MS)
    drag.last = pointerAngle
    drag.time = time
    this.angle = drag.raw
    const detents = Math.round(drag.raw / DETENT_DEGREES)
    if (detents !== this.detents) {
      this.detents = detents
      this.options.onDetent()
    }
    return true
  }

  /** Whether this pointer was dragging. */
  release(pointer: number): boolean {
    if (this.drag?.pointer !== pointer) return false
    const speed = clamp(this.drag.speed, RELEASE_SPEED_MAX)
    this.drag = null
    if (Math.abs(speed) > STOP_SPEED) this.fling(speed)
    else this.hold(HOLD_FRAMES)
    return true
  }

  /** The system took the pointer away. */
  cancel(): boolean {
    if (!this.drag) return false
    this.drag = null
    this.hold(HOLD_FRAMES)
    return true
  }

  nudge(direction: 1 | -1): void {
    if (this.mode !== 'drag') this.fling(direction * NUDGE_SPEED)
  }

  /** Whether the ring moves on by itself. */
  step(frames: number): boolean {
    if (this.mode === 'fling') this.coast(frames)
    else if (this.mode === 'hold') {
      this.holdFrames -= frames
      if (this.holdFrames <= 0) this.mode = 'back'
    } else if (this.mode === 'back') this.springBack(frames)
    return this.mode !== 'idle' && this.mode !== 'drag'
  }

  private fling(speed: number): void {
    this.mode = 'fling'
    this.speed = speed
  }

  private hold(frames: number): void {
    this.mode = 'hold'
    this.speed = 0
    this.holdFrames = frames
  }

  private coast(frames: number): void {
    this.speed -= clamp(this.speed, FRICTION * frames)
    this.angle += this.speed * frames
    if (Math.abs(this.speed) >= STOP_SPEED) return
    const turns = 360 * Math.round(this.angle / 360)
    this.angle -= turns
    this.detents = 0
    if (turns !== 0) this.options.onUnwind(turns)
    this.hold(this.options.isQuiet ? 0 : HOLD_FRAMES)
  }

  private springBack(frames: number): void {
    this.speed = clamp(this.speed + (-SPRING * this.angle - DAMPING * this.speed) * frames, BACK_SPEED_MAX)
    this.angle += this.speed * frames
    if (Math.abs(this.angle) >= AT_REST || Math.abs(this.speed) >= AT_REST) return
    this.angle = 0
    this.speed = 0
    this.mode = 'idle'
  }
}
