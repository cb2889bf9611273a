// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/**
 * Local unless told otherwise, since pickEnglishVoice puts local voices first.
 */
const voiceOf = (lang: string, localService = true) => ({ lang, localService })

/**
 * Stands in for the browser's synthesiser and only records. It never starts or ends an utterance
 * itself, so tests set speaking and call the handlers by hand.
 */
class Speech extends EventTarget {
  voices = [voiceOf('en-GB')]
  speaking = false
  pending = false
  said: SpeechSynthesisUtterance[] = []
  getVoices = () => this.voices
  speak = (utterance: SpeechSynthesisUtterance) => void this.said.push(utterance)
  cancel = vi.fn()
}

let speech: Speech
let played: (string | null)[]
let readOut: typeof import('./readOut.ts')

/**
 * The default wait of 600 ms just clears the shortest pause, so a refusal in a test has another
 * cause.
 */
const say = (word: string, afterMs = 600) => {
  vi.advanceTimersByTime(afterMs)
  return readOut.speakWord(word, { audioUrl: `/${word}` })
}
const fail = (error: string) =>
  speech.said.at(-1)!.onerror!.call(speech.said[0], { error } as SpeechSynthesisErrorEvent)

beforeEach(async () => {
  // The chosen voice, the failure flag and the last attempt live in the module, so each test needs
  // a fresh copy.
  vi.resetModules()
  readOut = await import('./readOut.ts')
  // The pause is measured with performance.now, so that has to follow the fake clock too.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  speech = new Speech()
  played = []
  vi.stubGlobal('speechSynthesis', speech)
  vi.stubGlobal(
    'SpeechSynthesisUtterance',
    class {
      constructor(public text: string) {}
    },
  )
  // Records the src attribute as it was set, so a recording shows up as /two and not as a full
  // address.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    played.push(this.getAttribute('src'))
  })
})
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
})

test.each([
  ["o'clock", true],
  ['T-shirt', true],
  [' ice cream ', true],
  ['ice  cream', false],
  ['café', false],
  ['Mr.', false],
  ['mp3', false],
])('"%s" is read: %s', (word, isRead) => {
  // Refused text must not reach the recordings either, hence the empty list in each case.
  expect([say(word), speech.said.length, played]).toEqual([isRead, Number(isRead), []])
})

test('a local voice goes before an American one, and that before other English ones', () => {
  // The last two show that case and an underscore make no difference to the match.
  const [chinese, remote, british, american] = [
    voiceOf('zh-CN'),
    voiceOf('en-US', false),
    voiceOf('EN-GB'),
    voiceOf('en_us'),
  ]
  expect(readOut.pickEnglishVoice([chinese, remote, british])).toBe(british)
  expect(readOut.pickEnglishVoice([british, american])).toBe(american)
  expect(readOut.pickEnglishVoice([chinese])).toBeNull()
})

test('nothing is read within 600 ms of the last attempt, or with the sound off', async () => {
  // The refused attempt at 599 ms does not restart the pause: 1 ms later the full 600 have passed
  // since the first word.
  expect([say('one'), say('two', 599), say('three', 1)]).toEqual([true, false, true])
  const { setSoundSettings } = await import('#kit/sound/soundSettings.ts')
  setSoundSettings({ enabled: false })
  expect([say('four'), readOut.playWordAudio('/four')]).toEqual([false, false])
})

test('the word being spoken goes on; another one starts 30 ms after the cancel, unless it is stopped', () => {
  say('one')
  speech.speaking = true
  // A word counts as being spoken only from onstart, so the test has to fire it before repeating
  // the word.
  speech.said[0].onstart!.call(speech.said[0], {} as SpeechSynthesisEvent)
  expect([say('one'), speech.cancel.mock.calls.length]).toEqual([true, 0])
  say('two')
  vi.advanceTimersByTime(29)
  expect([speech.cancel.mock.calls.length, speech.said.length]).toEqual([1, 1])
  vi.advanceTimersByTime(1)
  // This one is still waiting out its 30 ms when the stop clears its timer, so it never reaches
  // the synthesiser.
  say('three')
  readOut.stopWordReadOut()
  vi.advanceTimersByTime(30)
  expect(speech.said.map(({ text }) => text)).toEqual(['one', 'two'])
})

test('a real failure of speech switches the rest of the run to recordings, an interruption does not', () => {
  say('one')
  fail('interrupted')
  say('two')
  fail('synthesis-failed')
  say('three')
  // Two was spoken and failed, so its recording stepped in; three went straight to its recording.
  expect([speech.said.length, played]).toEqual([2, ['/two', '/three']])
})

test('recordings stand in only until a voice arrives', () => {
  speech.voices = []
  readOut.warmEnglishVoice()
  say('one')
  speech.voices = [voiceOf('en-AU')]
  speech.dispatchEvent(new Event('voiceschanged'))
  // The list is emptied again to show that the voice was kept when the event came.
  speech.voices = []
  say('two')
  expect(played).toEqual(['/one'])
  expect(speech.said).toMatchObject([{ text: 'two', lang: 'en-AU', rate: 0.9 }])
})
