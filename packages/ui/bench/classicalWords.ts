// Building a classical word's question, and changing the filter of a grid of 300 words.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { CLASSICAL_WORDS, USAGE_COUNT } from '#chinese/classical/catalogue.ts'
import { matchesWordQuery } from '#chinese/classical/filters.ts'
import { buildUsageQuestion } from '#chinese/classical/question.ts'
import { WordCell } from '#chinese/classical/WordCell.tsx'
import { timeOf } from './shared/measuring.ts'

/** From no word to all of them, the largest change there is; the median of some. */
function filterChange(): number {
  const words = [...CLASSICAL_WORDS, ...CLASSICAL_WORDS].slice(0, 300)
  const shared = { entry: null, day: '2025-03-01', active: false, locked: false, onSelect() {} }
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  const show = (query: string) => {
    const found = words.filter((word) => matchesWordQuery(word, query))
    flushSync(() => root.render(found.map((word, key) => createElement(WordCell, { ...shared, word, key }))))
  }
  const times = Array.from({ length: 11 }, () => {
    show('?')
    return timeOf(() => show(''))
  })
  root.unmount()
  box.remove()
  return times.sort((a, b) => a - b)[5]
}

export function run() {
  const all = timeOf(() => CLASSICAL_WORDS.map(({ id, usages }) => usages.map(({ i }) => buildUsageQuestion(id, i))))
  const row = (name: string, ms: number, limit: number) => ({
    name,
    measured: `${ms.toFixed(2)} ms`,
    budget: `< ${limit} ms`,
    ok: ms < limit,
  })
  return [
    row('classical words: a question', all / USAGE_COUNT, 1),
    row('classical words: a filter change', filterChange(), 30),
  ]
}
