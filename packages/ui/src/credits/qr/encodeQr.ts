/*
 * Draws a text as a QR symbol, a square matrix of dark and light modules. The codewords are laid
 * out once under each of the eight masks, and the matrix with the lowest penalty is returned. For
 * every mask the fixed patterns and the format information go in first and are recorded as taken,
 * since the data path fills only what they leave free. The penalty is computed on the finished
 * matrix, fixed patterns included.
 */
import { type QrVersion, qrCodewords } from './codewords.ts'

/** By row, then column; true is dark. */
export type QrMatrix = boolean[][]

/** From version 1 on. */
const QR_ALIGNMENT_CENTRES: readonly (readonly number[])[] = [
  [],
  [6, 18],
  [6, 22],
  [6, 26],
  [6, 30],
  [6, 34],
  [6, 22, 38],
  [6, 24, 42],
  [6, 26, 46],
  [6, 28, 50],
  [6, 30, 54],
  [6, 32, 58],
  [6, 34, 62],
]

/** A mask inverts the modules at which its term is 0. */
const MASK_TERMS: readonly ((row: number, column: number) => number)[] = [
  (r, c) => (r + c) % 2,
  (r) => r % 2,
  (_, c) => c % 3,
  (r, c) => (r + c) % 3,
  (r, c) => (Math.floor(r / 2) + Math.floor(c / 3)) % 2,
  (r, c) => ((r * c) % 2) + ((r * c) % 3),
  (r, c) => (((r * c) % 2) + ((r * c) % 3)) % 2,
  (r, c) => (((r + c) % 2) + ((r * c) % 3)) % 2,
]

/**
 * Takes the column before the row, the reverse of the terms it calls.
 */
export const qrMaskBit = (mask: number, column: number, row: number): boolean => MASK_TERMS[mask](row, column) === 0

/** The value, followed by the `width` bits of its remainder. */
function withBch(value: number, generator: number, width: number): number {
  let remainder = value
  // Long division without carries: when the top bit is shifted out, the generator's own top bit
  // cancels it. Version 7 with 0x1f25 and 12 steps leaves 0xc94, so the result is 0x7c94.
  for (let step = 0; step < width; step++) remainder = (remainder << 1) ^ ((remainder >> (width - 1)) * generator)
  return (value << width) | remainder
}

const bitOf = (value: number, at: number): boolean => ((value >> at) & 1) === 1

type Fix = (row: number, column: number, isDark: boolean) => void

function drawPatterns(fix: Fix, version: number, side: number): void {
  // Draws rings around a centre, each module's ring being the larger of its two distances. With
  // reach 4, rings 2 and 4 are light: the gap inside a finder and the border around it, which is
  // cut off at the symbol's edge.
  const square = (row: number, column: number, reach: number, lightRings: number[]) => {
    for (let r = Math.max(0, row - reach); r <= Math.min(side - 1, row + reach); r++) {
      for (let c = Math.max(0, column - reach); c <= Math.min(side - 1, column + reach); c++) {
        fix(r, c, !lightRings.includes(Math.max(Math.abs(r - row), Math.abs(c - column))))
      }
    }
  }
  square(3, 3, 4, [2, 4])
  square(3, side - 4, 4, [2, 4])
  square(side - 4, 3, 4, [2, 4])
  const centres = QR_ALIGNMENT_CENTRES[version - 1]
  for (const row of centres) {
    for (const column of centres) {
      // Three combinations of centres fall on the finders and are left out. In version 7, with
      // centres 6, 22 and 38 and side 45, these are (6, 6), (6, 38) and (38, 6); the other six are
      // drawn.
      const isOnFinder = Math.min(row, column) === 6 && [6, side - 7].includes(Math.max(row, column))
      if (!isOnFinder) square(row, column, 2, [1])
    }
  }
  // Where these lines cross an alignment pattern, both want the same colours, because the centres
  // are even.
  for (let at = 8; at <= side - 9; at++) {
    fix(6, at, at % 2 === 0)
    fix(at, 6, at % 2 === 0)
  }
}

function drawInformation(fix: Fix, version: number, side: number, mask: number): void {
  // Level M is written 00, so the mask's number is the whole value.
  const format = withBch(mask, 0x537, 10) ^ 0x5412
  for (let at = 0; at < 15; at++) {
    const isDark = bitOf(format, at)
    // The first copy steps over the timing patterns.
    if (at < 8) fix(at < 6 ? at : at + 1, 8, isDark)
    else fix(8, at === 8 ? 7 : 14 - at, isDark)
    // The second copy is split between the right end of row 8 and the lower end of column 8, so
    // either copy alone gives the whole value.
    if (at < 8) fix(8, side - 1 - at, isDark)
    else fix(side - 15 + at, 8, isDark)
  }
  // This module belongs to neither copy and is dark under every mask.
  fix(side - 8, 8, true)
  if (version < 7) return
  const bits = withBch(version, 0x1f25, 12)
  for (let at = 0; at < 18; at++) {
    const [near, far] = [Math.floor(at / 3), side - 11 + (at % 3)]
    fix(near, far, bitOf(bits, at))
    fix(far, near, bitOf(bits, at))
  }
}

export function buildQrMatrix(codewords: readonly number[], { version }: QrVersion, mask: number): QrMatrix {
  const side = 4 * version + 17
  const blank = (): QrMatrix => Array.from({ length: side }, () => new Array<boolean>(side).fill(false))
  const [matrix, isFunction] = [blank(), blank()]
  const fix: Fix = (row, column, isDark) => {
    matrix[row][column] = isDark
    isFunction[row][column] = true
  }
  // Both calls must come before the data is laid, as they fill `isFunction`. A module missing from
  // it would take a data bit and shift all that follow.
  drawPatterns(fix, version, side)
  drawInformation(fix, version, side, mask)

  let bit = 0
  for (let right = side - 1, isUpward = true; right > 0; right -= 2, isUpward = !isUpward) {
    // Column 6 is a timing pattern, so the pairs go from 8 and 7 straight to 5 and 4.
    if (right === 6) right = 5
    for (let step = 0; step < side; step++) {
      const row = isUpward ? side - 1 - step : step
      for (let column = right; column >= right - 1; column--) {
        // The modules that are left over stay light and unmasked.
        if (isFunction[row][column] || bit >= codewords.length * 8) continue
        // Each codeword goes in from its highest bit; an inverted module is dark where the bit is
        // 0.
        matrix[row][column] = bitOf(codewords[bit >> 3], 7 - (bit & 7)) !== qrMaskBit(mask, column, row)
        bit++
      }
    }
  }
  return matrix
}

/** Long runs of one colour, and stretches that a reader could take for a finder. */
function linePenalty(isDarkAt: (at: number) => boolean, side: number): number {
  let [penalty, run, lastEleven] = [0, 0, 0]
  for (let at = 0; at < side; at++) {
    const module = isDarkAt(at) ? 1 : 0
    // The lowest bit of `lastEleven` is still the module before this one, so this has to run
    // before the shift.
    run = at > 0 && module === (lastEleven & 1) ? run + 1 : 1
    // A run of 7 costs 3 + 1 + 1 = 5.
    if (run >= 5) penalty += run === 5 ? 3 : 1
    lastEleven = ((lastEleven << 1) | module) & 0x7ff
    // Until eleven modules have been read, the upper zeros are no real modules: a line that starts
    // with 1011101 would otherwise match at its seventh.
    if (at >= 10 && (lastEleven === 0b10111010000 || lastEleven === 0b00001011101)) penalty += 40
  }
  return penalty
}

export function qrMaskPenalty(matrix: QrMatrix, side: number): number {
  let [penalty, dark] = [0, 0]
  for (let line = 0; line < side; line++) {
    const [row, above] = [matrix[line], matrix[line - 1]]
    penalty += linePenalty((at) => row[at], side) + linePenalty((at) => matrix[at][line], side)
    for (let at = 0; at < side; at++) {
      const module = row[at]
      if (module) dark++
      // Counted at the lower right corner, so blocks may overlap: a dark area of 2 by 3 costs 6.
      if (above && at > 0 && module === row[at - 1] && module === above[at] && module === above[at - 1]) penalty += 3
    }
  }
  const total = side * side
  // A dark share from 45% to 55% is free, and 60% costs 10. The lower bound of 0 covers exact
  // balance, where the term would be -1.
  return penalty + 10 * Math.max(0, Math.ceil(Math.abs(20 * dark - 10 * total) / total) - 1)
}

/** The symbol under the mask that scores lowest; throws when the text is too long. */
export function encodeQr(text: string): QrMatrix {
  const { version, codewords } = qrCodewords(text)
  const matrices = MASK_TERMS.map((_, mask) => buildQrMatrix(codewords, version, mask))
  const scores = matrices.map((matrix) => qrMaskPenalty(matrix, matrix.length))
  // On a tie `indexOf` picks the lowest mask.
  return matrices[scores.indexOf(Math.min(...scores))]
}
