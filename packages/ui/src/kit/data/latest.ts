import { useEffect, useState } from 'react'

/** Starts a run and tells, whenever asked, whether it is still the newest one. */
export interface Latest {
  (): () => boolean
  /** Makes every run so far an old one. */
  cancel(): void
}

/**
 * Only the answer of the newest run counts:
 *
 *     const isLatest = latest()
 *     const found = await search(text)
 *     if (isLatest()) setFound(found)
 */
export function createLatest(): Latest {
  let newest = 0
  const start = () => {
    const run = ++newest
    return () => run === newest
  }
  return Object.assign(start, {
    cancel() {
      newest++
    },
  })
}

/** `createLatest` for a component; when the component goes away, no run is the latest any more. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest)
  useEffect(() => () => latest.cancel(), [latest])
  return latest
}
