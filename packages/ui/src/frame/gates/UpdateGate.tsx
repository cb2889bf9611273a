import { type ReactNode, useEffect, useState } from 'react'
import { currentPath } from '#kit/attention/learningScenes.ts'
import { versionGateListener } from '#service/apiError.ts'
import { UpdateScreen } from './UpdateScreen.tsx'

interface Demand {
  targetVersion: string | null
  isRefresh: boolean
}

/** Takes the whole program's place once the backend demands another version. */
export function UpdateGate({ children }: { children: ReactNode }) {
  const [demand, setDemand] = useState<Demand | null>(null)
  useEffect(
    () =>
      versionGateListener.fill(({ kind, targetVersion }) => {
        // The sign-in page tells by itself why this version is refused.
        if (currentPath() !== '/login') setDemand({ targetVersion, isRefresh: kind === 'h5-refresh' })
      }),
    [],
  )
  return demand ? <UpdateScreen {...demand} onClose={() => setDemand(null)} /> : children
}
