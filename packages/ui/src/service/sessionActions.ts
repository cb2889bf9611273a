import { type AccountProfile, authApi, type LoginResult, type Registration, type Role } from './api/authApi.ts'
import { type StudentProfile, studentsApi } from './api/studentsApi.ts'
import { beginSession, currentSession, getAccessToken, setAccessToken, setRefreshToken } from './identity.ts'
import { forgetEnglishTreeLeafCounts } from './leafCounts.ts'
import { logoutGuarded } from './logoutGuard.ts'
import { prefetchPortrait, prefetchShellBadges } from './prefetch.ts'
import { isPortraitPrefetchOn, preloadPortraitChunk } from './prefetchKeys.ts'
import { resetQueryCache } from './queryCache.ts'
import { shareTokens } from './signedIn.ts'
import { KID_KEY, STUDENT_KEY, signInStorage, USER_KEY } from './signInStorage.ts'
import { applySkinAttribute } from './skinAttribute.ts'
import { createStore } from './store.ts'
import { clearApiTraffic } from './trafficLog.ts'

export interface SignedInUser extends AccountProfile {
  userId: string
  tenantId: string
  roles: Role[]
  /** What the user typed to sign in. */
  account?: string
}

export interface SessionState {
  token: string | null
  user: SignedInUser | null
  /** The pupil in focus and, once loaded, the profile. */
  studentId: string | null
  studentProfile: StudentProfile | null
  /** Why it isn't known whether there is a pupil. */
  studentFailure: string | null
  /** A parent's chosen child. */
  kidId: string | null
  /** Given to a new parent account by the last sign-in. */
  inviteCode?: string
}

const SIGNED_OUT: SessionState = {
  token: null,
  user: null,
  studentId: null,
  studentProfile: null,
  studentFailure: null,
  kidId: null,
}

function readStoredUser(): SignedInUser | null {
  const user = signInStorage.getUser<SignedInUser>()
  return Array.isArray(user?.roles) ? user : null
}

/** For what is kept on this device for one person. */
export const storedUserId = (): string | undefined => readStoredUser()?.userId

const guidesPupils = (user: SignedInUser | null): boolean =>
  user?.roles.some((role) => role === 'parent' || role === 'teacher') ?? false

/** Wipes what is stored of the signed-in user. The console's token and target belong to the machine and stay. */
export function clearSession(): void {
  beginSession()
  signInStorage.clear()
  applySkinAttribute('default')
}

/**
 * The signed-in session and all that changes it. Every answer is checked against the session that asked for it: after a
 * sign-out or a change of user it must not leave anything behind.
 */
export function createSession() {
  const store = createStore<SessionState>({
    ...SIGNED_OUT,
    token: getAccessToken(),
    user: readStoredUser(),
    studentId: signInStorage.get(STUDENT_KEY),
    kidId: signInStorage.get(KID_KEY),
  })
  const change = (part: Partial<SessionState>) => store.set((state) => ({ ...state, ...part }))

  /** The access token with which the pupil was last loaded. */
  let pupilToken: string | null = null
  // Answers are numbered by their requests: an older one never replaces a newer one.
  let requests = 0
  let newestPupil = 0
  let newestProfile = 0

  function selectStudent(id: string | null, profile: StudentProfile | null | undefined, asKid: boolean): void {
    if (!id) {
      signInStorage.remove(STUDENT_KEY)
      if (asKid) signInStorage.remove(KID_KEY)
      change({ studentId: null, studentProfile: null, ...(asKid && { kidId: null }) })
      return
    }
    signInStorage.set(STUDENT_KEY, id)
    if (asKid) signInStorage.set(KID_KEY, id)
    const known = store.get().studentProfile
    change({
      studentId: id,
      // Never one child's profile beside the other's id.
      studentProfile: profile ?? (known?._id === id ? known : null),
      ...(asKid && { kidId: id }),
    })
  }

  async function refreshStudent(): Promise<void> {
    const session = currentSession()
    requests += 1
    const request = requests
    pupilToken = getAccessToken()
    const select = (profile: StudentProfile, asKid: boolean) => {
      if (request < newestPupil) return
      newestPupil = request
      selectStudent(profile._id, profile, asKid)
    }
    try {
      const [own] = (await studentsApi.me()) ?? []
      if (session !== currentSession()) return
      const asGuide = guidesPupils(store.get().user)
      const children = (asGuide && !own && (await studentsApi.bound())) || []
      if (session !== currentSession()) return
      const child = children.find(({ _id }) => _id === signInStorage.get(KID_KEY)) ?? children[0]
      if (own) select(own, asGuide)
      else if (child) select(child, true)
      change({ studentFailure: null })
    } catch (failure) {
      // The pupil chosen before stays.
      if (session === currentSession()) change({ studentFailure: (failure as Error).message })
    }
  }

  function changeUser(fields: Partial<SignedInUser>): void {
    const { user } = store.get()
    if (!user) return
    const changed = { ...user, ...fields }
    signInStorage.set(USER_KEY, JSON.stringify(changed))
    change({ user: changed })
  }

  async function reloadProfile(): Promise<void> {
    const session = currentSession()
    requests += 1
    const request = requests
    try {
      const { name, displayName, avatar, skin, hasPassword } = await authApi.me()
      const { user } = store.get()
      if (session !== currentSession() || !user) return
      // Edited meanwhile: this answer tells how the profile was before.
      if (request < newestProfile) return reloadProfile()
      newestProfile = request
      changeUser({
        name,
        displayName,
        avatar,
        skin: skin ?? user.skin,
        hasPassword: hasPassword ?? user.hasPassword,
      })
    } catch {
      // The profile known before stays.
    }
  }

  function forgetUser(): void {
    resetQueryCache()
    clearApiTraffic()
    forgetEnglishTreeLeafCounts()
    store.set(SIGNED_OUT)
  }

  async function applyLogin(result: LoginResult, typedAccount = ''): Promise<void> {
    const previous = readStoredUser()
    const sameUser = previous?.userId === result.userId
    if (previous && !sameUser) {
      clearSession()
      forgetUser()
    }
    const session = beginSession()
    setAccessToken(result.accessToken)
    setRefreshToken(result.refreshToken)
    const { userId, tenantId, roles, inviteCode } = result
    const account = typedAccount.trim() || (sameUser ? previous?.account : undefined)
    const user: SignedInUser = { userId, tenantId, roles, ...(account && { account }) }
    signInStorage.set(USER_KEY, JSON.stringify(user))
    shareTokens()
    change({ token: result.accessToken, user, inviteCode })

    const asGuide = guidesPupils(user)
    const warmsPortrait = !asGuide && isPortraitPrefetchOn()
    if (warmsPortrait && sameUser) prefetchPortrait(signInStorage.get(STUDENT_KEY), { eagerOnly: true })
    await refreshStudent()
    if (session !== currentSession()) return
    const pupilId = signInStorage.get(STUDENT_KEY)
    if (warmsPortrait) {
      preloadPortraitChunk().catch(() => {})
      prefetchPortrait(pupilId)
    }
    prefetchShellBadges(asGuide ? null : pupilId)
  }

  const actions = {
    login: async (account: string, password: string): Promise<Role[]> => {
      const result = await authApi.login(account, password)
      await applyLogin(result, account)
      return result.roles
    },
    applyWechatLogin: async (result: LoginResult): Promise<Role[]> => {
      await applyLogin(result)
      return result.roles
    },
    /** Answers the new family's invite code. */
    registerParent: async (form: Registration): Promise<string | undefined> => {
      const result = await authApi.registerParent(form)
      await applyLogin(result)
      return result.inviteCode
    },
    registerStudent: async (form: Registration): Promise<void> => {
      await applyLogin(await authApi.registerStudent(form))
    },
    /** Does nothing while the logout guard holds the user back. Where to go afterwards is the caller's choice. */
    logout: (): void => {
      if (logoutGuarded()) return
      clearSession()
      forgetUser()
    },
    setKidId: (id: string | null, profile?: StudentProfile | null): void => selectStudent(id, profile, true),
    updateProfile: async (patch: Parameters<typeof authApi.updateProfile>[0]): Promise<void> => {
      const session = currentSession()
      requests += 1
      const request = requests
      const { displayName, avatar, skin } = await authApi.updateProfile(patch)
      const { user } = store.get()
      if (session !== currentSession() || !user) return
      if (request < newestProfile) return reloadProfile()
      // Whatever was asked until now may tell how the profile was before this edit.
      requests += 1
      newestProfile = requests
      changeUser({
        displayName: displayName ?? user.displayName,
        avatar: avatar ?? user.avatar,
        skin: skin ?? user.skin,
      })
      // The pupil's profile holds the picture too.
      if (patch.avatar !== undefined) await refreshStudent()
    },
    uploadAvatarImage: async (dataUrl: string): Promise<void> => {
      await authApi.uploadAvatarImage(dataUrl)
      await reloadProfile()
      await refreshStudent()
    },
    removeAvatarImage: async (): Promise<void> => {
      await authApi.removeAvatarImage()
      await reloadProfile()
      await refreshStudent()
    },
    refreshStudent,
    reloadProfile,
  }

  /** What follows a change of the token, however it came about. */
  function followToken(token: string | null): void {
    if (!token) {
      pupilToken = null
      const stored = getAccessToken()
      if (stored) change({ token: stored })
      return
    }
    // A sign-in has loaded the pupil already.
    if (token !== pupilToken) void refreshStudent()
    void reloadProfile()
  }

  return { store, actions, followToken }
}
