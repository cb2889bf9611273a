// One spiral arm a school stage. Nothing here is left to chance: the same data gives the same picture.
import { mulberry32 } from '#domain/random.ts'
import type { KnowledgeGraph } from '#service/api/knowledgeGraphApi.ts'
import {
  GRAPH_BOARD_SIZE,
  GRAPH_CENTER,
  GRAPH_OUTER_RADIUS,
  GRAPH_RING_RADIUS,
  GRAPH_SPIRAL_START_RADIUS,
  type Point,
  pointAt,
} from './board.ts'
import { structureOf } from './graphStructure.ts'
import { fitNodeLabel, labelWidth } from './labels.ts'
import { type Leaf, spreadLeaves } from './spreadLeaves.ts'

export interface PlacedNode extends Leaf {
  id: string
  name: string
  type: string
  label: string
  /** Number of links, those to nodes that aren't placed among them. */
  deg: number
}

export interface Line {
  x1: number
  y1: number
  x2: number
  y2: number
}

interface RingLabel extends Point {
  name: string
  type: 'module' | 'stage'
  /**
   * Set for stages only.
   */
  count?: number
  anchor: 'start' | 'end' | 'middle'
  line: Line
}

export interface KnowledgeGraphLayout {
  /** In layout order. */
  pts: Map<string, PlacedNode>
  edges: (Line & { source: string; target: string; src?: string })[]
  ring: RingLabel[]
  stars: (Point & { size: number; opacity: number })[]
  coreName: string
  total: number
}

type RingEntry = Pick<RingLabel, 'name' | 'type' | 'count'> & { leaf: PlacedNode }

/** Growth of the radius per radian: two and a half turns lead from the start to the rim. */
export const GRAPH_SPIRAL_PITCH = (GRAPH_OUTER_RADIUS - GRAPH_SPIRAL_START_RADIUS) / (5 * Math.PI)

/**
 * Integral of sqrt(r² + p²) over r. Only the difference of two values means anything, and it must
 * be divided by the pitch to give a length.
 */
export function spiralArcLength(r: number): number {
  const p = GRAPH_SPIRAL_PITCH
  const slope = Math.sqrt(r * r + p * p)
  return (r * slope + p * p * Math.log(r + slope)) / 2
}

export const GRAPH_STAGE_ARC_LENGTH =
  (spiralArcLength(GRAPH_OUTER_RADIUS) - spiralArcLength(GRAPH_SPIRAL_START_RADIUS)) / GRAPH_SPIRAL_PITCH

/** FNV-1a, as a number from 0 to below 1. */
export function hashToUnit(text: string): number {
  let hash = 2166136261
  // Math.imul keeps the low 32 bits exact, which an ordinary product beyond 2^53 would lose. The
  // result may be negative, hence the unsigned shift below.
  for (const character of text) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619)
  return (hash >>> 0) / 2 ** 32
}

/** Points a step of arc apart, with a wider gap after each of `breaks`. */
export function placeAlongSpiral(
  startAngle: number,
  count: number,
  step: number,
  startRadius: number,
  maxRadius: number,
  pitch: number,
  breaks: ReadonlySet<number>,
): { theta: number; r: number }[] {
  let theta = startAngle
  let r = startRadius
  let travelled = 0
  return Array.from({ length: count }, (_, at) => {
    const point = { theta, r }
    const target = travelled + step + (breaks.has(at) ? 0.7 * step : 0)
    // Walks the curve in steps of 0.004 radians until the distance is covered. The cap ends the
    // walk after 160 radians a point at the latest.
    for (let steps = 0; travelled < target && steps < 40000; steps++) {
      travelled += Math.sqrt(r * r + pitch * pitch) * 0.004
      theta += 0.004
      // The wider gaps can make an arm longer than the spiral; the points left over then go on
      // along the rim.
      r = Math.min(maxRadius, startRadius + pitch * (theta - startAngle))
    }
    return point
  })
}

/** Four arms start a quarter turn apart; further ones go between them. */
const startAngleOf = (stage: number) => ((stage % 4) + Math.floor(stage / 4) / 2) * (Math.PI / 2)

const lineBetween = (from: Point, to: Point): Line => ({ x1: from.x, y1: from.y, x2: to.x, y2: to.y })

/** `spread` is replaced only to compare it with a plainer way of doing the same. */
export function layoutKnowledgeGraph(graph: KnowledgeGraph, spread = spreadLeaves): KnowledgeGraphLayout {
  const { stages, links, degrees, subject } = structureOf(graph)
  // Insertion order is the layout order: spreading moves the later leaf of an overlapping pair, so
  // filling this differently changes the picture.
  const pts = new Map<string, PlacedNode>()
  const moduleEntries: RingEntry[] = []
  const stageEntries: RingEntry[] = []

  stages.forEach(({ name, modules }, stage) => {
    const nodes = modules.flatMap(({ leaves }) => leaves)
    // An empty stage gets no labels but keeps its index, so the other arms start where they would
    // anyway.
    if (nodes.length === 0) return
    const firsts = modules.map(({ leaves }) => nodes.indexOf(leaves[0]))
    const step = GRAPH_STAGE_ARC_LENGTH / nodes.length
    // With 100 leaves the step is about 52.9, which leaves 38.9 for a label; with 220 the lower
    // limit of 36 holds.
    const labelLimit = Math.max(36, Math.min(72, step - 14))
    const places = placeAlongSpiral(
      startAngleOf(stage),
      nodes.length,
      step,
      GRAPH_SPIRAL_START_RADIUS,
      GRAPH_OUTER_RADIUS,
      GRAPH_SPIRAL_PITCH,
      new Set(firsts),
    )
    const placed = nodes.map(({ id, name, shortName, type }, at): PlacedNode => {
      const deg = degrees.get(id) ?? 0
      const label = fitNodeLabel(name, shortName, labelLimit)
      // Shifts each leaf by up to 5 units and 0.03 radians, so that the arm looks less regular.
      // The shifts hang on the id alone, and the two suffixes keep them independent of each other.
      const rad = places[at].r + 10 * (hashToUnit(`${id}r`) - 0.5)
      const ang = places[at].theta + 0.06 * (hashToUnit(`${id}a`) - 0.5)
      const { x, y } = pointAt(rad, ang)
      // Four links give a radius of 4.5 + 1.15 * 2 = 6.8; from 19 links on it stays at 9.5. The
      // label's width is taken from the final text, as it may exceed the limit.
      return { id, name, type, x, y, rr: 4.5 + Math.min(5, 1.15 * Math.sqrt(deg)), label, lw: labelWidth(label), deg }
    })
    for (const node of placed) pts.set(node.id, node)
    // Keeps the placed object itself, not its coordinates, so the line to the label starts where
    // spreading leaves the leaf.
    moduleEntries.push(...modules.map(({ name }, at) => ({ name, type: 'module' as const, leaf: placed[firsts[at]] })))
    stageEntries.push({
      name: name.replace('数学-', ''),
      type: 'stage',
      count: nodes.length,
      leaf: placed[nodes.length - 1],
    })
  })
  // Must come before the edges and the ring, which copy coordinates.
  spread([...pts.values()])

  const edges = links.flatMap(({ source, target, sourceOf }) => {
    const from = pts.get(source)
    const to = pts.get(target)
    // A link with an end that isn't placed is dropped here, though it still counts in the degree
    // of the other end.
    return from && to ? { source, target, src: sourceOf, ...lineBetween(from, to) } : []
  })
  const ring = ringOf([...moduleEntries, ...stageEntries])
  return { pts, edges, ring, stars: starField(), coreName: subject?.name ?? '数学', total: pts.size }
}

function ringOf(entries: RingEntry[]): RingLabel[] {
  return entries.map(({ leaf, ...entry }, at) => {
    // Spreads the labels evenly, beginning half a slot after the top.
    const point = pointAt(GRAPH_RING_RADIUS, -Math.PI / 2 + ((at + 0.5) / entries.length) * 2 * Math.PI)
    const across = point.x - GRAPH_CENTER
    // 1 or -1 where the label lies more beside the centre than above or below it, otherwise 0.
    const side = Math.abs(across) > Math.abs(point.y - GRAPH_CENTER) ? Math.sign(across) : 0
    const anchor = side > 0 ? 'start' : side < 0 ? 'end' : 'middle'
    // Only the text moves 5 units outwards; the line ends at the ring itself, which leaves a gap.
    return { ...entry, x: point.x + 5 * side, y: point.y, anchor, line: lineBetween(leaf, point) }
  })
}

function starField(): KnowledgeGraphLayout['stars'] {
  // A fixed seed gives the same sky each time. Another draw in between would shift all the stars
  // after it.
  const draw = mulberry32(20260827)
  return Array.from({ length: 150 }, () => ({
    x: draw() * GRAPH_BOARD_SIZE,
    y: draw() * GRAPH_BOARD_SIZE,
    size: 0.5 + 1.3 * draw(),
    opacity: 0.06 + 0.22 * draw(),
  }))
}
