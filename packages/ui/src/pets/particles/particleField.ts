// Small things that fly out of a pet, fall and fade. Records are used again, so that a steady stream allocates nothing.
import { entryOf } from '#domain/lookup.ts'
import { pickRandom, randomBetween } from '../random.ts'

export const PARTICLE_PALETTES = {
  heart: ['#FF6B95', '#FF9BB5', '#FF4D7E'],
  star: ['#FFC93C', '#FFE28A', '#FFB300'],
  sparkle: ['#FFF3B0', '#FFFFFF', '#BFE3FF'],
  zzz: ['rgba(255,255,255,0.92)'],
  drop: ['#7FC6FF', '#5FAEFF'],
  crumb: ['#D9A05B', '#C98C45', '#EDC08A'],
  confetti: ['#FF6B95', '#FFC93C', '#6BE3A0', '#7FC6FF', '#C79BFF'],
  leaf: ['#7FD68B', '#A8E6A3'],
}

export type ParticleKind = keyof typeof PARTICLE_PALETTES

export interface ParticleBurstOptions {
  count?: number
  power?: number
  /** in the layer's pixels */
  x?: number
  y?: number
  /** one of a stream that goes on for as long as the pet feels so */
  isAmbient?: boolean
}

/** Pixels and radians; speeds are per frame of `FRAME_MS`, `life` and `ttl` in milliseconds. */
export interface Particle {
  kind: ParticleKind
  x: number
  y: number
  vx: number
  vy: number
  life: number
  ttl: number
  r: number
  rot: number
  vr: number
  g: number
  color: string
}

export const FRAME_MS = 16.7

const PLAIN = { count: 8, speed: [0.5, 2], lift: 0.35, ttl: [900, 1800], radius: 2.2, gravity: 0.02 }
const HABITS: Partial<Record<ParticleKind, typeof PLAIN>> = {
  heart: { ...PLAIN, lift: 0.9, radius: 3.4 },
  star: { ...PLAIN, lift: 0.9, radius: 3.4 },
  zzz: { ...PLAIN, count: 1, ttl: [2100, 2100], radius: 3.6 },
  crumb: { ...PLAIN, gravity: 0.14 },
  confetti: { ...PLAIN, count: 22, speed: [1.6, 4.2], radius: 2.6, gravity: 0.11 },
  leaf: { ...PLAIN, gravity: 0.03 },
}

const blank = (): Particle => ({
  kind: 'leaf',
  x: 0,
  y: 0,
  vx: 0,
  vy: 0,
  life: 0,
  ttl: 0,
  r: 0,
  rot: 0,
  vr: 0,
  g: 0,
  color: '',
})

export class ParticleField {
  readonly live: Particle[] = []
  /** Records are made only when none is free, so both lists together stay within the cap. */
  private readonly free: Particle[] = []

  constructor(
    private readonly size: number,
    private readonly cap: number,
  ) {}

  burst(kind: ParticleKind, options: ParticleBurstOptions = {}) {
    const { size, live } = this
    const habit = entryOf(HABITS, kind) ?? PLAIN
    const palette = entryOf(PARTICLE_PALETTES, kind) ?? PARTICLE_PALETTES.sparkle
    const { count = habit.count, power = 1, x = 0.5 * size, y = 0.42 * size } = options
    for (let made = 0; made < count && live.length < this.cap; made++) {
      const particle = this.free.pop() ?? blank()
      const angle = kind === 'zzz' ? -Math.PI / 2 : randomBetween(0, 2 * Math.PI)
      const speed = randomBetween(habit.speed[0], habit.speed[1]) * power
      particle.kind = kind
      particle.x = x + randomBetween(-0.08, 0.08) * size
      particle.y = y + randomBetween(-0.05, 0.05) * size
      particle.vx = Math.cos(angle) * speed
      particle.vy = Math.sin(angle) * speed - habit.lift * power
      particle.life = 0
      particle.ttl = randomBetween(habit.ttl[0], habit.ttl[1])
      particle.r = habit.radius + randomBetween(0, 2.2)
      particle.rot = randomBetween(0, Math.PI)
      particle.vr = randomBetween(-0.08, 0.08)
      particle.g = habit.gravity
      particle.color = pickRandom(palette)
      live.push(particle)
    }
  }

  advance(ms: number) {
    const { live } = this
    const frames = ms / FRAME_MS
    let kept = 0
    for (const particle of live) {
      particle.life += ms
      if (particle.life >= particle.ttl) {
        this.free.push(particle)
        continue
      }
      particle.vy += particle.g * frames
      particle.vx *= 0.995
      particle.x += particle.vx * frames
      particle.y += particle.vy * frames
      particle.rot += particle.vr * frames
      live[kept++] = particle
    }
    live.length = kept
  }
}
