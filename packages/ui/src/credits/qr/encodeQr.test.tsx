// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import jsQR from 'jsqr'
import { expect, test, vi } from 'vitest'
import { QrCodeSvg } from '../QrCodeSvg.tsx'
import { qrCodewords } from './codewords.ts'
import { buildQrMatrix, encodeQr, type QrMatrix, qrMaskPenalty } from './encodeQr.ts'

/**
 * Bytes that fit in versions 1 to 13. Version 1 has 16 data codewords, 128 bits; less 4 for the
 * mode and 8 for the length, 116 are left, which is 14 whole bytes.
 */
const CAPACITIES = [14, 26, 42, 62, 84, 106, 122, 152, 180, 213, 251, 287, 331]
const MASKS = [0, 1, 2, 3, 4, 5, 6, 7]

function decoded(matrix: QrMatrix): string | undefined {
  const scale = 3
  // Four light modules surround the symbol on each side: version 1 has 21 modules, so 29 × 3 = 87
  // pixels.
  const side = (matrix.length + 8) * scale
  const moduleAt = (pixel: number) => Math.floor(pixel / scale) - 4
  const pixels = new Uint8ClampedArray(side * side * 4).fill(255)
  for (let y = 0; y < side; y++) {
    for (let x = 0; x < side; x++) {
      // Only red, green and blue are set to 0; the fourth byte keeps its 255, so the pixel stays
      // opaque. Outside the matrix the lookup gives undefined, which leaves the margin white.
      if (matrix[moduleAt(y)]?.[moduleAt(x)]) pixels.fill(0, (y * side + x) * 4, (y * side + x) * 4 + 3)
    }
  }
  return jsQR(pixels, side, side)?.data
}

/** Characters of one to four bytes. */
function textOf(bytes: number): string {
  // The fixed start takes 3 + 3 + 2 + 4 = 12 bytes, so `bytes` must be at least 12. For 14, the
  // remaining 2 are filled with `ab`.
  const rest = bytes - 12
  return `青禾é🌱${'问学积分'.repeat(30).slice(0, Math.floor(rest / 3))}${'ab'.slice(0, rest % 3)}`
}

test.each(CAPACITIES.map((bytes, at) => [at + 1, bytes]))(
  'version %i holds %i bytes and is read back',
  (version, bytes) => {
    // The emptiest text is one byte more than the version before can hold. Version 1 has none
    // before it, so 11 + 1 gives the shortest text possible here.
    const [fullest, emptiest] = [textOf(bytes), textOf((CAPACITIES[version - 2] ?? 11) + 1)]
    for (const text of [fullest, emptiest]) {
      const matrix = encodeQr(text)
      expect(matrix.length).toBe(4 * version + 17)
      expect(decoded(matrix)).toBe(text)
    }
  },
)

test('every mask is readable and leaves the remainder light; the lowest score is kept', () => {
  const text = textOf(26)
  const { version, codewords } = qrCodewords(text)
  const matrices = MASKS.map((mask) => buildQrMatrix(codewords, version, mask))
  for (const matrix of matrices) {
    expect(decoded(matrix)).toBe(text)
    // Version 2 has 359 modules for data and 44 codewords fill 352. The last 7 lie at the lower
    // end of the leftmost two columns, where the path ends.
    expect([matrix[13][0], ...[14, 15, 16].flatMap((row) => matrix[row].slice(0, 2))]).not.toContain(true)
  }
  // The sort is stable, so on equal scores the lower mask wins, as it does in `encodeQr`.
  expect(encodeQr(text)).toEqual(matrices.toSorted((a, b) => qrMaskPenalty(a, 25) - qrMaskPenalty(b, 25))[0])
})

test('runs, blocks, finder-like stretches and imbalance are scored', () => {
  const drawn = (isDark: (row: number, column: number) => boolean) =>
    qrMaskPenalty(
      Array.from({ length: 11 }, (_, row) => Array.from({ length: 11 }, (_, column) => isDark(row, column))),
      11,
    )
  expect(drawn((row, column) => (row + column) % 2 === 0)).toBe(0)
  // Each of the 22 lines is one run of 11, scoring 3 + 6; there are 100 two-by-two blocks, and no
  // dark module at all costs 90.
  expect(drawn(() => false)).toBe(22 * 9 + 100 * 3 + 90)
  expect(drawn((row, column) => (row === 0 ? '10111010000'[column] === '1' : (row + column) % 2 === 0))).toBe(40)
})

test('a text that is too long is logged and leaves an empty box', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { rerender } = render(<QrCodeSvg text={textOf(332)} />)
  // Only the size changes, and the single logged entry shows that this doesn't report the failure
  // again.
  rerender(<QrCodeSvg text={textOf(332)} size={180} />)
  expect(screen.queryByRole('img')).toBeNull()
  expect(log.mock.calls).toEqual([['[QrCode]', '二维码内容过长(332 字节，最大 13 版)']])
  log.mockRestore()
})
