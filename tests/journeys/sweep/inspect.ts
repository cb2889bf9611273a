import axe from 'axe-core'
import type { Page } from 'playwright-core'
import { FIXED_COLOURS } from './examples.ts'

/** What is wrong with the screen as it stands, a line each. */
export async function inspect(page: Page): Promise<string[]> {
  return [...(await errorBoxes(page)), ...(await sidewaysScrolling(page)), ...(await barriers(page))]
}

/** A red notice is left out: it may be a page's own warning. */
async function errorBoxes(page: Page): Promise<string[]> {
  const texts = await page.locator('[role="alert"]:not(.notice), [data-vl-crash], main[class*="crash"]').allInnerTexts()
  return texts.filter(Boolean).map((text) => `error box: ${text.replace(/\s+/g, ' ').slice(0, 200)}`)
}

/** Of the document or the shell's content area; a table may scroll within a box of its own. */
function sidewaysScrolling(page: Page): Promise<string[]> {
  return page.evaluate(() =>
    [...document.querySelectorAll('html, main')].flatMap((box) => {
      const excess = box.scrollWidth - box.clientWidth
      if (excess <= 1) return []
      const edge = box.getBoundingClientRect().left + box.scrollWidth
      const widest = [...box.querySelectorAll('*')].find(
        (one) => Math.abs(one.getBoundingClientRect().right - edge) < 2,
      )
      const cause = widest ? `, as far as <${widest.localName} class="${widest.getAttribute('class') ?? ''}">` : ''
      return `<${box.localName}> scrolls sideways by ${excess}px${cause}`
    }),
  )
}

/** The serious and critical findings of axe, one line for each rule and pair of colours. */
async function barriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source)
  const violations = await page.evaluate(async () => {
    const { run } = (window as unknown as { axe: typeof axe }).axe
    // Tiles and badged buttons have set labels that sum up what they show; this rule wants all of it repeated.
    const rules = { 'label-content-name-mismatch': { enabled: false } }
    return (await run(document, { rules, resultTypes: ['violations'], iframes: false, preload: false })).violations
  })
  const places = new Map<string, string[]>()
  for (const { id, help, nodes } of violations) {
    for (const { impact, any, html } of nodes) {
      if (impact !== 'serious' && impact !== 'critical') continue
      const contrast = id === 'color-contrast' ? any[0]?.data : null
      const colours = contrast && `${contrast.fgColor} on ${contrast.bgColor}`
      if (FIXED_COLOURS.includes(colours)) continue
      const finding = `${id}: ${colours ? `${colours} is ${contrast.contrastRatio}:1` : help}`
      places.set(finding, [...(places.get(finding) ?? []), html.replace(/\s+/g, ' ').slice(0, 160)])
    }
  }
  return [...places].map(([finding, [first]]) => `${finding}, first at ${first}`)
}
