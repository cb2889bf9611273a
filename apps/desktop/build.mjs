// Puts the released program together in dist/: the shell for Electron with its icons, and the built page beside it.
//   node apps/desktop/build.mjs
// Settings given as VELLORA_... variables are built in.
import { cpSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'

const folder = import.meta.dirname
const output = join(folder, 'dist')
const settings = ['VELLORA_INSTALLER_SIGNER', 'VELLORA_CHAT_ADDRESS']

const bundle = (entry, format, fileName) =>
  build({
    configFile: false,
    root: folder,
    logLevel: 'warn',
    define: Object.fromEntries(
      settings
        .filter((name) => process.env[name])
        .map((name) => [`process.env.${name}`, JSON.stringify(process.env[name])]),
    ),
    ssr: { noExternal: true, external: ['electron'] },
    build: {
      ssr: join(folder, 'src/host/electron', entry),
      outDir: join(output, 'shell'),
      emptyOutDir: false,
      target: 'node22',
      minify: false,
      rolldownOptions: { output: { format, entryFileNames: fileName } },
    },
  })

rmSync(output, { recursive: true, force: true })
await bundle('main.ts', 'es', 'main.js')
await bundle('preload.ts', 'cjs', 'preload.cjs')
for (const icon of ['icon.png', 'icon-admin.png']) cpSync(join(folder, 'src', icon), join(output, 'shell', icon))
// Whoever reads a reported stack finds the source maps in packages/ui/dist.
const isReleased = (file) => !file.endsWith('.map')
cpSync(join(folder, '../../packages/ui/dist'), join(output, 'page'), { recursive: true, filter: isReleased })
