import { join } from 'node:path'
import manifest from '../package.json' with { type: 'json' }
import { createBrowserHost } from './host/browser/browserHost.ts'
import { findBrowser } from './host/browser/findBrowser.ts'
import { startShell } from './shell/shell.ts'

const executable = findBrowser()
if (!executable) throw new Error('No Chromium, Chrome or Edge was found; set VELLORA_BROWSER to its path.')

const applicationFolder = join(import.meta.dirname, '..')
const host = createBrowserHost({
  executable,
  version: manifest.version,
  shellFolder: import.meta.dirname,
  applicationFolder,
  pageFolder: join(applicationFolder, '../../packages/ui/dist'),
  // For looking into the running page from outside.
  switches: process.argv.filter((argument) => argument.startsWith('--remote-debugging-port=')),
})
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => host.quit())

await startShell(host, { args: process.argv, env: process.env, workingFolder: process.cwd() })
await host.finished
process.exit()
