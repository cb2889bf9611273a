// Puts a planned call on the voice bus, all of it at once. Times are seconds from now.
import { clamp } from '#domain/numbers.ts'
import { type Formants, playFormantVoice, VOWEL_FORMANTS } from '#kit/sound/formantVoice.ts'
import { type NoiseOptions, playNoise } from '#kit/sound/primitives.ts'
import { type CallPlan, SYLLABLE_GAP, type Syllable } from './planCall.ts'
import { type Consonant, morphVoiceForStage, type SpeciesVoice, speciesVoice, type Vowel } from './voices.ts'

export const semitoneRatio = (steps: number) => 2 ** (steps / 12)

const eachFormant = ([first, second, third]: Formants, change: (hertz: number) => number): Formants => [
  change(first),
  change(second),
  change(third),
]

export function syllableVoiceParams(syllable: Syllable, voice: SpeciesVoice) {
  const formantsOf = (vowel: Vowel) =>
    eachFormant(VOWEL_FORMANTS[vowel], (hertz) => clamp(hertz * voice.formantScale, 90, 3900))
  const pitchOf = (step: number) => voice.f0 * semitoneRatio(step)
  const { v, vMid, vTo, p, pMid, glide, a, breath = 0, am, snort, dur } = syllable
  return {
    f0: pitchOf(p),
    f0Mid: pMid === undefined ? undefined : pitchOf(pMid),
    glideTo: glide === undefined ? undefined : pitchOf(glide),
    formants: formantsOf(v),
    formantsMid: vMid && formantsOf(vMid),
    formantsTo: vTo && formantsOf(vTo),
    q: voice.q ?? (voice.kind === 'human' ? 8 : 6.5),
    rasp: voice.rasp,
    breath: Math.min(0.5, voice.breath + (a < 0.7 ? 0.06 : 0) + breath),
    am,
    snort,
    ...(dur >= 0.1 && { vibratoRate: voice.vibratoRate, vibratoDepth: voice.vibratoDepth }),
  }
}

/** Its `at` counts from the start of the sound that it belongs to, its `gain` is a share of that sound's. */
type Burst = NoiseOptions & { gain: number }

function playBursts(bursts: readonly Burst[], start: number, gain: number) {
  for (const burst of bursts) {
    playNoise({ ...burst, bus: 'voice', at: Math.max(0, start) + (burst.at ?? 0), gain: burst.gain * gain })
  }
}

const CONSONANT_BURSTS: Record<Exclude<Consonant, 'm' | 'n'>, readonly Burst[]> = {
  b: [{ dur: 0.018, gain: 0.42, lp: 700 }],
  d: [{ dur: 0.014, gain: 0.42, lp: 2600 }],
  g: [{ dur: 0.014, gain: 0.42, lp: 1600 }],
  r: [
    { dur: 0.012, gain: 0.3, band: 1500, q: 2 },
    { at: 0.028, dur: 0.012, gain: 0.24, band: 1700, q: 2 },
  ],
  s: [{ dur: 0.075, gain: 0.26, hp: 4200, lp: 7000 }],
  sh: [{ dur: 0.07, gain: 0.24, band: 2600, q: 1.6, lp: 7000 }],
  f: [{ dur: 0.05, gain: 0.18, band: 1200, q: 1.2, lp: 7000 }],
  h: [{ dur: 0.06, gain: 0.2, band: 850, q: 0.8, lp: 7000 }],
}

const BUBBLE_POPS: readonly Burst[] = [
  { dur: 0.05, gain: 0.3, band: 900, sweepTo: 1600, q: 2.2 },
  { at: 0.06, dur: 0.04, gain: 0.2, band: 1200, sweepTo: 2200, q: 2.4 },
]

export const playBubblePops = (at: number, gain: number) => playBursts(BUBBLE_POPS, at, gain)

export const playSnort = (at: number, gain: number, snort: number) =>
  playBursts([{ dur: 0.09, gain: snort, band: 780, sweepTo: 380, q: 1.1, lp: 3200 }], at, gain)

export function playConsonantOnset(consonant: Consonant, at: number, voice: SpeciesVoice, gain: number) {
  if (consonant !== 'm' && consonant !== 'n') {
    playBursts(CONSONANT_BURSTS[consonant], at, gain)
    return
  }
  playFormantVoice({
    at: Math.max(0, at),
    dur: 0.055,
    gain: 0.42 * gain,
    f0: 0.92 * voice.f0,
    formants: eachFormant(VOWEL_FORMANTS.n, (hertz) => hertz * voice.formantScale),
    q: 7,
    rasp: 0.5 * voice.rasp,
    breath: voice.breath,
    lp: voice.lp,
  })
}

export function renderPetCall(plan: CallPlan) {
  const voice = morphVoiceForStage(speciesVoice(plan.speciesKey), plan.stage)
  const loudness = plan.gain * voice.level
  let at = plan.delay
  for (const syllable of plan.syllables) {
    const gain = loudness * syllable.a
    const { snort, ...params } = syllableVoiceParams(syllable, voice)
    if (syllable.c) playConsonantOnset(syllable.c, at - 0.035, voice, gain)
    if (snort) playSnort(at - 0.03, gain, snort)
    playFormantVoice({ ...params, at, dur: syllable.dur, gain, lp: voice.lp })
    if (voice.bubble) playBubblePops(at + syllable.dur, loudness)
    at += syllable.dur + SYLLABLE_GAP
  }
}
