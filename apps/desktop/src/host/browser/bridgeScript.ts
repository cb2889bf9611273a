import { createDesktopBridge, type DesktopBridge } from '@vellora/bridge'

export const TAKE = 'velloraTake'
export const DELIVER = 'velloraDeliver'

interface BridgeSettings {
  origin: string
  title: string
  platform: string
  versions: Record<string, string>
}

/** What the page tells the shell: a request that waits for its answer, or a link to follow. */
export type PageMessage = { id: number; channel: string; args: unknown[] } | { link: string }
/** What the shell tells the page: an answer, or an event. */
export type ShellMessage = { id: number; answer?: unknown; error?: string } | { event: string; value: unknown }

/**
 * The script that publishes `vellora` in front of the page's own scripts. The shell fetches the
 * page's messages by calling `TAKE`, which no embedded page can answer, and answers through `DELIVER`.
 */
export const bridgeScript = (settings: BridgeSettings): string =>
  `{ const __name = (value) => value; (${publish})(${createDesktopBridge}, ${JSON.stringify({ ...settings, TAKE, DELIVER })}) }`

type NavigateEvent = Event & { destination: { url: string }; downloadRequest: string | null }

interface PageGlobals {
  vellora: DesktopBridge
  navigation?: EventTarget
}

function publish(
  create: typeof createDesktopBridge,
  { origin, title, platform, versions, TAKE, DELIVER }: BridgeSettings & { TAKE: string; DELIVER: string },
): void {
  if (window !== window.top || location.origin !== origin) return
  const page = window as unknown as PageGlobals

  const untold: string[] = []
  let wake = (): void => {}
  const tell = (message: PageMessage): void => {
    untold.push(JSON.stringify(message))
    wake()
  }
  const waiting = new Map<number, (message: { answer?: unknown; error?: string }) => void>()
  const listeners = new Map<string, Set<(value: unknown) => void>>()
  let lastId = 0
  Object.defineProperties(page, {
    [TAKE]: {
      value: () =>
        new Promise<string[]>((resolve) => {
          wake = () => {
            wake = () => {}
            resolve(untold.splice(0))
          }
          if (untold.length) wake()
        }),
    },
    [DELIVER]: {
      value: (message: ShellMessage) => {
        if ('event' in message) {
          for (const listener of [...(listeners.get(message.event) ?? [])]) listener(message.value)
        } else {
          waiting.get(message.id)?.(message)
          waiting.delete(message.id)
        }
      },
    },
  })
  page.vellora = create({
    platform,
    versions,
    request: (channel, args) =>
      new Promise((resolve, reject) => {
        const id = ++lastId
        tell({ id, channel, args })
        waiting.set(id, ({ answer, error }) => (error === undefined ? resolve(answer) : reject(new Error(error))))
      }),
    listen: (channel, callback) => {
      // A function of its own, so that the same callback can be added twice and removed once.
      const listener = (value: unknown): void => callback(value)
      const all = listeners.get(channel) ?? new Set()
      listeners.set(channel, all.add(listener))
      return () => all.delete(listener)
    },
  })

  // Links that ask for a window of their own go to the shell before the browser opens one.
  const follow = (address: string): null => {
    tell({ link: new URL(address, document.baseURI).href })
    return null
  }
  window.open = (address = 'about:blank') => follow(String(address))
  addEventListener('click', (event) => {
    const link = (event.target as Element | null)?.closest?.<HTMLAnchorElement>('a[href][target]:not([download])')
    if (!link || event.defaultPrevented || /^(_self|_top|_parent)?$/i.test(link.target)) return
    event.preventDefault()
    follow(link.href)
  })
  // Documents made by the page itself never pass the network, where all other navigations are judged.
  page.navigation?.addEventListener('navigate', (event) => {
    const { destination, downloadRequest } = event as NavigateEvent
    if (downloadRequest === null && !/^https?:/i.test(destination.url)) event.preventDefault()
  })
  addEventListener('DOMContentLoaded', () => {
    document.title = title
  })
}
