import { detectDocumentQuad, refineDocumentQuad } from './detectDocumentQuad.ts'
import type { DocAligner } from './docAligner.ts'
import { MIN_CONFIDENCE } from './locateDocument.ts'
import { createOutlineSmoother } from './outlineSmoother.ts'
import { cornersAtBorder, fullFrameDetection, type Quad, type QuadDetection } from './quad.ts'
import { type WorkImage, workImageOf } from './workImage.ts'

const TICK_MS = 260

export type Frame = Pick<ImageData, 'data' | 'width' | 'height'>

interface TrackerOptions {
  /** While a photo is being taken the tracker rests. */
  isCapturing: () => boolean
  onChange: (outline: QuadDetection | null) => void
}

/** Follows the sheet of paper in the live picture. Where no aligner finds it, it grows the sheet itself. */
export class DocumentTracker {
  shown: QuadDetection | null = null
  /** A call of the aligner is under way, which takes no second one. */
  isAligning = false
  aligner: DocAligner | null = null
  private alignerMisses = 0
  private nextAlignment = 0
  private endRun: (() => void) | null = null
  private readonly options: TrackerOptions

  constructor(options: TrackerOptions) {
    this.options = options
  }

  setAligner(aligner: DocAligner | null): void {
    this.aligner = aligner
    this.alignerMisses = 0
    this.nextAlignment = 0
  }

  /** `readFrame` answers the current picture, small and upright, or null while there is none. */
  start(readFrame: () => Frame | null): void {
    this.stop()
    let isRunning = true
    const offer = createOutlineSmoother((outline) => this.show(outline))
    const tick = () => {
      if (this.options.isCapturing()) return
      const alignerIsDue = this.aligner && !this.isAligning && performance.now() >= this.nextAlignment
      const frame = alignerIsDue || this.needsGrowth() ? readFrame() : null
      if (!frame) return
      const image = workImageOf(frame.data, frame.width, frame.height)
      if (alignerIsDue) void this.align(frame, image, () => isRunning, offer)
      if (this.needsGrowth()) {
        const grown = detectDocumentQuad(image)
        // An evenly lit desk without any paper grows to the full frame too.
        offer(grown?.fullFrame ? null : grown)
      }
    }
    const timer = setInterval(tick, TICK_MS)
    this.endRun = () => {
      isRunning = false
      clearInterval(timer)
    }
    tick()
  }

  /** The outline belongs to a picture that isn't shown any more, so it goes too. */
  stop(): void {
    this.endRun?.()
    this.endRun = null
    this.show(null)
  }

  private needsGrowth(): boolean {
    return !this.aligner || this.alignerMisses >= 2
  }

  private show(outline: QuadDetection | null): void {
    if (outline === this.shown) return
    this.shown = outline
    this.options.onChange(outline)
  }

  private async align(
    frame: Frame,
    image: WorkImage,
    isRunning: () => boolean,
    offer: (outline: QuadDetection) => void,
  ): Promise<void> {
    const { aligner } = this
    if (!aligner) return
    this.isAligning = true
    this.nextAlignment = performance.now() + (aligner.lastMs > 250 ? 1400 : 700)
    try {
      const found = await aligner.detect(frame.data, frame.width, frame.height)
      if (!isRunning()) return
      if (!found || found.conf < MIN_CONFIDENCE) {
        this.alignerMisses++
        return
      }
      this.alignerMisses = 0
      const refined = refineDocumentQuad(image, found.quad)
      offer(alignedDetection(refined?.quad ?? found.quad, refined?.anchored ?? 0))
    } finally {
      this.isAligning = false
    }
  }
}

function alignedDetection(quad: Quad, anchored: number): QuadDetection {
  const atBorder = cornersAtBorder(quad)
  const found = { refined: true, anchored, byModel: true }
  return atBorder >= 3
    ? { ...fullFrameDetection(), ...found }
    : { quad, fullFrame: false, clipped: atBorder > 0, ...found }
}
