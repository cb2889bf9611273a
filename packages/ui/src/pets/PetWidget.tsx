import { useEffect, useRef } from 'react'
import { useLocation } from 'react-router'
import { DrawingGuard } from '#kit/data/DrawingGuard.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { petApi } from '#service/api/petApi.ts'
import { shellPetKey } from '#service/prefetchKeys.ts'
import { FloatingPet } from './companion/FloatingPet.tsx'
import { loadPetHouseCatalog } from './petContent.ts'
import { onPetChanged } from './petNews.ts'

/** The pupil's pet on every page; nothing while there is none, or while pets are switched off. */
export function PetWidget({ studentId }: { studentId: string }) {
  const { current: state, reload } = useAsyncData(() => petApi.state(studentId), [studentId], shellPetKey(studentId))
  const { pathname } = useLocation()
  const lastPath = useRef(pathname)
  useEffect(() => {
    if (lastPath.current !== pathname) reload()
    lastPath.current = pathname
  }, [pathname, reload])
  useEffect(() => onPetChanged(reload), [reload])
  useEffect(() => void loadPetHouseCatalog(), [])

  if (!state?.enabled || !state.hasPet || !state.pet) return null
  return (
    <DrawingGuard of={state}>
      <FloatingPet key={studentId} studentId={studentId} state={state} pet={state.pet} reloadPet={reload} />
    </DrawingGuard>
  )
}
