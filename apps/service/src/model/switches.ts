import { slice } from '#server/store.ts'

/** What operators switch for everybody. */
export const switches = slice('switches', 3, () => ({
  aiDebug: false,
  prefetch: true,
  pets: true,
  creditsShowTokenStats: true,
  semanticQuery: true,
  skillsShowUnowned: true,
}))
