// Takes the pictures of the README anew, from the built page: `npm run pictures`.
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { look } from './look.mjs'

const PICTURES = [
  { name: 'portrait', as: 'pupil', at: '#/' },
  { name: 'practice', as: 'pupil', at: '#/session?node=node-physics-bottle' },
  { name: 'parent', as: 'parent', at: '#/parent' },
  { name: 'console', as: 'operator', at: '#/admin' },
]
/** Figures count up and bars grow for about so long. */
const ARRIVAL_MS = 2000

const root = join(import.meta.dirname, '..')
const { servePage } = await import('../apps/desktop/src/host/browser/pageServer.ts')
const { server, port } = await servePage({ folder: join(root, 'packages/ui/dist') })
process.env.VELLORA_PAGE = `http://127.0.0.1:${port}/`

for (const { name, as, at } of PICTURES) {
  await look({ as, at }, async ({ page }) => {
    await page.waitForTimeout(ARRIVAL_MS)
    const session = await page.context().newCDPSession(page)
    const { data } = await session.send('Page.captureScreenshot', { format: 'webp', quality: 80 })
    writeFileSync(join(root, `docs/${name}.webp`), data, 'base64')
  })
}
server.closeAllConnections()
server.close()
