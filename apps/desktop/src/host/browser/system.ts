import { execFile } from 'node:child_process'
import { join } from 'node:path'
import { promisify } from 'node:util'

const run = promisify(execFile)
const windowsFolder = process.env.SystemRoot ?? 'C:\\Windows'
export const powershell = join(windowsFolder, 'System32/WindowsPowerShell/v1.0/powershell.exe')

/** Opens a web address with the user's own browser. */
export async function openAddress(address: string): Promise<void> {
  if (process.platform === 'win32') {
    await run(join(windowsFolder, 'System32/rundll32.exe'), ['url.dll,FileProtocolHandler', new URL(address).href])
  } else {
    await run(process.platform === 'darwin' ? 'open' : 'xdg-open', [address])
  }
}

/** Opens a file as a double click would. */
export async function openFile(path: string): Promise<void> {
  if (process.platform === 'win32') {
    // The path goes along in the environment, so that no name of a file can become part of the command.
    const command = 'Start-Process -FilePath $env:VELLORA_FILE -ErrorAction Stop'
    await run(powershell, ['-NoProfile', '-NonInteractive', '-Command', command], {
      env: { ...process.env, VELLORA_FILE: path },
      windowsHide: true,
    })
  } else {
    await run(process.platform === 'darwin' ? 'open' : 'xdg-open', [path])
  }
}
