import { readFileSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { afterAll, expect, test, vi } from 'vitest'
import { createBrowserHost } from '../../apps/desktop/src/host/browser/browserHost.ts'
import { findBrowser } from '../../apps/desktop/src/host/browser/findBrowser.ts'
import type { HostWindow } from '../../apps/desktop/src/host/host.ts'
import { chatHandlers } from '../../apps/desktop/src/shell/chat/chatWindows.ts'
import { uiState } from '../../apps/desktop/src/shell/uiState.ts'
import { describeWindows, newHome } from './shellSupport.ts'

const home = newHome()
Object.assign(process.env, home.env)
const host = createBrowserHost({
  executable: findBrowser()!,
  version: '0',
  shellFolder: home.folder,
  applicationFolder: home.folder,
  pageFolder: home.folder,
  switches: ['--remote-debugging-port=0'],
})
afterAll(async () => {
  host.quit()
  await host.finished
})

/** Waits for the windows with these addresses first: a look that begins while they move on may miss where they went. */
const lookInto = async (folder: string, ...addresses: string[]) => {
  const portFile = join(host.folder('userData'), folder, 'DevToolsActivePort')
  const port = await vi.waitFor(() => /^\d+/.exec(readFileSync(portFile, 'utf8'))![0], 20_000)
  await vi.waitFor(async () => {
    const targets: { url: string }[] = await (await fetch(`http://127.0.0.1:${port}/json/list`)).json()
    const open = targets.map(({ url }) => url)
    expect(open.filter((url) => addresses.includes(url))).toEqual(addresses)
  }, 20_000)
  return (await chromium.connectOverCDP(`http://127.0.0.1:${port}`)).contexts()[0]
}

/** A small chat site: it sends its visitor on at once, and answers what is pasted bit by bit. */
const site = createServer((request, response) => {
  const page = request.url?.startsWith('/chat')
    ? `<title>chat</title><main><p class="ds-markdown">an earlier answer</p></main><textarea></textarea><script>
        document.querySelector('textarea').addEventListener('keydown', ({ key, target }) => {
          if (key !== 'Enter') return
          const reply = document.querySelector('main').appendChild(document.createElement('p'))
          reply.className = 'ds-markdown'
          const text = JSON.stringify({ answer: target.value })
          const timer = setInterval(() => {
            reply.textContent = text.slice(0, reply.textContent.length + 3)
            if (reply.textContent === text) clearInterval(timer)
          }, 20)
        })
      </script>`
    : '<script>location.replace("/chat")</script>'
  response.writeHead(200, { 'content-type': 'text/html' }).end(page)
})

describeWindows('real windows', () => {
  test('prompts are pasted into real windows and their replies read back', async () => {
    await new Promise<void>((resolve) => site.listen(0, '127.0.0.1', resolve))
    afterAll(() => site.close())
    const url = `http://127.0.0.1:${(site.address() as AddressInfo).port}/`
    const ask = chatHandlers(host, uiState(home.folder), 100, { poll: 60, patience: 30_000 })
    const run = ask['vellora:ds-run-windows']({} as HostWindow, { prompts: ['first 问题', 'second'], url })

    const browser = await lookInto('Partitions/persist-deepseek', `${url}chat`, `${url}chat`)
    const pages = await vi.waitFor(() => {
      const pages = browser.pages().filter((page) => page.url() === `${url}chat`)
      expect(pages).toHaveLength(2)
      return pages
    }, 20_000)
    // Whoever looks in from outside makes pages believe that they always have focus.
    for (const page of pages) {
      const session = await page.context().newCDPSession(page)
      await session.send('Emulation.setFocusEmulationEnabled', { enabled: false })
    }
    await pages[0].evaluate(() => localStorage.setItem('signed in', 'yes'))
    expect(await pages[1].evaluate(() => localStorage.getItem('signed in'))).toBe('yes')
    // The operator goes from window to window: each has its prompt ready.
    const pasted: string[] = []
    for (const page of pages) {
      const field = page.locator('textarea')
      await vi.waitFor(async () => {
        // Coming from the other window, so that this one's focus is news; its prompt then takes a moment to be copied.
        for (const next of [...pages.filter((other) => other !== page), page]) {
          await next.bringToFront()
          await next.waitForTimeout(250)
        }
        await field.focus()
        await field.fill('')
        await page.keyboard.press('Control+V')
        expect(['', ...pasted]).not.toContain(await field.inputValue())
      }, 20_000)
      pasted.push(await field.inputValue())
      await page.keyboard.press('Enter')
    }
    // The clipboard may still hold the other window's prompt when the first one is pasted into.
    const { texts } = (await run) as { texts: string[] }
    expect(texts.toSorted()).toEqual(['{"answer":"first 问题"}', '{"answer":"second"}'])
    expect(await ask['vellora:ds-reread-windows']()).toEqual(await run)
  })
  test('a question covers the page until it is answered or the window closes', async () => {
    writeFileSync(join(home.folder, 'index.html'), '<title>page</title><button>behind</button>')
    const window = host.openWindow({
      title: 'Vellora',
      width: 900,
      height: 700,
      own: { isHome: () => true, mayNavigate: () => true, openLink: () => {} },
    })
    await window.load(host.pageAddress)
    const page = (await lookInto('Browser')).pages()[0]
    const ask = () =>
      host.ask(window, {
        title: '更新下载完成',
        message: '新版。',
        detail: '路径',
        buttons: ['立即安装', '稍后'],
        cancel: 1,
      })
    for (const [key, answer] of [
      ['Enter', 0],
      ['Escape', 1],
      [null, 1],
    ] as const) {
      const answered = ask()
      // The box is out of the page's reach; what the page notices is that its button can't have focus.
      await vi.waitFor(async () => {
        const reachable = await page.evaluate(() => {
          const button = document.querySelector('button')
          button?.focus()
          return document.activeElement === button
        })
        expect(reachable).toBe(false)
      }, 20_000)
      if (key) await page.keyboard.press(key)
      else window.close()
      expect(await answered).toBe(answer)
    }
  })
})
