// A behaviour's melody, cut into the syllables of a species' call.
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import {
  BEHAVIOR_VOICES,
  type BehaviourVoice,
  isPetVoiceBehaviour,
  VOICE_TIER_MAX_GAIN,
  VOICE_TIER_MAX_SECONDS,
} from './behaviours.ts'
import {
  type Consonant,
  morphVoiceForStage,
  normalizeVoiceStage,
  type SpeciesVoice,
  speciesVoice,
  type Tremolo,
  type Vowel,
} from './voices.ts'

export interface Syllable {
  /** the vowel at the start, in the middle and at the end */
  v: Vowel
  vMid?: Vowel
  vTo?: Vowel
  c?: Consonant
  /** seconds */
  dur: number
  /** semitones above the voice's pitch at the start, early on and near the end */
  p: number
  pMid?: number
  glide?: number
  /** the accent: a factor on the loudness */
  a: number
  breath?: number
  am?: Tremolo
  snort?: number
}

/** Seconds between two syllables. */
export const SYLLABLE_GAP = 0.01
export const SPEECH_ONSETS: readonly Consonant[] = ['m', 'b', 'd', 'n', 'g']

/** What every shape of call is made from. */
interface Melody {
  voice: SpeciesVoice
  behaviour: BehaviourVoice
  steps: readonly number[]
  length: number
  accent: (index: number) => number
  /** chooses by the melody's direction */
  pick: (up: number, down: number, flat: number) => number
}

/** Speech stays within three semitones, and has at least three notes where the melody moves. */
function babble({ voice, behaviour, steps, length, accent, pick }: Melody): Syllable[] {
  const [first = 0, second = 0] = steps
  const notes = steps.length === 2 ? [first, first + 0.45 * (second - first), second] : steps
  const melody = notes.map((step) => first + clamp(0.55 * (step - first), -3, 3))
  const offset = [...voice.speciesKey].reduce((sum, letter) => sum + letter.charCodeAt(0), 0)
  return melody.map((p, i) => ({
    v: voice.vowels[i % voice.vowels.length],
    c: SPEECH_ONSETS[(i + offset) % SPEECH_ONSETS.length],
    dur: i === melody.length - 1 ? 1.25 * length : length,
    p,
    glide: melody[i + 1] ?? p + pick(2, -3, 2),
    a: accent(i),
    breath: behaviour.breath,
  }))
}

function speak({ voice: { vowels, onset }, behaviour, steps, length, accent, pick }: Melody): Syllable[] {
  return steps.map((p, i) => {
    const v = vowels[i === 0 ? 0 : Math.min(vowels.length - 1, 1 + (i % 2))]
    const c = i === 0 || behaviour.staccato ? onset : undefined
    const syllable = { v, c, dur: length, p, a: accent(i), breath: behaviour.breath }
    if (i < steps.length - 1) return syllable
    const vTo = vowels.at(-1) === v ? undefined : vowels.at(-1)
    return { ...syllable, vTo, dur: 1.15 * length, glide: p + pick(2, -3, 2) }
  })
}

/** "mi" and "au" in turn, always ending on "mi", "au". */
function meow({ voice, steps, length, accent, pick }: Melody): Syllable[] {
  const last = steps.length - 1
  return steps.map((step, i) => {
    const isLong = i === last || (i % 2 === 1 && i !== last - 1)
    if (!isLong) {
      const dur = clamp(0.72 * length, 0.07, 0.11)
      return { v: 'i', c: voice.onset, dur, p: step + pick(2, 0, 1), glide: step - 1, a: 0.8 * accent(i) }
    }
    return {
      v: 'a',
      vMid: 'a',
      vTo: 'u',
      c: i === 0 ? voice.onset : undefined,
      dur: clamp(1.8 * length, 0.2, 0.3),
      p: step + pick(4, 0, 1),
      pMid: step + 7,
      glide: step - 7,
      a: accent(i),
      breath: 0.05,
    }
  })
}

const bark = ({ voice, steps, length, accent, pick }: Melody): Syllable[] =>
  steps.map((step, i) => ({
    v: 'a',
    vTo: i === steps.length - 1 ? 'o' : undefined,
    c: voice.onset,
    dur: clamp(0.7 * length, 0.08, 0.11),
    p: i === 0 ? step : step + pick(1, 0, 0),
    pMid: step + 5,
    glide: step - 8,
    a: accent(i),
    breath: 0.06,
  }))

function roar({ voice, steps, length }: Melody): Syllable[] {
  const [first = 0, second = 0] = steps
  const cry: Syllable = {
    v: 'a',
    vMid: 'a',
    vTo: 'u',
    c: voice.onset,
    dur: clamp(2 * length, 0.3, 0.46),
    p: first,
    pMid: first + 2,
    glide: first - 4,
    a: 1,
    breath: 0.04,
    am: voice.am ?? { rate: 18, depth: 0.5 },
  }
  if (steps.length < 3) return [cry]
  const am = { rate: 22, depth: 0.35 }
  return [cry, { v: 'n', dur: Math.max(0.16, length), p: second - 2, glide: second - 6, a: 0.55, am }]
}

const oink = ({ steps, length, accent, pick }: Melody): Syllable[] =>
  steps.slice(0, 3).map((step, i) => ({
    v: i === 1 ? 'n' : 'o',
    c: 'n',
    dur: clamp(0.65 * length, 0.08, 0.11),
    p: i === 1 ? step + pick(2, 0, 1) : step,
    glide: step - 3,
    a: accent(i) * (i === 0 ? 1 : 0.85),
    snort: i < 2 ? 0.22 : 0.12,
  }))

const squeak = ({ voice, steps, length, accent, pick }: Melody): Syllable[] =>
  steps.slice(0, 2).map((step, i) => ({
    v: 'i',
    c: i === 0 ? voice.onset : undefined,
    dur: clamp(0.6 * length, 0.06, 0.09),
    p: step + (i === 0 ? 2 : pick(4, 1, 2)),
    glide: step + 6,
    a: accent(i),
    breath: 0.08,
  }))

function blup({ voice, steps, length }: Melody): Syllable[] {
  const [first = 0, second = 0] = steps
  const bubble: Syllable = {
    v: 'u',
    vTo: 'o',
    c: voice.onset,
    dur: clamp(1.8 * length, 0.24, 0.34),
    p: first - 2,
    pMid: first + 3,
    glide: first + 7,
    a: 1,
    breath: 0.1,
  }
  if (steps.length < 3) return [bubble]
  return [bubble, { v: 'o', dur: Math.max(0.14, 0.9 * length), p: second, glide: second + 5, a: 0.6 }]
}

const SHAPES = { speak, meow, bark, roar, oink, squeak, blup }

/** None for a call of a shape that nobody knows. */
export function planSyllables(voice: SpeciesVoice, behaviour: BehaviourVoice, durScale: number): Syllable[] {
  const { steps, accents, breath, glide } = behaviour
  const rise = steps.at(-1)! - steps[0]
  const direction = Math.abs(rise) > 0.5 ? Math.sign(rise) : 0
  const shape = voice.call === 'speak' && voice.humanized ? babble : entryOf(SHAPES, voice.call)
  if (!shape) return []
  const syllables = shape({
    voice,
    behaviour,
    steps,
    length: voice.syllable * durScale,
    accent: (i) => accents?.[i] ?? (i === 0 ? 1 : 0.92),
    pick: (up, down, flat) => (direction > 0 ? up : direction < 0 ? down : flat),
  })
  for (const syllable of syllables) {
    syllable.am ??= voice.am
    if (breath) syllable.breath = Math.min(0.5, (syllable.breath ?? 0) + breath)
  }
  const [first, last] = [syllables[0], syllables.at(-1)!]
  // The shape's own offsets must not turn the melody round.
  if (last !== first && direction !== 0 && (last.p - first.p) * direction <= 0) last.p = first.p + direction
  last.glide = glide ?? last.glide
  return syllables
}

export type CallPlan = NonNullable<ReturnType<typeof planPetCall>>

/** Null for a behaviour without a voice, or a voice without a call. */
export function planPetCall(speciesId: string | null | undefined, behavior: string, stage?: string | null) {
  if (!isPetVoiceBehaviour(behavior)) return null
  const behaviour = BEHAVIOR_VOICES[behavior]
  const { tier, gapMs, delay = 0 } = behaviour
  const voice = morphVoiceForStage(speciesVoice(speciesId), stage)
  const syllables = planSyllables(voice, behaviour, behaviour.durScale)
  if (syllables.length === 0) return null

  const silence = delay + SYLLABLE_GAP * syllables.length
  const sung = syllables.reduce((sum, { dur }) => sum + dur, 0)
  const haste = clamp((VOICE_TIER_MAX_SECONDS[tier] - silence) / sung, 0.35, 1)
  for (const syllable of syllables) syllable.dur *= haste
  return {
    speciesKey: voice.speciesKey,
    stage: normalizeVoiceStage(stage),
    behavior,
    kind: voice.kind,
    shape: voice.call,
    syllables,
    gain: Math.min(behaviour.gain, VOICE_TIER_MAX_GAIN[tier]),
    delay,
    total: Math.round((silence + sung * haste) * 1000) / 1000,
    gapMs,
    tier,
  }
}
