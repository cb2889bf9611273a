// The console's AI pages: refreshing a full prompt log, and marking the section while the configuration scrolls.
import { createElement, type FunctionComponent } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { AiModelConfigAdminPage } from '#console/ai/config/AiModelConfigAdminPage.tsx'
import { sectionReached } from '#console/ai/config/SectionNav.tsx'
import { LlmPromptLogsAdminPage } from '#console/ai/promptLogs/LlmPromptLogsAdminPage.tsx'
import { SUBJECTS } from '#domain/subjects.ts'
import { aiModelConfigApi } from '#service/api/aiModelConfigApi.ts'
import { homeworkPhotosAdminApi } from '#service/api/homeworkPhotosAdminApi.ts'
import { llmPromptLogsApi } from '#service/api/llmPromptLogsApi.ts'
import { nextFrame } from './shared/measuring.ts'

const at = '2026-03-05T04:00:00Z'
const numbers = (length: number) => Array.from({ length }, (_, index) => index)
/**
 * 50 questions with 30 calls each make 1500 prompts of 1000 characters: ten characters, line break
 * included, repeated 100 times. It is kept as text so that each refresh parses new objects, as it
 * would from a response.
 */
const LOG = JSON.stringify(
  numbers(50).map((question) => ({
    questionId: `q${question}`,
    lastAt: at,
    count: 30,
    logs: numbers(30).map((call) => ({
      id: `${question}.${call}`,
      at,
      scene: 'analysis',
      model: 'm',
      ok: true,
      promptChars: 1000,
      prompt: '请判定学生的答案。\n'.repeat(100),
    })),
  })),
)
/**
 * Waits for a new task, which lets work that is already queued, such as promise callbacks, run
 * first.
 */
const nextTask = () => new Promise((resolve) => setTimeout(resolve))

/**
 * Without the browser's memory figure this is NaN, and since no comparison with NaN holds, the
 * growth row then fails instead of passing unmeasured.
 */
async function heapSize(): Promise<number> {
  await nextTask()
  Reflect.get(globalThis, 'gc')?.()
  return Reflect.get(performance, 'memory')?.usedJSHeapSize ?? Number.NaN
}

/**
 * Mounts a page, waits until the selector finds something in it, measures, and takes the page away
 * again. The APIs must be replaced before the call, because the page may load its data as soon as
 * it renders.
 */
async function shown<T>(page: FunctionComponent, ready: string, measure: (place: HTMLElement) => Promise<T>) {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  flushSync(() => root.render(createElement(page)))
  while (!place.querySelector(ready)) await nextFrame()
  const result = await measure(place)
  root.unmount()
  place.remove()
  return result
}

function refreshes() {
  // Grows with each summary, so the tile's text differs after every refresh. With an equal figure
  // no text would change, and the observer below would wait for ever.
  let total = 0
  llmPromptLogsApi.recent = async () => ({ groups: JSON.parse(LOG) })
  llmPromptLogsApi.unscoped = async () => ({ groups: [] })
  llmPromptLogsApi.summary = async () => {
    const cache = { sampled: 0, hitRate: null, hitTokens: 0, missTokens: 0, byScene: [] }
    return { total: ++total, today: 0, questions: 50, retentionDays: 7, byScene: [], cache }
  }
  return shown(LlmPromptLogsAdminPage, 'li', async (place) => {
    const times: number[] = []
    const heaps: number[] = []
    for (const round of numbers(110)) {
      await nextFrame()
      await nextTask()
      // The tile of the total changes in the same commit as the lists.
      const drawn = new Promise<number>((resolve) => {
        const observer = new MutationObserver(() => {
          observer.disconnect()
          resolve(performance.now())
        })
        // Must be watching before the focus event is sent. It looks at changed text alone, not at
        // added or removed elements.
        observer.observe(place, { subtree: true, characterData: true })
      })
      const start = performance.now()
      window.dispatchEvent(new Event('focus'))
      times.push((await drawn) - start)
      // The first ten rounds warm the page up. From round 9 to round 109 lie exactly 100
      // refreshes, and the growth is taken between these two.
      if (round === 9 || round === 109) heaps.push(await heapSize())
    }
    // Place 55 of the 110 sorted times is the upper of the two middle ones, so a few slow rounds
    // hardly count.
    return { ms: times.sort((one, other) => one - other)[55], growth: (100 * (heaps[1] - heaps[0])) / heaps[0] }
  })
}

function scrolling() {
  const lists = { available: [], ocrCandidates: [], decisionCandidates: [] }
  aiModelConfigApi.get = async () => ({ subjectsKeys: [...SUBJECTS], ...lists })
  homeworkPhotosAdminApi.getConfig = async () => ({ featureEnabled: true })
  return shown(AiModelConfigAdminPage, 'nav', async () => {
    let spent = 0
    for (const step of numbers(30)) {
      scrollTo(0, step * 40)
      // The frame lets the page settle at its new position first; only the search for the section
      // is timed.
      await nextFrame()
      const start = performance.now()
      sectionReached()
      spent += performance.now() - start
    }
    return spent / 30
  })
}

export async function run() {
  // Copies the operations before refreshes and scrolling replace them on the shared API objects.
  // They are put back after both.
  const real = [llmPromptLogsApi, aiModelConfigApi, homeworkPhotosAdminApi].map((api) => [api, { ...api }])
  const { ms, growth } = await refreshes()
  const pass = await scrolling()
  for (const [api, operations] of real) Object.assign(api, operations)
  const row = (name: string, value: number, budget: number, unit: string) => ({
    name,
    measured: `${value.toFixed(2)} ${unit}`,
    budget: `≤ ${budget} ${unit}`,
    ok: value <= budget,
  })
  return [
    row('refreshing a prompt log of 50 × 30 calls', ms, 50, 'ms'),
    row('heap growth over 100 such refreshes', growth, 10, '%'),
    row('finding the section of the model configuration', pass, 1, 'ms'),
  ]
}
