import type { RememberedSignIn } from '@vellora/bridge'
import { desktopBridge } from './identity.ts'
import { webStorage } from './store.ts'

export const REMEMBERED_LOGIN_ROLES = ['parent', 'student'] as const
export type RememberedLoginRole = (typeof REMEMBERED_LOGIN_ROLES)[number]
export type RememberedLogin = RememberedSignIn

export const rememberedLoginKey = (role: RememberedLoginRole): string => `ks_login_remember_${role}`

/** The shell's store, which seals passwords. Older shells have none, or only a part of it. */
function rememberBridge() {
  const remember = desktopBridge()?.remember
  return remember && typeof remember.get === 'function' && typeof remember.set === 'function' ? remember : null
}

/** The page's own record: the account alone. Only records of earlier versions still hold a password. */
function readOwnRecord(role: RememberedLoginRole): RememberedLogin | null {
  const stored = webStorage.getJson(rememberedLoginKey(role)) as Partial<RememberedLogin> | null
  if (typeof stored?.account !== 'string' || !stored.account) return null
  const password = typeof stored.password === 'string' ? stored.password : ''
  return { account: stored.account, password, remember: stored.remember !== false }
}

function writeOwnRecord(role: RememberedLoginRole, { account, remember }: RememberedLogin): void {
  webStorage.setJson(rememberedLoginKey(role), { account, remember })
}

const dropOwnRecord = (role: RememberedLoginRole) => webStorage.remove(rememberedLoginKey(role))

const isClear = ({ account, remember }: RememberedLogin) => !remember || !account

type RememberStore = NonNullable<ReturnType<typeof rememberBridge>>

/** Whether the shell's store took a change. What it holds is not kept a second time by the page. */
async function changeStore(
  role: RememberedLoginRole,
  change: (store: RememberStore) => Promise<boolean>,
): Promise<boolean> {
  const store = rememberBridge()
  try {
    const taken = store !== null && (await change(store))
    if (taken) dropOwnRecord(role)
    return taken
  } catch {
    return false
  }
}

/** The sign-in remembered for a role; null when there is none. */
export async function readRememberedLogin(role: RememberedLoginRole): Promise<RememberedLogin | null> {
  try {
    const entry = await rememberBridge()?.get(role)
    if (entry?.account) {
      dropOwnRecord(role)
      return entry
    }
  } catch {
    // The page's own record may still help.
  }
  const own = readOwnRecord(role)
  if (own && !(await changeStore(role, (store) => store.set(role, own))) && own.password) writeOwnRecord(role, own)
  return own
}

/** Keeps a sign-in, or forgets the role's sign-in when `remember` is off. True when the shell's store took the change. */
export async function writeRememberedLogin(role: RememberedLoginRole, entry: RememberedLogin): Promise<boolean> {
  const clear = isClear(entry)
  // The page's own record would bring a forgotten account back at the next start.
  if (clear) dropOwnRecord(role)
  const taken = await changeStore(role, (store) => (clear ? store.clear(role) : store.set(role, entry)))
  if (!taken && !clear) writeOwnRecord(role, entry)
  return taken
}

const sameAccount = (a: string, b: string) => a.trim().toLowerCase() === b.trim().toLowerCase()

/** Brings the role's remembered password up to date when it belongs to one of the accounts. */
export async function refreshRememberedPasswordFor(
  role: RememberedLoginRole,
  accounts: readonly (string | null | undefined)[],
  newPassword: string,
): Promise<boolean> {
  const named = accounts.filter((account) => account?.trim()) as string[]
  if (!newPassword || !named.length) return false
  const entry = await readRememberedLogin(role)
  if (!entry || isClear(entry) || !named.some((account) => sameAccount(account, entry.account))) return false
  if (entry.password === newPassword) return true
  const taken = await writeRememberedLogin(role, { account: entry.account, password: newPassword, remember: true })
  // A machine without a secret store takes the account and drops the password.
  return taken && (await readRememberedLogin(role))?.password === newPassword
}

/** As above, whichever role remembers the account. Only on true may a page say that the password was updated. */
export async function refreshRememberedPassword(
  accounts: readonly (string | null | undefined)[],
  newPassword: string,
): Promise<boolean> {
  const updated = await Promise.all(
    REMEMBERED_LOGIN_ROLES.map((role) => refreshRememberedPasswordFor(role, accounts, newPassword)),
  )
  return updated.includes(true)
}
