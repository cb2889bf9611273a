import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge', 'msedge']

/** The installed browser: `VELLORA_BROWSER` or the first of the usual names on the path. */
export function findBrowser(): string | null {
  const candidates = [
    process.env.VELLORA_BROWSER,
    ...(process.env.PATH ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name))),
  ]
  for (const candidate of candidates) {
    if (!candidate) continue
    try {
      accessSync(candidate, constants.X_OK)
      return candidate
    } catch {
      // Not here; the next one.
    }
  }
  return null
}
