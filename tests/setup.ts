// Component tests ask for a document with `// @vitest-environment jsdom`; everything else runs without one.
import { afterEach } from 'vitest'

if (typeof document !== 'undefined') {
  const { cleanup, configure } = await import('@testing-library/react')
  configure({ asyncUtilTimeout: 5000 })
  afterEach(cleanup)
}
