import { clamp } from '#domain/numbers.ts'
import type { TreeLeaf, TreeRay, TreeSun } from '#service/api/englishTreeApi.ts'
import { isPoint, lerpPoint } from '../model/curve.ts'
import { type Context, inWindow, type PassInputs, traceDisc } from './frame.ts'

interface SunInputs extends PassInputs {
  suns: readonly TreeSun[]
  rays: readonly TreeRay[]
  leaves: readonly TreeLeaf[]
  lod: number
  activeSunId?: string | null
}

/** Suns that light sentence leaves stay unseen, and so do the rays to those leaves. */
export function paintSuns(ctx: Context, inputs: SunInputs): number {
  const { suns, rays, leaves, wLeft, wRight, wBottom, wTop, scale, lod, activeSunId } = inputs
  const sentences = leaves.filter(({ kind }) => kind === 'sentence')
  const unseen = new Set(sentences.flatMap(({ sunIds }) => sunIds ?? []))
  const sentenceKeys = new Set(sentences.map(({ leafKey }) => leafKey))
  const shown = suns.filter(({ id }) => !unseen.has(id))
  let shapes = 0
  for (const [active, colour] of [
    [false, '#efd9a0'],
    [true, '#e8b44a'],
  ] as const) {
    ctx.beginPath()
    for (const { id, x, y, r } of shown) {
      if ((id === activeSunId) !== active) continue
      const radius = clamp(r * scale, 3, 48) * (active ? 1.25 : 1)
      if (!inWindow(inputs, x, y, radius)) continue
      traceDisc(ctx, x, y, radius)
      shapes++
    }
    ctx.fillStyle = colour
    ctx.fill()
  }
  if (lod < 2) return shapes
  ctx.beginPath()
  for (const { leafKey, sunId, from, ctrl, to } of rays) {
    if (sentenceKeys.has(leafKey) || (activeSunId && sunId !== activeSunId)) continue
    if (Math.max(from[0], to[0]) < wLeft || Math.min(from[0], to[0]) > wRight) continue
    if (Math.max(from[1], to[1]) < wBottom || Math.min(from[1], to[1]) > wTop) continue
    const [bendX, bendY] = isPoint(ctrl) ? ctrl : lerpPoint(from, to, 0.5)
    ctx.moveTo(from[0], from[1])
    ctx.quadraticCurveTo(bendX, bendY, to[0], to[1])
    shapes++
  }
  ctx.strokeStyle = 'rgba(214,168,74,0.34)'
  ctx.lineWidth = clamp(1.2 * scale, 0.9, 2) / scale
  ctx.stroke()
  return shapes
}
