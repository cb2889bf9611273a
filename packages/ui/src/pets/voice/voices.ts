// How each species sounds, and what growing up does to a voice.
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import type { VOWEL_FORMANTS } from '#kit/sound/formantVoice.ts'

export type Vowel = keyof typeof VOWEL_FORMANTS
export type Consonant = 'm' | 'n' | 'b' | 'd' | 'g' | 'r' | 's' | 'sh' | 'f' | 'h'
export type Tremolo = { rate: number; depth: number }

export interface SpeciesVoice {
  speciesKey: string
  call: 'speak' | 'squeak' | 'meow' | 'bark' | 'roar' | 'oink' | 'blup'
  kind: 'human' | 'creature'
  /** the base pitch, in hertz */
  f0: number
  /** above 1 a smaller, brighter throat */
  formantScale: number
  rasp: number
  breath: number
  vibratoRate: number
  vibratoDepth: number
  /** the base length of a syllable, in seconds */
  syllable: number
  level: number
  vowels: readonly Vowel[]
  onset: Consonant
  /** low-pass, in hertz */
  lp?: number
  am?: Tremolo
  /** every syllable ends in pops */
  bubble?: boolean
  /** how sharp the formants are */
  q?: number
  /** babbles in human syllables */
  humanized?: boolean
}

// biome-ignore format: the columns of the table
const voice = (
  speciesKey: string, call: SpeciesVoice['call'], kind: SpeciesVoice['kind'], f0: number, formantScale: number,
  rasp: number, breath: number, vibratoRate: number, vibratoDepth: number, syllable: number, level: number,
  vowels: Vowel[], onset: Consonant, more?: Partial<SpeciesVoice>,
): [string, SpeciesVoice] => [speciesKey, {
  speciesKey, call, kind, f0, formantScale, rasp, breath, vibratoRate, vibratoDepth, syllable, level, vowels, onset, ...more,
}]

// biome-ignore format: a table
export const SPECIES_VOICES: Readonly<Record<string, SpeciesVoice>> = Object.fromEntries([
  voice('xuezi', 'speak', 'human', 340, 1.16, 0.1, 0.1, 4.6, 0.014, 0.13, 0.96, ['a', 'o', 'e'], 'h'),
  voice('tuantu', 'squeak', 'creature', 520, 1.34, 0.06, 0.14, 5, 0.02, 0.11, 1.7, ['i', 'n'], 'n'),
  voice('xingmi', 'meow', 'creature', 470, 1.24, 0.1, 0.16, 5.6, 0.024, 0.12, 0.67, ['i', 'a'], 'm'),
  voice('chaizi', 'bark', 'creature', 320, 0.96, 0.16, 0.12, 4.2, 0.016, 0.1, 0.77, ['a', 'o'], 'b'),
  voice('longlong', 'roar', 'creature', 165, 0.72, 0.38, 0.12, 3.4, 0.012, 0.17, 1.18, ['a', 'u'], 'g', { lp: 4200 }),
  voice('xiaoxiao', 'speak', 'human', 380, 1.2, 0.34, 0.16, 8.6, 0.028, 0.1, 1.09, ['i', 'e', 'a'], 's', { am: { rate: 32, depth: 0.18 } }),
  voice('maimai', 'speak', 'human', 300, 1.02, 0.12, 0.08, 4.2, 0.012, 0.14, 0.83, ['a', 'e', 'o'], 'h'),
  voice('xueqiu', 'meow', 'creature', 430, 1.18, 0.08, 0.2, 4.8, 0.02, 0.13, 0.76, ['u', 'n'], 'n', { am: { rate: 26, depth: 0.2 } }),
  voice('naitang', 'meow', 'creature', 560, 1.4, 0.06, 0.2, 5.2, 0.022, 0.1, 0.62, ['i', 'n'], 'm'),
  voice('banban', 'roar', 'creature', 210, 0.8, 0.3, 0.1, 3.8, 0.014, 0.16, 1.1, ['a', 'o'], 'g', { am: { rate: 20, depth: 0.45 } }),
  voice('dodo', 'oink', 'creature', 300, 1.05, 0.12, 0.1, 4.6, 0.018, 0.11, 0.68, ['o', 'n'], 'n'),
  voice('juzi', 'squeak', 'creature', 420, 1.12, 0.14, 0.12, 5, 0.02, 0.12, 1.9, ['i', 'u'], 'h'),
  voice('paopao', 'blup', 'creature', 480, 1.22, 0.05, 0.3, 3, 0.04, 0.15, 0.74, ['u', 'o'], 'b', { bubble: true }),
  voice('linlin', 'squeak', 'creature', 500, 1.1, 0.09, 0.17, 5.4, 0.022, 0.098, 0.95, ['i', 'n'], 's'),
])

/** With or without the "sp_"; a species without a voice of its own sounds like the first pet. */
export const speciesVoice = (speciesId: string | null | undefined) =>
  entryOf(SPECIES_VOICES, speciesId?.trim().replace(/^sp_/, '')) ?? SPECIES_VOICES.xuezi!

export const PET_VOICE_STAGES = ['egg', 'juvenile', 'adult', 'rare'] as const
export type VoiceStage = (typeof PET_VOICE_STAGES)[number]
export type SpeakingStage = 'adult' | 'rare'

export function normalizeVoiceStage(stage: string | null | undefined): VoiceStage {
  const name = stage?.trim()
  return isOneOf(PET_VOICE_STAGES, name) ? name : 'juvenile'
}

export const isSpeakingStage = (stage: unknown): stage is SpeakingStage => stage === 'adult' || stage === 'rare'

/** `syllable`, `breath`, `vibrato`, `amScale` and `level` are factors on the species' values. */
interface StageMorph extends Partial<Pick<SpeciesVoice, 'call' | 'kind' | 'vibratoRate' | 'q' | 'lp'>> {
  f0Target: number
  formantTarget: number
  raspTarget: number
  /** how much of the species survives the pull toward the targets */
  pull: number
  syllable: number
  breath: number
  breathMin?: number
  vibrato: number
  amScale?: number
  level: number
  /** evens out the species' loudness */
  levelFix?: Record<string, number>
}

// biome-ignore format: a table
export const STAGE_VOICE_MORPH: Readonly<Record<VoiceStage, StageMorph>> = {
  egg: {
    f0Target: 200, formantTarget: 0.9, pull: 0.25, syllable: 0.85, breath: 0.35, raspTarget: 0.3, vibrato: 0.6,
    amScale: 0.5, level: 0.85, lp: 1300,
  },
  juvenile: { f0Target: 1, formantTarget: 1, pull: 1, syllable: 1, breath: 1, raspTarget: 0, vibrato: 1, level: 1 },
  adult: {
    call: 'speak', kind: 'human', f0Target: 270, formantTarget: 1.18, pull: 0.26, syllable: 0.95, breath: 0.7,
    breathMin: 0.04, raspTarget: 0.09, vibrato: 0.5, vibratoRate: 5.5, amScale: 0.25, level: 1.2, q: 8.6,
    levelFix: {
      xuezi: 0.48, tuantu: 0.54, xingmi: 1.78, longlong: 0.58, xiaoxiao: 0.61, maimai: 0.52, xueqiu: 1.29,
      naitang: 2.14, banban: 0.54, dodo: 0.82, juzi: 0.45, paopao: 1.53,
    },
  },
  rare: {
    call: 'speak', kind: 'human', f0Target: 175, formantTarget: 1.02, pull: 0.26, syllable: 1.25, breath: 1.6,
    breathMin: 0.26, raspTarget: 0.26, vibrato: 2.2, vibratoRate: 5.2, amScale: 0.15, level: 1.15, q: 7.4, lp: 4200,
    levelFix: { tuantu: 0.51, xingmi: 1.78, chaizi: 1.26, xueqiu: 1.44, naitang: 1.86, dodo: 1.56, juzi: 0.47, paopao: 1.32 },
  },
}

export const HUMAN_VOWELS: readonly Vowel[] = ['a', 'e', 'o']

export function morphVoiceForStage(voice: SpeciesVoice, stage: string | null | undefined): SpeciesVoice {
  const morph = STAGE_VOICE_MORPH[normalizeVoiceStage(stage)]
  // A young pet has its species' voice as it is.
  if (morph.pull === 1) return voice
  const toward = (value: number, target: number) => target * (value / target) ** morph.pull
  return {
    ...voice,
    ...(morph.kind === 'human' && { vowels: HUMAN_VOWELS, bubble: undefined, humanized: true }),
    call: morph.call ?? voice.call,
    kind: morph.kind ?? voice.kind,
    f0: Math.max(50, toward(voice.f0, morph.f0Target)),
    formantScale: toward(voice.formantScale, morph.formantTarget),
    syllable: voice.syllable * morph.syllable,
    breath: clamp(voice.breath * morph.breath, morph.breathMin ?? 0, 0.32),
    rasp: clamp(toward(voice.rasp, morph.raspTarget), 0, 0.4),
    vibratoDepth: voice.vibratoDepth * morph.vibrato,
    vibratoRate: morph.vibratoRate ?? voice.vibratoRate,
    am: voice.am && { rate: voice.am.rate, depth: voice.am.depth * (morph.amScale ?? 1) },
    level: voice.level * morph.level * (morph.levelFix?.[voice.speciesKey] ?? 1),
    lp: voice.lp && morph.lp ? Math.min(voice.lp, morph.lp) : (voice.lp ?? morph.lp),
    q: morph.q ?? voice.q,
  }
}

/** The species' keys from the lowest voice to the highest. */
const rankVoicePitches = (stage: SpeakingStage) =>
  Object.values(SPECIES_VOICES)
    .map((voice) => morphVoiceForStage(voice, stage))
    .sort((a, b) => a.f0 - b.f0 || a.speciesKey.localeCompare(b.speciesKey))
    .map(({ speciesKey }) => speciesKey)

const ranks: Partial<Record<SpeakingStage, string[]>> = {}

/** 0 for the lowest voice, 1 for the highest: it tells the species apart when all say the same recorded line. */
function pitchShare(speciesKey: string, stage: SpeakingStage) {
  ranks[stage] ??= rankVoicePitches(stage)
  const rank = ranks[stage].indexOf(speciesKey)
  return rank < 0 ? 0.5 : rank / (ranks[stage].length - 1)
}

export function speechPitchFor(speciesKey: string, stage: SpeakingStage) {
  const share = pitchShare(speciesKey, stage)
  return stage === 'adult' ? { pitch: 1.02 + 0.46 * share, rate: 1 } : { pitch: 0.68 + 0.3 * share, rate: 0.82 }
}

export function clipRateFor(speciesKey: string, stage: SpeakingStage) {
  const share = pitchShare(speciesKey, stage)
  return stage === 'adult' ? 0.94 + 0.12 * share : 0.9 + 0.1 * share
}
