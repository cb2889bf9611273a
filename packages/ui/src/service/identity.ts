import type { DesktopBridge } from '@vellora/bridge'
import {
  API_BASES,
  type ApiEnv,
  CLOUD_OPERATORS_BASE,
  INSTALLERS,
  LOCAL_OPERATORS_BASES,
  USER_AGENT_MARKERS,
} from './config.ts'
import { ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY, signInStorage } from './signInStorage.ts'
import { webStorage } from './store.ts'

/** What the shells publish to the page. Older shells lack members, so every one counts as optional. */
interface Host {
  vellora?: Partial<DesktopBridge>
  velloraAndroid?: { isNativePlatform?: () => boolean; getPlatform?: () => string; plugins?: Record<string, unknown> }
  velloraHarmony?: unknown
  __VELLORA_PLATFORM__?: unknown
}
const host = globalThis as Host
const userAgent = globalThis.navigator?.userAgent ?? ''
const isAndroidNative = (): boolean => {
  try {
    return host.velloraAndroid?.isNativePlatform?.() === true
  } catch {
    return false
  }
}

// Which host the page runs in, settled once a load.
export const IS_HARMONY =
  host.__VELLORA_PLATFORM__ === 'harmony' ||
  Boolean(host.velloraHarmony) ||
  userAgent.toLowerCase().includes(USER_AGENT_MARKERS.harmony.toLowerCase())
export const IS_PHONE_SHELL = IS_HARMONY || isAndroidNative() || userAgent.includes(USER_AGENT_MARKERS.android)
export const IS_ANDROID_SHELL = IS_PHONE_SHELL && !IS_HARMONY
const namesDesktop = userAgent.includes(USER_AGENT_MARKERS.desktop)
export const IS_DESKTOP_SHELL = namesDesktop || Boolean(host.vellora)

export const CLIENT_TYPE = IS_PHONE_SHELL ? 'mobile' : namesDesktop ? 'desktop' : 'h5'
export const CLIENT_VERSION = '1.2.60'

/** Sent on the window when the backend answers again after it was lost. */
export const CONNECTION_RESTORED_EVENT = 'vellora:connection-restored'

function chooseService(): { env: ApiEnv; base: string } {
  const override = IS_PHONE_SHELL
    ? null
    : (webStorage.getJson('vellora_env_override') as Record<string, unknown> | null)
  const env = override?.env
  if (env !== 'prod' && env !== 'test') return { env: 'prod', base: API_BASES.prod }
  return { env, base: typeof override?.apiBase === 'string' && override.apiBase ? override.apiBase : API_BASES[env] }
}
const chosen = chooseService()
export const API_ENV = chosen.env
export const API_BASE = chosen.base

const ADMIN_TARGET_KEY = 'vellora_admin_target'
export type AdminTarget = 'local' | 'cloud'
export const ADMIN_TARGET: AdminTarget = webStorage.get(ADMIN_TARGET_KEY) === 'local' ? 'local' : 'cloud'
export const ADMIN_API_BASE = ADMIN_TARGET === 'local' ? LOCAL_OPERATORS_BASES[API_ENV] : CLOUD_OPERATORS_BASE

/** Takes effect at the next load. */
export function setAdminTarget(target: AdminTarget): void {
  webStorage.set(ADMIN_TARGET_KEY, target)
}

/** Whether a console page is open right now. */
export const onConsolePage = (): boolean => globalThis.location?.hash.startsWith('#/admin') ?? false

export const apiBaseUrl = (): string => (onConsolePage() ? ADMIN_API_BASE : API_BASE)
export const announcementPageUrl = (): string => `${API_BASE}/announcement`

// The signed-in user's tokens.
export { ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY }

export const getAccessToken = (): string | null => signInStorage.get(ACCESS_TOKEN_KEY)
export const getRefreshToken = (): string | null => signInStorage.get(REFRESH_TOKEN_KEY)

/** A token that is kept nowhere is a failed sign-in, so this doesn't hide the failure. */
function storeToken(key: string, token: string): void {
  if (!signInStorage.set(key, token)) throw new Error('这台设备存不下登录状态,请清理存储空间后再登录')
}
export const setAccessToken = (token: string): void => storeToken(ACCESS_TOKEN_KEY, token)
export const setRefreshToken = (token: string): void => storeToken(REFRESH_TOKEN_KEY, token)

let session = 0
/** Tells one sign-in from the next; refreshed tokens belong to the same session. */
export const currentSession = (): number => session
/** Every sign-in and sign-out begins a new session; what was started in an older one must not leave traces. */
export function beginSession(): number {
  session += 1
  return session
}

// The operators' token.
const ADMIN_TOKEN_KEY = 'vellora_admin_token'
let askedDesktop: Promise<string | null> | null = null
let prompted = false

export const readAdminToken = (): string | null => webStorage.get(ADMIN_TOKEN_KEY)
export function storeAdminToken(token: string): void {
  webStorage.set(ADMIN_TOKEN_KEY, token.trim())
}
export function clearAdminToken(): void {
  webStorage.remove(ADMIN_TOKEN_KEY)
}

/** The shell's own token replaces a stored one. The shell is asked once a load, or again with `force`. */
export function loadDesktopAdminToken({ force = false }: { force?: boolean } = {}): Promise<string | null> {
  if (force) askedDesktop = null
  askedDesktop ??= (async () => {
    try {
      const token = (await host.vellora?.adminToken?.())?.trim()
      if (!token) return null
      storeAdminToken(token)
      return token
    } catch {
      return null
    }
  })()
  return askedDesktop
}

/** The token for a console request. In a browser the operator is asked for it, at most once a load. */
export async function findAdminToken(): Promise<string | null> {
  await loadDesktopAdminToken()
  const stored = readAdminToken()
  if (stored || prompted) return stored || null
  prompted = true
  if (IS_DESKTOP_SHELL) return null
  try {
    const typed = window.prompt('请输入管理令牌(x-admin-token,仅保存在本机浏览器):')?.trim()
    if (!typed) return null
    storeAdminToken(typed)
    return typed
  } catch {
    return null
  }
}

// The version pool that the gateway put this client into.
const POOL_SLOT_KEY = 'vellora_pool_queue_v1'
let poolSlot: number | null | undefined

const positiveInteger = (text: string | null): number | null =>
  text && /^0*[1-9]\d*$/.test(text) ? Number(text) : null

export function currentPoolSlot(): number | null {
  if (poolSlot === undefined) poolSlot = positiveInteger(webStorage.get(POOL_SLOT_KEY))
  return poolSlot
}

export function rememberPoolQueue(headers: Headers): void {
  const slot = positiveInteger(headers.get('x-pool-queue'))
  if (slot === null || slot === currentPoolSlot()) return
  poolSlot = slot
  webStorage.set(POOL_SLOT_KEY, String(slot))
}

/** Negative when `a` is older, 0 when both are equal: "1.2" equals "1.2.0". */
export function compareVersions(a: string | null | undefined, b: string | null | undefined): number {
  const [left, right] = [a, b].map((version) => (version || '0').split('.').map(Number)) as [number[], number[]]
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0)
    if (difference) return difference
  }
  return 0
}

/** Installers lie beside the service: at its origin, or on port 8080 where it speaks plain HTTP. */
export function installerFileUrl(file: string, fallback = '', base = API_BASE): string {
  if (!URL.canParse(base)) return fallback
  const { protocol, origin, hostname } = new URL(base)
  return protocol === 'https:' ? `${origin}/${file}` : `${protocol}//${hostname}:8080/${file}`
}
export const androidApkUrl = (fallback = ''): string => installerFileUrl(INSTALLERS.android[API_ENV], fallback)
export function installerDownloadUrl(fallback = ''): string {
  if (IS_HARMONY) return ''
  return CLIENT_TYPE === 'desktop' ? installerFileUrl(INSTALLERS.desktop[API_ENV], fallback) : androidApkUrl(fallback)
}

export const harmonyUpdateHint = (targetVersion?: string | null): string =>
  `鸿蒙版通过华为应用市场(AppGallery)分发,请在手机上打开「应用市场」${targetVersion ? `到 v${targetVersion}` : ''},搜索「青禾问学」后点「更新」(应用内无法直接下载安装)。`

/** The shell's bridge, null in a browser or phone. Guard every call: an older shell may lack a member. */
export const desktopBridge = (): Partial<DesktopBridge> | null => host.vellora ?? null
export const desktopUpdater = (): DesktopBridge['updater'] | null => host.vellora?.updater ?? null
export const canSelfUpdate = (): boolean => CLIENT_TYPE === 'desktop' && desktopUpdater() !== null

const askSwitch = async (name: 'setBackgroundThrottling' | 'setContentProtection', on: boolean): Promise<boolean> => {
  try {
    return (await host.vellora?.[name]?.(on)) ?? false
  } catch {
    return false
  }
}

export const desktopWindowBridge = {
  /** Returns the function that ends the subscription, or null without a shell. */
  onWindowFocusChange: (callback: (focused: boolean) => void): (() => void) | null => {
    try {
      return host.vellora?.onWindowFocusChange?.(callback) ?? null
    } catch {
      return null
    }
  },
  setBackgroundThrottling: (on: boolean) => askSwitch('setBackgroundThrottling', on),
  setContentProtection: (on: boolean) => askSwitch('setContentProtection', on),
}

/** A plugin of the Android shell, or null anywhere else. */
export const androidPlugin = <T>(name: string): Partial<T> | null =>
  IS_ANDROID_SHELL ? ((host.velloraAndroid?.plugins?.[name] as Partial<T> | undefined) ?? null) : null

/** The Android shell's installer. Both fail with INSTALL_PERMISSION_DENIED while the app may not install packages. */
export interface AppUpdater {
  downloadAndInstall: (wanted: { url: string }) => Promise<unknown>
  downloadToDownloads: (wanted: { url: string; fileName: string }) => Promise<unknown>
}

export const androidUpdater = (): Partial<AppUpdater> | null => androidPlugin<AppUpdater>('AppUpdater')

/** What a phone shell says that it runs on. */
export const nativePhonePlatform = (): 'android' | 'ios' | null =>
  isAndroidNative() ? (host.velloraAndroid?.getPlatform?.() === 'ios' ? 'ios' : 'android') : null

export interface AlipayPlugin {
  payV2: (order: { orderStr: string }) => Promise<{ resultStatus: string; memo?: string }>
}

export function alipayPlugin(): AlipayPlugin | null {
  const plugin = androidPlugin<AlipayPlugin>('Alipay')
  return typeof plugin?.payV2 === 'function' ? (plugin as AlipayPlugin) : null
}

/** The ways of paying that this client can complete, the preferred one first. */
export const paymentCapabilities = (): ('app' | 'embed')[] => [
  ...(alipayPlugin() ? (['app'] as const) : []),
  ...(IS_PHONE_SHELL ? [] : (['embed'] as const)),
]
