import { slice } from '#server/store.ts'

/** What operators switch for everybody. */
export const switches = slice('switches', 2, () => ({
  aiDebug: false,
  prefetch: true,
  pets: true,
  semanticQuery: true,
  skillsShowUnowned: true,
}))
