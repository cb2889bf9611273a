// Draws the frames of the skill domains and writes them as pictures into packages/ui/src/capability/skillFrames.ts.
//   node scripts/drawSkillFrames.mjs
import { writeFileSync } from 'node:fs'
import { crc32, deflateSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { tsImport } from 'tsx/esm/api'

/**
 * The paths in drawing() are laid out for 512 units and the SVG has no viewBox, so another size
 * would crop or pad the picture, not scale it.
 */
const SIZE = 512
const CLEAR = [0, 0, 0, 0]
const WHITE = [255, 255, 255, 255]
const INK = [21, 23, 31, 255]

/** What the badge of each domain shows, about its middle; `ink` stands for a dark shade of the domain's colour. */
const BADGES = {
  学习: '<path d="M-33-17Q-15-27 0-14 15-27 33-17V21Q15 12 0 25-15 12-33 21Z"/><path d="M0-12V22" stroke="ink" stroke-width="7"/>',
  沟通: '<path d="M-21-28H21Q34-28 34-15V5Q34 18 21 18H2L-17 32V18H-21Q-34 18-34 5V-15Q-34-28-21-28Z"/><path d="M-16-5H-16M0-5H0M16-5H16" stroke="ink" stroke-width="11"/>',
  职场: '<path d="M-13-16V-27H13V-16" fill="none" stroke="#fff" stroke-width="9"/><rect x="-34" y="-18" width="68" height="46" rx="9"/><path d="M-34 3H34M0-1V9" stroke="ink" stroke-width="7"/>',
  生活: '<path d="M0-34 36-2H26V29H-26V-2H-36Z" stroke="#fff" stroke-width="4"/><path d="M0 24Q-16 12-14 3-9-6 0 3 9-6 14 3 16 12 0 24Z" fill="ink"/>',
  创意: '<path d="M-6-34Q-1-3 30 2-1 7-6 38-11 7-42 2-11-3-6-34Z"/><path d="M25-36Q27-23 40-21 27-19 25-6 23-19 10-21 23-23 25-36Z"/>',
  思维: '<path d="M0-36A25 25 0 0 1 14 9V16H-14V9A25 25 0 0 1 0-36Z"/><path d="M-10 24H10M-6 33H6" stroke="#fff" stroke-width="7"/>',
}

/**
 * Moves each channel of `a` towards `b` by `share`: 100 mixed with 255 at 0.45 gives 170. Alpha is
 * mixed too and stays 255 where both are opaque.
 */
const mix = (a, b, share) => a.map((value, channel) => Math.round(value + (b[channel] - value) * share))
const css = ([r, g, b]) => `rgb(${r},${g},${b})`

/**
 * The square and the opening share one path filled by the even-odd rule, which leaves the opening
 * clear. The badge comes last, as it lies over the corner of the frame.
 */
function drawing(badge, colour, light, ink) {
  const opening = 'M98 30H414A68 68 0 0 1 482 98V414A68 68 0 0 1 414 482H98A68 68 0 0 1 30 414V98A68 68 0 0 1 98 30Z'
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" stroke-linecap="round" stroke-linejoin="round">
    <path fill-rule="evenodd" fill="${css(colour)}" d="M0 0H512V512H0Z${opening}"/>
    <path fill="none" stroke="${css(light)}" stroke-width="9" d="${opening}"/>
    <circle cx="418" cy="418" r="70" fill="${css(colour)}" stroke="#fff" stroke-width="10"/>
    <g transform="translate(418 418)" fill="#fff">${badge.replaceAll('"ink"', `"${css(ink)}"`)}</g>
  </svg>`
}

/** Runs in the page: the drawing's pixels, with one step between any two colours at their edges, which packs well. */
async function paint([svg, size, flat]) {
  // Only the source of this function reaches the browser, so it can't use the module's constants
  // or helpers; size and colours come in by the argument.
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size })
  const context = canvas.getContext('2d')
  context.drawImage(image, 0, 0)
  const { data } = context.getImageData(0, 0, size, size)
  // Colours count by their alpha, or the black in CLEAR would darken the edges: between CLEAR and
  // [200, 100, 50, 255] lies [200, 100, 50, 128]. For two clear ones the divisor is 1 instead of
  // 0.
  const halfway = (a, b) => {
    const alpha = a[3] + b[3]
    return a.map((value, channel) =>
      Math.round(channel === 3 ? alpha / 2 : (value * a[3] + b[channel] * b[3]) / (alpha || 1)),
    )
  }
  const colours = flat.flatMap((a, place) => [a, ...flat.slice(place + 1).map((b) => halfway(a, b))])
  // Channels are compared as multiplied by alpha, so that the colour of a fully clear pixel
  // doesn't matter.
  const seen = (colour, channel) => (channel === 3 ? colour[3] : (colour[channel] * colour[3]) / 255)
  const snapped = new Map()
  // A view on the same memory as `data`: what is written here for a pixel changes the bytes
  // returned below.
  const words = new Uint32Array(data.buffer)
  words.forEach((word, place) => {
    if (!snapped.has(word)) {
      const pixel = data.slice(4 * place, 4 * place + 4)
      const distance = (colour) =>
        colour.reduce((sum, _, channel) => sum + (seen(colour, channel) - seen(pixel, channel)) ** 2, 0)
      const nearest = colours.reduce((best, colour) => (distance(colour) < distance(best) ? colour : best))
      snapped.set(word, new Uint32Array(new Uint8Array(nearest).buffer)[0])
    }
    words[place] = snapped.get(word)
  })
  return Array.from(data)
}

/**
 * The length counts the content alone, while the checksum covers the type as well. Both are
 * written into one buffer, whose halves go before and behind the body.
 */
function chunk(type, content) {
  const body = Buffer.concat([Buffer.from(type), content])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(content.length)
  frame.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

function png(pixels) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(SIZE)
  header.writeUInt32BE(SIZE, 4)
  // Eight bits a channel and colour type 6, which is RGB with alpha; the zeros behind them mean
  // the standard compression and filtering, and no interlacing.
  header.set([8, 6], 8)
  const rows = Buffer.alloc(SIZE * (4 * SIZE + 1))
  // Each row takes 2049 bytes: a filter byte, left at 0 for none, then 4 × 512 of pixels.
  for (let y = 0; y < SIZE; y++) rows.set(pixels.slice(4 * SIZE * y, 4 * SIZE * (y + 1)), y * (4 * SIZE + 1) + 1)
  const signature = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1')
  const packed = deflateSync(rows, { level: 9, memLevel: 9 })
  return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', packed), chunk('IEND', Buffer.alloc(0))])
}

const { findBrowser } = await tsImport('../tests/browser.ts', import.meta.url)
const { SKILL_DOMAIN_COLOURS } = await tsImport('../packages/ui/src/capability/skillLooks.ts', import.meta.url)
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage()
const entries = []
for (const [domain, badge] of Object.entries(BADGES)) {
  // '#3366cc' becomes [51, 102, 204, 255], so the colours must be written with six digits.
  const colour = [...Buffer.from(SKILL_DOMAIN_COLOURS[domain].slice(1), 'hex'), 255]
  const light = mix(colour, WHITE, 0.45)
  const ink = mix(colour, INK, 0.35)
  // Each flat colour that drawing() uses has to be in this list, or its areas would snap to
  // another one.
  const pixels = await page.evaluate(paint, [
    drawing(badge, colour, light, ink),
    SIZE,
    [CLEAR, colour, light, WHITE, ink],
  ])
  entries.push(`  ${domain}: 'data:image/png;base64,${png(pixels).toString('base64')}',\n`)
}
await browser.close()
// Written only after the last frame is drawn, so a failure in the browser leaves the former file
// as it was.
writeFileSync(
  new URL('../packages/ui/src/capability/skillFrames.ts', import.meta.url),
  `// Written by \`node scripts/drawSkillFrames.mjs\`; don't edit by hand.

/** The frame round a skill's picture, by its domain; clear where the picture shows through. */
export const SKILL_DOMAIN_FRAMES: Readonly<Record<string, string>> = {
${entries.join('')}}
`,
)
