import type { ReactNode } from 'react'
import { Route } from 'react-router'
import { ParentOnly, PupilKnown, StudentOnly } from './guards.tsx'
import { LazyPage } from './pages.ts'
import type { PageRoute } from './routeTable.ts'

/** A page behind the guards of its route. */
export function routeOf({ path, page, audience, role, ofPupil }: PageRoute) {
  let element: ReactNode = <LazyPage name={page} role={role} />
  if (ofPupil) element = <PupilKnown>{element}</PupilKnown>
  if (audience === 'student') element = <StudentOnly>{element}</StudentOnly>
  if (audience === 'parent') element = <ParentOnly>{element}</ParentOnly>
  return <Route key={path} path={path} element={element} />
}
