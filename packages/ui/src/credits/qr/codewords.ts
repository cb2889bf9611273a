// From a text to the codewords of a QR symbol: byte mode, error-correction level M, versions 1 to 13.

export interface QrVersion {
  version: number
  /** Error-correction codewords of each block. */
  ecPerBlock: number
  groups: readonly (readonly [blocks: number, dataCodewords: number])[]
}

const entry = (version: number, ecPerBlock: number, ...groups: QrVersion['groups']): QrVersion => ({
  version,
  ecPerBlock,
  groups,
})

export const QR_VERSIONS_M: readonly QrVersion[] = [
  entry(1, 10, [1, 16]),
  entry(2, 16, [1, 28]),
  entry(3, 26, [1, 44]),
  entry(4, 18, [2, 32]),
  entry(5, 24, [2, 43]),
  entry(6, 16, [4, 27]),
  entry(7, 18, [4, 31]),
  entry(8, 22, [2, 38], [2, 39]),
  entry(9, 22, [3, 36], [2, 37]),
  entry(10, 26, [4, 43], [1, 44]),
  entry(11, 30, [1, 50], [4, 51]),
  entry(12, 22, [6, 36], [2, 37]),
  entry(13, 22, [8, 37], [1, 38]),
]

export const qrDataCapacityBits = ({ groups }: QrVersion): number =>
  8 * groups.reduce((sum, [blocks, codewords]) => sum + blocks * codewords, 0)

export const qrCountBits = (version: number): number => (version < 10 ? 8 : 16)

/** The powers stand twice, so that a sum of two logarithms needs no reduction. */
const GF_EXP = new Uint8Array(512)
const GF_LOG = new Uint8Array(256)
for (let power = 0, value = 1; power < GF_EXP.length; power++) {
  GF_EXP[power] = value
  if (power < 255) GF_LOG[value] = power
  value = (value << 1) ^ (value & 0x80 ? 0x11d : 0)
}

const gfMultiply = (a: number, b: number): number => (a && b ? GF_EXP[GF_LOG[a] + GF_LOG[b]] : 0)

/** The error-correction codewords of one block. */
export function reedSolomonRemainder(data: readonly number[], count: number): number[] {
  let generator = [1]
  for (let power = 0; power < count; power++) {
    const before = generator
    generator = [...before, 0].map((value, at) => value ^ gfMultiply(before[at - 1] ?? 0, GF_EXP[power]))
  }
  let cells = new Array<number>(count).fill(0)
  for (const codeword of data) {
    const factor = codeword ^ cells[0]
    cells = [...cells.slice(1), 0].map((cell, at) => cell ^ gfMultiply(factor, generator[at + 1]))
  }
  return cells
}

/** Unlike `TextEncoder`, this writes a lone surrogate as it is. */
function utf8Bytes(text: string): number[] {
  const bytes: number[] = []
  const tail = (bits: number) => 0x80 | (bits & 0x3f)
  for (let at = 0; at < text.length; at++) {
    const unit = text.charCodeAt(at)
    if (unit < 0x80) bytes.push(unit)
    else if (unit < 0x800) bytes.push(0xc0 | (unit >> 6), tail(unit))
    else if (unit >= 0xd800 && unit <= 0xdbff && at + 1 < text.length) {
      const point = 0x10000 + ((unit & 0x3ff) << 10) + (text.charCodeAt(++at) & 0x3ff)
      bytes.push(0xf0 | (point >> 18), tail(point >> 12), tail(point >> 6), tail(point))
    } else bytes.push(0xe0 | (unit >> 12), tail(unit >> 6), tail(unit))
  }
  return bytes
}

function dataCodewords(bytes: readonly number[], version: QrVersion): number[] {
  const bitsOf = (value: number, width: number) => value.toString(2).padStart(width, '0')
  const head = `0100${bitsOf(bytes.length, qrCountBits(version.version))}`
  // The mode takes half a codeword, so the terminator always fits and always ends on a codeword's boundary.
  const bits = `${head}${bytes.map((byte) => bitsOf(byte, 8)).join('')}0000`
  const filled = bits.length / 8
  return Array.from({ length: qrDataCapacityBits(version) / 8 }, (_, at) =>
    at < filled ? Number.parseInt(bits.slice(at * 8, at * 8 + 8), 2) : [0xec, 0x11][(at - filled) % 2],
  )
}

function interleaved(blocks: readonly number[][]): number[] {
  const longest = Math.max(...blocks.map((block) => block.length))
  return Array.from({ length: longest }, (_, at) => blocks.flatMap((block) => block[at] ?? [])).flat()
}

/** The smallest version that holds the text, and the codewords in the order in which they are laid. */
export function qrCodewords(text: string): { version: QrVersion; codewords: number[] } {
  const bytes = utf8Bytes(text)
  const version = QR_VERSIONS_M.find(
    (one) => qrDataCapacityBits(one) >= 4 + qrCountBits(one.version) + 8 * bytes.length,
  )
  if (!version) throw new Error(`二维码内容过长(${bytes.length} 字节，最大 ${QR_VERSIONS_M.length} 版)`)
  const data = dataCodewords(bytes, version)
  const blocks = version.groups.flatMap(([count, size]) => Array.from({ length: count }, () => data.splice(0, size)))
  const corrections = blocks.map((block) => reedSolomonRemainder(block, version.ecPerBlock))
  return { version, codewords: [...interleaved(blocks), ...interleaved(corrections)] }
}
