import { webStorage } from './store.ts'

export const ACCESS_TOKEN_KEY = 'vellora_access_token'
export const REFRESH_TOKEN_KEY = 'vellora_refresh_token'
export const USER_KEY = 'vellora_user'
export const STUDENT_KEY = 'vellora_student_id'
export const KID_KEY = 'vellora_kid_id'
export const SKIN_KEY = 'vellora_skin'
const KEYS = [ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY, USER_KEY, STUDENT_KEY, KID_KEY, SKIN_KEY]

/** This window's own, once it has one. */
let own: Map<string, string> | null = null

/**
 * Where the sign-in is kept. All windows of a browser share web storage, and somebody else may sign in beside this one: from
 * `keepOwn` on it reads only what it has stored itself.
 */
export const signInStorage = {
  get: (key: string): string | null => (own ? (own.get(key) ?? null) : webStorage.get(key)),
  /** False where it is kept nowhere. */
  set: (key: string, text: string): boolean => {
    own?.set(key, text)
    return webStorage.set(key, text) || own !== null
  },
  remove: (key: string): void => {
    own?.delete(key)
    webStorage.remove(key)
  },
  clear: (): void => KEYS.forEach(signInStorage.remove),
  getUser: <User extends { userId: string }>(): User | null => {
    try {
      const user = JSON.parse(signInStorage.get(USER_KEY) ?? 'null') as User | null
      return typeof user?.userId === 'string' ? user : null
    } catch {
      return null
    }
  },
  /** Begins with nobody signed in. */
  keepOwn: (): void => {
    own = new Map()
  },
}
