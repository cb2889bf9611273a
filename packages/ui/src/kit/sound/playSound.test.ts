import { beforeEach, expect, test, vi } from 'vitest'
import { playSound, previewSound, voiceGate } from './playSound.ts'
import { SOUND_RECIPES, type SoundName } from './recipes.ts'
import { getSoundSettings, restoreSoundSettings, setSoundSettings } from './soundSettings.ts'

const output = vi.hoisted(() => ({ live: true }))
vi.mock('./engine.ts', async (original) => ({
  ...(await original<typeof import('./engine.ts')>()),
  isAudioSupported: () => true,
  isAudioLive: () => output.live,
}))

let heard: string[] = []
for (const name of Object.keys(SOUND_RECIPES) as SoundName[]) {
  vi.spyOn(SOUND_RECIPES, name).mockImplementation(() => {
    heard.push(name)
    if (name === 'error') throw new Error('no more nodes')
  })
}

vi.useFakeTimers()
const wait = (milliseconds: number) => vi.advanceTimersByTime(milliseconds)

beforeEach(() => {
  wait(1000)
  heard = []
  output.live = true
  setSoundSettings({ enabled: true, volume: 0.7, voiceVolume: 0.7, voice: true })
})

test.each<[string, [SoundName, number][], SoundName[]]>(
  // biome-ignore format: a table
  [
    ['two taps 30 ms apart', [['tap', 30], ['tap', 0]], ['tap']],
    ['two taps 45 ms apart', [['tap', 45], ['tap', 0]], ['tap', 'tap']],
    ['the same sound 45 ms apart', [['coin', 45], ['coin', 0]], ['coin']],
    ['different sounds 30 ms apart', [['tap', 30], ['select', 0]], ['tap', 'select']],
    ['different sounds 10 ms apart', [['tap', 10], ['select', 0]], ['tap']],
    ['a failing sound and the next', [['error', 30], ['tap', 0]], ['error', 'tap']],
    ['an inherited name', [['constructor' as SoundName, 0]], []],
  ],
)('%s', (_, asked, played) => {
  for (const [name, pause] of asked) {
    playSound(name)
    wait(pause)
  }
  expect(heard).toEqual(played)
})

test('settings silence what plays by itself, not what is tried out', () => {
  setSoundSettings({ enabled: false })
  playSound('tap')
  previewSound('coin')
  previewSound('coin')
  setSoundSettings({ enabled: true, volume: 0 })
  playSound('tap')
  output.live = false
  previewSound('coin')
  expect(heard).toEqual(['coin', 'coin'])
})

test('pets speak one at a time', () => {
  expect([voiceGate('cat', 1000), voiceGate('dog')]).toEqual([true, false])
  wait(260)
  expect([voiceGate('cat', 1000), voiceGate('dog')]).toEqual([false, true])
  wait(1000)
  output.live = false
  expect([voiceGate('cat', 1000, true), voiceGate('cat', 1000)]).toEqual([false, true])
  wait(1000)
  setSoundSettings({ voice: false })
  expect(voiceGate('cat')).toBe(false)
})

test('settings stay usable whatever is stored or set', () => {
  setSoundSettings({ volume: 'loud' as unknown as number, voiceVolume: 3 })
  expect(getSoundSettings()).toEqual({ enabled: true, volume: 0.7, voiceVolume: 1, voice: true })
  expect(restoreSoundSettings({ volume: 0.3, enabled: 0 })).toEqual({
    enabled: true,
    volume: 0.3,
    voiceVolume: 0.3,
    voice: true,
  })
  expect(restoreSoundSettings({ volume: null, voiceVolume: -1, voice: false })).toEqual({
    enabled: true,
    volume: 0.7,
    voiceVolume: 0,
    voice: false,
  })
  expect(restoreSoundSettings('on')).toBeNull()
})
