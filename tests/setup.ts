// Component tests ask for a document with `// @vitest-environment jsdom`; everything else runs without one.
import { afterEach } from 'vitest'

if (typeof document !== 'undefined') {
  const { drawnTurns } = await import('./reactTurns.ts')
  const atRest = drawnTurns()
  const { cleanup, configure, getConfig } = await import('@testing-library/react')
  const { asyncWrapper } = getConfig()
  configure({
    asyncUtilTimeout: 5000,
    // A click or a search ends when React has drawn what it led to, however busy the machine is.
    asyncWrapper: (action) =>
      asyncWrapper(async () => {
        const result = await action()
        await atRest()
        return result
      }),
  })
  afterEach(cleanup)
}
