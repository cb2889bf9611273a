/*
 * Draws the pictures for signing in as SVG text and hands them out as data URLs, so no image file
 * is needed. The puzzle draws one random landscape and uses it twice, once with a hole and once
 * clipped to the loose piece, which is why the two match. The scan code takes its cells from a
 * hash instead, so the same state gives the same picture. Nothing is kept between calls; the
 * caller has to remember the gap.
 */
import { createHash, randomInt } from 'node:crypto'

const WIDTH = 320
const HEIGHT = 160
/**
 * Tied to OUTLINE: with its knobs the outline spans roughly 1 to 47 both ways, and half of the 2
 * wide stroke just fits inside 48. Changing one means redrawing the other.
 */
const PIECE = 48

/**
 * Base64 spares escaping the quotes and the # of colours and url(#…), which would otherwise break
 * a data URL.
 */
const dataUrl = (svg: string) => `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`
const svg = (viewBox: string, size: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" ${size}>${content}</svg>`

/** The outline of the loose piece, with a knob above and one at its right. */
const OUTLINE = 'M2 11h11.5a6.5 6.5 0 1 1 11 0H37v11.5a6.5 6.5 0 1 1 0 11V46H2Z'

const SKIES = [
  ['#8fd3ff', '#e8f8ff', '#ffe28a'],
  ['#ffc1a1', '#fff0d9', '#ff8f70'],
  ['#a7b8ff', '#f1ecff', '#fff6c9'],
] as const
const HILLS = [
  ['#7fcf9b', '#4fae7b', '#2f8a63'],
  ['#8fc7d8', '#5b9fc0', '#35779c'],
  ['#c6c77a', '#95ab57', '#64843f'],
] as const
/**
 * The upper bound of randomInt is exclusive, so the index stays inside the list; an empty list
 * makes randomInt throw.
 */
const pick = <T>(list: readonly T[]): T => list[randomInt(list.length)]

/** A landscape of hills and trees, never twice the same. */
function landscape(): string {
  const [top, bottom, sun] = pick(SKIES)
  // Three ridges with base lines at 74, 100 and 126, each painted over the one before, so the list
  // of colours runs from far to near. The curve goes on to 330, past the right edge, and is then
  // closed along the bottom at 160.
  const hills = pick(HILLS).map((colour, row) => {
    const base = 74 + row * 26
    const [a, b, c] = [randomInt(-26, 20), randomInt(-26, 20), randomInt(-26, 20)]
    return `<path fill="${colour}" d="M0 ${base + a}Q60 ${base + b - 22} 130 ${base + c}T240 ${base + a}T330 ${base + b}V160H0Z"/>`
  })
  // Slots are 44 apart and the shift is at most 14 either way, so neighbouring trunks stay at
  // least 16 apart and the last one stands at 298 at most.
  const trees = Array.from({ length: 7 }, (_, index) => {
    const [x, y, size] = [20 + index * 44 + randomInt(-14, 15), randomInt(112, 146), randomInt(9, 17)]
    const crown = pick(['#2c7a56', '#3f9a5f', '#e58f4e', '#f2b84b'])
    return `<path stroke="#6b4a34" stroke-width="3" d="M${x} ${y}v${size}"/><circle cx="${x}" cy="${y - size / 2}" r="${size * 0.8}" fill="${crown}"/>`
  })
  return (
    `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#s)"/><circle cx="${randomInt(30, 290)}" cy="${randomInt(24, 48)}" r="15" fill="${sun}"/>` +
    hills.join('') +
    trees.join('')
  )
}

/** A slider puzzle: the picture with its gap, the loose piece, and how far from the left the gap is. */
export function drawPuzzle() {
  // Drawn once and reused below; a second call would give the piece a different landscape from the
  // one around the hole.
  const scene = landscape()
  // From 90 to 267: the hole starts at least 42 to the right of a 48 wide piece resting at the
  // left edge, and ends by 315, inside the picture.
  const gap = randomInt(90, WIDTH - PIECE - 4)
  const pieceY = randomInt(34, HEIGHT - PIECE - 8)
  const at = `transform="translate(${gap} ${pieceY})"`
  const hole = `<path ${at} d="${OUTLINE}" fill="#162030" fill-opacity=".55" stroke="#fff" stroke-opacity=".8" stroke-width="1.5"/>`
  // Scene, clip and border all keep the coordinates of the full picture; the viewBox that starts
  // at gap and pieceY then cuts out the 48 by 48 window.
  const piece =
    `<clipPath id="p"><path ${at} d="${OUTLINE}"/></clipPath><g clip-path="url(#p)">${scene}</g>` +
    `<path ${at} d="${OUTLINE}" fill="none" stroke="#fff" stroke-width="2"/>`
  return {
    gap,
    bg: dataUrl(svg(`0 0 ${WIDTH} ${HEIGHT}`, `width="${WIDTH}" height="${HEIGHT}"`, scene + hole)),
    piece: dataUrl(svg(`${gap} ${pieceY} ${PIECE} ${PIECE}`, `width="${PIECE}" height="${PIECE}"`, piece)),
    bgWidth: WIDTH,
    bgHeight: HEIGHT,
    pieceSize: PIECE,
    pieceY,
  }
}

/** Looks like a QR code and leads nowhere: there is no WeChat on this machine that could scan it. */
export function drawScanCode(state: string): string {
  // The viewBox below adds a margin of 2 on every side, hence 29; the 29s must follow if this
  // changes.
  const size = 25
  const bits = createHash('sha512').update(state).digest()
  const eyes = [
    [0, 0],
    [size - 7, 0],
    [0, size - 7],
  ] as const
  const cells: string[] = []
  for (let y = 0; y < size; y++) {
    for (let x = 0; x < size; x++) {
      // Keeps free the 7 by 7 eye and a border one cell wide around it, so that no random cell
      // touches an eye.
      const inEye = eyes.some(([left, top]) => x >= left - 1 && x <= left + 7 && y >= top - 1 && y <= top + 7)
      // Cells are numbered row by row, and each takes one bit of the hash. Cell 12 of row 10 has
      // number 262: byte 32, bit 6. There are 625 cells but only 512 bits, so the remainder starts
      // the hash again from cell 512.
      const bit = y * size + x
      if (!inEye && (bits[(bit >> 3) % bits.length] >> (bit % 8)) & 1) cells.push(`M${x} ${y}h1v1h-1z`)
    }
  }
  // Three nested squares of 7, 5 and 3; the evenodd rule leaves the middle one white, which makes
  // a ring with a dot.
  const eyePaths = eyes.map(([x, y]) => `M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z`)
  const code = `<path fill="#fff" d="M-2-2h29v29h-29z"/><path fill-rule="evenodd" d="${cells.join('')}${eyePaths.join('')}"/>`
  return dataUrl(svg('-2 -2 29 29', 'width="220" height="220" shape-rendering="crispEdges"', code))
}
