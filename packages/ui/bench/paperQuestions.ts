// Opening one row of a paper with 150 questions.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { QuestionList } from '#papers/detail/questions/QuestionList.tsx'
import type { PaperQuestionRow } from '#service/api/examPapersApi.ts'

/**
 * A set, so a row that reads its stem several times in one drawing still counts once.
 */
const drawn = new Set<number>()

const questions = Array.from(
  { length: 150 },
  (_, index): PaperQuestionRow => ({
    id: String(index),
    index,
    pageIndex: 0,
    outcome: 'wrong',
    // Only a row that is being drawn reads its stem.
    get stem() {
      drawn.add(index)
      return `已知 $x^2 - ${index}x + 9 = 0$，求 $\\frac{1}{x}$。\nA. 1\nB. 2`
    },
    studentAnswer: 'A',
    correctAnswer: 'B',
    attributionReason: '移项时没有变号。',
  }),
)

export async function run() {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const nothing = async () => {}
  const viewer = { canPractice: true, canMarkWrong: true, canRevise: false, onStart: nothing, onRevised: nothing }
  const list = createElement(QuestionList, { studentId: 's', paper: { id: 'p', questions }, ...viewer })
  flushSync(() => root.render(createElement(MemoryRouter, null, list)))

  // The list is fixed when it is queried, so the indexes below stay with these elements through
  // all the opening and closing.
  const carets = place.querySelectorAll<HTMLElement>('.exam-q-caret')
  const times: number[] = []
  let most = 0
  // Rows from near the top to the very last, in case the cost depends on the position.
  for (const index of [3, 40, 75, 110, 149]) {
    // The timeout set inside a frame callback runs after that callback, which gives the last
    // round's closing a chance to be painted before the clock starts.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    drawn.clear()
    const start = performance.now()
    flushSync(() => carets[index].click())
    times.push(performance.now() - start)
    // Read before the second click, whose own drawing would add to the set. The largest count is
    // kept, and the check asks for exactly 1, so an opening that drew no row fails too.
    most = Math.max(most, drawn.size)
    // Closes the row again, untimed, so each opening starts from the same state.
    flushSync(() => carets[index].click())
  }
  root.unmount()
  place.remove()
  // Index 2 is the middle of the five times.
  const median = times.toSorted((one, other) => one - other)[2]
  return [
    {
      name: 'opening a row among 150 questions, median',
      measured: `${median.toFixed(1)} ms`,
      budget: '≤ 16 ms',
      ok: median <= 16,
    },
    { name: 'rows drawn for it', measured: String(most), budget: '1', ok: most === 1 },
  ]
}
