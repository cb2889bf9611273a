/*
 * Gives each listed switch a route to read and one to set it, sharing one stored state among all
 * callers.
 */
import type { Area } from '../service.ts'

/** Switches that operators set for everybody, as they stand at first. */
const SWITCHES: Record<string, boolean> = {
  '/settings/ai-debug': false,
  '/settings/morpheme-marking': true,
  '/session/prefetch-setting': true,
}

const settings: Area = ({ app, store, person }) => {
  const slice = store.slice('settings', (): Record<string, boolean> => ({}))

  for (const [path, initial] of Object.entries(SWITCHES)) {
    // Until a switch is set its initial value holds; a stored false is kept.
    const state = () => ({ enabled: slice[path] ?? initial })
    app.get(path, async (request) => {
      person(request)
      return state()
    })
    app.put<{ Body: { enabled?: boolean } }>(path, async (request) => {
      person(request)
      // Anything but a real true switches off, even a missing value.
      slice[path] = request.body.enabled === true
      store.touch()
      return state()
    })
  }
}

export default settings
