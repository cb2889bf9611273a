import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, inject, test, vi } from 'vitest'
import { describeWindows, newHome, startProgram } from './shellSupport.ts'

/**
 * A port whose neighbour is free as well, for the service takes both. It lies below those that the system deals out, so
 * that no other journey's server or browser is given one of them meanwhile.
 */
async function freePorts(): Promise<string> {
  for (;;) {
    const port = 20_000 + Math.floor(Math.random() * 10_000)
    const servers = [port, port + 1].map((wanted) => createServer().listen(wanted, '127.0.0.1'))
    const taken = await Promise.all(servers.map((server) => once(server, 'listening').catch(() => 'taken')))
    await Promise.all(servers.map((server) => new Promise((resolve) => server.close(resolve))))
    if (!taken.includes('taken')) return String(port)
  }
}

/** Puts a link on top of the page and clicks it. */
async function follow(page: Page, href: string, target = ''): Promise<void> {
  await page.evaluate(
    ([href, target]) => {
      const link = Object.assign(document.createElement('a'), { id: 'journey-link', href, target, textContent: 'link' })
      link.style.cssText = 'position: fixed; inset: 0 auto auto 0; z-index: 2147483647; background: white'
      document.getElementById('journey-link')?.remove()
      document.body.append(link)
    },
    [href, target] as const,
  )
  await page.click('#journey-link')
}

describeWindows('the program', () => {
  test('one command starts the service and a window that reaches both, and takes both along', async () => {
    const port = await freePorts()
    const home = newHome()
    const env = {
      VELLORA_PAGE: inject('pageUrl'),
      VELLORA_SERVICE_PORT: port,
      VELLORA_SERVICE_STATE: join(home.folder, 'service.json'),
    }
    const { page, ended } = await startProgram(home, [], env, 'scripts/start.mjs')
    expect(await page.evaluate(() => window.vellora.uiStateGet())).toEqual({
      nativeMenuVisible: true,
      navSidebarVisible: true,
    })
    const health = () => fetch(`http://127.0.0.1:${port}/api/v1/health`).then((answer) => answer.json())
    await vi.waitFor(health, 60_000)
    const fromPage = await page.evaluate(
      async (url) => (await fetch(url)).json(),
      `http://127.0.0.1:${port}/api/v1/health`,
    )
    expect(fromPage).toEqual({ status: 'ok' })
    // The next port is this world's console: another world can't begin there, and must not show this one.
    const next = { ...env, VELLORA_SERVICE_PORT: String(Number(port) + 1) }
    await expect(startProgram(newHome(), [], next, 'scripts/start.mjs')).rejects.toThrow('Another program uses port')

    await page.close()
    expect(await ended).toBe(0)
    await vi.waitFor(() => expect(health()).rejects.toThrow('fetch failed'), 20_000)
  })

  test('the console, whose first page asks at once, opens only when the service is up', async () => {
    const home = newHome()
    const port = await freePorts()
    const env = {
      VELLORA_PAGE: inject('pageUrl'),
      VELLORA_SERVICE_PORT: port,
      VELLORA_SERVICE_STATE: join(home.folder, 'service.json'),
    }
    const program = await startProgram(home, ['--admin'], env, 'scripts/start.mjs')
    expect((await fetch(`http://127.0.0.1:${port}/api/v1/health`)).ok).toBe(true)
    await program.close()
  })

  test('client and console run side by side on the same state files', async () => {
    const home = newHome()
    const token = 'token-of-the-operators'
    const [client, operators] = await Promise.all([
      startProgram(home, [], { VELLORA_ADMIN_TOKEN: token }),
      startProgram(home, ['--admin'], { VELLORA_ADMIN_TOKEN: token }),
    ])
    expect(new URL(operators.page.url()).hash).toMatch(/^#\/(admin|login)/)
    expect([await client.page.title(), await operators.page.title()]).toEqual(['Vellora', 'Vellora 后台管理'])
    const tokens = [client, operators].map(({ page }) => page.evaluate(() => window.vellora.adminToken()))
    expect(await Promise.all(tokens)).toEqual([null, token])

    await client.page.evaluate(() => {
      localStorage.setItem('kept', 'yes')
      return window.vellora.treeViewStateSet('primary', { zoom: 2 })
    })
    expect(await operators.page.evaluate(() => window.vellora.treeViewStateGet('primary'))).toEqual({ zoom: 2 })
    expect(await operators.page.evaluate(() => localStorage.getItem('kept'))).toBeNull()
    const file = join(home.folder, 'config/Vellora/tree-view-state.json')
    expect(JSON.parse(readFileSync(file, 'utf8'))).toEqual({ primary: { zoom: 2 } })
    expect(await Promise.all([client.close(), operators.close()])).toEqual([0, 0])

    const again = await startProgram(home)
    expect(await again.page.evaluate(() => localStorage.getItem('kept'))).toBe('yes')
    await again.close()
  })

  test('the window keeps to its page; the web opens outside', async () => {
    const home = newHome()
    const { page, close } = await startProgram(home)
    const origin = await page.evaluate(() => [location.origin, isSecureContext, navigator.userAgent] as const)
    expect(origin).toEqual(['http://vellora.localhost', true, expect.stringContaining('VelloraDesktop/')])

    await follow(page, 'https://example.com/same')
    await follow(page, 'https://example.com/new', '_blank')
    await follow(page, 'mailto:somebody@example.com', '_blank')
    await follow(page, '/icon.png')
    await page.evaluate(() => {
      window.open('https://example.com/script')
      location.href = URL.createObjectURL(new Blob(['<p>made here'], { type: 'text/html' }))
    })
    const expected = ['same', 'new', 'script'].map((name) => `https://example.com/${name}`)
    await vi.waitFor(() => expect(home.opened().sort()).toEqual(expected.sort()), 20_000)
    expect(new URL(page.url()).pathname).toBe('/')
    expect(page.context().pages()).toHaveLength(1)

    // Files that the page makes are saved all the same.
    const saved = page.waitForEvent('download')
    await page.evaluate(() => {
      const href = URL.createObjectURL(new Blob(['picture']))
      Object.assign(document.createElement('a'), { href, download: 'poster.png', target: '_blank' }).click()
    })
    expect((await saved).suggestedFilename()).toBe('poster.png')

    const embedded = await page.evaluate(async () => {
      const frame = document.body.appendChild(document.createElement('iframe'))
      frame.src = '/?embedded'
      await new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }))
      return 'vellora' in (frame.contentWindow as Window)
    })
    expect(embedded).toBe(false)
    await close()
  })

  test('the page hears when its window loses focus, and a second start brings it back', async () => {
    const home = newHome()
    const { page, close } = await startProgram(home)
    // Whoever looks in from outside makes the page believe that it always has focus.
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setFocusEmulationEnabled', { enabled: false })
    await session.send('Page.bringToFront')
    const heard = await page.evaluateHandle(() => {
      const heard: [string, boolean][] = []
      const off = window.vellora.onWindowFocusChange((focused) => heard.push(['first', focused]))
      window.vellora.onWindowFocusChange((focused) => {
        heard.push(['second', focused])
        off()
      })
      return heard
    })
    const other = await startProgram(home, ['--admin'])
    await vi.waitFor(
      async () =>
        expect(await heard.jsonValue()).toEqual([
          ['first', false],
          ['second', false],
        ]),
      5000,
    )

    const second = await startProgram(home).catch((error: Error) => error.message)
    expect(second).toContain('The program ended at once')
    await vi.waitFor(async () => expect((await heard.jsonValue()).at(-1)).toEqual(['second', true]), 20_000)
    expect(await heard.jsonValue()).toHaveLength(3)
    await Promise.all([close(), other.close()])
  })
})
