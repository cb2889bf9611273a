// Component tests ask for a document with `// @vitest-environment jsdom`; everything else runs without one.
import { afterEach, vi } from 'vitest'

/** Ends what will never hold; a busy machine must not meet it. */
const PATIENCE_MS = 10_000
const { waitFor } = vi
vi.waitFor = (check, options = PATIENCE_MS) => waitFor(check, options)

if (typeof document !== 'undefined') {
  const { drawnTurns } = await import('./reactTurns.ts')
  const atRest = drawnTurns()
  const { cleanup, configure, getConfig } = await import('@testing-library/react')
  const { asyncWrapper } = getConfig()
  configure({
    asyncUtilTimeout: PATIENCE_MS,
    // A click or a search ends when React has drawn what it led to, however busy the machine is.
    asyncWrapper: (action) =>
      asyncWrapper(async () => {
        const result = await action()
        await atRest()
        return result
      }),
  })
  afterEach(cleanup)

  // What the test document lacks.
  const nothing = () => {}
  class NoObserver {
    observe = nothing
    unobserve = nothing
    disconnect = nothing
  }
  Object.assign(globalThis, { ResizeObserver: NoObserver, IntersectionObserver: NoObserver, scrollTo: nothing })
  Object.assign(Element.prototype, { scrollTo: nothing, scrollIntoView: nothing })
}
