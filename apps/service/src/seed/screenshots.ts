import { crc32, deflateSync } from 'node:zlib'
import type { FeedbackImage } from '#api/feedbackApi.ts'

const [WIDTH, HEIGHT] = [480, 320]
const PALETTE = { ground: 'f5f7fa', card: 'ffffff', line: 'c8d0dc', button: '4c6ef5', mark: 'e03131' }

type Block = [colour: keyof typeof PALETTE, x: number, y: number, width: number, height: number]

function chunk(name: string, data: Buffer): Buffer {
  const whole = Buffer.concat([Buffer.alloc(4), Buffer.from(name), data, Buffer.alloc(4)])
  whole.writeUInt32BE(data.length)
  whole.writeUInt32BE(crc32(whole.subarray(4, -4)), whole.length - 4)
  return whole
}

/** A PNG of plain blocks. Every row begins with a byte for its filter. */
function drawn(blocks: Block[]): FeedbackImage {
  const rows = Buffer.alloc((WIDTH + 1) * HEIGHT)
  for (const [colour, x, y, width, height] of blocks) {
    for (let row = y; row < y + height; row++) {
      const start = row * (WIDTH + 1) + 1 + x
      rows.fill(Object.keys(PALETTE).indexOf(colour), start, start + width)
    }
  }
  const png = Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', Buffer.from([0, 0, WIDTH >> 8, WIDTH, 0, 0, HEIGHT >> 8, HEIGHT, 8, 3, 0, 0, 0])),
    chunk('PLTE', Buffer.from(Object.values(PALETTE).join(''), 'hex')),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ])
  return { data: png.toString('base64'), mimeType: 'image/png', size: png.length }
}

/** A question's page whose button, at this height, the user has underlined. */
export const screenshot = (buttonTop: number): FeedbackImage =>
  drawn([
    ['card', 0, 0, 84, HEIGHT],
    ['button', 14, 14, 24, 24],
    ...[60, 84, 108, 132].map((y): Block => ['line', 14, y, 54, 7]),
    ['card', 100, 16, 364, 288],
    ...[40, 60, 80].map((y): Block => ['line', 120, y, y === 80 ? 190 : 324, 8]),
    ['ground', 120, 108, 324, 96],
    ['button', 196, buttonTop, 96, 28],
    ['mark', 184, buttonTop + 34, 120, 3],
  ])
