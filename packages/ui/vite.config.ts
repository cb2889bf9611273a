import { resolve } from 'node:path'
import react from '@vitejs/plugin-react'
import { defaultClientConditions, defineConfig, type Plugin } from 'vite'
import { contentPolicy } from './contentPolicy.ts'
import { shardsWithoutMaps } from './generatedData.ts'
import { guardMainCode } from './mainCode.ts'
import { onnxFiles } from './onnxFiles.ts'
import { guardRoutedPages } from './routedPages.ts'
import { API_BASES } from './src/service/config.ts'

/** Writes the content policy into the page document. Its frames may show the backend's announcement page. */
const policy = (): Plugin => ({
  name: 'content-policy',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) =>
      html.replace(
        '%CONTENT_POLICY%',
        contentPolicy([...new Set(Object.values(API_BASES).map((base) => new URL(base).origin))]),
      ),
  },
})

/** The cropping library gives the root its measures, and whatever the root hands down restyles the whole page. */
const cropMeasures = (): Plugin => ({
  name: 'crop-measures',
  enforce: 'pre',
  transform: { filter: { id: /ReactCrop\.css$/ }, handler: (css) => css.replace(':root', ':where(.ReactCrop)') },
})

/**
 * Small modules that many pages share come together. In files of their own each page would ask for dozens, and asking
 * costs an old laptop more than the code in them.
 */
const sharedCode = [
  { name: 'main', tags: ['$initial' as const], priority: 2 },
  {
    name: 'common',
    test: /src[\\/](domain|service|kit[\\/](controls|data|dialogs|forms|widgets))[\\/]/,
    minShareCount: 3,
    maxModuleSize: 4000,
    priority: 1,
  },
  { name: 'english', test: /src[\\/]english[\\/]/, minShareCount: 3 },
  { name: 'console', test: /src[\\/]console[\\/]shared[\\/]/, minShareCount: 3 },
]

export default defineConfig({
  plugins: [react(), policy(), cropMeasures(), guardMainCode(), guardRoutedPages(), onnxFiles(), shardsWithoutMaps()],
  // The runtime without WebAssembly of its own inside: that comes from /ort/.
  resolve: { conditions: ['onnxruntime-web-use-extern-wasm', ...defaultClientConditions] },
  base: './',
  cacheDir: process.env.VITE_CACHE_DIR && resolve(process.env.VITE_CACHE_DIR),
  server: { host: '127.0.0.1' },
  build: {
    target: 'chrome120',
    sourcemap: true,
    manifest: true,
    // What is bundled asks for its notice to go along.
    license: { fileName: 'licenses.md' },
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 4000,
    // The small pages of the main code are found among the others too.
    rolldownOptions: {
      checks: { ineffectiveDynamicImport: false },
      output: { codeSplitting: { groups: sharedCode } },
    },
  },
})
