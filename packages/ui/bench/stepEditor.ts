// Typing into the fullest narrative line that the step editor allows; its rules run again with every key.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { CHAIN, insert, node, SOUND } from '#writing/conception.fixture.ts'
import { findGenre, findStep } from '#writing/genres.ts'
import { useStepDirections } from '#writing/workshop/directions/useStepDirections.ts'
import { useWorkingCopy } from '#writing/workshop/useWorkingCopy.ts'
import { WorkshopStepEditor } from '#writing/workshop/WorkshopStepEditor.tsx'

const KEYS = 60
const genre = findGenre('narrative')!
const narrative = { nodes: [...CHAIN, node(4), node(5), node(6), ...[7, 8, 9].map((n) => insert(n, 'n1'))] }
const never = () => new Promise<never>(() => {})

function Editor() {
  const copy = useWorkingCopy('bench', 'narrative', narrative, never)
  return createElement(WorkshopStepEditor, {
    genre,
    step: findStep(genre, 'narrative')!,
    snapshot: { genreId: genre.id, stage: 'junior', steps: { ...SOUND, narrative } },
    failures: [],
    state: 'passed',
    staleBy: {},
    saving: false,
    copy,
    directions: useStepDirections(copy, never),
    onGoToStep: () => {},
  })
}

export async function run() {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  flushSync(() => root.render(createElement(Editor)))
  const box = place.querySelector('textarea')!
  const times: number[] = []
  while (times.length < KEYS) {
    await new Promise(requestAnimationFrame)
    const start = performance.now()
    box.setRangeText('字')
    flushSync(() => box.dispatchEvent(new Event('input', { bubbles: true })))
    times.push(performance.now() - start)
  }
  const wasTyped = box.value.length > KEYS
  root.unmount()
  place.remove()
  const median = times.sort((a, b) => a - b)[KEYS / 2]
  const measured = `${median.toFixed(1)} ms`
  return [{ name: 'a key in the conception step editor', measured, budget: '≤ 8 ms', ok: wasTyped && median <= 8 }]
}
