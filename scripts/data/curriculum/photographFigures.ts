/*
 * Renders SVG figures in a Chromium page, eight to a sheet, and saves each sheet as a PNG. Every
 * figure is drawn twice from the same markup, in a narrow and in a wide box, and a function sent
 * into the page then measures the labels of the narrow copy. The sheet paths come back in one list
 * of lines, each followed by the label faults found on that sheet. The browser is closed even if a
 * sheet fails.
 */
import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { findBrowser } from '../../../tests/browser.ts'

interface SheetFigure {
  id: string
  markup: string
  caption: string
}

const FIGURES_PER_SHEET = 8
const SHEET_STYLE = `
  body { margin: 0; display: grid; grid-template-columns: repeat(2, 920px); font: 14px system-ui, sans-serif; color: #1f2933 }
  figure { margin: 8px; display: grid; grid-template-columns: 320px 560px; gap: 4px 12px; align-items: start; align-content: start }
  figcaption { grid-column: span 2 }
  svg { display: block; width: 100% }
  .narrow { background: #1c2230; color: #e6e9ef }
  .wide { outline: 1px solid #ccd }`

/** Takes pictures of the figures, narrow on a dark ground and wide on a light one, and names illegible labels. */
export async function photographFigures(figures: SheetFigure[], folder: string): Promise<string[]> {
  mkdirSync(folder, { recursive: true })
  const notes: string[] = []
  const browser = await chromium.launch({ executablePath: findBrowser() ?? undefined })
  try {
    const page = await browser.newPage({ viewport: { width: 1840, height: 300 } })
    // Ten figures give sheet-1 with eight and sheet-2 with two; an empty list writes no picture
    // and returns no notes.
    for (let start = 0; start < figures.length; start += FIGURES_PER_SHEET) {
      const sheet = figures.slice(start, start + FIGURES_PER_SHEET)
      await page.setContent(`<html lang="zh-CN"><style>${SHEET_STYLE}</style>${sheet.map(figureHtml).join('')}`)
      const path = join(folder, `sheet-${start / FIGURES_PER_SHEET + 1}.png`)
      await page.screenshot({ path, fullPage: true })
      notes.push(path)
      for (const [index, { id }] of sheet.entries()) {
        // The index pairs a figure with its drawing only while each markup holds exactly one
        // outermost svg. Playwright sends `labelFaults` over as source text, so it can't use
        // anything from this module.
        const faults = await page.locator('.narrow > svg').nth(index).evaluate(labelFaults)
        notes.push(...faults.map((fault) => `    ${id}: ${fault}`))
      }
    }
  } finally {
    await browser.close()
  }
  return notes
}

function figureHtml({ id, markup, caption }: SheetFigure): string {
  // The narrow copy gets ids of its own: a shared arrowhead would keep the colour of the first copy.
  const copy = markup.replace(/(\sid="|href="#|url\(#)/g, '$1narrow-')
  // The ampersand goes first; otherwise the one in a fresh "&lt;" would be escaped again.
  const heading = `${id}: ${caption}`.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
  return `<figure><figcaption>${heading}</figcaption><div class="narrow">${copy}</div><div class="wide">${markup}</div></figure>`
}

/** Runs in the page. */
function labelFaults(svg: Element): string[] {
  const frame = svg.getBoundingClientRect()
  const faults: string[] = []
  const earlier: { name: string; box: DOMRect }[] = []
  for (const label of svg.querySelectorAll('text')) {
    const name = `"${label.textContent}"`
    const { a, b } = label.getScreenCTM()!
    // The matrix gives the scale on screen, even for turned text: a font size of 20 in a drawing
    // shown at half size counts as 10.
    const size = Number.parseFloat(getComputedStyle(label).fontSize) * Math.hypot(a, b)
    // A line's box is about a third higher than its letters.
    const line = label.getBoundingClientRect()
    const box = new DOMRect(line.x + 1, line.y + size / 4, line.width - 2, line.height - size / 2)
    // From 9.95 on, `toFixed(1)` would print 10.0, so a label named here reads 9.9 at most.
    if (size < 9.95) faults.push(`${name} is ${size.toFixed(1)} pixels high`)
    if (box.left < frame.left || box.right > frame.right || box.top < frame.top || box.bottom > frame.bottom) {
      faults.push(`${name} is cut off`)
    }
    for (const { name: other, box: to } of earlier) {
      const overlaps = box.left < to.right && to.left < box.right && box.top < to.bottom && to.top < box.bottom
      if (overlaps) faults.push(`${name} lies on ${other}`)
    }
    // Stored only after the comparison, so a label never meets itself and each overlapping pair is
    // named once.
    earlier.push({ name, box })
  }
  return faults
}
