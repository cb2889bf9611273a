import type { Answer, Arguments, EventChannel, Events, RequestChannel, UpdateProgress } from './channels.ts'

/** The way from a page to the shell that a host offers to the script in front of the page's own. */
export interface Road {
  platform: string
  versions: Record<string, string>
  request: (channel: RequestChannel, args: unknown[]) => Promise<unknown>
  /** Adds a listener and returns the function that removes exactly this one. */
  listen: (channel: EventChannel, listener: (value: unknown) => void) => () => void
}

/**
 * Builds the object that the page finds as `vellora`.
 * A host may send this function to the page as text, so it uses nothing from outside itself.
 */
export function createDesktopBridge(road: Road) {
  const request = <C extends RequestChannel>(channel: C, ...args: Arguments<C>) =>
    road.request(channel, args) as Promise<Answer<C>>
  const listen = <C extends EventChannel>(channel: C, callback: (value: Events[C]) => void) =>
    road.listen(channel, (value) => callback(value as Events[C]))

  return {
    platform: road.platform,
    versions: road.versions,
    onWindowFocusChange: (callback: (focused: boolean) => void) => listen('window:focus-changed', callback),
    setBackgroundThrottling: (on: boolean) => request('vellora:set-background-throttling', Boolean(on)),
    setContentProtection: (on: boolean) => request('vellora:set-content-protection', Boolean(on)),
    startPublishServer: () => request('vellora:start-publish-server'),
    runWindowsDeepSeek: (prompts: string[], url?: string) => request('vellora:ds-run-windows', { prompts, url }),
    rereadWindowsDeepSeek: () => request('vellora:ds-reread-windows'),
    uiStateGet: () => request('vellora:ui-state-get'),
    setNativeMenuVisible: (visible: boolean) => request('vellora:ui-set-native-menu', Boolean(visible)),
    setNavSidebarVisible: (visible: boolean) => request('vellora:ui-set-nav-sidebar', Boolean(visible)),
    treeViewStateGet: (key: string) => request('vellora:tree-view-get', key),
    treeViewStateSet: (key: string, value: object) => request('vellora:tree-view-set', key, value),
    adminToken: () => request('vellora:admin-token'),
    updater: {
      downloadAndInstall: (wanted: { url: string }) => request('vellora:update-download-and-install', wanted),
      downloadToDownloads: (wanted: { url: string; fileName?: string }) =>
        request('vellora:update-download-to-downloads', wanted),
      onProgress: (callback: (progress: UpdateProgress) => void) => listen('vellora:update-progress', callback),
    },
    remember: {
      get: (role: Arguments<'vellora:remember-get'>[0]) => request('vellora:remember-get', role),
      set: (...args: Arguments<'vellora:remember-set'>) => request('vellora:remember-set', ...args),
      clear: (role: Arguments<'vellora:remember-clear'>[0]) => request('vellora:remember-clear', role),
    },
  }
}

/** What a page finds under `window.vellora` when it runs inside the shell. */
export type DesktopBridge = ReturnType<typeof createDesktopBridge>
