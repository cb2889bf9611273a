import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { useAuth } from '#service/session.tsx'
import { applySkinAttribute, normalizeSkinId, readStoredSkin, type SkinId, storeSkin } from '#service/skinAttribute.ts'

interface SkinWearer {
  skin?: string | null
  roles?: readonly string[] | null
}

/** Pupils wear their own skin; everybody else, and a pupil who is also an operator, the default one. */
export function skinIdForUser(user: SkinWearer | null): SkinId {
  const roles = user?.roles ?? []
  if (!user || !roles.includes('student') || roles.includes('parent') || roles.includes('admin')) return 'default'
  return user.skin ? normalizeSkinId(user.skin) : readStoredSkin()
}

/** Keeps the page in the skin of whoever is signed in. */
export function SkinProvider({ children }: { children: ReactNode }) {
  const { user } = useAuth()
  const roles = user?.roles?.join()
  const follow = useEffectEvent(() => {
    applySkinAttribute(skinIdForUser(user))
    if (user?.skin && user.roles?.includes('student') && !user.roles.includes('parent')) {
      storeSkin(normalizeSkinId(user.skin))
    }
  })
  useEffect(() => follow(), [user?.skin, roles])
  return children
}
