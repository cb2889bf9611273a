import { clamp } from '#domain/numbers.ts'
import type { RootWord, TreeNode } from '#service/api/englishTreeApi.ts'
import { segmentEnd } from '../model/curve.ts'
import { arcLengthTo, nearestPointOnSegment, segmentPointAt, segmentTangentAt } from '../model/segments.ts'
import { type TreeViewport, usableScale, type ViewSize, worldToScreen, worldWindow } from '../model/viewport.ts'
import { type Context, inWindow, traceDisc } from './frame.ts'
import { advanceWalker, buildSegmentGraph, type GraphSegment, type Walker } from './segmentGraph.ts'

const PARTICLE_COLOURS = ['#8fbe5e', '#6aa63f', '#b7d391', '#e8b44a']
/** A frame at 60 a second, in which the speeds are given. */
export const FRAME_MS = 16.7
const SPAWN_MS = 60
const FADE_MS = 700
const SHORTEST_PX = 12
const OUTSIDE_PX = 6

interface Particle extends Walker {
  /** Screen pixels per frame. */
  risePx: number
  /** Sideways from the curve, in world units. */
  off: number
  life: number
  ttl: number
  r: number
  color: string
}

export interface FlowScene {
  size: ViewSize
  vp: TreeViewport
  nodes: readonly TreeNode[]
  words: readonly RootWord[]
}

interface InView {
  branches: GraphSegment[]
  words: RootWord[]
  any: boolean
}

export const particleCapacity = (userAgent: string): number => (/android/i.test(userAgent) ? 40 : 120)

/** The dots that rise from the root words into the crown. */
export class TreeFlow {
  readonly particles: Particle[] = []
  /** Frame time that no particle was made from yet. */
  spawnTime = 0
  private readonly pool: Particle[] = []
  private scene: FlowScene | null = null
  private graph: GraphSegment[] = []
  private seen: InView | null = null
  private wordStarts = new Map<RootWord, { seg: GraphSegment; t: number } | null>()

  constructor(
    private readonly capacity: number,
    private readonly random: () => number = Math.random,
  ) {}

  show(scene: FlowScene): void {
    if (scene.nodes !== this.scene?.nodes) {
      this.graph = buildSegmentGraph(scene.nodes)
      this.wordStarts.clear()
    }
    this.scene = scene
    this.seen = null
  }

  get inView(): InView {
    this.seen ??= this.findInView()
    return this.seen
  }

  private findInView(): InView {
    if (!this.scene) return { branches: [], words: [], any: false }
    const { vp, size, words } = this.scene
    const window = worldWindow(vp, size)
    const segments = this.graph.filter(({ node, len }) => {
      if (len * vp.scale < SHORTEST_PX) return false
      const [endX, endY] = segmentEnd(node)
      return (
        Math.max(node.x, endX) >= window.wLeft &&
        Math.min(node.x, endX) <= window.wRight &&
        Math.max(node.y, endY) >= window.wBottom &&
        Math.min(node.y, endY) <= window.wTop
      )
    })
    const near = words.filter(({ x, y }) => inWindow(window, x, y))
    return { branches: segments.filter(({ root }) => !root), words: near, any: segments.length + near.length > 0 }
  }

  /** Moves and draws every particle, then makes new ones. */
  frame(ctx: Context, step: number): void {
    if (!this.scene) return
    const { vw, vh } = this.scene.size
    ctx.clearRect(0, 0, vw, vh)
    for (let k = this.particles.length - 1; k >= 0; k--) {
      const particle = this.particles[k]
      particle.life += step
      if (particle.life < particle.ttl) {
        this.move(ctx, particle, step, this.scene)
        continue
      }
      this.particles.splice(k, 1)
      if (this.pool.length < this.capacity) this.pool.push(particle)
    }
    ctx.globalAlpha = 1
    if (!this.inView.any) {
      this.spawnTime = 0
      return
    }
    this.spawnTime += step
    while (this.spawnTime >= SPAWN_MS && this.particles.length < this.capacity) {
      this.spawnTime -= SPAWN_MS
      this.spawn(this.scene)
    }
    this.spawnTime = Math.min(this.spawnTime, 2 * SPAWN_MS)
  }

  private move(ctx: Context, particle: Particle, step: number, { vp, size }: FlowScene): void {
    advanceWalker(particle, (particle.risePx / usableScale(vp.scale)) * (step / FRAME_MS), this.random)
    const { seg, t, off, r, color } = particle
    if (!seg) return
    const [x, y] = segmentPointAt(seg.node, t)
    const [tx, ty] = segmentTangentAt(seg.node, t)
    const length = Math.hypot(tx, ty) || 1
    const ux = tx / length
    const uy = ty / length
    const at = worldToScreen([x - uy * off, y + ux * off], vp, size)
    if (at.x < -OUTSIDE_PX || at.x > size.vw + OUTSIDE_PX) return
    if (at.y < -OUTSIDE_PX || at.y > size.vh + OUTSIDE_PX) return
    const alpha = 0.9 * Math.min(1, (particle.ttl - particle.life) / FADE_MS)
    const dot = (dotX: number, dotY: number, radius: number, opacity: number) => {
      ctx.beginPath()
      traceDisc(ctx, dotX, dotY, radius)
      ctx.globalAlpha = opacity
      ctx.fill()
    }
    ctx.fillStyle = color
    dot(at.x - ux * seg.dir * 7, at.y + uy * seg.dir * 7, 0.62 * r, 0.32 * alpha)
    dot(at.x, at.y, r, alpha)
  }

  private spawn(scene: FlowScene): void {
    const start = this.chooseStart()
    if (!start) return
    const { scale } = scene.vp
    const random = this.random
    const particle: Particle = Object.assign(this.pool.pop() ?? ({} as Particle), {
      ...start,
      stalled: false,
      risePx: 0.35 + 0.55 * random(),
      off: ((random() - 0.5) * 10) / usableScale(scale),
      life: 0,
      ttl: 2600 + 1800 * random(),
      r: 2 + 2.4 * random(),
      color: PARTICLE_COLOURS[Math.floor(random() * PARTICLE_COLOURS.length)],
    })
    if (start.seg.root) timeToCrown(particle, start, scale)
    this.particles.push(particle)
  }

  private chooseStart(): { seg: GraphSegment; t: number } | null {
    const { branches, words } = this.inView
    const pick = <Item>(items: readonly Item[]) => items[Math.floor(this.random() * items.length)]
    if (words.length > 0 && (branches.length === 0 || this.random() < 0.5)) {
      const start = this.nearestRoot(pick(words))
      if (start) return start
    }
    return branches.length > 0 ? { seg: pick(branches), t: this.random() } : null
  }

  private nearestRoot(word: RootWord): { seg: GraphSegment; t: number } | null {
    const known = this.wordStarts.get(word)
    if (known !== undefined) return known
    let found: { seg: GraphSegment; t: number } | null = null
    let least = Number.POSITIVE_INFINITY
    for (const seg of this.graph) {
      if (!seg.root) continue
      const { d, t } = nearestPointOnSegment(seg.node, word.x, word.y)
      if (d < least) {
        least = d
        found = { seg, t }
      }
    }
    this.wordStarts.set(word, found)
    return found
  }
}

/** Gives a particle that starts on a root the speed and the life to reach the crown. */
function timeToCrown(particle: Particle, start: { seg: GraphSegment; t: number }, scale: number): void {
  let seg: GraphSegment | null = start.seg
  let t = start.t
  let length = 0
  for (let step = 0; seg?.root && step < 64; step++) {
    length += arcLengthTo(seg.node, t)
    t = seg.attachT
    seg = seg.parent
  }
  if (!seg || seg.root || length <= 0) return
  const path = length * scale
  particle.risePx = Math.min(2.6, Math.max(particle.risePx, path / (6000 / FRAME_MS)))
  particle.ttl = clamp((path / particle.risePx) * FRAME_MS * 1.3 + FADE_MS, 2600, 9000)
}
