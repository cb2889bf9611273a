/*
 * Implements the host contract on Electron. Creation registers the page's scheme and sets the name
 * at once; ready then builds the menu, guards the default session and serves the page's files.
 * openWindow creates a window hidden, applies the rules for an own or an outside one, and records
 * its wrapper in a map by web contents id. IPC requests, focus lookups and questions find their
 * window through that map, while isHome, taken from the own window, decides which addresses count
 * as the program.
 */
import { join } from 'node:path'
import { Readable } from 'node:stream'
import { app, BrowserWindow, clipboard, dialog, ipcMain, Menu, protocol, safeStorage, session, shell } from 'electron'
import { isWebAddress } from '../../shell/links.ts'
import type { Host, HostWindow, WindowOptions } from '../host.ts'
import { findPageFile } from '../pageFiles.ts'
import { pageScript } from '../pageScript.ts'
import { menuTemplate } from './menu.ts'
import { guardPermissions } from './permissions.ts'

/** The page lies on a secure scheme of its own: the camera and WebAssembly need one, and its storage a fixed origin. */
const SCHEME = 'vellora'
const PAGE_ADDRESS = `${SCHEME}://page/`
/** Scripts of the shell run apart from the page's own. */
const OWN_WORLD = 1001

interface ElectronHostOptions {
  version: string
  shellFolder: string
  /** The built page. */
  pageFolder: string
}

/** Shows the program in Electron's windows. To be created before Electron is ready. */
export function createElectronHost({ version, shellFolder, pageFolder }: ElectronHostOptions): Host {
  // Translates between Electron's objects and the wrappers that the shell knows. A Map keeps the
  // order of insertion, so windows() lists the oldest first.
  const windows = new Map<number, HostWindow>()
  /** Of the program's own window; none before that is opened. */
  let isHome = (_address: string) => false
  // With standard the scheme's addresses have a host, here "page", and relative paths resolve as
  // they do on the web.
  protocol.registerSchemesAsPrivileged([
    {
      scheme: SCHEME,
      privileges: { standard: true, secure: true, supportFetchAPI: true, stream: true, codeCache: true },
    },
  ])
  const useName = (name: string): void => {
    app.setName(name)
    app.setPath('userData', join(app.getPath('appData'), name))
  }
  // A name and folder hold from the start; a later useName replaces both.
  useName('Vellora')

  const keep = (window: BrowserWindow): HostWindow => {
    // Read now, because the window is destroyed by the time closed fires and its webContents can't
    // be asked any more.
    const { id } = window.webContents
    const kept = wrap(window)
    windows.set(id, kept)
    window.on('closed', () => windows.delete(id))
    return kept
  }

  return {
    version,
    shellFolder,
    executable: app.getPath('exe'),
    applicationFolder: app.getAppPath(),
    pageAddress: PAGE_ADDRESS,
    staysWithoutWindows: process.platform === 'darwin',
    secrets: {
      // These three have to give way to their asynchronous forms before Electron is upgraded.
      // Without a keyring Electron would fall back to a key that everybody knows.
      available: () =>
        safeStorage.isEncryptionAvailable() &&
        (process.platform !== 'linux' || safeStorage.getSelectedStorageBackend() !== 'basic_text'),
      seal: (text) => safeStorage.encryptString(text),
      open: (sealed) => safeStorage.decryptString(sealed),
    },
    folder: (name) => app.getPath(name),
    useName,
    // Electron's lock belongs to the user-data folder, so a useName that should count has to come
    // before this.
    claimUserData: (onSecondStart) => {
      app.on('second-instance', onSecondStart)
      return app.requestSingleInstanceLock()
    },
    ready: async () => {
      await app.whenReady()
      Menu.setApplicationMenu(Menu.buildFromTemplate(menuTemplate(app.isPackaged)))
      // isHome is looked up at each request, because openWindow replaces it later. Until then
      // every asker in this session counts as a frame.
      guardPermissions(session.defaultSession, (address) => (isHome(address) ? 'page' : 'frame'))
      protocol.handle(SCHEME, ({ url }) => {
        const file = findPageFile(pageFolder, url)
        if (!file) return new Response(null, { status: 404 })
        return new Response(Readable.toWeb(file.read()) as ReadableStream, { headers: file.headers })
      })
    },
    serve: (handlers) => {
      for (const [channel, handler] of Object.entries(handlers)) {
        ipcMain.handle(channel, ({ sender, senderFrame }, ...args) => {
          const window = windows.get(sender.id)
          // The sender must be a window kept here, the message must come from its top frame, and
          // that frame must be at home right now. A window that has moved to another address is
          // still in the map but fails the last test.
          if (!window || senderFrame !== sender.mainFrame || !isHome(senderFrame.url)) {
            throw new Error('only the program itself may ask')
          }
          return (handler as (sender: HostWindow, ...args: unknown[]) => unknown)(window, ...args)
        })
      }
    },
    openWindow: ({ own, partition, ...look }) => {
      // Permission handlers belong to the session, not the window, so they are in place before a
      // window of this partition can load anything.
      if (partition) guardPermissions(session.fromPartition(partition), () => 'outside')
      // From here on this test decides for permissions and IPC alike. A further own window would
      // replace it for the earlier one too.
      if (own) isHome = own.isHome
      const window = new BrowserWindow({
        ...look,
        show: false,
        backgroundColor: '#ffffff',
        webPreferences: {
          sandbox: true,
          contextIsolation: true,
          nodeIntegration: false,
          partition,
          preload: own && join(shellFolder, 'preload.cjs'),
        },
      })
      if (own) keepToItself(window, own, version)
      else limitPopUps(window, keep)
      return keep(window)
    },
    windows: () => [...windows.values()],
    // Without a focused window the id is -1, which the map doesn't hold, so the answer is
    // undefined.
    focusedWindow: () => windows.get(BrowserWindow.getFocusedWindow()?.webContents.id ?? -1),
    onActivate: (listener) => app.on('activate', listener),
    onAllWindowsClosed: (listener) => app.on('window-all-closed', listener),
    openInBrowser: (address) => {
      shell.openExternal(address).catch((error: Error) => console.error(`[Vellora] not opened: ${error.message}`))
    },
    openFile: async (path) => {
      const failure = await shell.openPath(path)
      // openPath doesn't reject; it answers an error text, which is empty on success.
      if (failure) throw new Error(failure)
    },
    copyText: async (text) => clipboard.writeText(text),
    ask: async (window, { cancel, ...question }) => {
      // Goes back from the wrapper to Electron's window by identity. If that has closed meanwhile,
      // the box appears without a parent.
      const over = BrowserWindow.getAllWindows().find(({ webContents }) => windows.get(webContents.id) === window)
      // Dismissing the box answers cancelId, so the caller gets the index of a button either way.
      const box = { ...question, type: 'info' as const, defaultId: 0, cancelId: cancel, noLink: true }
      return (await (over ? dialog.showMessageBox(over, box) : dialog.showMessageBox(box))).response
    },
    quit: () => app.quit(),
  }
}

function keepToItself(window: BrowserWindow, own: NonNullable<WindowOptions['own']>, version: string): void {
  const contents = window.webContents
  // Appended to Electron's own text, so that for version 1.2.3 it ends in VelloraDesktop/1.2.3.
  contents.setUserAgent(`${contents.getUserAgent()} VelloraDesktop/${version}`)
  contents.setWindowOpenHandler(({ url }) => {
    own.openLink(url)
    return { action: 'deny' }
  })
  const judge = (event: { url: string; preventDefault: () => void }): void => {
    if (!own.mayNavigate(event.url)) event.preventDefault()
  }
  contents.on('will-navigate', judge)
  // Redirects are reported for embedded frames as well; only those of the window's own document
  // are judged.
  contents.on('will-redirect', (event) => {
    if (event.isMainFrame) judge(event)
  })
  // Without a question of ours the window would just not close.
  contents.on('will-prevent-unload', (event) => {
    // Has to block: Electron looks at the event as soon as the listener returns, and an awaited
    // answer would come too late.
    const choice = dialog.showMessageBoxSync(window, {
      type: 'question',
      message: '还有内容没存上，现在离开就没有了。确定离开吗？',
      buttons: ['留在这一页', '离开'],
      defaultId: 0,
      cancelId: 0,
      noLink: true,
    })
    // Here preventDefault overrides the page's objection and lets it unload. Button 1 leaves;
    // button 0 or dismissing the box stays.
    if (choice === 1) event.preventDefault()
  })
  // The console's title would give way to the page's.
  window.on('page-title-updated', (event) => event.preventDefault())
}

/** An outside site may need a pop-up to sign in, but of the web only. Its menu bar is like that of its opener. */
function limitPopUps(window: BrowserWindow, keep: (popUp: BrowserWindow) => void): void {
  window.webContents.setWindowOpenHandler(({ url }) =>
    isWebAddress(url)
      ? { action: 'allow', overrideBrowserWindowOptions: { autoHideMenuBar: window.autoHideMenuBar } }
      : { action: 'deny' },
  )
  // A pop-up doesn't inherit its opener's handler, so it is limited in turn, and pop-ups of its
  // own are as well. Keeping it puts it among the host's windows.
  window.webContents.on('did-create-window', (popUp) => {
    keep(popUp)
    limitPopUps(popUp, keep)
  })
}

function wrap(window: BrowserWindow): HostWindow {
  const contents = window.webContents
  const events = {
    // Fires once, while the others repeat: loaded, for one, comes again after each reload.
    ready: (listener: () => void) => window.once('ready-to-show', listener),
    loaded: (listener: () => void) => contents.on('did-finish-load', listener),
    focus: (listener: () => void) => window.on('focus', listener),
    blur: (listener: () => void) => window.on('blur', listener),
    closed: (listener: () => void) => window.on('closed', listener),
  }
  return {
    get closed() {
      return window.isDestroyed()
    },
    on: (event, listener) => {
      events[event](listener)
    },
    load: async (address) => {
      // Closing the window during a load may leave that load without an end, so whichever comes
      // first settles the call, and closing doesn't count as a failure.
      const closed = new Promise<void>((resolve) => window.once('closed', resolve))
      const loaded = contents.loadURL(address).catch(async (error: NodeJS.ErrnoException) => {
        if (contents.isDestroyed()) return
        // A page that sends its reader on at once ends its own loading that way.
        if (error.code !== 'ERR_ABORTED') throw error
        // The document that took over may still be on its way; waiting for it lets load end with
        // the page the reader sees.
        if (contents.isLoading()) await new Promise<void>((resolve) => contents.once('did-stop-loading', resolve))
      })
      await Promise.race([loaded, closed])
    },
    show: () => window.show(),
    restore: () => {
      if (window.isMinimized()) window.restore()
    },
    focus: () => window.focus(),
    close: () => window.close(),
    send: (channel, value) => {
      // An event may come after the window is gone, and Electron throws on a destroyed one, so it
      // is dropped.
      if (!window.isDestroyed()) contents.send(channel, value)
    },
    // An isolated world shares the document with the page but not its globals, so the page can't
    // replace functions that the script calls.
    run: (script) => contents.executeJavaScriptInIsolatedWorld(OWN_WORLD, [{ code: pageScript(script) }]),
    setMenuBarVisible: (visible) => {
      // Both are needed: with auto-hide left on, the bar would vanish again after use.
      window.setAutoHideMenuBar(!visible)
      window.setMenuBarVisibility(visible)
    },
    setBackgroundThrottling: (on) => contents.setBackgroundThrottling(on),
    setContentProtection: (on) => {
      window.setContentProtection(on)
      // Reads the state back from the window, so the answer is what took effect and not what was
      // asked.
      return window.isContentProtected()
    },
  }
}
