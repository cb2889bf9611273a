import { join } from 'node:path'
import { app } from 'electron'
import manifest from '../../../package.json' with { type: 'json' }
import { startShell } from '../../shell/shell.ts'
import { createElectronHost } from './electronHost.ts'

const host = createElectronHost({
  version: manifest.version,
  shellFolder: import.meta.dirname,
  pageFolder: join(import.meta.dirname, '../page'),
})
// A released program shows its own page and no other: whatever it shows gets the bridge.
const env = app.isPackaged ? { ...process.env, VELLORA_PAGE: undefined } : process.env
startShell(host, { args: process.argv, env, workingFolder: process.cwd() })
