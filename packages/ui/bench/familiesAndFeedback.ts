// The console with much data: 5,000 families in the usage table, and 50 feedback records with 4 pictures of 1 MB.
import { createElement, type FunctionComponent } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { FamilyUsage } from '#console/familyUsage/FamilyUsage.tsx'
import { usageReport, usageRow } from '#console/familyUsage/usage.fixture.ts'
import { FeedbackAdminPage } from '#console/feedback/inbox/FeedbackAdminPage.tsx'
import { creditsApi } from '#service/api/creditsApi.ts'
import { familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import { type FeedbackRecord, feedbackApi } from '#service/api/feedbackApi.ts'
import { nextFrame } from './shared/measuring.ts'

async function shown(Page: FunctionComponent, awaited: string) {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(createElement(Page))
  while (!place.querySelector(awaited)) await nextFrame()
  return {
    place,
    remove() {
      root.unmount()
      place.remove()
    },
  }
}

/** With the layout that follows. */
async function medianOf(name: string, budget: number, act: (round: number) => void) {
  const times: number[] = []
  for (let round = 0; round < 9; round++) {
    await nextFrame()
    const start = performance.now()
    flushSync(() => act(round))
    document.body.getBoundingClientRect()
    times.push(performance.now() - start)
  }
  const ms = times.sort((one, other) => one - other)[4]
  return { name, measured: `${ms.toFixed(1)} ms`, budget: `≤ ${budget} ms`, ok: ms <= budget }
}

function type(field: HTMLInputElement, text: string): void {
  Reflect.set(HTMLInputElement.prototype, 'value', text, field)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

async function usageTable() {
  const families = Array.from({ length: 5000 }, (_, at) =>
    usageRow(`${String.fromCharCode(0x4e00 + ((at * 7919) % 20_000))}${at}的家庭`, { attempts: at % 97 }),
  )
  familiesAdminApi.usage = async () => usageReport(families)
  const { place, remove } = await shown(FamilyUsage, 'th button')
  const search = place.querySelector<HTMLInputElement>('[placeholder="搜索家庭名"]')!
  const rows = [
    await medianOf('sorting 5,000 families by name', 50, () => place.querySelector<HTMLElement>('th button')!.click()),
    await medianOf('a key in the search of 5,000 families', 50, (round) => type(search, String(round))),
  ]
  remove()
  return rows
}

/** A JPEG of noise, as Base64 of about a megabyte that can be continued. */
function noise(): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 1100, height: 800 })
  const pixels = new ImageData(canvas.width, canvas.height)
  pixels.data.set(pixels.data.map((_, at) => (at % 4 === 3 ? 255 : Math.random() * 256)))
  canvas.getContext('2d')!.putImageData(pixels, 0, 0)
  return canvas.toDataURL('image/jpeg', 0.92).split(',')[1].replaceAll('=', 'A')
}

function heap(): number {
  Reflect.get(window, 'gc')?.()
  return Reflect.get(performance, 'memory').usedJSHeapSize
}

async function feedbackInbox() {
  const data = noise()
  const record = {
    createdAt: new Date().toISOString(),
    status: 'open',
    category: 'bug',
    userId: 'u',
    content: '见图',
  } as const
  // Through JSON, as an answer comes: joined texts would share their memory.
  feedbackApi.list = async () =>
    Array.from({ length: 50 }, (_, at): FeedbackRecord => {
      // What follows a JPEG's end is ignored; it makes each picture another one.
      const images = [0, 1, 2, 3].map((place) => ({ data: data + btoa(String(100 + at * 4 + place)) }))
      return JSON.parse(JSON.stringify({ _id: String(at), ...record, images }))
    })
  const heapBefore = heap()
  creditsApi.feedbackPolicy = async () => ({ submitCost: 0, rewardMin: 10, rewardMax: 1000 })
  const { place, remove } = await shown(FeedbackAdminPage, 'img')
  await place.querySelector('img')!.decode()
  const field = place.querySelector<HTMLInputElement>('input[type="number"]')!
  const typing = await medianOf('a key in a reward among 200 pictures of 1 MB', 8, (round) =>
    type(field, String(round)),
  )
  const [start, frames] = [performance.now(), 200]
  for (let frame = 0; frame < frames; frame++) {
    scrollBy(0, 40)
    await nextFrame()
  }
  const rate = (1000 * frames) / (performance.now() - start)
  const growth = (heap() - heapBefore) / (200 * data.length)
  remove()
  return [
    typing,
    { name: 'scrolling past them', measured: `${rate.toFixed(0)} frames/s`, budget: '≥ 50', ok: rate >= 50 },
    {
      name: 'heap over the size of their answer',
      measured: `${growth.toFixed(2)} ×`,
      budget: '≤ 1.5',
      ok: growth <= 1.5,
    },
  ]
}

export async function run() {
  const apis = [familiesAdminApi, feedbackApi, creditsApi]
  const real = apis.map((api) => ({ ...api }))
  const rows = [...(await usageTable()), ...(await feedbackInbox())]
  for (const [at, api] of apis.entries()) Object.assign(api, real[at])
  return rows
}
