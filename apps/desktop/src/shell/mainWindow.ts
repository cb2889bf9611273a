import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Host, HostWindow } from '../host/host.ts'
import { isWebAddress, navigationOf } from './links.ts'
import type { uiState } from './uiState.ts'

const PATIENCE = 3000

interface MainWindowOptions {
  isAdminMode: boolean
  state: ReturnType<typeof uiState>
  /** The development server's address, when there is one. */
  developmentPage?: string
}

export function createMainWindow(host: Host, { isAdminMode, state, developmentPage }: MainWindowOptions): HostWindow {
  const tag = isAdminMode ? '[Vellora-Admin]' : '[Vellora]'
  console.log(`${tag} mode=${isAdminMode ? 'admin' : 'client'} userData=${host.folder('userData')}`)

  const home = { address: developmentPage || host.pageAddress, development: Boolean(developmentPage) }
  const openLink = (address: string): void => {
    if (isWebAddress(address)) host.openInBrowser(address)
  }
  const window = host.openWindow({
    title: isAdminMode ? 'Vellora 后台管理' : 'Vellora',
    width: 1280,
    height: 840,
    minWidth: 960,
    minHeight: 640,
    icon: windowIcon(host.shellFolder, isAdminMode),
    own: {
      openLink,
      isHome: (address) => navigationOf(address, home) === 'here',
      mayNavigate: (address) => {
        const way = navigationOf(address, home)
        if (way === 'browser') openLink(address)
        return way === 'here'
      },
    },
  })
  showOnce(window)
  window.on('focus', () => window.send('window:focus-changed', true))
  window.on('blur', () => window.send('window:focus-changed', false))
  if (!state.read().nativeMenuVisible) window.setMenuBarVisible(false)
  window.load(home.address + (isAdminMode ? '#/admin' : '')).catch((error: Error) => {
    if (!window.closed) console.error(`${tag} page not loaded: ${error.message}`)
  })
  return window
}

/** Shows the window as soon as there is something to see, or when the wait gets long. */
function showOnce(window: HostWindow): void {
  let shown = false
  const show = (): void => {
    clearTimeout(timer)
    if (!shown && !window.closed) window.show()
    shown = true
  }
  const timer = setTimeout(show, PATIENCE)
  timer.unref()
  window.on('ready', show)
  window.on('loaded', show)
  window.on('closed', () => clearTimeout(timer))
}

function windowIcon(shellFolder: string, isAdminMode: boolean): string | undefined {
  const candidates = [
    join(shellFolder, isAdminMode ? 'icon-admin.png' : 'icon.png'),
    join(shellFolder, '..', 'public', 'logo.png'),
  ]
  return candidates.find((file) => existsSync(file))
}
