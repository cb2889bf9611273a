// Every sound is synthesised: two buses, one for the interface and one for voices, feed a soft low-pass and a compressor.

import { filterNode, gainNode, type SoundContext } from './nodes.ts'

export type Bus = 'effects' | 'voice'

interface Graph {
  context: SoundContext
  master: GainNode
  effects: GainNode
  voice: GainNode
  noise?: AudioBuffer
}

/** The level that stands for silence: exponential ramps can't reach zero. */
export const SILENCE = 0.0001

/** Kept apart from the graph, so that they can be set before there is one. */
const levels = { master: 1, effects: 0.7, voice: 0.7 }

let graph: Graph | null = null

/** The loudspeaker's context. It sleeps between sounds: a running one costs more than all else in an open window. */
let live: AudioContext | null = null
/** On its clock, when it may fall asleep. */
let quietFrom = 0
let falling: ReturnType<typeof setTimeout> | undefined

/** Waking takes a moment, so quick taps find it awake. */
const AWAKE_SECONDS = 2

type ContextClass = typeof AudioContext

const contextClass = (): ContextClass | undefined =>
  globalThis.AudioContext ?? (globalThis as { webkitAudioContext?: ContextClass }).webkitAudioContext

export function isAudioSupported(): boolean {
  return contextClass() !== undefined
}

/** Whether there is an audio output; it comes into being with the first gesture. */
export function isAudioLive(): boolean {
  return graph !== null && graph.context.state !== 'closed'
}

/** Creates the audio output on the first call and wakes a sleeping one; false when there is no audio. */
export function ensureAudio(): boolean {
  const Context = contextClass()
  if (!Context) return false
  try {
    live ??= new Context({ latencyHint: 'interactive' })
    graph ??= createGraph(live)
  } catch {
    return false
  }
  wake(live, 0)
  return true
}

/** For a sound that ends so many seconds from now. A context that is just falling asleep still says that it runs. */
async function wake(context: AudioContext, seconds: number): Promise<void> {
  quietFrom = Math.max(quietFrom, context.currentTime + seconds + AWAKE_SECONDS)
  try {
    await context.resume()
  } catch {
    return
  }
  fallAsleep(context)
}

function fallAsleep(context: AudioContext): void {
  clearTimeout(falling)
  if (context.state !== 'running') return
  const left = quietFrom - context.currentTime
  if (left > 0) falling = setTimeout(fallAsleep, left * 1000, context)
  else context.suspend().catch(() => {})
}

export function setMasterEnabled(enabled: boolean): void {
  setLevel('master', enabled ? 1 : 0)
}

export function setSfxVolume(volume: number): void {
  setLevel('effects', volume)
}

export function setVoiceVolume(volume: number): void {
  setLevel('voice', volume)
}

function setLevel(name: keyof typeof levels, level: number): void {
  levels[name] = Number.isFinite(level) ? Math.min(1, Math.max(0, level)) : 0
  graph?.[name].gain.setTargetAtTime(Math.max(SILENCE, levels[name]), graph.context.currentTime, 0.02)
}

function createGraph(context: SoundContext): Graph {
  const compressor = context.createDynamicsCompressor()
  compressor.threshold.value = -20
  compressor.knee.value = 26
  compressor.ratio.value = 5
  compressor.attack.value = 0.003
  compressor.release.value = 0.24
  const master = gainNode(context, SILENCE)
  master.gain.setTargetAtTime(Math.max(SILENCE, levels.master), context.currentTime, 0.015)
  master
    .connect(filterNode(context, 'lowpass', 12_000, 0.4))
    .connect(compressor)
    .connect(context.destination)
  const bus = (level: number) => {
    const node = gainNode(context, Math.max(SILENCE, level))
    node.connect(master)
    return node
  }
  return { context, master, effects: bus(levels.effects), voice: bus(levels.voice) }
}

/** Plays into another context, for example one that renders to samples instead of the loudspeaker. */
export function playInto(context: SoundContext, play: () => void): void {
  const live = graph
  graph = createGraph(context)
  try {
    play()
  } finally {
    graph = live
  }
}

/** What a sound is built with. */
export interface Stage {
  context: SoundContext
  output: AudioNode
  /** On the audio clock. */
  start: number
  noise: AudioBuffer
}

/**
 * The place where a sound of that bus begins, so many seconds from now, for so long. Null before there is an audio output,
 * and in a hidden page: what is put on a sleeping clock would all be heard at once on return.
 */
export function stageFor(bus: Bus | undefined, at: number, seconds: number): Stage | null {
  if (!graph) return null
  const { context } = graph
  if (context === live) {
    if (globalThis.document?.hidden) return null
    wake(live, at + seconds)
  }
  graph.noise ??= noiseBuffer(context)
  return {
    context,
    output: bus === 'voice' ? graph.voice : graph.effects,
    start: context.currentTime + at,
    noise: graph.noise,
  }
}

/** Half a second of noise, the same on every machine. */
export function noiseBuffer(context: SoundContext): AudioBuffer {
  const buffer = context.createBuffer(1, Math.floor(0.5 * context.sampleRate), context.sampleRate)
  const samples = buffer.getChannelData(0)
  let state = 20_261_027
  for (let index = 0; index < samples.length; index++) {
    state = (1_103_515_245 * state + 12_345) & 0x7fffffff
    samples[index] = state / 1_073_741_823 - 1
  }
  return buffer
}
