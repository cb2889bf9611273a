// The building blocks of the audio graph, made through the context so that every web view with audio has them.

export type SoundContext = AudioContext | OfflineAudioContext

export function gainNode(context: SoundContext, gain: number): GainNode {
  const node = context.createGain()
  node.gain.value = gain
  return node
}

export function filterNode(
  context: SoundContext,
  type: 'lowpass' | 'highpass' | 'bandpass',
  frequency: number,
  q = 1,
): BiquadFilterNode {
  const node = context.createBiquadFilter()
  node.type = type
  node.frequency.value = frequency
  node.Q.value = q
  return node
}

export function waveNode(context: SoundContext, type: OscillatorType, frequency: number): OscillatorNode {
  const node = context.createOscillator()
  node.type = type
  node.frequency.value = frequency
  return node
}

export function loopNode(context: SoundContext, buffer: AudioBuffer): AudioBufferSourceNode {
  const node = context.createBufferSource()
  node.buffer = buffer
  node.loop = true
  return node
}
