import { clamp } from '#domain/numbers.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { TREE_KIND_COLOURS } from '../model/kinds.ts'
import { segmentPointAt, segmentTangentAt } from '../model/segments.ts'
import type { Context } from './frame.ts'
import { grassBandHeight } from './ground.ts'
import { branchStrokePx } from './strokes.ts'

/** A main root's colour as it shows on the soil. */
const ROOT_COLOUR = '#66513b'

/** Lets the trunk widen into its roots through the grass, which lies over both. */
export function paintRootCollar(ctx: Context, visible: readonly TreeNode[], scale: number): number {
  const trunk = visible.find(({ kind }) => kind === 'trunk')
  if (!trunk || !visible.some(({ kind }) => kind === 'root')) return 0
  const px = (radius: number) => branchStrokePx(radius, scale) / scale
  const width = px(trunk.r0)
  const { x, y } = trunk
  const bottom = Math.min(y, -grassBandHeight(scale))
  const [, rise] = segmentTangentAt(trunk, 0)
  const t = rise > 0 ? clamp((1.8 * width - y) / rise, 0, 1) : 0
  const [neckX, neckY] = segmentPointAt(trunk, t)
  const neck = 0.5 * (width + (px(trunk.r1 || 0.62 * trunk.r0) - width) * t)

  const bark = ctx.createLinearGradient(0, 0, 0, bottom)
  bark.addColorStop(0, TREE_KIND_COLOURS.trunk)
  bark.addColorStop(1, ROOT_COLOUR)
  ctx.fillStyle = bark
  ctx.beginPath()
  ctx.moveTo(neckX - neck, neckY)
  ctx.bezierCurveTo(x - 0.5 * width, 0, x - 0.7 * width, bottom + 0.2 * width, x - 1.7 * width, bottom - 0.35 * width)
  ctx.quadraticCurveTo(x, bottom - 3.6 * width, x + 1.7 * width, bottom - 0.35 * width)
  ctx.bezierCurveTo(x + 0.7 * width, bottom + 0.2 * width, x + 0.5 * width, 0, neckX + neck, neckY)
  ctx.fill()
  return 1
}
