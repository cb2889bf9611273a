import { type ReactNode, useEffect, useRef } from 'react'
import { useLatest } from '#kit/data/latest.ts'
import { applySkinDeltas, restoreSkinDeltas, SKIN_DELTAS_KEY, type SkinDeltas } from '#kit/skins/deltas.ts'
import { fetchSkinContent } from '#service/api/publishedContentApi.ts'
import { useAuth } from '#service/session.tsx'
import { webStorage } from '#service/store.ts'

/** Outside the main code: no pet is drawn before a sign-in, and the catalogues restore themselves as they load. */
const petContent = () => import('#pets/petContent.ts')

function keepSkinDeltas(answer: Partial<SkinDeltas>) {
  const deltas = answer.deltas ?? {}
  applySkinDeltas(deltas)
  webStorage.setJson(SKIN_DELTAS_KEY, { version: typeof answer.version === 'string' ? answer.version : '0', deltas })
}

function forgetContent() {
  webStorage.remove(SKIN_DELTAS_KEY)
  applySkinDeltas()
  void take(
    petContent(),
    () => true,
    ({ clearPetContent }) => clearPetContent(),
  )
}

/** Uses an answer if the sign-in that asked for it still holds. Without one, what is known stays. */
async function take<Answer>(
  request: Promise<Answer>,
  isCurrent: () => boolean,
  use: (answer: Answer & object) => void,
) {
  const answer = await request.catch(() => null)
  if (answer && typeof answer === 'object' && isCurrent()) use(answer)
}

/** Loads what designers published after each sign-in, and forgets it at sign-out. */
export function ContentBootstrap({ children }: { children: ReactNode }) {
  const { token } = useAuth()
  const latest = useLatest()
  const wasSignedIn = useRef(false)

  useEffect(restoreSkinDeltas, [])
  useEffect(() => {
    const isCurrent = latest()
    if (token) {
      void take(fetchSkinContent(), isCurrent, keepSkinDeltas)
      void take(petContent(), isCurrent, ({ loadPetContent }) => loadPetContent())
    } else if (wasSignedIn.current) {
      forgetContent()
    }
    wasSignedIn.current = token !== null
  }, [token, latest])
  return children
}
