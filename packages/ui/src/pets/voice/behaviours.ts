// What a pet has to say: a melody for every behaviour, and a line once it can speak.
import { entryOf } from '#domain/lookup.ts'
import { isSpeakingStage, type SpeakingStage } from './voices.ts'

export const VOICE_TIER_MAX_SECONDS = { tap: 0.62, event: 1, peak: 1.4 } as const
export const VOICE_TIER_MAX_GAIN = { tap: 0.055, event: 0.08, peak: 0.1 } as const

export interface BehaviourVoice {
  /** the melody, in semitones above the voice's pitch */
  steps: readonly number[]
  /** factor on the voice's syllable length */
  durScale: number
  gain: number
  tier: keyof typeof VOICE_TIER_MAX_SECONDS
  /** the least time between two calls of this behaviour */
  gapMs: number
  breath?: number
  /** the step to which the last syllable slides */
  glide?: number
  accents?: readonly number[]
  /** every syllable begins with the consonant */
  staccato?: boolean
  /** seconds left to the sound effect that goes before */
  delay?: number
}

const MELODIES = {
  tap: { steps: [0, 4], durScale: 1.35, gain: 0.05, tier: 'tap', gapMs: 600 },
  pet: {
    steps: [0, -2],
    durScale: 1.6,
    gain: 0.045,
    tier: 'tap',
    gapMs: 1200,
    breath: 0.06,
    glide: -4,
    accents: [1, 0.8],
  },
  feed: { steps: [2, 0, -1], durScale: 1.05, gain: 0.065, tier: 'event', gapMs: 500, staccato: true },
  clean: { steps: [0, 3], durScale: 1.3, gain: 0.06, tier: 'event', gapMs: 500, breath: 0.12, glide: -3 },
  play: { steps: [0, 4, 7], durScale: 1, gain: 0.07, tier: 'event', gapMs: 500, staccato: true },
  levelup: { steps: [0, 4, 7, 12, 7], durScale: 1.05, gain: 0.09, tier: 'peak', gapMs: 900, delay: 0.3 },
  gift: { steps: [2, 9], durScale: 1.25, gain: 0.075, tier: 'event', gapMs: 700, delay: 0.28, glide: 11 },
  greet: { steps: [0, 5], durScale: 1.25, gain: 0.05, tier: 'tap', gapMs: 8000 },
  walk: { steps: [0], durScale: 1, gain: 0.04, tier: 'tap', gapMs: 2500 },
  praise: { steps: [7], durScale: 1.2, gain: 0.05, tier: 'tap', gapMs: 700 },
  'idle:happy': { steps: [3, 6], durScale: 1.25, gain: 0.045, tier: 'tap', gapMs: 45000 },
  'idle:clingy': { steps: [2, 5], durScale: 1.45, gain: 0.045, tier: 'tap', gapMs: 45000, glide: 7 },
  'idle:bored': { steps: [-1, -3], durScale: 1.5, gain: 0.04, tier: 'tap', gapMs: 45000 },
  'idle:sleepy': {
    steps: [-3, -5],
    durScale: 1.9,
    gain: 0.038,
    tier: 'tap',
    gapMs: 45000,
    breath: 0.1,
    accents: [1, 0.6],
  },
  'idle:hungry': { steps: [0, -4], durScale: 1.6, gain: 0.045, tier: 'tap', gapMs: 45000, glide: -6 },
  'idle:dirty': { steps: [-2, -2], durScale: 1.45, gain: 0.04, tier: 'tap', gapMs: 45000, breath: 0.16 },
  'idle:sick': {
    steps: [-5, -7],
    durScale: 1.8,
    gain: 0.035,
    tier: 'tap',
    gapMs: 45000,
    breath: 0.18,
    accents: [1, 0.55],
  },
} satisfies Record<string, BehaviourVoice>

type PetBehaviour = keyof typeof MELODIES
export const BEHAVIOR_VOICES: Readonly<Record<PetBehaviour, BehaviourVoice>> = MELODIES

export const isPetVoiceBehaviour = (name: unknown): name is PetBehaviour => entryOf(BEHAVIOR_VOICES, name) !== undefined

/** A grown pet speaks like a child, a rare one like an old person. After a change: scripts/recordPetClips.ts. */
export const PET_LINES: Readonly<Record<PetBehaviour, Record<SpeakingStage, string>>> = {
  tap: { adult: '叫我吗', rare: '怎么啦' },
  pet: { adult: '再摸摸', rare: '摸摸头吧' },
  feed: { adult: '真好吃呀', rare: '吃得下啦' },
  clean: { adult: '洗干净啦', rare: '洗洗真舒服' },
  play: { adult: '陪我玩嘛', rare: '出去走走吧' },
  levelup: { adult: '我升级啦', rare: '又长进了' },
  gift: { adult: '谢谢你呀', rare: '有心了' },
  greet: { adult: '我在这儿', rare: '我在这儿呢' },
  walk: { adult: '走走走', rare: '慢慢走' },
  praise: { adult: '我很棒吧', rare: '还行吧' },
  'idle:happy': { adult: '今天真开心', rare: '今天不错' },
  'idle:clingy': { adult: '陪陪我嘛', rare: '陪我说说话' },
  'idle:bored': { adult: '好无聊啊', rare: '有点闷' },
  'idle:sleepy': { adult: '好困啊', rare: '想睡一会儿' },
  'idle:hungry': { adult: '好饿啊', rare: '该吃饭了' },
  'idle:dirty': { adult: '有点脏啦', rare: '该洗洗了' },
  'idle:sick': { adult: '我难受', rare: '身子不太爽利' },
}

export const petLineFor = (behaviour: string, stage: string) =>
  isPetVoiceBehaviour(behaviour) && isSpeakingStage(stage) ? PET_LINES[behaviour][stage] : null

export const petClipKey = (behaviour: string, stage: string) => `${behaviour.replaceAll(':', '-')}-${stage}`
