// The capability tree with a graph of 1,200 leaves, a textbook of 2,000 lessons and the largest curriculum.
import { createElement, Profiler, type ReactNode } from 'react'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { CURRICULUM_SOURCES } from '#capability/curriculumSources.ts'
import { examModeRowsMention } from '#capability/examModeIndex.ts'
import { ensureExamModes } from '#capability/examModes.loader.ts'
import { CurriculumBrowser } from '#capability/tree/curriculum/CurriculumBrowser.tsx'
import { GraphPicture } from '#capability/tree/graph/GraphPicture.tsx'
import { graphOf, spreadPlainly } from '#capability/tree/graph/graph.fixture.ts'
import { type KnowledgeGraphLayout, layoutKnowledgeGraph } from '#capability/tree/graph/layoutKnowledgeGraph.ts'
import { TextbookSyncTab } from '#capability/tree/sync/TextbookSyncTab.tsx'
import { REQUIREMENT, textbook } from '#capability/tree/sync/textbook.fixture.ts'
import { REQ_SHARD } from '#generated/examModes.shards.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { median } from './shared/measuring.ts'

const pause = (ms = 50) => new Promise((resolve) => setTimeout(resolve, ms))

const atMost = (name: string, value: number, limit: number, unit = '') => ({
  name,
  measured: unit ? `${value.toFixed(1)} ${unit}` : String(value),
  budget: `≤ ${limit} ${unit}`,
  ok: value <= limit,
})

function timed<T>(work: () => T) {
  const start = performance.now()
  return { result: work(), ms: performance.now() - start }
}

/** Shows a view until `ready` selects something in it. */
async function show(view: ReactNode, ready: string) {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const seen = { renders: 0 }
  const onRender = () => seen.renders++
  root.render(createElement(MemoryRouter, null, createElement(Profiler, { id: 'view', onRender }, view)))
  while (!place.querySelector(ready)) await pause()
  await pause(300)
  return { place, seen, close: () => root.unmount() }
}

/** Until the field shows the character; the list follows in a render of its own that the next key interrupts. */
async function keystrokes(place: HTMLElement, text: string): Promise<number> {
  const field = place.querySelector('input')!
  const times: number[] = []
  for (const length of [...text].flatMap((_, at) => [at + 1, at])) {
    Reflect.set(HTMLInputElement.prototype, 'value', text.slice(0, length), field)
    times.push(timed(() => field.dispatchEvent(new Event('input', { bubbles: true }))).ms)
    await pause(400)
  }
  return median(times)
}

async function graphRows(layout: KnowledgeGraphLayout) {
  const picture = createElement(GraphPicture, { layout, selectedId: null, onSelect: () => {} })
  const { place, seen, close } = await show(picture, 'canvas[width]')
  const canvas = place.querySelector('canvas')!
  const { left, top } = canvas.parentElement!.getBoundingClientRect()
  const point = (type: string, step: number) => {
    const event = new PointerEvent(type, { bubbles: true, clientX: left + 400 + step, clientY: top + 200 })
    return timed(() => canvas.dispatchEvent(event)).ms
  }
  const sweep = () => median(Array.from({ length: 100 }, (_, step) => point('pointermove', step)))
  const hovering = sweep()
  await pause()

  let paintings = 0
  canvas.getContext('2d')!.createRadialGradient = function (...circles) {
    paintings++
    return CanvasRenderingContext2D.prototype.createRadialGradient.apply(this, circles)
  }
  seen.renders = 0
  point('pointerdown', 0)
  const panning = sweep()
  await pause()
  const rows = [
    atMost('knowledge graph, paintings and renders in 100 pan steps', paintings + seen.renders, 0),
    atMost('knowledge graph, a pointer move', Math.max(hovering, panning), 2, 'ms'),
  ]
  close()
  return rows
}

async function textbookRows() {
  const real = { ...textbookSyncApi }
  textbookSyncApi.view = async () => textbook('数学', {}, 1000)
  textbookSyncApi.save = async () => textbook('数学', { cursor: 3 }, 1000)
  textbookSyncApi.lessonRequirement = async () => REQUIREMENT
  const tab = createElement(TextbookSyncTab, { studentId: 's', readonly: false, studentGrade: 8 })
  const { place, close } = await show(tab, 'details')

  const nudge = place.querySelector<HTMLElement>('[aria-label="下移一格"]')!
  const list = nudge.closest('div')!.parentElement!
  const before = new Map([...list.children].map((row) => [row, row.outerHTML]))
  nudge.click()
  await pause(500)
  const changed = [...list.children].filter((row) => row.tagName !== 'BUTTON' && before.get(row) !== row.outerHTML)
  const rows = [
    atMost('textbook, what a nudge changes beside its lessons: rail, line, volume, unit', changed.length, 4),
    atMost('textbook of 2,000 lessons, a search keystroke', await keystrokes(place, '数学课12'), 16, 'ms'),
  ]
  close()
  Object.assign(textbookSyncApi, real)
  return rows
}

async function curriculumRow() {
  const [{ subject }] = CURRICULUM_SOURCES.toSorted((one, other) => other.stats.items - one.stats.items)
  const browser = createElement(CurriculumBrowser, { stage: null, seed: { n: 1, q: '', subject } })
  const { place, close } = await show(browser, 'article')
  const time = await keystrokes(place, '1.1.1')
  close()
  return atMost('largest curriculum, a search keystroke', time, 30, 'ms')
}

async function mentionRow() {
  const reqIds = Object.keys(REQ_SHARD).slice(0, 480)
  await ensureExamModes(reqIds)
  const times = reqIds.map((reqId) => timed(() => examModeRowsMention(reqId, '不存在的词')).ms)
  // The first one builds the index.
  return atMost('exam modes, the slowest mention test', Math.max(...times.slice(1)), 1, 'ms')
}

export async function run() {
  const graph = graphOf(1200)
  const fast = timed(() => layoutKnowledgeGraph(graph))
  const plain = timed(() => layoutKnowledgeGraph(graph, spreadPlainly))
  const moved = [...fast.result.pts.values()].filter(({ id, x, y }) => {
    const other = plain.result.pts.get(id)
    return other?.x !== x || other.y !== y
  })
  const gain = plain.ms / fast.ms
  return [
    {
      name: `layout of 1,200 leaves (${fast.ms.toFixed(0)} ms), times faster than the plain way`,
      measured: gain.toFixed(1),
      budget: '≥ 5',
      ok: gain >= 5,
    },
    atMost('layout, leaves that lie elsewhere than the plain way puts them', moved.length, 0),
    ...(await graphRows(fast.result)),
    ...(await textbookRows()),
    await curriculumRow(),
    await mentionRow(),
  ]
}
