import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { segmentPointAt } from '../model/segments.ts'
import { usableScale } from '../model/viewport.ts'
import { type Context, inWindow, type PassInputs, traceDisc } from './frame.ts'

/** Where along its branch a fruit hangs. */
export const FRUIT_T = 0.64

interface FruitInputs extends PassInputs {
  nodes: readonly TreeNode[]
  lod: number
  /** Segment id to "red"; any other value is a green fruit. */
  fruits?: Readonly<Record<string, string>> | null
}

const fillDiscs = (ctx: Context, discs: readonly (readonly [number, number])[], radius: number, style: string) => {
  if (discs.length === 0) return
  ctx.beginPath()
  for (const [x, y] of discs) traceDisc(ctx, x, y, radius)
  ctx.fillStyle = style
  ctx.fill()
}

export function paintFruits(ctx: Context, inputs: FruitInputs): number {
  const { nodes, scale, lod, fruits } = inputs
  if (!fruits || Object.keys(fruits).length === 0) return 0
  const px = 1 / usableScale(scale)
  const radius = Math.max(9, 3.2 * px)
  const hanging: { stem: readonly [number, number]; centre: readonly [number, number]; red: boolean }[] = []
  for (const node of nodes) {
    if (!Object.hasOwn(fruits, node.id)) continue
    const stem = segmentPointAt(node, FRUIT_T)
    if (!inWindow(inputs, stem[0], stem[1], radius)) continue
    const [ax, ay] = segmentPointAt(node, 0.58)
    const [bx, by] = segmentPointAt(node, 0.7)
    const chord = Math.hypot(bx - ax, by - ay) || 1
    const down = bx - ax > 0 ? -1 : 1
    const centre = [stem[0] + ((ay - by) / chord) * 14 * down, stem[1] + ((bx - ax) / chord) * 14 * down] as const
    hanging.push({ stem, centre, red: fruits[node.id] === 'red' })
  }
  if (hanging.length === 0) return 0
  ctx.beginPath()
  for (const { stem, centre } of hanging) {
    ctx.moveTo(...stem)
    ctx.lineTo(...centre)
  }
  ctx.strokeStyle = 'rgba(92,66,38,0.55)'
  ctx.lineWidth = 0.9 * px
  ctx.stroke()
  const centres = (red: boolean) => hanging.filter((fruit) => fruit.red === red).map(({ centre }) => centre)
  fillDiscs(ctx, centres(false), radius, 'rgba(128,166,84,0.96)')
  fillDiscs(ctx, centres(true), radius, 'rgba(190,72,58,0.96)')
  if (lod >= 1) {
    const shines = hanging.map(({ centre: [x, y] }) => [x - 0.3 * radius, y - 0.32 * radius] as const)
    fillDiscs(ctx, shines, 0.32 * radius, 'rgba(255,244,224,0.55)')
  }
  return hanging.length
}
