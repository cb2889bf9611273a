import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

export default defineConfig({
  plugins: [react()],
  base: './',
  server: { host: '127.0.0.1' },
  build: {
    target: 'chrome120',
    sourcemap: true,
    manifest: true,
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 4000,
  },
})
