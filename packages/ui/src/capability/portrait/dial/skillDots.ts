/*
 * Builds the SVG nodes of the skill dots once and then changes their attributes frame by frame. A
 * dot aims at its home angle plus the ring's angle, and how far it lags sets the length of its
 * trail. The caller settles the dots to place them, steps them while any still moves, and shifts
 * them when whole turns leave the ring. Hit tests use the positions last written, so they match
 * what is drawn.
 */
import { DOT_ORBIT, dialPoint } from './dialShapes.ts'
import type { SkillDotSpec } from './skillDotSpecs.ts'

const HIT_RADIUS = 18
const CORE_RADIUS = 10
const GHOSTS = 8
const SPRING = 0.42
const DAMPING = 0.72
const AT_REST = 0.02
/** Degrees. */
const TRAIL_MAX = 12
/**
 * In degrees; a trail this short or shorter is hidden.
 */
const TRAIL_MIN = 0.4
const TRAIL_STEP = 0.12

interface Dot {
  spec: SkillDotSpec
  group: SVGGElement
  ghosts: SVGCircleElement[]
  angle: number
  speed: number
  /** The length of the trail as it is drawn. */
  trail: number
  /**
   * The centre in the dial's frame as last placed; 0 until the dot is first settled or moved.
   */
  x: number
  y: number
}

export interface SkillDots {
  /** Whether any dot still moves. */
  step: (frames: number, ringAngle: number) => boolean
  settle: (ringAngle: number) => void
  /**
   * Meant for whole turns, since the drawn positions are not updated; the ring's angle has to
   * change by the same amount.
   */
  shift: (degrees: number) => void
  /** The nearest dot to a point of the dial's frame. */
  hitTest: (x: number, y: number, radius?: number) => SkillDotSpec | null
  destroy: () => void
}

/** Draws the dots and moves them without React: each hangs on the ring by its own little spring. */
export function createSkillDots(parent: SVGGElement, specs: readonly SkillDotSpec[]): SkillDots {
  const definitions = element('defs')
  // Dots of the same tone share one gradient, which keeps the ids unique within the group.
  for (const tone of new Set(specs.map((spec) => spec.tone))) definitions.append(haloGradient(tone))
  const dots = specs.map(createDot)
  // Whatever the group held before is removed, so creating the dots again doesn't double them.
  parent.replaceChildren(definitions, ...dots.map(({ group }) => group))

  const settleDot = (dot: Dot, angle: number) => {
    dot.angle = angle
    dot.speed = 0
    place(dot)
    drawTrail(dot, 0)
  }
  const stepDot = (dot: Dot, frames: number, ringAngle: number): boolean => {
    const target = dot.spec.home + ringAngle
    // Exact comparison works because settling stores the target itself with a speed of 0; a
    // resting dot then costs no DOM writes.
    if (dot.speed === 0 && dot.angle === target) return false
    // A long frame is cut into parts of at most one: 2.5 becomes 1, 1 and 0.5. Taken whole, a step
    // of 3 would damp by 0.72 × 3 = 2.16 times the speed and make the spring swing ever wider.
    for (let left = frames; left > 0; left -= 1) {
      const part = Math.min(1, left)
      dot.speed += SPRING * (target - dot.angle) * part - DAMPING * dot.speed * part
      dot.angle += dot.speed * part
    }
    const lag = target - dot.angle
    // Both have to be small: a dot that swings through its target has no lag but is still moving.
    if (Math.abs(lag) < AT_REST && Math.abs(dot.speed) < AT_REST) {
      settleDot(dot, target)
      return false
    }
    place(dot)
    drawTrail(dot, Math.min(Math.abs(lag), TRAIL_MAX))
    return true
  }

  return {
    step: (frames, ringAngle) => {
      const bounded = Math.min(3, Math.max(0.4, frames))
      let moving = false
      // Every dot must be stepped, so the loop can't stop at the first one that moves.
      for (const dot of dots) if (stepDot(dot, bounded, ringAngle)) moving = true
      return moving
    },
    settle: (ringAngle) => {
      for (const dot of dots) settleDot(dot, dot.spec.home + ringAngle)
    },
    shift: (degrees) => {
      for (const dot of dots) dot.angle += degrees
    },
    hitTest: (x, y, radius = HIT_RADIUS) => {
      let nearest: SkillDotSpec | null = null
      // Starting from the radius lets a point exactly on the edge count. At equal distance the
      // later dot wins, which is also the one painted on top.
      let least = radius
      for (const dot of dots) {
        const distance = Math.hypot(dot.x - x, dot.y - y)
        if (distance > least) continue
        least = distance
        nearest = dot.spec
      }
      return nearest
    },
    destroy: () => parent.replaceChildren(),
  }
}

/**
 * Everything is drawn around the origin; place then moves the whole group to the orbit.
 */
function createDot(spec: SkillDotSpec, index: number): Dot {
  const { key, segIdx, name, level, tone, rarity } = spec
  const group = element('g', { class: 'pt-skilldot', 'data-skill': key, 'data-seg': segIdx })
  const title = element('title')
  title.textContent = `${name} · L${level}`
  const halo = element('circle', { class: 'pt-skilldot__halo', r: 26, fill: `url(#${haloId(tone)})` })
  // A negative delay starts the animation partway, so the halos don't pulse together: the fourth
  // dot begins 1.11 seconds in.
  halo.style.animationDelay = `${(-0.37 * index).toFixed(2)}s`
  const ghosts = Array.from({ length: GHOSTS }, () =>
    element('circle', { class: 'pt-skilldot__trail', r: 0, fill: tone, opacity: 0 }),
  )
  // This is the painting order, so the core covers the near end of the trail. The level sets the
  // core's opacity: 0.692 at level 3, and 1 at level 10.
  group.append(
    element('circle', { r: HIT_RADIUS, fill: 'transparent', 'pointer-events': 'all' }),
    title,
    halo,
    ...ghosts,
    element('circle', { r: 12, fill: 'none', stroke: '#fffdf9', 'stroke-width': 5.6, opacity: 0.95 }),
    element('circle', {
      class: 'pt-skilldot__core',
      r: CORE_RADIUS,
      fill: tone,
      opacity: (0.56 + 0.044 * level).toFixed(3),
    }),
    element('circle', { r: 12, fill: 'none', stroke: rarity, 'stroke-width': 2.4, opacity: 0.95 }),
  )
  return { spec, group, ghosts, angle: spec.home, speed: 0, trail: 0, x: 0, y: 0 }
}

function place(dot: Dot): void {
  const { x, y } = dialPoint(DOT_ORBIT, dot.angle)
  dot.x = x
  dot.y = y
  // Turned as well, so that the trail follows the orbit without being drawn anew.
  dot.group.setAttribute('transform', `translate(${x.toFixed(2)} ${y.toFixed(2)}) rotate(${dot.angle.toFixed(1)})`)
}

/** The ghosts lie where the dot just was, fading; a change too small to see is not drawn. */
function drawTrail(dot: Dot, length: number): void {
  const { ghosts, trail, speed } = dot
  const isVisible = length > TRAIL_MIN
  // Small changes are skipped, except when a drawn trail has to go: from 0.45 to 0.38 is less than
  // a step, yet the ghosts must be hidden.
  if (Math.abs(length - trail) < TRAIL_STEP && (isVisible || trail === 0)) return
  dot.trail = length
  // Uses the length from before this call, which was read out before the dot was updated.
  const wasVisible = trail > TRAIL_MIN
  if (!isVisible) {
    if (wasVisible) for (const ghost of ghosts) ghost.setAttribute('r', '0')
    return
  }
  const top = dialPoint(DOT_ORBIT, 0)
  const direction = speed < 0 ? -1 : 1
  for (let place = 0; place < GHOSTS; place += 1) {
    const ghost = ghosts[place]
    const part = (place + 1) / GHOSTS
    // Reckoned from the top of the orbit, because the group's own rotation adds the dot's angle.
    // Moving clockwise with a length of 8, the fourth ghost lies 4 degrees behind.
    const { x, y } = dialPoint(DOT_ORBIT, -direction * length * part)
    ghost.setAttribute('cx', (x - top.x).toFixed(2))
    ghost.setAttribute('cy', (y - top.y).toFixed(2))
    // Size and opacity depend on the place in the row and not on the length, so they are written
    // just when the trail reappears. The radius falls to 5 at the last ghost.
    if (wasVisible) continue
    ghost.setAttribute('r', (CORE_RADIUS * (0.92 - 0.42 * part)).toFixed(2))
    ghost.setAttribute('opacity', (0.72 * (1 - (place + 1) / (GHOSTS + 1)) ** 0.95).toFixed(3))
  }
}

/**
 * Drops the hash sign and other characters that would break the url reference: #868e96 gives
 * pt-halo-868e96.
 */
const haloId = (tone: string) => `pt-halo-${tone.replace(/[^a-z0-9]/gi, '')}`

function haloGradient(tone: string): SVGElement {
  const gradient = element('radialGradient', { id: haloId(tone) })
  for (const [offset, opacity] of [
    ['0%', 0.5],
    ['45%', 0.16],
    ['100%', 0],
  ] as const) {
    gradient.append(element('stop', { offset, 'stop-color': tone, 'stop-opacity': opacity }))
  }
  return gradient
}

function element<Name extends keyof SVGElementTagNameMap>(
  name: Name,
  attributes: Record<string, string | number> = {},
): SVGElementTagNameMap[Name] {
  // The namespace is needed: nodes made with plain createElement would be HTML elements and
  // wouldn't be drawn inside an SVG.
  const node = document.createElementNS('http://www.w3.org/2000/svg', name)
  for (const [key, value] of Object.entries(attributes)) node.setAttribute(key, String(value))
  return node
}
