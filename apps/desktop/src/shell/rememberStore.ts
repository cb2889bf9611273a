import type { RememberedSignIn, RememberRole } from '@vellora/bridge'
import type { Handlers, SecretStore } from '../host/host.ts'
import { isObject, type JsonObject, readObject, replaceObject } from './stateFiles.ts'

interface Copy extends JsonObject {
  v: number
  roles: JsonObject
}

const isRole = (role: unknown): role is RememberRole => role === 'parent' || role === 'student'

/**
 * The remembered sign-ins, kept in one or two copies of `remember.json`. The first copy with an
 * entry wins and passes it on to those before it.
 */
export function rememberStore(files: string[], secrets: SecretStore) {
  const read = (file: string): Copy => {
    const { v, roles } = readObject(file)
    return isObject(roles) ? { v: typeof v === 'number' ? v : 1, roles } : { v: 1, roles: {} }
  }
  /** Never writes a password in the clear that the system can seal. */
  const write = (file: string, copy: Copy, lock: Lock): boolean => {
    const roles = Object.fromEntries(Object.entries(copy.roles).map(([role, entry]) => [role, sealed(entry, lock)]))
    return replaceObject(file, { v: copy.v, roles })
  }
  const clear = (file: string, role: RememberRole, lock: Lock): boolean => {
    const copy = read(file)
    if (!Object.hasOwn(copy.roles, role)) return true
    delete copy.roles[role]
    return write(file, copy, lock)
  }

  return {
    get: (role: RememberRole): RememberedSignIn | null => {
      if (!isRole(role)) return null
      const lock = openLock(secrets)
      const copies = files.map((file) => ({ file, copy: read(file) }))
      const found = copies.findIndex(({ copy }) => hasAccount(copy.roles[role]))
      const entry = copies[found]?.copy.roles[role]
      // The entry goes on as it was stored: a password that can't be opened now may open tomorrow.
      // One in the clear that can't be sealed stays where it is.
      const stored = sealed(entry, lock)
      const goesOn = isObject(stored) && typeof stored.password !== 'string'
      for (const [place, { file, copy }] of copies.entries()) {
        const isEarlier = goesOn && place < found
        if (isEarlier) copy.roles[role] = stored
        if (isEarlier || holdsPlainPassword(copy, lock)) write(file, copy, lock)
      }
      if (!hasAccount(entry)) return null
      return { account: entry.account, password: passwordOf(entry, lock), remember: entry.remember !== false }
    },
    set: (role: RememberRole, entry: RememberedSignIn): boolean => {
      if (!isRole(role)) return false
      const lock = openLock(secrets)
      if (!hasAccount(entry) || entry.remember !== true) return some(files, (file) => clear(file, role, lock))
      const enc = lock?.seal(typeof entry.password === 'string' ? entry.password : '')
      const kept = { account: entry.account, ...(enc && { enc }), remember: true }
      return some(files, (file) => {
        const copy = read(file)
        copy.roles[role] = kept
        return write(file, copy, lock)
      })
    },
    clear: (role: RememberRole): boolean => {
      const lock = openLock(secrets)
      return isRole(role) && some(files, (file) => clear(file, role, lock))
    },
  }
}

export function rememberHandlers(store: ReturnType<typeof rememberStore>) {
  return {
    'vellora:remember-get': (_sender, role) => store.get(role),
    'vellora:remember-set': (_sender, role, entry) => store.set(role, entry),
    'vellora:remember-clear': (_sender, role) => store.clear(role),
  } satisfies Partial<Handlers>
}

/** Every file gets its turn, whatever became of the one before. */
const some = (files: string[], act: (file: string) => boolean): boolean => files.map(act).includes(true)

const hasAccount = (entry: unknown): entry is JsonObject & { account: string } =>
  isObject(entry) && typeof entry.account === 'string' && entry.account !== ''

/** The secret store for the time of one request: texts in Base64, null for what can't be sealed or opened. */
type Lock = { seal: (text: string) => string | null; open: (text: string) => string | null } | null

function openLock(secrets: SecretStore): Lock {
  const tried = <T>(act: () => T): T | null => {
    try {
      return act()
    } catch {
      return null
    }
  }
  if (!tried(() => secrets.available())) return null
  return {
    seal: (text) => tried(() => secrets.seal(text).toString('base64')),
    open: (text) => tried(() => secrets.open(Buffer.from(text, 'base64'))),
  }
}

function passwordOf(entry: JsonObject, lock: Lock): string {
  if (typeof entry.enc === 'string' && entry.enc) return lock?.open(entry.enc) ?? ''
  return typeof entry.password === 'string' ? entry.password : ''
}

const holdsPlainPassword = (copy: Copy, lock: Lock): boolean =>
  lock !== null && Object.values(copy.roles).some((entry) => isObject(entry) && typeof entry.password === 'string')

/** Older versions kept passwords in plain text. */
function sealed(entry: unknown, lock: Lock): unknown {
  if (!lock || !isObject(entry) || typeof entry.password !== 'string') return entry
  const { password, ...rest } = entry
  const enc = (typeof rest.enc === 'string' && rest.enc) || lock.seal(password)
  return enc ? { ...rest, enc } : entry
}
