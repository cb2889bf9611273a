// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { ensureAudio, playInto, stageFor } from './engine.ts'
import { playTone } from './primitives.ts'

/** Stands for every node and value of the graph. */
const anything: unknown = new Proxy(() => {}, {
  get: (_target, key) => (key === Symbol.toPrimitive ? () => 0 : anything),
  set: () => true,
  apply: () => anything,
})

const speaker = {
  state: 'running',
  currentTime: 0,
  resume: vi.fn(async () => {
    speaker.state = 'running'
  }),
  suspend: vi.fn(async () => {
    speaker.state = 'suspended'
  }),
}

vi.useFakeTimers()
async function pass(seconds: number) {
  for (let tenth = 0; tenth < seconds * 10; tenth++) {
    if (speaker.state === 'running') speaker.currentTime += 0.1
    await vi.advanceTimersByTimeAsync(100)
  }
}

test('the loudspeaker sleeps between sounds and in a hidden page', async () => {
  const context = new Proxy(speaker, { get: (target, key) => Reflect.get(target, key) ?? anything })
  vi.stubGlobal('AudioContext', new Proxy(class {}, { construct: () => context }))
  expect(ensureAudio()).toBe(true)
  await pass(4)
  expect(speaker.state).toBe('suspended')

  playTone({ freq: 440, at: 3, dur: 4 })
  await pass(6.5)
  expect(speaker.state).toBe('running')
  await pass(4)
  expect(speaker.state).toBe('suspended')

  // It is asked to sleep, but still says that it runs.
  speaker.state = 'running'
  speaker.resume.mockClear()
  playTone({ freq: 440 })
  expect(speaker.resume).toHaveBeenCalled()

  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  expect(stageFor('voice', 0, 1)).toBeNull()
  // What is only rendered needs no loudspeaker.
  playInto(anything as OfflineAudioContext, () => expect(stageFor('voice', 0, 1)).not.toBeNull())
})
