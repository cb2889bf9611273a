/*
 * Sends the account requests: sign-up, login, password changes and the signed-in person's own
 * profile. Registration and login answer with the same type, so a caller can take the tokens over
 * in one way after each of them. No token is kept here; storing them is up to the caller. The
 * requests on the own profile and picture name no user, neither in the path nor in the body.
 */
import { del, get, patch, post } from './http.ts'
import { path } from './path.ts'

export type Role = 'parent' | 'teacher' | 'student' | 'admin' | 'designer'

export type LoginResult = {
  accessToken: string
  refreshToken: string
  userId: string
  tenantId: string
  roles: Role[]
  /** Given to new parent accounts. */
  inviteCode?: string
}

export type AccountProfile = {
  name?: string
  displayName?: string
  avatar?: string
  skin?: string
  hasPassword?: boolean
}

export type Registration = { name: string; phone: string; code: string; password: string; agreement: boolean }

export const authApi = {
  registerParent: (form: Registration) => post<LoginResult>(path`/auth/register/parent`, form),
  registerStudent: (form: Registration) => post<LoginResult>(path`/auth/register/student`, form),
  login: (account: string, password: string) => post<LoginResult>(path`/auth/login`, { account, password }),
  // Works from phone and code, without the old password that `changePassword` can carry.
  resetPassword: (form: { phone: string; code: string; password: string }) => post(path`/auth/password/reset`, form),
  /** An account that has no password yet sends no old one. */
  changePassword: (form: { oldPassword?: string; newPassword: string }) => post(path`/auth/password/change`, form),
  me: () => get<AccountProfile>(path`/auth/me`),
  // Answers with the same type as `me`, so the caller can take over the new profile without asking
  // again.
  updateProfile: (fields: { displayName?: string; avatar?: string; skin?: string }) =>
    patch<AccountProfile>(path`/auth/me`, fields),
  uploadAvatarImage: (dataUrl: string) => post(path`/auth/avatar-image`, { dataUrl }),
  removeAvatarImage: () => del(path`/auth/avatar-image`),
}
