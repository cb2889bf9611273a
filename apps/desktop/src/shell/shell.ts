import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Handlers, Host, HostWindow } from '../host/host.ts'
import { settings } from '../settings.ts'
import { findAdminToken } from './adminToken.ts'
import { chatHandlers } from './chat/chatWindows.ts'
import { createMainWindow } from './mainWindow.ts'
import { publishHandlers } from './publishServer.ts'
import { rememberHandlers, rememberStore } from './rememberStore.ts'
import { treeViewHandlers } from './treeViewState.ts'
import { uiState, uiStateHandlers } from './uiState.ts'
import { updateHandlers } from './updates/updates.ts'

interface Surroundings {
  args: string[]
  env: NodeJS.ProcessEnv
  workingFolder: string
}

/** Starts the program: as the learning client, or as the operators' console. */
export async function startShell(host: Host, { args, env, workingFolder }: Surroundings): Promise<void> {
  const isAdminMode = args.includes('--admin') || env.VELLORA_MODE === 'admin'
  // What a page keeps, and the sign-ins that are remembered, belong to the world of its service.
  const world = settings.servicePort ? `-${settings.servicePort}` : ''
  host.useName((isAdminMode ? 'VelloraAdmin' : 'Vellora') + world)
  const tag = isAdminMode ? '[Vellora-Admin]' : '[Vellora]'
  let main: HostWindow | undefined
  const isFirst = host.claimUserData(() => {
    if (main?.closed) open()
    main?.restore()
    main?.focus()
  })
  if (!isFirst) {
    console.log(`${tag} is open already`)
    return host.quit()
  }

  // Both modes share the state files, whatever the name of their user-data folder.
  const stateName = `Vellora${world}`
  const shellStateFolder = join(host.folder('appData'), stateName)
  const localFolder = process.platform === 'win32' && env.LOCALAPPDATA
  const rememberFiles = [shellStateFolder, ...(localFolder ? [join(localFolder, stateName)] : [])].map((folder) =>
    join(folder, 'remember.json'),
  )
  const state = uiState(shellStateFolder)

  function open(): void {
    main = createMainWindow(host, { isAdminMode, state, developmentPage: env.VELLORA_PAGE })
  }

  host.serve({
    ...uiStateHandlers(host, state),
    ...treeViewHandlers(shellStateFolder),
    ...rememberHandlers(rememberStore(rememberFiles, host.secrets)),
    ...windowHandlers,
    'vellora:admin-token': () => (isAdminMode ? findAdminToken(env, workingFolder, host.applicationFolder) : null),
    ...updateHandlers(host),
    ...publishHandlers(host.shellFolder),
    ...chatHandlers(host, state),
  })

  host.onAllWindowsClosed(() => {
    if (!host.staysWithoutWindows) host.quit()
  })

  await host.ready()
  state.write()
  const copies = rememberFiles.map((file) => `${file}(exists=${existsSync(file)})`).join(' | ')
  console.log(`${tag} v${host.version} exe=${host.executable} userData=${host.folder('userData')} remember=${copies}`)

  open()
  host.onActivate(() => {
    if (host.windows().length === 0) open()
  })
}

/** Both answer for the window that asks; one that is gone, or a system that refuses, gives false. */
const windowHandlers = {
  'vellora:set-background-throttling': (sender, on) =>
    attempt(sender, () => {
      sender.setBackgroundThrottling(Boolean(on))
      return true
    }),
  'vellora:set-content-protection': (sender, on) => attempt(sender, () => sender.setContentProtection(Boolean(on))),
} satisfies Partial<Handlers>

function attempt(window: HostWindow, act: () => boolean): boolean {
  try {
    return !window.closed && act()
  } catch {
    return false
  }
}
