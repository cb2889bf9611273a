import { type Bus, SILENCE, stageFor } from './engine.ts'
import { filterNode, gainNode, loopNode, type SoundContext, waveNode } from './nodes.ts'

/** Times in seconds, frequencies in hertz. */
interface Placed {
  /** Seconds from now. */
  at?: number
  dur?: number
  gain?: number
  bus?: Bus
}

interface ToneOptions extends Placed {
  freq: number
  type?: OscillatorType
  /** Where the pitch glides to. */
  glideTo?: number
  /** In cents. */
  detune?: number
  attack?: number
  /** Low-pass. */
  lp?: number
}

export function playTone({ bus, at = 0, type = 'sine', detune = 0, attack = 0.004, ...options }: ToneOptions): void {
  const dur = Math.max(0.02, options.dur ?? 0.18)
  const stage = stageFor(bus, at, dur)
  if (!stage) return
  const { context, start } = stage
  const freq = Math.max(20, options.freq)
  const tone = waveNode(context, type, freq)
  if (detune) tone.detune.setValueAtTime(detune, start)
  if (options.glideTo && options.glideTo > 0) {
    tone.frequency.setValueAtTime(freq, start)
    tone.frequency.exponentialRampToValueAtTime(Math.max(20, options.glideTo), start + 0.92 * dur)
  }
  const envelope = envelopeNode(context, start, Math.min(0.04, attack), dur, options.gain ?? 0.12)
  tone.connect(envelope)
  through(envelope, [options.lp && filterNode(context, 'lowpass', options.lp)]).connect(stage.output)
  tone.start(start)
  tone.stop(start + dur + 0.04)
}

export interface NoiseOptions extends Placed {
  /** Band-pass, with its width `q` and the frequency it sweeps to. */
  band?: number
  q?: number
  sweepTo?: number
  /** High-pass. */
  hp?: number
  /** Low-pass. */
  lp?: number
}

export function playNoise({ bus, at = 0, band, q = 1.1, sweepTo, hp, lp, ...options }: NoiseOptions): void {
  const dur = Math.max(0.01, options.dur ?? 0.05)
  const stage = stageFor(bus, at, dur)
  if (!stage) return
  const { context, start } = stage
  const source = loopNode(context, stage.noise)
  const bandPass = band ? filterNode(context, 'bandpass', band, q) : undefined
  if (band && bandPass && sweepTo) {
    bandPass.frequency.setValueAtTime(band, start)
    bandPass.frequency.exponentialRampToValueAtTime(Math.max(60, sweepTo), start + dur)
  }
  through(source, [bandPass, hp && filterNode(context, 'highpass', hp), lp && filterNode(context, 'lowpass', lp)])
    .connect(envelopeNode(context, start, Math.min(0.02, 0.3 * dur), dur, options.gain ?? 0.05))
    .connect(stage.output)
  // Another place in the buffer each time, so that repeated sounds aren't the same sample.
  source.start(start, ((7919 * start) % 0.4) + 0.02)
  source.stop(start + dur + 0.02)
}

interface WhooshOptions extends Placed {
  from?: number
  to?: number
}

/** A breath of air whose band sweeps up or down. */
export function playWhoosh({ from = 380, to = 1500, dur = 0.2, gain = 0.035, at, bus }: WhooshOptions = {}): void {
  playNoise({ band: from, q: 0.9, sweepTo: to, dur, gain, at, bus })
}

interface BellOptions extends Placed {
  /** How strong the overtones are. */
  bright?: number
  lp?: number
}

/** A struck bell: a tone with two slightly stretched overtones that fade sooner, and the click of the stroke. */
export function playBell(freq: number, { at, dur = 0.42, gain = 0.12, bright = 1, lp, bus }: BellOptions = {}): void {
  playTone({ freq, at, dur, gain, attack: 0.003, lp, bus })
  playTone({ freq: 2.01 * freq, at, dur: 0.36 * dur, gain: 0.24 * gain * bright, attack: 0.002, lp, bus })
  playTone({ freq: 3.02 * freq, at, dur: 0.16 * dur, gain: 0.09 * gain * bright, attack: 0.002, lp, bus })
  playNoise({ at, dur: 0.012, gain: 0.42 * gain, hp: 2400, lp: 7200, bus })
}

/** Silence, a straight rise, and an exponential fall back to silence. */
function envelopeNode(context: SoundContext, start: number, rise: number, dur: number, gain: number): GainNode {
  const node = gainNode(context, SILENCE)
  node.gain.setValueAtTime(SILENCE, start)
  node.gain.linearRampToValueAtTime(Math.max(0.0002, gain), start + rise)
  node.gain.exponentialRampToValueAtTime(SILENCE, start + dur)
  return node
}

/** The source behind those of the filters that are there. */
function through(source: AudioNode, filters: readonly (AudioNode | 0 | undefined)[]): AudioNode {
  return filters.reduce<AudioNode>((node, next) => (next ? node.connect(next) : node), source)
}
