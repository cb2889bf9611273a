import { pause } from '#kit/pause.ts'
import { detectDocumentQuad, refineDocumentQuad } from './detectDocumentQuad.ts'
import type { DocAligner } from './docAligner.ts'
import { hasFiniteCorners, maxCornerShift, type Quad } from './quad.ts'
import { shrinkToWorkImage, type WorkImage } from './workImage.ts'

export interface Still {
  /** 4 bytes a pixel. */
  rgba: Uint8ClampedArray
  w: number
  h: number
  /** The outline that was shown when the shutter was pressed. */
  seed?: Quad | null
  model?: DocAligner | null
  /** The longer side of the copy that is searched. */
  workEdge?: number
}

export interface LocatedDocument {
  quad: Quad
  source: 'model' | 'seed' | 'growth'
  /** How many of its edges lie on edges of the picture. */
  anchored: number
}

/** The least certainty with which a corner model is believed. */
export const MIN_CONFIDENCE = 0.6

/** Finds the sheet on a captured picture: by the model, else near the outline shown before, else by itself. */
export async function locateDocumentInStill(still: Still): Promise<LocatedDocument | null> {
  const { rgba, w, h, seed = null, model, workEdge = 560 } = still
  if (w < 32 || h < 32 || rgba.length !== w * h * 4 || (seed && !hasFiniteCorners(seed))) return null
  const image = shrinkToWorkImage(rgba, w, h, workEdge)
  return (model && (await byModel(still, model, image))) || (seed ? nearSeed(image, seed) : byGrowth(image))
}

async function byModel({ rgba, w, h, seed }: Still, model: DocAligner, image: WorkImage) {
  const ask = () => Promise.race([model.detect(rgba, w, h), pause(700).then(() => null)])
  let answer = await ask()
  if (!answer) {
    await pause(130)
    answer = await ask()
  }
  if (!answer || answer.conf < MIN_CONFIDENCE) return null
  const refined = refineDocumentQuad(image, answer.quad)
  if (refined) return { ...refined, source: 'model' } as const
  if (seed && maxCornerShift(answer.quad, seed) > 0.1) return null
  return { quad: answer.quad, anchored: 0, source: 'model' } as const
}

const nearSeed = (image: WorkImage, seed: Quad): LocatedDocument => ({
  ...(refineDocumentQuad(image, seed) ?? { quad: seed, anchored: 0 }),
  source: 'seed',
})

function byGrowth(image: WorkImage): LocatedDocument | null {
  const found = detectDocumentQuad(image)
  if (!found || found.fullFrame || found.clipped) return null
  return { quad: found.quad, anchored: found.anchored ?? 0, source: 'growth' }
}
