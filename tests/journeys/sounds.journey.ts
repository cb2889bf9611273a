/*
 * Renders every sound once in a real browser and measures the samples here: loudness, length,
 * leading pitches and likeness to each other. Rendering happens while the file loads, as all tests
 * read the same result. The measurements rest on strength, which weighs one pitch in a short
 * window; leadingPitch, brightness and soundprint apply it along a ladder of pitches.
 */
import { chromium } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import type * as Renderer from '../../packages/ui/dev/renderSound.ts'
import { bundleDevPage } from './devBundle.ts'

const RATE = 44_100
/**
 * 1764 samples, the 40 ms that each measurement of pitch looks at.
 */
const WINDOW = 0.04 * RATE

const sounds = await renderAll()

type Note = [at: number, hertz: number]

// The gain of the loudest layer, the seconds until the last layer ends, and which pitch leads from when on.
// Glides are given where they are heard most.
test.each<[name: string, gain: number, seconds: number, notes: Note[]]>(
  // biome-ignore format: a table
  [
    ['tap', 0.05, 0.09, [[0, 1047]]],
    ['tapPrimary', 0.055, 0.11, [[0, 880]]],
    ['tapSoft', 0.04, 0.08, [[0, 740]]],
    ['tab', 0.035, 0.085, [[0, 988], [0.035, 1245]]],
    ['toggleOn', 0.055, 0.125, [[0, 603], [0.055, 1245]]],
    ['toggleOff', 0.05, 0.09, [[0, 775], [0.035, 645]]],
    ['open', 0.035, 0.17, [[0.03, 659]]],
    ['close', 0.03, 0.16, [[0, 494]]],
    ['select', 0.042, 0.1, [[0, 831]]],
    ['detent', 0.05, 0.028, [[0, 2349]]],
    ['pop', 0.085, 0.07, [[0, 450], [0.035, 770]]],
    ['coin', 0.075, 0.375, [[0, 1319], [0.075, 1976]]],
    ['spend', 0.06, 0.29, [[0, 523], [0.09, 392]]],
    ['notify', 0.07, 0.6, [[0, 1047]]],
    ['submitOk', 0.06, 0.32, [[0, 659], [0.08, 988]]],
    ['submitFail', 0.055, 0.3, [[0, 311], [0.1, 262]]],
    ['error', 0.05, 0.31, [[0, 196], [0.12, 165]]],
    ['pet', 0.05, 0.2, [[0, 1227], [0.11, 1460]]],
    ['success', 0.1, 0.7, [[0, 523], [0.07, 659], [0.14, 784]]],
    ['perfect', 0.1, 0.83, [[0, 523], [0.065, 659], [0.13, 784], [0.195, 1047]]],
    ['partial', 0.075, 0.44, [[0, 587], [0.1, 659]]],
    ['wrong', 0.075, 0.42, [[0, 392], [0.12, 311]]],
    ['levelup', 0.095, 0.88, [[0, 523], [0.08, 659], [0.16, 784], [0.24, 1047], [0.4, 1319]]],
    ['streak', 0.05, 0.26, [[0, 880], [0.05, 1109], [0.1, 1319]]],
  ],
)('%s sounds as composed', (name, gain, seconds, notes) => {
  const samples = sounds[name]
  const peak = Math.max(...samples.map(Math.abs))
  // Layers that overlap add up, so the peak may exceed the loudest one's gain. For tap, with 0.05,
  // it has to lie between 0.04 and 0.0725.
  expect(peak / gain).toBeGreaterThan(0.8)
  expect(peak / gain).toBeLessThan(1.45)
  // The last sample above 0.001 marks the end. As sounds fade, it may come well before the
  // composed end: for tap, with 0.09 seconds, between 0.0405 and 0.11.
  const audible = samples.findLastIndex((sample) => Math.abs(sample) > 0.001) / RATE
  expect(audible).toBeGreaterThan(0.45 * seconds)
  expect(audible).toBeLessThan(seconds + 0.02)
  for (const [at, hertz] of notes) {
    // Starts 5 ms into the note, past its very onset.
    const heard = leadingPitch(samples, at + 0.005)
    // 4 percent is less than a semitone, which is about 6: for 1047 Hz, anything from about 1006
    // to 1088 passes.
    expect(Math.abs(heard / hertz - 1), `${heard} Hz at ${at} s`).toBeLessThan(0.04)
  }
})

test('turning a page is a quiet breath that rises', () => {
  const { page } = sounds
  const peak = Math.max(...page.map(Math.abs))
  expect(peak).toBeGreaterThan(0.002)
  expect(peak).toBeLessThan(0.02)
  // Rising means that the mean pitch from 0.1 seconds on is at least 30 percent above that of the
  // beginning.
  expect(brightness(page, 0.1)).toBeGreaterThan(1.3 * brightness(page, 0))
})

test('no two sounds are alike', () => {
  const prints = Object.entries(sounds).map(([name, samples]) => ({ name, print: soundprint(samples) }))
  // The 24 sounds of the table and the turning page; a new sound has to be entered here as well.
  expect(prints).toHaveLength(25)
  // Prints have length 1, so the sum of products is 1 for equal ones and smaller the more they
  // differ. Each sound meets only those before it, which takes every pair once and none with
  // itself.
  const alike = prints.flatMap((one, index) =>
    prints
      .slice(0, index)
      .filter((other) => one.print.reduce((sum, value, place) => sum + value * other.print[place], 0) > 0.95)
      .map((other) => `${one.name} ${other.name}`),
  )
  expect(alike).toEqual([])
})

async function renderAll(): Promise<Record<string, number[]>> {
  const bundle = await bundleDevPage('dev/renderSound.ts', 'renderer')
  const browser = await chromium.launch({ executablePath: inject('browserPath') })
  try {
    const page = await browser.newPage()
    await page.addScriptTag({ content: bundle.output[0].code })
    const texts = await page.evaluate(async () => {
      const { SOUND_NAMES, renderSound } = (globalThis as unknown as { renderer: typeof Renderer }).renderer
      // Samples leave the page as whole numbers in one text: 0.05 travels as 5000 and is divided
      // again below. The rounding, to 0.00001, stays far under the 0.001 that counts as audible.
      const text = (samples: Float32Array) => Array.from(samples, (sample) => Math.round(sample * 1e5)).join()
      return Promise.all(SOUND_NAMES.map(async (name) => [name, text(await renderSound(name))] as const))
    })
    return Object.fromEntries(
      texts.map(([name, text]) => [name, text.split(',').map((sample) => Number(sample) / 1e5)]),
    )
  } finally {
    // Closes the browser also when rendering fails, which would otherwise leave its process
    // behind.
    await browser.close()
  }
}

/** How strongly a pitch sounds in the 40 ms from the given second on. */
function strength(samples: number[], at: number, hertz: number): number {
  const first = Math.round(at * RATE)
  const step = (2 * Math.PI * hertz) / RATE
  let real = 0
  let imaginary = 0
  for (let index = 0; index < WINDOW; index++) {
    // Past the end of the sound, silence is assumed. The weight rises from 0 at the edge to 1 in
    // the middle of the window, so that cutting the sound there doesn't add pitches of its own.
    const sample = (samples[first + index] ?? 0) * (0.5 - 0.5 * Math.cos((2 * Math.PI * index) / WINDOW))
    real += sample * Math.cos(step * index)
    imaginary += sample * Math.sin(step * index)
  }
  // Joining the cosine and sine parts makes the result independent of where in its swing the wave
  // starts.
  return Math.hypot(real, imaginary)
}

/**
 * Pitches in equal musical steps, from the lower end to about the upper one. From 120 to 4000 with
 * 60 steps per octave makes 304 pitches, each about 1.2 percent above the last.
 */
const ladder = (from: number, to: number, stepsPerOctave: number) =>
  Array.from(
    { length: Math.round(Math.log2(to / from) * stepsPerOctave) },
    (_, step) => from * 2 ** (step / stepsPerOctave),
  )

function leadingPitch(samples: number[], at: number): number {
  const pitches = ladder(120, 4000, 60)
  const strengths = pitches.map((pitch) => strength(samples, at, pitch))
  return Math.round(pitches[strengths.indexOf(Math.max(...strengths))])
}

/** The mean frequency from the given second on. */
function brightness(samples: number[], at: number): number {
  const pitches = ladder(120, 8000, 12)
  const strengths = pitches.map((pitch) => strength(samples, at, pitch))
  const sum = strengths.reduce((total, value) => total + value)
  // Each pitch counts by its share of the total strength: 200 and 400 Hz, equally strong, give
  // 300.
  return pitches.reduce((total, pitch, index) => total + (pitch * strengths[index]) / sum, 0)
}

/** What is heard when and at which pitch, as a vector of length 1. */
function soundprint(samples: number[]): number[] {
  const pitches = ladder(130, 8000, 8)
  // 20 windows of 40 ms cover the first 0.8 seconds. With 48 pitches each, a print has 960 values,
  // in the same order for every sound.
  const values = Array.from({ length: 20 }, (_, window) =>
    // Quiet parts are heard better than their share of the energy.
    pitches.map((pitch) => Math.sqrt(strength(samples, window * 0.04, pitch))),
  ).flat()
  const size = Math.hypot(...values)
  return values.map((value) => value / size)
}
