/** The two sign-in roles whose accounts the shell can remember. */
export type RememberRole = 'parent' | 'student'

export interface RememberedSignIn {
  account: string
  /** Empty when the machine keeps no passwords. */
  password: string
  remember: boolean
}

export interface UiState {
  nativeMenuVisible: boolean
  navSidebarVisible: boolean
}

export interface UpdateProgress {
  url: string
  phase: 'downloading' | 'finished' | 'error'
  received: number
  /** 0 when the server announced no length. */
  total: number
}

export interface Failure {
  ok: false
  message: string
}
export type InstallAnswer = { ok: true; launched: boolean; filePath: string } | Failure
export type SaveAnswer = { ok: true; filePath: string } | Failure
export type ChatAnswer = { ok: true; texts: string[] } | Failure

/** Everything the page can ask of the shell: the channel, its arguments and its answer. */
export interface Requests {
  'vellora:ui-state-get': () => UiState
  'vellora:ui-set-native-menu': (visible: boolean) => UiState
  'vellora:ui-set-nav-sidebar': (visible: boolean) => UiState
  'vellora:tree-view-get': (key: string) => Record<string, unknown> | null
  'vellora:tree-view-set': (key: string, value: object) => boolean
  'vellora:remember-get': (role: RememberRole) => RememberedSignIn | null
  'vellora:remember-set': (role: RememberRole, entry: RememberedSignIn) => boolean
  'vellora:remember-clear': (role: RememberRole) => boolean
  'vellora:admin-token': () => string | null
  'vellora:set-background-throttling': (on: boolean) => boolean
  'vellora:set-content-protection': (on: boolean) => boolean
  'vellora:update-download-and-install': (request: { url: string }) => InstallAnswer
  'vellora:update-download-to-downloads': (request: { url: string; fileName?: string }) => SaveAnswer
  'vellora:start-publish-server': () => { ok: boolean; message: string }
  'vellora:ds-run-windows': (request: { prompts: string[]; url?: string }) => ChatAnswer
  'vellora:ds-reread-windows': () => ChatAnswer
}

/** Everything the shell tells a page unasked: the channel and its one value. */
export interface Events {
  'window:focus-changed': boolean
  'vellora:update-progress': UpdateProgress
}

export type RequestChannel = keyof Requests
export type EventChannel = keyof Events
export type Arguments<C extends RequestChannel> = Parameters<Requests[C]>
export type Answer<C extends RequestChannel> = ReturnType<Requests[C]>
