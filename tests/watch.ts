import { setTimeout as pause } from 'node:timers/promises'
import type { BrowserContext, Page, Request, Response } from 'playwright-core'

/** What went wrong in a window without anybody being told. */
export interface Trouble {
  /** `no route` is a request that the service has no route for, `refused` any other answer from 400 up. */
  kind: 'page error' | 'no route' | 'refused'
  text: string
}

export const troubleLine = ({ kind, text }: Trouble): string => `${kind}: ${text}`

/** Requests under way, and answers that are still being read for their trouble. */
const underWay = new WeakMap<BrowserContext, Set<Request | Response>>()

/** A socket's long poll has no end to wait for. */
const isLasting = (request: Request) => request.url().includes('/socket.io/')

/** Tells of every trouble in the windows of a context, and lets `settled` know what is under way. */
export function watch(context: BrowserContext, tell: (trouble: Trouble) => void): void {
  const open = new Set<Request | Response>()
  underWay.set(context, open)
  context.on('weberror', (failure) => {
    const { stack, message } = failure.error()
    tell({ kind: 'page error', text: (stack || message).split('\n').slice(0, 4).join('\n') })
  })
  context.on('request', (request) => isLasting(request) || open.add(request))
  context.on('requestfinished', (request) => open.delete(request))
  context.on('requestfailed', (request) => open.delete(request))
  context.on('response', async (answer) => {
    if (answer.status() < 400) return
    open.add(answer)
    const body: { code?: string; message?: string } | null = await answer.json().catch(() => null)
    const { pathname, search } = new URL(answer.url())
    const asked = `${answer.request().method()} ${pathname}${search}`
    if (body?.code === 'NO_ROUTE') tell({ kind: 'no route', text: asked })
    else tell({ kind: 'refused', text: [asked, answer.status(), body?.code, body?.message].filter(Boolean).join(' ') })
    open.delete(answer)
    open.delete(answer.request())
  })
}

const PATIENCE_MS = 20_000

/** Ends when every refusal that has arrived is told. */
export async function told(context: BrowserContext): Promise<void> {
  const isReading = () => [...(underWay.get(context) ?? [])].some((open) => 'status' in open)
  for (const end = Date.now() + 2000; isReading() && Date.now() < end; ) await pause(10)
}

/**
 * Ends when the window has come to rest: nothing asked and unanswered, no loading box, no animation that has an end.
 * That must hold several looks in a row, since one answer often leads to the next request.
 */
export async function settled(page: Page): Promise<void> {
  const end = Date.now() + PATIENCE_MS
  for (let calm = 0; calm < 3; ) {
    const moving = await page.evaluate(() => {
      // The development pages show a loading box for its own sake.
      const isProgram = !location.pathname.startsWith('/dev/')
      if (isProgram && document.querySelector('#boot-splash, [data-vl-boot-fallback]')) return 'a loading box'
      const ending = document
        .getAnimations()
        .some((one) => one.playState === 'running' && Number(one.effect?.getComputedTiming().endTime) < 5000)
      return ending ? 'an animation' : null
    })
    const [open] = underWay.get(page.context()) ?? []
    const reason = open?.url() ?? moving
    if (reason && Date.now() > end) throw new Error(`${page.url()} does not come to rest: ${reason}`)
    calm = reason ? 0 : calm + 1
    await pause(25)
  }
}
