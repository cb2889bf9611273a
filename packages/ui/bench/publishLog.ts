// The publishing page's log window with 20,000 lines, and 200 more at every poll.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { LogBlock } from '#console/publish/log/LogBlock.tsx'

/** Fresh texts, as every answer brings them. */
const logOf = (length: number): string[] =>
  JSON.parse(
    JSON.stringify(Array.from({ length }, (_, at) => `\u001b[2m${at}\u001b[0m \u001b[32m✓\u001b[0m assets/${at}.js`)),
  )

export async function run() {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const times: number[] = []
  // Poll 0 opens the window with 20,000 lines; the seven that follow add 200 each, up to 21,400.
  for (let poll = 0; poll <= 7; poll++) {
    // Built before the clock starts, as new strings each time, so lines can't be recognised by
    // being the same array.
    const lines = logOf(20_000 + 200 * poll)
    // Lets work left over from the last drawing finish first.
    await new Promise((resolve) => setTimeout(resolve, 100))
    const start = performance.now()
    flushSync(() => root.render(createElement(LogBlock, { lines, progress: String(poll) })))
    times.push(performance.now() - start)
  }
  root.unmount()
  place.remove()
  // The first time is the mount, the other seven are updates, whose median is at index 3.
  const [opening, ...updates] = times
  const row = (name: string, ms: number, limit: number) => ({
    name,
    measured: `${ms.toFixed(1)} ms`,
    budget: `≤ ${limit} ms`,
    ok: ms <= limit,
  })
  return [
    row('opening a log of 20,000 lines', opening, 200),
    row('200 more lines, median', updates.toSorted((one, other) => one - other)[3], 16),
  ]
}
