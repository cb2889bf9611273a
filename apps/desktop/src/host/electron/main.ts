import { join } from 'node:path'
import manifest from '../../../package.json' with { type: 'json' }
import { startShell } from '../../shell/shell.ts'
import { createElectronHost } from './electronHost.ts'

const host = createElectronHost({
  version: manifest.version,
  shellFolder: import.meta.dirname,
  pageFolder: join(import.meta.dirname, '../page'),
})
startShell(host, { args: process.argv, env: process.env, workingFolder: process.cwd() })
