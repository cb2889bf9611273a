import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { createMemoryHost, type MemoryHost, type MemoryWindow } from '../host/memoryHost.ts'
import { startShell } from './shell.ts'

const quiet = vi.spyOn(console, 'log').mockImplementation(() => {})

async function start(host: MemoryHost = createMemoryHost(), args: string[] = [], env: NodeJS.ProcessEnv = {}) {
  await startShell(host, { args, env, workingFolder: host.root })
  return { host, window: host.opened[0] as MemoryWindow, ask: host.handlers }
}
const write = (file: string, content: unknown): void => {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, typeof content === 'string' ? content : JSON.stringify(content))
}
const stateFile = (host: MemoryHost, name: string) => join(host.root, 'appData/Vellora', name)
const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'))

test('a first start writes the window state and says where everything lies', async () => {
  quiet.mockClear()
  const { host, ask, window } = await start()
  expect(read(stateFile(host, 'ui-state.json'))).toEqual({ nativeMenuVisible: true, navSidebarVisible: true })
  expect(ask['vellora:ui-state-get'](window)).toEqual({ nativeMenuVisible: true, navSidebarVisible: true })
  const folder = join(host.root, 'appData/Vellora')
  expect(quiet.mock.calls.flat()).toEqual([
    `[Vellora] v1.2.3 exe=/program userData=${folder} remember=${join(folder, 'remember.json')}(exists=false)`,
    `[Vellora] mode=client userData=${folder}`,
  ])
})

test('only a stored false hides something, and unknown keys stay', async () => {
  const host = createMemoryHost()
  const file = stateFile(host, 'ui-state.json')
  write(file, { nativeMenuVisible: 0, other: [1] })
  const { ask, window } = await start(host)
  expect(read(file)).toEqual({ nativeMenuVisible: 0, navSidebarVisible: true, other: [1] })
  expect(ask['vellora:ui-state-get'](window)).toEqual({ nativeMenuVisible: true, navSidebarVisible: true })

  expect(ask['vellora:ui-set-native-menu'](window, false)).toEqual({
    nativeMenuVisible: false,
    navSidebarVisible: true,
  })
  expect(window.log).toContainEqual(['setMenuBarVisible', false])
  expect(ask['vellora:ui-set-nav-sidebar'](window, false)).toEqual({
    nativeMenuVisible: false,
    navSidebarVisible: false,
  })
  expect(read(file)).toEqual({ nativeMenuVisible: false, navSidebarVisible: false, other: [1] })
})

test('tree views are kept under any key, as objects only', async () => {
  const { host, ask, window } = await start()
  const get = (key: unknown) => ask['vellora:tree-view-get'](window, key as string)
  const set = (key: unknown, value: unknown) => ask['vellora:tree-view-set'](window, key as string, value as object)
  expect([set('', {}), set(undefined, {}), set('a', [1]), set('a', 'text'), set('a', null)]).not.toContain(true)
  expect(existsSync(stateFile(host, 'tree-view-state.json'))).toBe(false)
  for (const key of ['primary', '__proto__', 'constructor', 7]) {
    expect(get(key)).toBeNull()
    expect(set(key, { x: key })).toBe(true)
    expect(get(key)).toEqual({ x: key })
  }
  write(stateFile(host, 'tree-view-state.json'), '{"half":')
  expect(get('primary')).toBeNull()
})

test('the console has its own user data, title, icon and token, and shares the state files', async () => {
  const host = createMemoryHost()
  write(join(host.shellFolder, 'icon-admin.png'), 'x')
  write(join(host.root, 'project/scripts/.admin-token'), '\uFEFF  0123456789abcdef \n')
  for (const [args, env] of [
    [['--admin'], {}],
    [[], { VELLORA_MODE: 'admin' }],
  ] as const) {
    host.opened.length = 0
    const { window, ask } = await start(host, [...args], env)
    expect(host.folder('userData')).toBe(join(host.root, 'appData/VelloraAdmin'))
    expect(existsSync(stateFile(host, 'ui-state.json'))).toBe(true)
    expect(window.options).toMatchObject({ title: 'Vellora 后台管理', icon: join(host.shellFolder, 'icon-admin.png') })
    expect(window.log).toContainEqual(['load', 'vellora://page/#/admin'])
    expect(ask['vellora:admin-token'](window)).toBe('0123456789abcdef')
  }
  const client = await start(createMemoryHost(), [], { VELLORA_MODE: 'Admin', VELLORA_ADMIN_TOKEN: 'secret' })
  expect(client.ask['vellora:admin-token'](client.window)).toBeNull()
  expect(client.window.log).toContainEqual(['load', 'vellora://page/'])
})

test('a second start brings the first window forward and leaves its storage alone; the console runs beside it', async () => {
  const { host, window } = await start()
  host.startAgain()
  expect(window.log.slice(-2)).toEqual([['restore'], ['focus']])
  window.close()
  host.startAgain()
  expect(host.opened).toHaveLength(2)

  const second = createMemoryHost()
  second.taken.push(second.folder('userData'))
  await start(second)
  expect([second.opened, second.log]).toEqual([[], [['quit']]])
  await start(second, ['--admin'])
  expect(second.opened).toHaveLength(1)
})

test('the window is shown once, at the first sign that there is something to see', async () => {
  vi.useFakeTimers()
  try {
    const shows = (window: MemoryWindow) => window.log.filter(([name]) => name === 'show').length
    for (const first of ['ready', 'loaded', 'patience'] as const) {
      const { window } = await start()
      expect(shows(window)).toBe(0)
      if (first === 'patience') vi.advanceTimersByTime(3000)
      else window.emit(first)
      expect(shows(window)).toBe(1)
      window.emit('ready')
      window.emit('loaded')
      vi.advanceTimersByTime(5000)
      expect(shows(window)).toBe(1)
    }
    const { window } = await start()
    window.emit('closed')
    vi.advanceTimersByTime(5000)
    expect(shows(window)).toBe(0)
  } finally {
    vi.useRealTimers()
  }
})

test('the page hears of its window, and can switch it', async () => {
  const { host, window, ask } = await start()
  window.emit('focus')
  window.emit('blur')
  expect(window.log.filter(([name]) => name === 'send')).toEqual([
    ['send', 'window:focus-changed', true],
    ['send', 'window:focus-changed', false],
  ])
  expect(ask['vellora:set-content-protection'](window, true)).toBe(true)
  expect(ask['vellora:set-content-protection'](window, false)).toBe(false)
  expect(ask['vellora:set-background-throttling'](window, false)).toBe(true)
  window.setContentProtection = () => {
    throw new Error('not here')
  }
  expect(ask['vellora:set-content-protection'](window, true)).toBe(false)
  window.close()
  expect(ask['vellora:set-background-throttling'](window, true)).toBe(false)
  expect(host.log).toEqual([['quit']])
})

test('the window stays on its start document; the web opens outside', async () => {
  const { host, window } = await start()
  const { mayNavigate, openLink } = window.options.own!
  const outside = () => host.log.splice(0).map(([, address]) => address)
  for (const [address, stays, opened] of [
    ['vellora://page/', true, false],
    ['vellora://page/?again#/shop', true, false],
    ['vellora://page/models/other.html', false, false],
    ['vellora://elsewhere/', false, false],
    ['file://server/share/x.html', false, false],
    ['data:text/html,x', false, false],
    ['HTTPS://example.com/', false, true],
    ['http://[broken', false, true],
  ] as const) {
    expect([address, mayNavigate(address), outside()]).toEqual([address, stays, opened ? [address] : []])
  }
  for (const address of ['https://example.com/', 'mailto:a@example.com', 'file:///etc/passwd']) openLink(address)
  expect(outside()).toEqual(['https://example.com/'])

  const development = await start(createMemoryHost(), ['--admin'], { VELLORA_PAGE: 'http://127.0.0.1:5173/' })
  expect(development.window.log).toContainEqual(['load', 'http://127.0.0.1:5173/#/admin'])
  const { own } = development.window.options
  expect(own?.mayNavigate('http://127.0.0.1:5173/dev/index.html')).toBe(true)
  expect(own?.mayNavigate('http://127.0.0.1:5174/')).toBe(false)
})
