// @vitest-environment jsdom

import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pickChineseVoice } from './voice/speech.ts'

const heard = vi.hoisted((): string[] => [])
vi.mock('#kit/sound/engine.ts', async (original) => ({
  ...(await original<object>()),
  isAudioSupported: () => true,
  isAudioLive: () => true,
}))
vi.mock('#kit/sound/recipes.ts', () => ({
  isSoundName: () => true,
  SOUND_RECIPES: { pet: () => heard.push('chirp'), levelup: () => heard.push('fanfare') },
}))
vi.mock('./voice/renderCall.ts', () => ({
  renderPetCall: (plan: Record<string, string>) => heard.push(`call ${plan.speciesKey} ${plan.behavior} ${plan.stage}`),
}))

const CHINESE = { name: '婷婷', lang: 'zh-CN', localService: true }

/** The voice as a newly opened page has it, on a device with the given speech voices. */
async function freshPage(voices: object[] = []) {
  const synth = {
    speaking: false,
    getVoices: () => voices,
    speak: ({ text }: { text: string }) => heard.push(text),
    cancel: vi.fn(),
  }
  vi.stubGlobal('speechSynthesis', synth)
  vi.stubGlobal(
    'SpeechSynthesisUtterance',
    class {
      constructor(readonly text: string) {}
    },
  )
  vi.stubGlobal(
    'Audio',
    class {
      paused = true
      playbackRate = 1
      play = async () => heard.push(`clip at ${this.playbackRate}`)
    },
  )
  URL.createObjectURL = () => 'blob:clip'
  vi.resetModules()
  return {
    synth,
    ...(await import('./petVoice.ts')),
    ...(await import('./petNews.ts')),
    ...(await import('#kit/sound/soundSettings.ts')),
  }
}

beforeEach(() => {
  heard.length = 0
  localStorage.clear()
})
afterEach(async () => {
  vi.useRealTimers()
  await vi.dynamicImportSettled()
  vi.unstubAllGlobals()
})

test.each([
  [[CHINESE], '真好吃呀'],
  [[{ ...CHINESE, lang: 'en-US' }], 'call longlong feed adult'],
])('until the clips have loaded, a device with %j voices the line another way', async (voices, first) => {
  const { speakPet } = await freshPage(voices)
  speakPet('sp_longlong', 'feed', 'adult')
  await vi.dynamicImportSettled()
  speakPet('sp_longlong', 'feed', 'adult')
  speakPet('sp_longlong', 'idle:calm', 'adult')
  speakPet('sp_longlong', 'feed', 'egg')
  expect(heard).toEqual([first, 'clip at 0.94', 'call longlong feed egg'])
})

test('a newer line replaces one that waits, and stopping drops it', async () => {
  const { speakPet, stopPetVoice, synth } = await freshPage([CHINESE])
  vi.useFakeTimers()
  synth.speaking = true
  speakPet('xuezi', 'feed', 'adult')
  speakPet('xuezi', 'walk', 'adult')
  vi.advanceTimersByTime(30)
  speakPet('xuezi', 'tap', 'adult')
  stopPetVoice()
  vi.advanceTimersByTime(30)
  expect(heard).toEqual(['走走走'])
  expect(synth.cancel).toHaveBeenCalledTimes(4)
})

test('the speech voice is a local one if possible, then a mainland one', () => {
  const [remote, taiwan, local] = [
    { ...CHINESE, localService: false },
    { ...CHINESE, lang: 'zh-TW' },
    { ...CHINESE, lang: 'ZH_cn' },
  ]
  expect([[remote, taiwan, local], [remote, taiwan], [remote], []].map(pickChineseVoice)).toEqual([
    local,
    taiwan,
    remote,
    null,
  ])
})

test('events are voiced by the pet on the screen, each no oftener than its gap allows', async () => {
  const { emitPetEvent, onPetEvent, setPetVoiceSpecies, setPetVoiceStage, setSoundSettings } = await freshPage()
  vi.useFakeTimers()
  const told: string[] = []
  onPetEvent((name) => told.push(name))
  const emit = (event: string, options?: { voice: string }) => {
    vi.advanceTimersByTime(300)
    emitPetEvent(event, options)
    return heard.splice(0)
  }
  setPetVoiceSpecies('sp_dodo')
  setPetVoiceStage('egg')
  expect(emit(' feed ')).toEqual(['call dodo feed egg'])
  expect(emit('feed')).toEqual([])
  expect(emit('feed')).toHaveLength(1)
  expect(emit('levelup', { voice: 'gift' })).toEqual(['fanfare', 'call dodo gift egg'])
  expect([emit('correct'), emit('play', { voice: '' }), emit(' ')]).toEqual([[], [], []])
  setSoundSettings({ voice: false })
  expect([emit('clean'), emit('levelup')]).toEqual([['chirp'], ['fanfare']])
  expect(told.join(' ')).toBe('feed feed feed levelup correct play clean levelup')
})
