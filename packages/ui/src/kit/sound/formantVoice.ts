import { clamp } from '#domain/numbers.ts'
import { type Bus, SILENCE, stageFor } from './engine.ts'
import { filterNode, gainNode, loopNode, waveNode } from './nodes.ts'

/** The centres of a voice's three resonances, in hertz. */
export type Formants = readonly [first: number, second: number, third: number]

export const VOWEL_FORMANTS = {
  a: [730, 1090, 2440],
  e: [530, 1840, 2480],
  i: [270, 2290, 3010],
  o: [570, 840, 2410],
  u: [300, 870, 2240],
  /** The nasal. */
  n: [300, 1050, 2350],
} as const satisfies Record<string, Formants>

interface FormantVoiceOptions {
  bus?: Bus
  at?: number
  dur?: number
  gain?: number
  /** The pitch at the start, on the way and at the end. */
  f0: number
  f0Mid?: number
  glideTo?: number
  formants: Formants
  formantsMid?: Formants
  formantsTo?: Formants
  q?: number
  bandGain?: Formants
  /** Roughness and air, 0 to 1. */
  rasp?: number
  breath?: number
  /** As a share of the pitch. */
  vibratoDepth?: number
  vibratoRate?: number
  /** Tremolo. */
  am?: { rate: number; depth: number }
  /** Low-pass. */
  lp?: number
}

/** One syllable: a buzzing source, shaped by three resonances as a mouth would. */
export function playFormantVoice(options: FormantVoiceOptions): void {
  const dur = Math.max(0.06, options.dur ?? 0.22)
  const stage = stageFor(options.bus ?? 'voice', options.at ?? 0, dur)
  if (!stage) return
  const { context, start } = stage
  const gain = Math.max(0.0002, options.gain ?? 0.06)
  const f0 = Math.max(30, options.f0)
  const end = start + dur
  const run = (source: AudioScheduledSourceNode, until: number) => {
    source.start(start)
    source.stop(until)
  }

  const mix = gainNode(context, 1)
  const buzz = waveNode(context, 'sawtooth', f0)
  buzz.frequency.setValueAtTime(f0, start)
  if (options.f0Mid && options.f0Mid > 0) {
    buzz.frequency.exponentialRampToValueAtTime(Math.max(30, options.f0Mid), start + 0.35 * dur)
  }
  if (options.glideTo && options.glideTo > 0) {
    buzz.frequency.exponentialRampToValueAtTime(Math.max(30, options.glideTo), end - 0.1 * dur)
  }
  buzz.connect(mix)
  run(buzz, end + 0.05)

  if (options.vibratoDepth && options.vibratoDepth > 0) {
    const vibrato = waveNode(context, 'sine', options.vibratoRate ?? 5)
    vibrato.connect(gainNode(context, f0 * options.vibratoDepth)).connect(buzz.frequency)
    run(vibrato, end + 0.05)
  }

  const rasp = clamp(options.rasp ?? 0, 0, 1)
  if (rasp > 0.02) {
    const octaveBelow = waveNode(context, 'square', Math.max(20, 0.5 * f0))
    octaveBelow.connect(gainNode(context, 0.5 * rasp)).connect(mix)
    run(octaveBelow, end + 0.04)
  }

  const breath = clamp(options.breath ?? 0, 0, 1)
  if (breath > 0.02) {
    const air = loopNode(context, stage.noise)
    air
      .connect(filterNode(context, 'bandpass', options.formants[1], 0.9))
      .connect(gainNode(context, 0.55 * breath))
      .connect(mix)
    air.start(start, (3.7 * start) % 0.4)
    air.stop(end + 0.02)
  }

  const sum = gainNode(context, SILENCE)
  const q = Math.max(2, options.q ?? 9)
  options.formants.forEach((centre, index) => {
    const band = filterNode(context, 'bandpass', Math.max(80, centre), index === 0 ? q : 0.85 * q)
    band.frequency.setValueAtTime(Math.max(80, centre), start)
    if (options.formantsMid) {
      band.frequency.exponentialRampToValueAtTime(Math.max(80, options.formantsMid[index]), start + 0.45 * dur)
    }
    if (options.formantsTo) {
      band.frequency.exponentialRampToValueAtTime(Math.max(80, options.formantsTo[index]), end - 0.05 * dur)
    }
    const share = (options.bandGain ?? [1, 0.55, 0.22])[index]
    mix
      .connect(band)
      .connect(gainNode(context, 4.2 * share))
      .connect(sum)
  })

  const tail = Math.min(0.03, 0.3 * dur)
  const hold = Math.max(start + 0.02, end - 0.25 * dur)
  sum.gain.setValueAtTime(SILENCE, start)
  sum.gain.linearRampToValueAtTime(gain, start + 0.018)
  sum.gain.setValueAtTime(gain, hold)
  sum.gain.linearRampToValueAtTime(0.55 * gain, hold + 0.6 * (end - hold))
  sum.gain.exponentialRampToValueAtTime(Math.max(0.0005, 0.12 * gain), end + tail)
  sum.gain.linearRampToValueAtTime(SILENCE, end + tail + 0.012)

  let last: AudioNode = sum
  if (options.am && options.am.depth > 0.01) {
    const depth = clamp(options.am.depth, 0, 0.95)
    const tremolo = gainNode(context, 1 - depth / 2)
    const wave = waveNode(context, 'sine', clamp(options.am.rate, 2, 45))
    wave.connect(gainNode(context, depth / 2)).connect(tremolo.gain)
    run(wave, end + 0.04)
    last = last.connect(tremolo)
  }
  if (options.lp) last = last.connect(filterNode(context, 'lowpass', options.lp))
  last.connect(stage.output)
}
