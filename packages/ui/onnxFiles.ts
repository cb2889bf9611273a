import { createReadStream, existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Plugin } from 'vite'

const folder = dirname(createRequire(import.meta.url).resolve('onnxruntime-web/ort-wasm-simd-threaded.wasm'))
const FILES = { 'ort-wasm-simd-threaded.mjs': 'text/javascript', 'ort-wasm-simd-threaded.wasm': 'application/wasm' }

/**
 * The neural runtime fetches its WebAssembly from /ort/ of the page's own origin when the camera first needs it. The corner
 * model itself, docaligner-lcnet100-v1.onnx, belongs into public/models; without it the camera finds pages on its own.
 */
export const onnxFiles = (): Plugin => ({
  name: 'onnx-files',
  configureServer({ middlewares, config }) {
    middlewares.use((request, response, next) => {
      const { pathname } = new URL(request.url ?? '/', 'http://page')
      const type = Object.entries(FILES).find(([name]) => pathname === `/ort/${name}`)?.[1]
      if (type) {
        response.setHeader('content-type', type)
        createReadStream(join(folder, pathname.slice('/ort/'.length))).pipe(response)
      } else if (pathname.startsWith('/models/') && !existsSync(join(config.publicDir, pathname))) {
        // Otherwise the server answers with the page, which no model loader can read.
        response.writeHead(404).end()
      } else next()
    })
  },
  generateBundle() {
    for (const name of Object.keys(FILES)) {
      this.emitFile({ type: 'asset', fileName: `ort/${name}`, source: readFileSync(join(folder, name)) })
    }
  },
})
