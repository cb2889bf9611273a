import { writeFileSync } from 'node:fs'
import type { PaintedPhoto } from '../../packages/ui/src/papers/camera/find/paintedPhotos.fixture.ts'

/** Browser switches for a camera that shows the film in a file, and is allowed without a question. */
export const fakeCamera = (file: string): string[] => [
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  `--use-file-for-fake-video-capture=${file}`,
]

/** Writes a film of one picture, which the fake camera shows over and over. Its sides must be even. */
export function writeFilm(file: string, { data, width, height }: PaintedPhoto): void {
  const luma = new Uint8ClampedArray(width * height)
  const blue = new Uint8ClampedArray(luma.length / 4)
  const red = new Uint8ClampedArray(luma.length / 4)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4
      const [r, g, b] = [data[at], data[at + 1], data[at + 2]]
      const brightness = 0.299 * r + 0.587 * g + 0.114 * b
      luma[y * width + x] = 16 + (brightness * 219) / 255
      if (x % 2 || y % 2) continue
      const colour = (y / 2) * (width / 2) + x / 2
      blue[colour] = 128 + ((b - brightness) / 1.772) * (224 / 255)
      red[colour] = 128 + ((r - brightness) / 1.402) * (224 / 255)
    }
  }
  const head = `YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`
  const planes = [luma, blue, red].map(({ buffer }) => Buffer.from(buffer))
  writeFileSync(file, Buffer.concat([Buffer.from(head), ...planes]))
}
