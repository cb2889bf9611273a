// How a rigged pet answers what happens, and what flies from it meanwhile.
import type { ParticleBurstOptions, ParticleKind } from '../particles/particleField.ts'
import type { RigOneShot, RigState } from './bindings.ts'

/** By the name of an event or the key of a built-in action. */
export const PET_EVENT_RIG_ACTIONS: Readonly<Record<string, RigOneShot>> = {
  tap: 'tap',
  feed: 'feed',
  clean: 'clean',
  play: 'play',
  levelup: 'levelup',
  correct: 'praise',
  praise: 'praise',
  'tap-bounce': 'tap',
  'feed-nom': 'feed',
  'clean-shake': 'clean',
  'play-spin': 'play',
  'levelup-cheer': 'levelup',
  'correct-cheer': 'praise',
}

type Burst = ParticleBurstOptions & { kind: ParticleKind }

/** A tap has none: its hearts fly from the pointer. */
export const RIG_ONESHOT_PARTICLES: Partial<Record<RigOneShot, Burst>> = {
  levelup: { kind: 'confetti', count: 26, power: 1.4 },
  praise: { kind: 'star', count: 10 },
  play: { kind: 'star', count: 10 },
  feed: { kind: 'crumb', count: 8 },
  clean: { kind: 'sparkle', count: 12 },
}

export const RIG_AMBIENT_PARTICLES: Partial<Record<RigState, Burst & { everyMs: number }>> = {
  sleep: { kind: 'zzz', everyMs: 2200, count: 1 },
  sick: { kind: 'drop', everyMs: 2600, count: 1 },
  happy: { kind: 'sparkle', everyMs: 1700, count: 2 },
  eat: { kind: 'crumb', everyMs: 900, count: 2 },
  clean: { kind: 'sparkle', everyMs: 420, count: 3 },
  play: { kind: 'star', everyMs: 700, count: 2 },
}
