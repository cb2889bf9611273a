import { join } from 'node:path'
import { build, type Rolldown } from 'vite'

/** The built program has no development pages: this bundles one as a script that leaves its exports under `name`. */
export async function bundleDevPage(entry: string, name: string): Promise<Rolldown.RolldownOutput> {
  const [bundle] = (await build({
    configFile: false,
    root: join(import.meta.dirname, '../../packages/ui'),
    logLevel: 'error',
    define: { 'process.env.NODE_ENV': JSON.stringify(process.env.NODE_ENV) },
    build: { write: false, lib: { entry, name, formats: ['iife'], cssFileName: 'look' } },
  })) as Rolldown.RolldownOutput[]
  return bundle
}
