import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const commands = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge', 'msedge']

/** An installed Chromium, Chrome or Edge: `VELLORA_BROWSER`, or the first in the usual places. */
export function findBrowser(env = process.env, platform = process.platform): string | null {
  const places =
    platform === 'win32'
      ? [env.LOCALAPPDATA, env.ProgramFiles, env['ProgramFiles(x86)']].flatMap((root) =>
          root
            ? [join(root, 'Google/Chrome/Application/chrome.exe'), join(root, 'Microsoft/Edge/Application/msedge.exe')]
            : [],
        )
      : platform === 'darwin'
        ? ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(
            (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
          )
        : (env.PATH ?? '').split(delimiter).flatMap((folder) => commands.map((name) => join(folder, name)))
  for (const candidate of [env.VELLORA_BROWSER, ...places]) {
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
