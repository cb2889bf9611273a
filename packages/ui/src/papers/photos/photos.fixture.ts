import { fireEvent } from '@testing-library/react'
import { onTestFinished, vi } from 'vitest'
import { flush } from '#kit/testing/answers.fixture.ts'
import * as preparation from '../photoPreparation.ts'

export const MB = 1024 * 1024

/** A file whose name tells what decoding it gives: its name, its megabytes and its shorter side. */
export const photoFile = (name: string, megabytes = 1, side = 1500) => new File([], `${name} ${megabytes} ${side}`)

/** Stands in for the canvas: a step down the ladder halves a photo. Gives the names in the order of re-encoding. */
export function fakePreparation(): string[] {
  const reEncoded: string[] = []
  const photo = (text: string, step: preparation.CompressStep, share = 1) => {
    const [name, megabytes, side] = text.split(' ')
    const size = Number(megabytes) * share
    return { dataUrl: `${name} ${size} ${side}`, bytes: size * MB, width: Number(side), height: step.maxEdge, ...step }
  }
  const spies = [
    vi.spyOn(preparation, 'compressPhotoFile').mockImplementation(async (file, step) => photo(file.name, step!)),
    vi
      .spyOn(preparation, 'rotateDataUrl')
      .mockImplementation(async (dataUrl, degrees) => `${dataUrl} turned ${degrees}`),
    vi.spyOn(preparation, 'compressDataUrl').mockImplementation(async (dataUrl, step) => {
      reEncoded.push(dataUrl.split(' ')[0])
      return photo(dataUrl, step, 0.5)
    }),
  ]
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore()
  })
  return reEncoded
}

/** Each list is one pick from the album; they follow each other without a pause. */
export async function pickFiles(...picks: File[][]): Promise<void> {
  for (const files of picks) fireEvent.change(document.querySelector('input[type=file]')!, { target: { files } })
  await flush()
}
