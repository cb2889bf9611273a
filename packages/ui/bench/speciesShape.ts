// A key typed into a drawing of 60 kB in the designers' shape tab.
import { createElement, type ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { type Draft, useDraft } from '#kit/forms/useDraft.ts'
import type { DesignerSpeciesRecord } from '#service/api/designerPetApi.ts'

const shapes = Array.from({ length: 800 }, (_, at) =>
  `<path d="M${at % 120} 10 C 20 30 40 50 60 70 S 80 90 100 110" fill="#7c9cff"/>\n`.padStart(75),
).join('')
const drawing = (typed: string) => `<svg viewBox="0 0 120 120"><g id="q-part-body">${shapes}</g>${typed}</svg>`

const WithForm = ({ draw }: { draw: (form: Draft<string>) => ReactNode }) => draw(useDraft(drawing('')))

export async function run() {
  const { SpeciesShapeTab } = await import('#pets/designer/shape/SpeciesShapeTab.tsx')
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const species = { speciesId: 'sp_cloud', name: '云朵', ear: 'round', color: '#7c9cff', idValid: true }
  const entry = { svgSource: drawing('') } as DesignerSpeciesRecord
  const tab = { ...species, entry, onChanged: async () => {}, mayReplace: async () => true }
  flushSync(() =>
    root.render(createElement(WithForm, { draw: (form) => createElement(SpeciesShapeTab, { ...tab, form }) })),
  )

  const source = place.querySelector('textarea')!
  const times: number[] = []
  for (let key = 1; key <= 9; key++) {
    await new Promise((resolve) => setTimeout(resolve, 150))
    source.setRangeText(drawing(' '.repeat(key)), 0, source.value.length)
    const start = performance.now()
    flushSync(() => source.dispatchEvent(new Event('input', { bubbles: true })))
    times.push(performance.now() - start)
  }
  root.unmount()
  place.remove()
  const median = times.toSorted((one, other) => one - other)[4]
  const measured = `${median.toFixed(1)} ms`
  return [{ name: 'a key in a drawing of 60 kB, median', measured, budget: '≤ 16 ms', ok: median <= 16 }]
}
