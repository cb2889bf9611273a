import { SHELL_PREFETCH_FLAGS, turnPortraitPrefetchOn } from '#service/prefetchKeys.ts'
import { loadPage } from '../routes/pages.ts'

/** Turns on what is loaded ahead: the pupil's home with its data, the shell's counters. */
export function turnPrefetchOn(): void {
  turnPortraitPrefetchOn(() => loadPage('MyPortraitPage'))
  Object.assign(SHELL_PREFETCH_FLAGS, { unread: true, pet: true, navBadge: true })
}
