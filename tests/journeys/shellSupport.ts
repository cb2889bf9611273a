import { spawn } from 'node:child_process'
import { chmodSync, existsSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import type { DesktopBridge } from '@vellora/bridge'
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, describe } from 'vitest'
import { openDisplay } from '../browser.ts'

const display = await openDisplay()
if (!display && process.env.CI) throw new Error('No display and no Xvfb to stand in for one.')
afterAll(() => display?.close())

/** Journeys with real windows; without any display they are reported as skipped. */
export const describeWindows = describe.skipIf(!display)

declare global {
  interface Window {
    vellora: DesktopBridge
  }
}

/** A user's home for the program, whose system browser only notes what it should open. */
export function newHome() {
  const folder = mkdtempSync(join(tmpdir(), 'vellora-home-'))
  const opened = join(folder, 'opened')
  mkdirSync(join(folder, 'bin'))
  writeFileSync(join(folder, 'bin/xdg-open'), `#!/bin/sh\necho "$1" >> '${opened}'\n`)
  chmodSync(join(folder, 'bin/xdg-open'), 0o755)
  return {
    folder,
    opened: (): string[] => (existsSync(opened) ? readFileSync(opened, 'utf8').trim().split('\n') : []),
    env: {
      ...process.env,
      CI: undefined,
      VELLORA_SERVICE_PORT: undefined,
      DISPLAY: display?.name,
      HOME: folder,
      XDG_CONFIG_HOME: join(folder, 'config'),
      PATH: `${join(folder, 'bin')}:${process.env.PATH}`,
    },
  }
}
export type Home = ReturnType<typeof newHome>

export interface Program {
  page: Page
  output: () => string
  /** Ends with the program and answers its exit code. */
  ended: Promise<number | null>
  close: () => Promise<number | null>
}

/** Starts the program as a user would and looks into its window from outside. */
export async function startProgram(
  home: Home,
  args: string[] = [],
  env: NodeJS.ProcessEnv = {},
  script = 'apps/desktop/src/main.ts',
): Promise<Program> {
  const name = args.includes('--admin') ? 'VelloraAdmin' : 'Vellora'
  const world = env.VELLORA_SERVICE_PORT ? `-${env.VELLORA_SERVICE_PORT}` : ''
  const portFile = join(home.env.XDG_CONFIG_HOME, name + world, 'Browser/DevToolsActivePort')
  const before = readPort(portFile)
  const loader = script.endsWith('.ts') ? ['--import', 'tsx'] : []
  const child = spawn(process.execPath, [...loader, script, '--remote-debugging-port=0', ...args], {
    env: { ...home.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  })
  let output = ''
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text: string) => {
      output += text
    })
  }
  let isRunning = true
  const ended = new Promise<number | null>((resolve) => child.once('exit', resolve)).finally(() => {
    isRunning = false
  })
  // At a restart the file is empty for a moment.
  while ([before, undefined].includes(readPort(portFile))) {
    if (!isRunning) throw new Error(`The program ended at once:\n${output}`)
    await pause(50)
  }
  const browser: Browser = await chromium.connectOverCDP(`http://127.0.0.1:${readPort(portFile)}`)
  const [page] = browser.contexts().flatMap((context) => context.pages())
  if (!page) throw new Error('The program has no window.')
  await page
    .waitForFunction(() => 'vellora' in window)
    .catch(() => {
      throw new Error(`No bridge at ${page.url()}:\n${output}`)
    })
  return {
    page,
    output: () => output,
    ended,
    close: async () => {
      child.kill()
      return ended
    },
  }
}

/** The port that the browser chose, from the first line of its file. */
function readPort(file: string): string | undefined {
  return existsSync(file) ? /^(\d+)\n/.exec(readFileSync(file, 'utf8'))?.[1] : undefined
}
