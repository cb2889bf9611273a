import {
  apiBaseUrl,
  CLIENT_TYPE,
  CLIENT_VERSION,
  currentSession,
  getAccessToken,
  getRefreshToken,
  onConsolePage,
  setAccessToken,
  setRefreshToken,
} from './identity.ts'
import { signInStorage } from './signInStorage.ts'
import { createStore, useStore } from './store.ts'

export const clientHeaders = (): Record<string, string> => ({
  'Content-Type': 'application/json',
  'X-Client-Type': CLIENT_TYPE,
  'X-Client-Version': CLIENT_VERSION,
})

let refreshing: { session: number; done: Promise<boolean> } | null = null

/** Gets a new pair of tokens; true when they are stored. Callers at the same time share one refresh. */
export function refreshAccessToken(): Promise<boolean> {
  const session = currentSession()
  if (refreshing?.session === session) return refreshing.done
  const refresh = {
    session,
    done: exchangeTokens().finally(() => {
      if (refreshing === refresh) refreshing = null
    }),
  }
  refreshing = refresh
  return refresh.done
}

/** What the backend will not renew any more: a token, or none. */
const refused = createStore<{ session: number; token: string | null } | null>(null)
const isInForce = (refusal: ReturnType<typeof refused.get>): boolean =>
  refusal?.session === currentSession() && refusal.token === getRefreshToken()

/** Only a new sign-in helps, here or in another window of the same person. The console needs none. */
export const hasSignInExpired = (): boolean => isInForce(refused.get()) && !onConsolePage()

export const useSignInExpired = (): boolean => isInForce(useStore(refused))

interface SharedTokens {
  userId?: string
  accessToken: string
  refreshToken: string
}

let otherWindows: BroadcastChannel | null = null

/**
 * For the start of the program: whoever signs in in another window of the browser doesn't do so here. Windows of the same
 * person share their tokens, for a pair in use ends the one before it.
 */
export function keepOwnSignIn(): void {
  signInStorage.keepOwn()
  // An old web view has no channels; there each window renews its own sign-in.
  if (!globalThis.BroadcastChannel) return
  otherWindows = new BroadcastChannel('vellora_sign_in')
  otherWindows.onmessage = ({ data }: MessageEvent<SharedTokens>) => {
    const user = signInStorage.getUser()
    if (!user || user.userId !== data.userId) return
    setAccessToken(data.accessToken)
    setRefreshToken(data.refreshToken)
    refused.set(null)
  }
}

/** Gives the stored tokens to the other windows of the stored user. */
export function shareTokens(): void {
  otherWindows?.postMessage({
    userId: signInStorage.getUser()?.userId,
    accessToken: getAccessToken(),
    refreshToken: getRefreshToken(),
  })
}

async function exchangeTokens(): Promise<boolean> {
  const session = currentSession()
  const token = getRefreshToken()
  const refuse = () => refused.set({ session, token })
  if (!token) {
    refuse()
    return false
  }
  try {
    const answer = await fetch(`${apiBaseUrl()}/auth/refresh`, {
      method: 'POST',
      headers: clientHeaders(),
      body: JSON.stringify({ refreshToken: token }),
    })
    const pair = answer.ok ? await answer.json() : null
    // Whoever signed out meanwhile, or signed in, must not get these. Another window may have renewed the same sign-in.
    if (getRefreshToken() !== token) return session === currentSession() && getRefreshToken() !== null
    if (answer.status === 401) refuse()
    if (!pair) return false
    const { accessToken, refreshToken } = pair
    if (typeof accessToken !== 'string' || typeof refreshToken !== 'string') return false
    setAccessToken(accessToken)
    setRefreshToken(refreshToken)
    // The backend may have refused this sign-in for a while.
    refused.set(null)
    shareTokens()
    return true
  } catch {
    return false
  }
}

interface RefreshOptions {
  refresh: () => Promise<boolean>
  getToken: () => string | null
  fetchImpl?: typeof fetch
}

/** A fetch with the bearer; a 401 costs one refresh and one repeat when the body can be sent twice. */
export async function fetchWithRefresh(
  url: string,
  init: RequestInit,
  { refresh, getToken, fetchImpl = fetch }: RefreshOptions,
): Promise<Response> {
  const send = (token: string | null) => {
    const headers = new Headers(init.headers)
    if (token) headers.set('Authorization', `Bearer ${token}`)
    return fetchImpl(url, { ...init, headers })
  }
  const first = await send(getToken())
  const repeatable = init.body === undefined || init.body === null || typeof init.body === 'string'
  if (first.status !== 401 || !repeatable || !(await refresh())) return first
  const token = getToken()
  if (!token) return first
  first.body?.cancel().catch(() => {})
  return send(token)
}

/** Who asks: a request that leaves later, or once more, must never go out under another account. */
export const currentSignIn = () => ({ session: currentSession(), token: getAccessToken() })

interface SignedInOptions {
  /** Of the moment when the request was made, where it leaves later. */
  signIn?: ReturnType<typeof currentSignIn>
  /** Whether an expired token is renewed; not where a 401 means a wrong password. */
  renews?: boolean
  fetchImpl?: typeof fetch
}

/** The one way to ask our own service for what takes a sign-in; never for an address from outside. */
export function fetchSignedIn(
  url: string,
  init: RequestInit = {},
  { signIn: { session, token } = currentSignIn(), renews = true, fetchImpl }: SignedInOptions = {},
): Promise<Response> {
  const isCurrent = () => session === currentSession()
  let bearer = token
  const refresh = async () => {
    if (!renews || !isCurrent()) return false
    // A refusal may arrive when the refresh that others caused is already over.
    const isRenewed = ![token, null, ''].includes(getAccessToken())
    if (!isRenewed && !(await refreshAccessToken())) return false
    bearer = getAccessToken()
    return isCurrent()
  }
  return fetchWithRefresh(url, init, { refresh, getToken: () => bearer, fetchImpl })
}
