// The page with reload on save and the local service, for working on the program.
//   npm run dev -- --port 5200 --service 4000
import { spawn } from 'node:child_process'
import { parseArgs } from 'node:util'

const { values } = parseArgs({
  options: { port: { type: 'string', default: '5173' }, service: { type: 'string', default: '3000' } },
})
const env = { ...process.env, VELLORA_SERVICE_PORT: values.service, VITE_SERVICE_PORT: values.service }
// Several of these may run at once, each with prebuilt packages of its own.
env.VITE_CACHE_DIR ??= `node_modules/.vite-${values.port}`
const children = [
  spawn('node', ['apps/service/build.mjs', '--watch'], { stdio: 'inherit', env }),
  // Not by way of npx, which ends without it.
  spawn(
    'node',
    ['node_modules/vite/bin/vite.js', 'packages/ui', '--port', values.port, '--strictPort', '--bypass-lock'],
    { stdio: 'inherit', env },
  ),
]
const stop = () => {
  for (const child of children) child.kill()
}
for (const child of children) child.once('exit', stop)
process.once('SIGINT', stop)
process.once('SIGTERM', stop)
