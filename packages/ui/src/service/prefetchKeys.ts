import { forgetQueries } from './queryCache.ts'

/** Query-cache keys of the pupil's portrait, shared by the prefetch and the page that shows it. */
export const PORTRAIT_CACHE_KEYS = {
  tree: (id: string) => `portrait:${id}:tree`,
  summary: (id: string, from: string, to: string) => `portrait:${id}:summary:${from}:${to}`,
  total: (id: string) => `portrait:${id}:total`,
  today: (id: string, day: string) => `portrait:${id}:today:${day}`,
  beans: (id: string, day: string) => `portrait:${id}:beans:${day}`,
  cause: (id: string) => `portrait:${id}:cause`,
  trend: (id: string) => `portrait:${id}:trend`,
  hand: (id: string) => `portrait:${id}:hand`,
  sync: (id: string) => `portrait:${id}:sync`,
  words: (id: string) => `portrait:${id}:words`,
  phrases: (id: string) => `portrait:${id}:phrases`,
  writing: (id: string) => `portrait:${id}:writing`,
  freq: (id: string) => `portrait:${id}:freq`,
  reading: (id: string) => `portrait:${id}:reading`,
  marks: (id: string) => `portrait:${id}:marks`,
}

/** After every write, for nearly all of them change something that the portrait tells of. */
export const forgetPortraits = (): void => forgetQueries('portrait:')

export const shellUnreadKey = (): string => 'shell:unread'
export const shellPetKey = (studentId: string): string => `shell:${studentId}:pet`
export const shellNavBadgeKey = (studentId: string): string => `shell:${studentId}:navbadge`

/** What the shell loads ahead after a sign-in; the page start-up turns these on. */
export const SHELL_PREFETCH_FLAGS = { unread: false, pet: false, navBadge: false }

let loadPortraitPage: (() => Promise<unknown>) | null = null
let portraitChunk: Promise<unknown> | null = null

/** Turns the portrait prefetch on; the frame tells how the page's code is loaded. */
export function turnPortraitPrefetchOn(load: () => Promise<unknown>): void {
  loadPortraitPage = load
}

export const isPortraitPrefetchOn = (): boolean => loadPortraitPage !== null

/** Loads the code of the pupil's home ahead. One load for all callers; after a failure the next call tries again. */
export function preloadPortraitChunk(): Promise<unknown> {
  if (!loadPortraitPage) return Promise.resolve()
  portraitChunk ??= loadPortraitPage().catch((error: unknown) => {
    portraitChunk = null
    throw error
  })
  return portraitChunk
}
