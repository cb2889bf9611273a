// Encoding the largest QR code.

import { encodeQr } from '#credits/qr/encodeQr.ts'

export function run() {
  // Four characters of three UTF-8 bytes, 27 times: 108 characters, 324 bytes.
  const text = '青禾问学'.repeat(27)
  const times = Array.from({ length: 9 }, () => {
    const start = performance.now()
    encodeQr(text)
    return performance.now() - start
  })
  // Index 4 is the middle of nine runs.
  const median = times.sort((one, other) => one - other)[4]
  return [{ name: 'QR code of version 13', measured: `${median.toFixed(1)} ms`, budget: '≤ 10 ms', ok: median <= 10 }]
}
