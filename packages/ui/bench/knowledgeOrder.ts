// Searching and adding in a subject of 3,000 requirements, 1,000 of them arranged.

import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { CandidatePanel } from '#family/order/CandidatePanel.tsx'
import { ALL_STAGES, candidatesOf, libraryOf, withAdded } from '#family/order/knowledgeOrder.ts'
import type { OrderDraft } from '#family/order/useOrderDraft.ts'
import { growthOf, timeOf } from './shared/measuring.ts'

/**
 * Makes size / 10 topics of ten items each, so 3000 gives 300 topics with ids from 0-0 to 299-9.
 */
function subjectOf(size: number) {
  const groups = Array.from({ length: size / 10 }, (_, topic) => ({
    part: '',
    stage: `学段 ${topic % 3}`,
    domain: `领域 ${topic % 10}`,
    topic: `主题 ${topic}`,
    items: Array.from({ length: 10 }, (_, at) => ({
      reqId: `${topic}-${at}`,
      shortName: `学习项 ${topic}${at}`,
      text: `结合具体情境理解第 ${topic}${at} 个概念，能用它解决简单的实际问题`,
      kind: 'content' as const,
    })),
  }))
  const { rows } = libraryOf(groups)
  // Keeps the rows at 0, 3, 6 and so on, so the arranged third is spread over the subject instead
  // of filling its head.
  return { rows, order: rows.filter((_, at) => at % 3 === 0).map(({ reqId }) => reqId) }
}

/** The slowest letter of a search, until it stands in the field; the list follows in slices that typing interrupts. */
async function slowestLetter(): Promise<number> {
  const { rows, order } = subjectOf(3000)
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  // Since `set` does nothing, the order stays the same for the whole search.
  const draft = { order, set: () => {}, action: { busy: () => false } } as unknown as OrderDraft
  flushSync(() => root.render(createElement(CandidatePanel, { inScope: rows, filter: ALL_STAGES, draft })))
  // `execCommand` types into whatever has the focus, so the field needs it before the first
  // letter.
  box.querySelector('input')!.focus()
  const times: number[] = []
  for (const letter of '学习项 12') {
    // `execCommand` fires a real input event, and `flushSync` brings the resulting urgent render
    // inside the measured time.
    times.push(timeOf(() => flushSync(() => document.execCommand('insertText', false, letter))))
    // An idle moment lets list work left by this letter run before the next one is timed.
    await new Promise((resolve) => requestIdleCallback(resolve))
  }
  root.unmount()
  box.remove()
  return Math.max(...times)
}

export async function run() {
  const letter = await slowestLetter()
  // Building the subject is a step apart from the measured work, which finds the candidates and
  // adds them to the order.
  const ratio = growthOf(
    (size) => [subjectOf(size)],
    ([{ rows, order }]) => withAdded(order, candidatesOf(rows, order)),
  )
  return [
    {
      name: 'knowledge order: a search letter',
      measured: `${letter.toFixed(1)} ms`,
      budget: '< 50 ms',
      ok: letter < 50,
    },
    { name: 'twice the input: adding all requirements', measured: ratio.toFixed(2), budget: '≤ 2.3', ok: ratio <= 2.3 },
  ]
}
