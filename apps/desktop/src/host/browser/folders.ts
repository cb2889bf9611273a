import { readFileSync } from 'node:fs'
import { homedir, tmpdir } from 'node:os'
import { join } from 'node:path'

/** Where the operating system wants programs to keep their data. */
export function applicationData(env = process.env, platform = process.platform): string {
  if (platform === 'win32') return env.APPDATA ?? join(homedir(), 'AppData/Roaming')
  if (platform === 'darwin') return join(homedir(), 'Library/Application Support')
  return env.XDG_CONFIG_HOME || join(homedir(), '.config')
}

/** The user's downloads folder, which Linux desktops name in the user's language. */
export function downloadsFolder(): string {
  if (process.platform === 'linux') {
    try {
      const named = /^XDG_DOWNLOAD_DIR="(.+)"$/m.exec(readFileSync(join(applicationData(), 'user-dirs.dirs'), 'utf8'))
      if (named?.[1]) return named[1].replace('$HOME', homedir())
    } catch {
      // No desktop has set one.
    }
  }
  return join(homedir(), 'Downloads')
}

export const temporaryFolder = tmpdir
