/** Mono PCM samples as a WAV file. */
export function waveFile(samples: Buffer, rate: number, bits: 8 | 16): Buffer {
  const head = Buffer.from('RIFF....WAVEfmt ....................data....')
  const width = bits / 8
  const { length } = samples
  const fields = {
    4: 36 + length,
    16: 16,
    20: 0x10001,
    24: rate,
    28: rate * width,
    32: (bits << 16) + width,
    40: length,
  }
  for (const [offset, value] of Object.entries(fields)) head.writeUInt32LE(value, Number(offset))
  return Buffer.concat([head, samples])
}
