// Checks some words, whatever state the others are in, and writes no module.
//   npx tsx scripts/data/imagery/checkWords.ts bad born                       their problems
//   npx tsx scripts/data/imagery/checkWords.ts bad --show                     and the entry as it will read
//   npx tsx scripts/data/imagery/checkWords.ts bad born --sheet /tmp/a.png    and their drawings; without words, all
import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import { findBrowser } from '../../../tests/browser.ts'
import { assemble, readSources } from './buildImagery.ts'
import type { Drawing } from './drawings.ts'

const { values, positionals: words } = parseArgs({
  allowPositionals: true,
  options: { show: { type: 'boolean' }, sheet: { type: 'string' } },
})
const sources = readSources()
const { entries, drawings, problems } = assemble(sources)
const chosen = entries.filter(({ word }) => !words.length || words.includes(word))
const keys = words.length
  ? [...new Set(chosen.flatMap(({ senses }) => senses.map(({ icon }) => icon)))]
  : [...drawings.keys()]

const concerns = (problem: string) =>
  !words.length ||
  words.some((word) => problem.startsWith(`${word}.json:`) || problem.includes(`with ${word}:`)) ||
  keys.some((key) => problem.startsWith('icons.txt') && problem.split(' ').includes(key))
const found = [
  ...words.filter((word) => !sources[`${word}.json`]).map((word) => `${word}.json: there is no such file`),
  ...problems.filter(concerns),
]

if (values.show) console.log(JSON.stringify(chosen, null, 1))
if (values.sheet) await drawSheet(values.sheet)
console.log(found.join('\n') || `${chosen.length} entries are sound.`)
if (found.length) process.exitCode = 1

function svg(drawing: Drawing, size: number): string {
  const shapes = drawing.map(([shape, attributes]) => {
    const written = Object.entries(attributes).map(([name, value]) => `${name}="${value}"`)
    return `<${shape} ${written.join(' ')}/>`
  })
  return `<svg width="${size}" height="${size}" viewBox="0 0 24 24">${shapes.join('')}</svg>`
}

/** Every drawing large, and at the 18 pixels at which pupils see it. */
async function drawSheet(path: string) {
  const cells = keys.map((key) => {
    const drawing = drawings.get(key) ?? []
    return `<div>${svg(drawing, 56)} ${svg(drawing, 18)}<br>${key}</div>`
  })
  const browser = await chromium.launch({ executablePath: findBrowser() ?? undefined })
  const page = await browser.newPage({ viewport: { width: 1600, height: 100 } })
  await page.setContent(`<style>
    body { display: grid; grid-template-columns: repeat(16, 1fr); gap: 10px 4px; font: 12px sans-serif }
    svg { fill: none; stroke: #3b5bdb; stroke-width: 1.75; stroke-linecap: round; stroke-linejoin: round; background: #eef1fe }
  </style>${cells.join('')}`)
  await page.screenshot({ path, fullPage: true })
  await browser.close()
}
