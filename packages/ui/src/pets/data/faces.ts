import type { PetSpeciesKey } from './species.ts'

export type EyeKind = 'plain' | 'cat' | 'dog' | 'elec' | 'feline' | 'bean' | 'jelly' | 'spirit'

/** Where a painter's face sits. The right half lies at 120 − x. */
export interface FaceLayout {
  /** the left eye's x, and the height of both */
  ex: number
  ey: number
  kind: EyeKind
  /** height of the mouth */
  my: number
  /** height, left x and base radius of the blush */
  bc: number
  bx?: number
  br?: number
  iris?: string
  /** id suffix of the blush gradient, "bl" when missing */
  blRef?: string
}

export const FACE_LAYOUT_PRESETS: Record<PetSpeciesKey, FaceLayout> = {
  xuezi: { ex: 48, ey: 55, kind: 'plain', my: 63.4, bc: 68 },
  tuantu: { ex: 48, ey: 56, kind: 'plain', my: 65.4, bc: 68 },
  xingmi: { ex: 48, ey: 56, kind: 'cat', my: 67, bc: 67 },
  chaizi: { ex: 48, ey: 53, kind: 'dog', my: 67, bc: 66 },
  longlong: { ex: 48, ey: 55, kind: 'plain', my: 64, bc: 67 },
  xiaoxiao: { ex: 48, ey: 56, kind: 'elec', my: 65, bc: 68 },
  maimai: { ex: 48, ey: 48, kind: 'plain', my: 57, bc: 55, bx: 43 },
  xueqiu: { ex: 48, ey: 50, kind: 'feline', my: 58, bc: 58, bx: 41 },
  naitang: { ex: 48, ey: 49, kind: 'feline', my: 57, bc: 55, bx: 42, iris: '#4A9FE0' },
  banban: { ex: 48, ey: 48, kind: 'plain', my: 57, bc: 55, bx: 41 },
  dodo: { ex: 46, ey: 46, kind: 'plain', my: 59, bc: 53, bx: 40 },
  juzi: { ex: 52.5, ey: 67.4, kind: 'bean', my: 68.2, bc: 70, bx: 47, br: 6, iris: '#7E2E15', blRef: 'blj' },
  paopao: { ex: 50.7, ey: 68.4, kind: 'jelly', my: 72.4, bc: 72, bx: 48, br: 5.6, iris: '#98614F' },
  linlin: { ex: 52, ey: 48, kind: 'spirit', my: 55.5, bc: 52, bx: 44, br: 6.2, iris: '#2E86D8' },
  penguin: { ex: 46.5, ey: 49, kind: 'plain', my: 62, bc: 57.5, bx: 40.5, br: 6.4 },
}
