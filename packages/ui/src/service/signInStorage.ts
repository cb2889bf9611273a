import { webStorage } from './store.ts'

export const ACCESS_TOKEN_KEY = 'vellora_access_token'
export const REFRESH_TOKEN_KEY = 'vellora_refresh_token'
export const USER_KEY = 'vellora_user'
export const STUDENT_KEY = 'vellora_student_id'
export const KID_KEY = 'vellora_kid_id'
export const SKIN_KEY = 'vellora_skin'

/** The user first: whose the rest is must never be in doubt. */
const KEYS = [USER_KEY, ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY, STUDENT_KEY, KID_KEY, SKIN_KEY]

/** Who signed in in this window, and what was stored of that when last seen. */
let person: string | null = null
let seen: Record<string, string | null> = {}

const isOurs = (): boolean =>
  person === null || (webStorage.getJson(USER_KEY) as { userId?: unknown } | null)?.userId === person

/**
 * Where the sign-in is kept. All windows of a browser share it: each empties it when it starts, and somebody else may sign
 * in there. This window then goes on with what it has seen, and leaves the other's alone. What another window stores for
 * the same person, renewed tokens say, holds here too.
 */
export const signInStorage = {
  get: (key: string): string | null => {
    if (isOurs()) seen = Object.fromEntries(KEYS.map((each) => [each, webStorage.get(each)]))
    return seen[key] ?? null
  },
  set: (key: string, text: string): boolean => {
    seen[key] = text
    return !isOurs() || webStorage.set(key, text)
  },
  remove: (key: string): void => {
    seen[key] = null
    if (isOurs()) webStorage.remove(key)
  },
  /** Empties it for all windows. */
  clear: (): void => {
    person = null
    seen = {}
    for (const key of KEYS) webStorage.remove(key)
  },
  /** Whose sign-in this window goes on with, once all of it is stored. */
  keepFor: (userId: string): void => {
    person = userId
  },
}
