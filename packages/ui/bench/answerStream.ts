// How often the page renders while an answer's analysis streams in faster than it can be shown.
import { createElement, Profiler } from 'react'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { AnalysisLivePanel } from '#practice/feedback/live/AnalysisLivePanel.tsx'
import type { AttemptSubmission } from '#service/api/attemptsApi.ts'

const TOKENS = 3000
/**
 * Placed by the 500s of the events sent: 500 gives judge and 2000 gives teach. At 0 the empty
 * name, and between the steps a broken index such as 1.002, lead to a token instead.
 */
const PARTS = ['', 'judge', 'domain', 'capability', 'teach']

export async function run() {
  const realFetch = window.fetch
  const text = new TextEncoder()
  // Answers every request of the page with the stream, so it must be in place before the panel
  // renders.
  window.fetch = async () =>
    new Response(
      new ReadableStream<Uint8Array>({
        async start(stream) {
          for (let sent = 0; sent < TOKENS; sent++) {
            const part = PARTS[sent / 500]
            const event = part ? { type: part, data: {} } : { type: 'teach-token', token: '字' }
            stream.enqueue(text.encode(`data: ${JSON.stringify(event)}\n\n`))
            // Lets the page work after every fifth event. Without these pauses the whole stream
            // would be queued in one go, and there would be nothing to watch arriving.
            if (sent % 5 === 0) await new Promise((resolve) => setTimeout(resolve))
          }
          stream.close()
        },
      }),
    )
  let renders = 0
  let most = 0
  let frames = 0
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const panel = createElement(AnalysisLivePanel, {
    attemptInput: { studentId: 's', questionId: 'q' } as AttemptSubmission,
    returnTo: '/session',
    onResult: () => {},
  })
  const count = () => {
    renders += 1
  }
  root.render(createElement(MemoryRouter, null, createElement(Profiler, { id: 'panel', onRender: count }, panel)))
  const end = performance.now() + 3000
  while (performance.now() < end) {
    // Starts anew for each frame, so that most keeps the worst single frame and not a sum.
    renders = 0
    await new Promise((resolve) => requestAnimationFrame(resolve))
    frames += 1
    // The panel's first frames load its code and place it.
    if (frames > 10) most = Math.max(most, renders)
  }
  root.unmount()
  place.remove()
  window.fetch = realFetch
  return [{ name: 'renders a frame while an answer streams', measured: String(most), budget: '≤ 1', ok: most <= 1 }]
}
