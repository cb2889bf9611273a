// Typing into a chapter of 400 sentences, and drawing 5,000 marked words.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { ClassicsOriginalText } from '#classics/reader/ClassicsOriginalText.tsx'
import { ClassicsSentencePane } from '#classics/reader/ClassicsSentencePane.tsx'
import { useChapterVisit } from '#classics/reader/useChapterVisit.ts'
import { setMorphemeMarkingEnabled } from '#english/morphemeStore.ts'
import { classicsApi } from '#service/api/classicsApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { median } from './shared/measuring.ts'

/**
 * Thirteen words, so 400 sentences give 5,200 words to draw.
 */
const en = 'The unhappy girl looked at the gray sky and waited for the storm.'
/**
 * Sentence indexes run from 1 to 400 across the paragraphs: the last paragraph has 79 * 5 + 1 to
 * 79 * 5 + 5.
 */
const paragraphs = Array.from({ length: 80 }, (_, paragraph) =>
  [1, 2, 3, 4, 5].map((at) => ({ index: paragraph * 5 + at, paragraphIndex: paragraph + 1, en })),
)
/**
 * Offsets are half-open and must join up: 0 to 2 is "un", 2 to 7 is "happy", together the whole of
 * "unhappy".
 */
const segments = [
  { text: 'un', label: 'un', key: 'un', role: 'prefix' as const, start: 0, end: 2 },
  { text: 'happy', label: 'happy', key: 'happy', role: 'root' as const, start: 2, end: 7 },
]
const words = { studentId: 's', lookedUp: new Set(['storm']), onPick: () => {} }

let drawings = 0

/** Whatever else the reader shows hangs from the same visit, and is drawn only when this is. */
function Reader() {
  // Counted in the function body, so a state change inside `useChapterVisit` that draws the reader
  // again shows up here.
  drawings++
  const visit = useChapterVisit({ studentId: 's', bookId: 'b', chapterIndex: 1 }, '200')
  const sentence = visit.sentenceAt(visit.current)
  return sentence && createElement(ClassicsSentencePane, { visit, sentence, bookRoute: '/', ...words })
}

const rest = () => new Promise((resolve) => setTimeout(resolve, 50))

function timed(work: () => void): number {
  const start = performance.now()
  flushSync(work)
  return performance.now() - start
}

export async function run() {
  // Shallow copies hold the real functions, because the two shared api objects are changed in
  // place. The `Object.assign` calls at the end put them back for whatever runs next.
  const real = [{ ...classicsApi }, { ...vocabularyApi }]
  classicsApi.chapter = async () => ({
    chapter: { index: 1, titleEn: '', sentenceCount: 400, translatedCount: 0 },
    paragraphs,
  })
  classicsApi.saveDraft = async () => {}
  vocabularyApi.morphemes = async () => [{ word: 'unhappy', segments }]
  setMorphemeMarkingEnabled(true)
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(createElement(Reader))
  // A marked segment shows that the sentence and its morphemes are on the page, so loading doesn't
  // fall into the timed keys.
  while (!place.querySelector('.mz-seg')) await rest()

  const editor = place.querySelector('textarea')!
  const keys: number[] = []
  // Drops the drawings that loading caused; from here a drawing means that a key reached beyond
  // the editor.
  drawings = 0
  for (let key = 0; key < 9; key++) {
    await rest()
    // `setRangeText` changes the text without firing an event, so the input event is sent by hand.
    // It also bypasses the value setter that React watches, so React sees a real change.
    editor.setRangeText('字')
    keys.push(timed(() => editor.dispatchEvent(new Event('input', { bubbles: true }))))
  }
  const around = drawings

  const texts: number[] = []
  for (let key = 0; key < 3; key++) {
    // Emptying the root first makes each of the three rounds a mount from nothing; otherwise the
    // second and third would be mere updates.
    flushSync(() => root.render(null))
    await rest()
    texts.push(timed(() => root.render(createElement(ClassicsOriginalText, { paragraphs, ...words }))))
  }
  root.unmount()
  place.remove()
  Object.assign(classicsApi, real[0])
  Object.assign(vocabularyApi, real[1])
  const row = (name: string, ms: number, most: number) => ({
    name,
    measured: `${ms.toFixed(1)} ms`,
    budget: `≤ ${most} ms`,
    ok: ms <= most,
  })
  return [
    row('a key in a chapter of 400 sentences, median', median(keys), 8),
    { name: 'drawings of the reader around the editor', measured: String(around), budget: '0', ok: around === 0 },
    row('first drawing of 5,000 marked words, median', median(texts), 150),
  ]
}
