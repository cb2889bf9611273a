// Which part plays which clip, in every state a pet can be in.
import type { PetMood } from '../data/moods.ts'
import { RIG_CLIPS, type RigClipName } from './clips.ts'
import type { RigTarget } from './parts.ts'

export interface RigBindingOptions {
  /** in place of the clip's own */
  dur?: number
  easing?: string
  /** a negative delay starts part-way into the cycle */
  delayMs?: number
}

export type RigBinding = readonly [part: RigTarget, clip: RigClipName, options?: RigBindingOptions]

type RigLoopState = 'walk' | 'happy' | 'eat' | 'clean' | 'play' | 'sleep' | 'sick' | 'bored'
export type RigState = 'idle' | RigLoopState
export type RigOneShot = 'tap' | 'feed' | 'clean' | 'play' | 'levelup' | 'praise'

const MOOD_STATES: Partial<Record<string, RigState>> = {
  sick: 'sick',
  sleepy: 'sleep',
  hungry: 'eat',
  dirty: 'clean',
  happy: 'happy',
  bored: 'bored',
} satisfies Partial<Record<PetMood, RigState>>

export const rigStateOfMood = (mood: PetMood): RigState => MOOD_STATES[mood] ?? 'idle'

/** An idle pet. */
export const RIG_BASE_BINDINGS: readonly RigBinding[] = [
  ['root', 'breathe'],
  ['eyes', 'blink'],
]

/** What goes on for as long as a state lasts. */
export const RIG_STATE_LOOPS: Record<RigLoopState, readonly RigBinding[]> = {
  walk: [
    ['root', 'walkBob'],
    ['body', 'torsoBreath', { dur: 1080 }],
    ['head', 'headBob'],
    ['legL', 'legStepA'],
    ['footL', 'shoePlantA'],
    ['legR', 'legStepB'],
    ['footR', 'shoePlantB'],
    ['armL', 'armSwingA'],
    ['armR', 'armSwingB'],
    ['eyes', 'blinkFast'],
    ['earL', 'earSway', { delayMs: -300 }],
    ['earR', 'earSway', { delayMs: -1500 }],
    ['hair', 'hairFlick'],
    ['tail', 'tailWag'],
    ['shadow', 'shadowPulse', { dur: 520 }],
    ['fx', 'fxFloat'],
  ],
  happy: [
    ['root', 'breathe'],
    ['body', 'torsoBreath', { dur: 1250 }],
    ['eyes', 'blink'],
    ['shadow', 'shadowPulse', { dur: 980 }],
  ],
  eat: [
    ['root', 'breathe'],
    ['body', 'torsoBreath', { dur: 1400 }],
    ['eyes', 'blink'],
    ['shadow', 'shadowPulse'],
  ],
  clean: [
    ['root', 'breathe'],
    ['body', 'torsoBreath', { dur: 1200 }],
    ['eyes', 'blink'],
  ],
  play: [
    ['root', 'breathe'],
    ['body', 'torsoBreath', { dur: 1250 }],
    ['eyes', 'blink'],
    ['shadow', 'shadowPulse', { dur: 1100 }],
  ],
  sleep: [
    ['root', 'sleepBody'],
    ['eyes', 'eyesShut'],
    ['head', 'headTilt', { dur: 6200 }],
    ['earL', 'earDroop'],
    ['earR', 'earDroop', { delayMs: -1400 }],
    ['hair', 'hairDroop'],
    ['tail', 'tailDroop'],
    ['armL', 'armTuck'],
    ['armR', 'armTuck', { delayMs: -900 }],
    ['legL', 'legTuck'],
    ['footL', 'legTuck'],
    ['legR', 'legTuck', { delayMs: -1200 }],
    ['footR', 'legTuck', { delayMs: -1200 }],
    ['shadow', 'shadowPulse', { dur: 5600 }],
    ['fx', 'fxFloat'],
  ],
  sick: [
    ['root', 'sickShiver'],
    ['eyes', 'blink', { dur: 6400 }],
    ['head', 'headShake', { dur: 3200 }],
    ['earL', 'earDroop'],
    ['earR', 'earDroop', { delayMs: -1200 }],
    ['hair', 'hairDroop'],
    ['tail', 'tailDroop'],
    ['armL', 'armTuck', { dur: 4200 }],
    ['armR', 'armTuck', { dur: 4200, delayMs: -1100 }],
    ['legL', 'legTuck', { dur: 4600 }],
    ['footL', 'legTuck', { dur: 4600 }],
    ['legR', 'legTuck', { dur: 4600, delayMs: -1300 }],
    ['footR', 'legTuck', { dur: 4600, delayMs: -1300 }],
    ['fx', 'fxFloat', { dur: 3600 }],
  ],
  bored: [
    ['root', 'breatheSlow', { dur: 6200 }],
    ['eyes', 'blink', { dur: 6000 }],
    ['head', 'headTilt', { dur: 5600 }],
    ['earL', 'earDroop'],
    ['earR', 'earDroop', { delayMs: -1600 }],
    ['hair', 'hairDroop'],
    ['tail', 'tailDroop'],
    ['armL', 'armTuck', { dur: 5400 }],
    ['armR', 'armTuck', { dur: 5400, delayMs: -1500 }],
    ['fx', 'fxFade'],
  ],
}

/** What a state begins with, a few times over. */
export const RIG_MOOD_OVERLAYS: Partial<Record<RigState, readonly RigBinding[]>> = {
  happy: [
    ['root', 'bounce'],
    ['head', 'headNod'],
    ['armL', 'armUp'],
    ['armR', 'armWave', { delayMs: -260 }],
    ['legL', 'legBend'],
    ['footL', 'legBend'],
    ['legR', 'legBend', { delayMs: -240 }],
    ['footR', 'legBend', { delayMs: -240 }],
    ['eyes', 'eyesSquint'],
    ['earL', 'earPerk', { delayMs: -200 }],
    ['earR', 'earPerk', { delayMs: -900 }],
    ['hair', 'hairFlick'],
    ['tail', 'tailWag'],
    ['fx', 'fxPulse'],
  ],
  eat: [
    ['root', 'chewBody'],
    ['mouth', 'chew'],
    ['head', 'headNod', { dur: 1400 }],
    ['armL', 'armReach'],
    ['armR', 'armReach', { delayMs: -180 }],
    ['earL', 'earSway'],
    ['earR', 'earTwitch', { delayMs: -1200 }],
    ['hair', 'hairFlick', { delayMs: -1600 }],
    ['tail', 'tailWagSlow'],
    ['fx', 'fxPulse'],
  ],
  clean: [
    ['root', 'cleanShake'],
    ['armL', 'armIdleA', { dur: 880 }],
    ['armR', 'armIdleB', { dur: 880, delayMs: -180 }],
    ['earL', 'earFlick', { delayMs: -400 }],
    ['earR', 'earFlick', { delayMs: -1000 }],
    ['hair', 'hairFlick'],
    ['tail', 'tailWag'],
    ['fx', 'fxPulse'],
  ],
  play: [
    ['root', 'playHop'],
    ['mouth', 'pant'],
    ['head', 'headNod', { dur: 1100 }],
    ['armL', 'armWave', { delayMs: -120 }],
    ['armR', 'armUp', { delayMs: -520 }],
    ['legL', 'legBend'],
    ['footL', 'legBend'],
    ['legR', 'legBend', { delayMs: -200 }],
    ['footR', 'legBend', { delayMs: -200 }],
    ['tail', 'tailWhip'],
    ['earL', 'earPerk', { delayMs: -300 }],
    ['earR', 'earPerk', { delayMs: -800 }],
    ['hair', 'hairFlick'],
    ['fx', 'fxPulse'],
  ],
  bored: [
    ['legL', 'shoeStomp', { dur: 2400 }],
    ['footL', 'shoeStomp', { dur: 2400 }],
  ],
}

export const RIG_OVERLAY_DURATIONS_MS: Partial<Record<RigState, number>> = {
  happy: 3800,
  eat: 2400,
  clean: 2600,
  play: 3800,
  bored: 5000,
}

/** Answers to what happens, over whatever state is showing. */
export const RIG_ONESHOT_ACTIONS: Record<RigOneShot, readonly RigBinding[]> = {
  tap: [
    ['root', 'onceTap'],
    ['earL', 'onceNudge'],
    ['earR', 'onceNudge', { delayMs: -80 }],
    ['hair', 'onceNudge'],
    ['armL', 'onceNudge', { delayMs: -60 }],
    ['armR', 'onceNudge', { delayMs: -110 }],
    ['legL', 'onceNudge', { delayMs: -90 }],
    ['legR', 'onceNudge', { delayMs: -130 }],
    ['eyes', 'onceBlink'],
    ['fx', 'oncePop'],
  ],
  feed: [
    ['root', 'onceChewBob'],
    ['mouth', 'onceChew'],
    ['armL', 'onceNudge', { delayMs: -70 }],
    ['armR', 'onceNudge', { delayMs: -130 }],
    ['eyes', 'onceBlink'],
    ['fx', 'oncePop'],
  ],
  clean: [
    ['root', 'onceShake'],
    ['earL', 'onceNudge'],
    ['earR', 'onceNudge', { delayMs: -120 }],
    ['armL', 'onceNudge', { delayMs: -80 }],
    ['armR', 'onceNudge', { delayMs: -140 }],
    ['fx', 'oncePop'],
  ],
  play: [
    ['root', 'onceHop'],
    ['legL', 'onceStep'],
    ['footL', 'onceStep'],
    ['legR', 'onceStep', { delayMs: -180 }],
    ['footR', 'onceStep', { delayMs: -180 }],
    ['armL', 'onceNudge', { delayMs: -120 }],
    ['armR', 'onceNudge', { delayMs: -200 }],
    ['fx', 'oncePop'],
  ],
  levelup: [
    ['root', 'onceCheer'],
    ['armL', 'oncePawsUp'],
    ['armR', 'oncePawsUp', { delayMs: -140 }],
    ['earL', 'onceNudge'],
    ['earR', 'onceNudge', { delayMs: -120 }],
    ['hair', 'onceNudge'],
    ['eyes', 'onceBlink'],
    ['fx', 'oncePop'],
  ],
  praise: [
    ['root', 'onceBounce'],
    ['armL', 'oncePawsUp', { dur: 1000 }],
    ['armR', 'onceNudge', { delayMs: -100 }],
    ['earL', 'onceNudge'],
    ['earR', 'onceNudge', { delayMs: -100 }],
    ['eyes', 'onceBlink'],
    ['fx', 'oncePop'],
  ],
}

export const RIG_BLIP_KINDS = ['ear', 'tail', 'look', 'head', 'hair', 'stretch', 'sway', 'hop', 'toe'] as const
export type RigBlip = (typeof RIG_BLIP_KINDS)[number]

/** The pause between two small movements of an idle pet. */
export const RIG_BLIP_INTERVAL_MS = [8000, 18000] as const

export const RIG_IDLE_BLIPS: Record<RigBlip, readonly RigBinding[]> = {
  ear: [
    ['earL', 'blipEar'],
    ['earR', 'blipEar', { delayMs: -90 }],
  ],
  tail: [['tail', 'blipTail']],
  look: [['eyes', 'eyesLook']],
  head: [['head', 'blipHead']],
  hair: [['hair', 'blipHair']],
  stretch: [['body', 'blipStretch']],
  sway: [['root', 'idleSway']],
  hop: [['root', 'idleBob']],
  toe: [
    ['legL', 'shoeTap'],
    ['footL', 'shoeTap'],
  ],
}

const eachBlip = <T>(read: (bindings: readonly RigBinding[]) => T) =>
  Object.fromEntries(RIG_BLIP_KINDS.map((kind) => [kind, read(RIG_IDLE_BLIPS[kind])])) as Record<RigBlip, T>

export const RIG_BLIP_DURATIONS = eachBlip((bindings) => Math.max(...bindings.map(([, clip]) => RIG_CLIPS[clip].dur)))
export const RIG_BLIP_PARTS = eachBlip((bindings) => bindings.flatMap(([part]) => (part === 'root' ? [] : [part])))
