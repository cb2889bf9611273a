// Typing in the search over 500 papers.
import { createElement, Fragment, useState } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { Toolbar } from '#papers/list/FilterBars.tsx'
import { PaperRows } from '#papers/list/PaperRows.tsx'
import { facetsOf, NO_FILTERS, type PaperFilters } from '#papers/list/paperFilters.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { nextFrame } from './shared/measuring.ts'

const TODAY = '2026-03-05'
const FILTERS: PaperFilters = { ...NO_FILTERS, kind: 'exam', sort: 'pending' }
/**
 * Done and pending add up to 6: paper 10 has 10 % 7 = 3 done and 3 pending. The counts repeat
 * every seven papers, which gives the sort by pending many ties.
 */
const PAPERS = Array.from(
  { length: 500 },
  (_, index): ExamPaper => ({
    id: String(index),
    title: `第 ${index} 次测验`,
    subject: ['数学', '英语', '物理'][index % 3],
    status: 'done',
    createdAt: `${TODAY}T04:00:00Z`,
    remediationTotal: 6,
    remediationDone: index % 7,
    remediationPending: 6 - (index % 7),
  }),
)
/**
 * Worked out once, outside the component, so `List` hands on the same object at each render and a
 * keystroke isn't charged for it.
 */
const facets = facetsOf(PAPERS, FILTERS, TODAY)
const nothing = async () => {}
const actions = { open: nothing, rename: nothing, remove: nothing, changeKind: nothing }

/**
 * Holds the filters that the two parts share: a change in the toolbar is merged into them, and the
 * rows are drawn from the result.
 */
function List() {
  const [filters, setFilters] = useState(FILTERS)
  return createElement(
    Fragment,
    null,
    createElement(Toolbar, { filters, facets, onChange: (changes) => setFilters({ ...filters, ...changes }) }),
    createElement(PaperRows, { filters, facets, today: TODAY, role: 'student', actions, onShowAll: nothing }),
  )
}

export async function run() {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  flushSync(() => root.render(createElement(List)))
  const field = place.querySelector('input')!
  // React puts its own `value` property on the input to notice changes. Assigning `field.value`
  // would go through it, and the event that follows would be ignored as no change; the prototype's
  // setter avoids that.
  const type = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!
  const times: number[] = []
  // The text grows and shrinks again, so the list has to both drop rows and bring them back, up to
  // all 500 for the empty text.
  for (const text of ['第', '第 1', '第 12', '第 123', '第 12', '第 1', '第', '']) {
    await nextFrame()
    const start = performance.now()
    type.call(field, text)
    flushSync(() => field.dispatchEvent(new Event('input', { bubbles: true })))
    times.push(performance.now() - start)
    // The number of titles that contain the text: "第 12" fits 12 and 120 to 129, so 11 rows; "第
    // 123" fits one.
    const expected = PAPERS.filter(({ title }) => title?.includes(text)).length
    // The rows may come later than the field, so this wait is outside the measured time. It also
    // keeps one keystroke's list work from running into the next.
    while (place.querySelectorAll('li').length !== expected) await nextFrame()
  }
  root.unmount()
  place.remove()
  const slowest = Math.max(...times)
  const name = 'a keystroke in the search over 500 papers, until the field shows it'
  return [{ name, measured: `${slowest.toFixed(1)} ms`, budget: '≤ 16 ms', ok: slowest <= 16 }]
}
