import { type FlowScene, FRAME_MS, type TreeFlow } from './treeFlow.ts'

const LONGEST_STEP_MS = 48
const COUNT_MS = 500
const RETRY_MS = 400
const MOST_RETRIES = 12

/** Runs a flow's frames, and none while there is nothing to see. */
export class FlowLoop {
  private frame = 0
  private planned: ReturnType<typeof setTimeout> | undefined
  private lastFrame: number | null = null
  private lastCount = 0
  private retries = 0
  private visible = true

  constructor(
    private readonly ctx: CanvasRenderingContext2D,
    private readonly flow: TreeFlow,
    private readonly onCount: (count: number) => void,
  ) {}

  show(scene: FlowScene): void {
    this.flow.show(scene)
    this.kick()
  }

  setVisible(visible: boolean): void {
    if (visible === this.visible) return
    this.visible = visible
    if (visible) this.kick()
    else this.stop()
  }

  stop(): void {
    cancelAnimationFrame(this.frame)
    clearTimeout(this.planned)
    this.frame = 0
    this.planned = undefined
  }

  private kick(): void {
    if (this.frame || !this.visible) return
    if (this.flow.inView.any) {
      clearTimeout(this.planned)
      this.planned = undefined
      this.lastFrame = null
      this.frame = requestAnimationFrame(this.run)
    } else if (this.retries < MOST_RETRIES && this.planned === undefined) {
      this.retries++
      this.plan(RETRY_MS)
    }
  }

  private plan(ms: number): void {
    this.planned ??= setTimeout(() => {
      this.planned = undefined
      this.kick()
    }, ms)
  }

  private readonly run = (now: number): void => {
    this.frame = 0
    const step = this.lastFrame === null ? FRAME_MS : Math.min(LONGEST_STEP_MS, now - this.lastFrame)
    this.lastFrame = now
    this.flow.frame(this.ctx, step)
    const { length } = this.flow.particles
    if (now - this.lastCount >= COUNT_MS) {
      this.lastCount = now
      this.onCount(length)
    }
    if (length > 0) this.frame = requestAnimationFrame(this.run)
    else if (this.flow.inView.any) this.plan(Math.max(16, 60 - this.flow.spawnTime))
  }
}
