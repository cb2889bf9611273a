/*
 * Plays painted photos to the browser as its camera and checks what the page makes of them: the
 * outline it finds, the picture it cuts out, and the text it reads. The path of the film is given
 * to the browser when the world starts, and each test writes its own picture there before it opens
 * a page. Counters put into the page tell whether cameras and picture addresses are given back.
 * Pages are found either from the painted sheet or through a small corner model served in place of
 * the real one.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { colourCornerModel } from '../../packages/ui/src/papers/camera/find/colourCornerModel.fixture.ts'
import {
  type PaintedPhoto,
  paintPhoto,
  SCENES,
} from '../../packages/ui/src/papers/camera/find/paintedPhotos.fixture.ts'
import { fakeCamera, writeFilm } from './film.ts'
import { accounts, signIn, startWorld } from './support.ts'

const folder = mkdtempSync(join(tmpdir(), 'vellora-film-'))
const film = join(folder, 'camera.y4m')
afterAll(() => rmSync(folder, { recursive: true }))
/**
 * The switches take just the path; the film itself is written in openCamera, before the camera is
 * asked for.
 */
const world = await startWorld({ switches: fakeCamera(film) })

/** Notes what the page holds on to: cameras that are on, and addresses of pictures. */
function watchHoldings(): void {
  // This function is sent to the page as text, so it can't use anything declared outside its own
  // body.
  const addresses = new Set<string>()
  const tracks: MediaStreamTrack[] = []
  const { createObjectURL, revokeObjectURL } = URL
  URL.createObjectURL = (source) => {
    const address = createObjectURL(source)
    addresses.add(address)
    return address
  }
  URL.revokeObjectURL = (address) => {
    addresses.delete(address)
    revokeObjectURL(address)
  }
  // Without the bind the browser refuses the call, since getUserMedia needs its mediaDevices
  // object.
  const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
  navigator.mediaDevices.getUserMedia = async (wanted) => {
    const stream = await open(wanted)
    tracks.push(...stream.getTracks())
    return stream
  }
  Object.assign(window, {
    holdings: () => ({
      addresses: addresses.size,
      cameras: tracks.filter((track) => track.readyState === 'live').length,
    }),
  })
}
/**
 * Given as a string because holdings exists in the page and is unknown to the types here.
 */
const holdings = (page: Page) => page.evaluate('holdings()')

/** Opens the camera from a question, which is photographed notes' way into the reasoning. */
async function openCamera(photo: PaintedPhoto, prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  writeFilm(film, photo)
  const page = await world.open()
  // The counters go in before sign-in and camera, or a stream opened earlier would be missed.
  // Later steps change the hash without loading the document anew, which would wipe them.
  await page.evaluate(watchHoldings)
  await prepare?.(page)
  await signIn(page, accounts.pupil)
  await page.evaluate(() => location.assign('#/session?node=node-physics-bridge'))
  await page.getByRole('button', { name: /拍照录入/ }).click()
  return page
}

/** The corners of the outline over the live picture, in percent. */
async function outline(page: Page): Promise<number[][]> {
  // The points come as text: 25,20 75,25 becomes [[25, 20], [75, 25]].
  const points = await page.locator('[data-state="fit"] polygon').getAttribute('points', { timeout: 30_000 })
  return points!.split(' ').map((point) => point.split(',').map(Number))
}
/**
 * A precision of -0.5 allows a difference below 10^0.5 / 2, about 1.58. A corner at 0.25 is
 * expected at 25 percent and may lie between roughly 23.4 and 26.6.
 */
const near = (corners: readonly { x: number; y: number }[]) =>
  corners.map(({ x, y }) => [x, y].map((value) => expect.closeTo(100 * value, -0.5)))

test('a page held askew is found, pulled straight and read, and nothing stays behind', async () => {
  const page = await openCamera(paintPhoto(SCENES.slanted, 960, 720))
  expect(await outline(page)).toEqual(near(SCENES.slanted.pages[0]))
  expect(await holdings(page)).toEqual({ addresses: 0, cameras: 1 })

  await page.getByRole('button', { name: '拍这一张' }).click()
  const shot = page.getByRole('img', { name: '第 1 张' })
  await shot.waitFor()
  // The title stands level at the top left; around it the paper is white.
  const grey = await shot.evaluate(async (image: HTMLImageElement) => {
    await image.decode()
    // Drawn onto 100 by 100 pixels, so that the coordinates read below are percentages of the
    // picture whatever its size.
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = 100
    const context = canvas.getContext('2d')!
    context.drawImage(image, 0, 0, 100, 100)
    return [15, 40, 60, 90].map((x) => context.getImageData(x, 8, 1, 1).data[0])
  })
  expect(grey.map((value) => (value < 128 ? 'ink' : 'paper'))).toEqual(['ink', 'ink', 'paper', 'paper'])
  expect(await page.getByRole('button', { name: '拍这一张' }).isDisabled()).toBe(true)

  await page.getByRole('button', { name: '完成（1）' }).click()
  await expect
    .poll(() => page.getByRole('textbox', { name: '答题思路' }).inputValue(), { timeout: 15_000 })
    .toContain('先圈出题目里的条件')
  // Finishing must switch the camera off and release the address of the shot as well.
  expect(await holdings(page)).toEqual({ addresses: 0, cameras: 0 })
})

/** No sheet to see, only the marks that this corner model takes for corners. */
function openWithModel(corners: readonly { x: number; y: number }[]) {
  const photo = paintPhoto({ desk: [120, 120, 120], pages: [] }, 960, 720)
  const colours = [
    [255, 0, 0],
    [0, 255, 0],
    [0, 0, 255],
    [255, 255, 0],
  ]
  for (const [place, { x, y }] of corners.entries()) {
    // Each mark reaches 30 pixels to all sides and is cut off at the picture's edge: a corner at
    // 0,0 gets rows and columns 0 to 29.
    for (let row = Math.max(0, 720 * y - 30); row < Math.min(720, 720 * y + 30); row++) {
      for (let column = Math.max(0, 960 * x - 30); column < Math.min(960, 960 * x + 30); column++) {
        // Four bytes make a pixel. For a corner at x 0.25 and y 0.2 the first one is row 114,
        // column 210, which starts at byte (114 * 960 + 210) * 4 = 438600. Three values are
        // written and the fourth, the opacity, stays. The place in the list picks the colour, so
        // corners must come in the order top left, top right, bottom right, bottom left.
        photo.data.set(colours[place], (row * 960 + column) * 4)
      }
    }
  }
  // The route is laid before sign-in, so the page can't fetch another model first.
  return openCamera(photo, (opened) =>
    opened.route('**/models/*.onnx', (route) => route.fulfill({ body: Buffer.from(colourCornerModel()) })),
  )
}

test('with the corner model at hand the page is found by it', async () => {
  const corners = [
    { x: 0.25, y: 0.2 },
    { x: 0.75, y: 0.25 },
    { x: 0.8, y: 0.8 },
    { x: 0.2, y: 0.75 },
  ]
  const page = await openWithModel(corners)
  expect(await outline(page)).toEqual(near(corners))
  await page.getByRole('button', { name: '关闭拍照' }).click()
  expect(await holdings(page)).toEqual({ addresses: 0, cameras: 0 })
})

test('a page that fills the picture is kept whole', async () => {
  const page = await openWithModel([
    { x: 0, y: 0 },
    { x: 1, y: 0 },
    { x: 1, y: 1 },
    { x: 0, y: 1 },
  ])
  await page.getByText('整页都在画面里 · 可以按快门了').waitFor()
  await page.getByRole('button', { name: '拍这一张' }).click()
  const shot = page.getByRole('img', { name: '第 1 张' })
  const size = await shot.evaluate(async (image: HTMLImageElement) => {
    await image.decode()
    return [image.naturalWidth, image.naturalHeight]
  })
  // The size of the film's own picture: nothing was cut away at the edges.
  expect(size).toEqual([960, 720])
})
