// Makes one file of the service, dist/service.mjs: its thousand sources, loaded one by one, take three times as long.
//   node apps/service/build.mjs            once
//   node apps/service/build.mjs --watch    runs it too, and anew after each change
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { readFileSync, utimesSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { context } from 'esbuild'

const folder = import.meta.dirname
const outfile = join(folder, 'dist/service.mjs')

/** Sources find other files from where they lie themselves. */
const keepPlaces = {
  name: 'keep places',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.ts$/ }, ({ path }) => {
      const place = JSON.stringify(relative(dirname(outfile), path).replaceAll('\\', '/'))
      const text = readFileSync(path, 'utf8')
      return { loader: 'ts', contents: text.replaceAll('import.meta.url', `new URL(${place}, import.meta.url)`) }
    }),
}

let service
const runAnew = {
  name: 'run anew',
  setup: ({ onEnd }) =>
    onEnd(async ({ errors }) => {
      // What can't be built leaves the last one running.
      if (errors.length) return
      if (service?.exitCode === null && service.kill()) await once(service, 'exit')
      service = spawn(process.execPath, [outfile], { stdio: 'inherit' })
    }),
}

const isWatching = process.argv.includes('--watch')
const begun = new Date()
const bundle = await context({
  entryPoints: [join(folder, 'src/main.ts')],
  outfile,
  bundle: true,
  platform: 'node',
  format: 'esm',
  target: 'node20',
  charset: 'utf8',
  logLevel: 'warning',
  external: ['fastify', '@fastify/cors', 'libsql', 'socket.io', '*.test.ts'],
  plugins: isWatching ? [keepPlaces, runAnew] : [keepPlaces],
})
if (isWatching) {
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit())
  process.once('exit', () => service?.kill())
  await bundle.watch()
} else {
  await bundle.rebuild().catch(() => process.exit(1))
  // A source that changed meanwhile is newer.
  utimesSync(outfile, begun, begun)
  await bundle.dispose()
}
