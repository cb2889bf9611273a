// Typing into one of 60 unfolded proofreading cards, and a refresh that changes nothing.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { detailOf, item } from '#papers/photoAnalysis/photoTask.fixture.ts'
import { PhotoTaskView } from '#papers/photoAnalysis/task/PhotoTaskView.tsx'
import { keepUnchanged } from '#papers/photoAnalysis/taskFigures.ts'

const KEYS = 60

export async function run() {
  // Only a panel reads an item's `taskId`, once each time it is drawn.
  let draws = 0
  const counted = () => {
    draws += 1
    return 't1'
  }
  const loaded = () => Array.from({ length: 60 }, (_, index) => item(index))
  // Swaps the plain `taskId` for a counting getter and returns the same object, so the rest of the
  // item is as loaded.
  const items = loaded().map((one) => Object.defineProperty(one, 'taskId', { get: counted }))
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  // Each call makes new callbacks and a new detail around the items, as a refresh would, so the
  // second drawing tests whether panels hold still although these are new.
  const show = (shown: typeof items) => {
    const calls = { onRetry: () => {}, onClose: () => {}, onRefresh: async () => true }
    const props = { studentId: 's', detail: detailOf(shown), pageIds: { 0: 'p' }, busy: false, ...calls }
    flushSync(() => root.render(createElement(PhotoTaskView, { role: 'student', ...props })))
  }
  const realFetch = window.fetch
  // A request that stays open, set before the first drawing: no answer can arrive and cause a
  // render in the middle of the typing.
  window.fetch = () => new Promise(() => {})
  show(items)
  // Unfolds the cards one by one, each finished before the next click, so the typing below has the
  // full page around it.
  for (const title of place.querySelectorAll<HTMLElement>('[aria-expanded]')) flushSync(() => title.click())

  const box = place.querySelector('textarea')!
  const times: number[] = []
  for (let key = 0; key < KEYS; key++) {
    await new Promise((resolve) => requestAnimationFrame(resolve))
    const start = performance.now()
    // Changes the text without an event and past React's own value setter, so the event sent next
    // is taken as a real change.
    box.setRangeText('字')
    flushSync(() => box.dispatchEvent(new Event('input', { bubbles: true })))
    times.push(performance.now() - start)
  }
  // With 60 times there is no single middle; index 30 is the upper of the two.
  const median = times.sort((one, other) => one - other)[KEYS / 2]
  // A field that put its old value back after each key could be quick for the wrong reason, so the
  // time passes only if the text has grown beyond 60 characters.
  const wasTyped = box.value.length > KEYS

  const refreshed = keepUnchanged(items, loaded())
  // Reset after `keepUnchanged`, which may read `taskId` while comparing, so that just the second
  // drawing is counted.
  draws = 0
  show(refreshed)
  root.unmount()
  place.remove()
  window.fetch = realFetch
  return [
    {
      name: 'a key among 60 homework items',
      measured: `${median.toFixed(1)} ms`,
      budget: '≤ 16 ms',
      ok: wasTyped && median <= 16,
    },
    { name: 'panels drawn by a refresh without changes', measured: String(draws), budget: '0', ok: draws === 0 },
  ]
}
