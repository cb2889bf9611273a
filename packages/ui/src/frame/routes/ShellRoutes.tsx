import { Suspense } from 'react'
import { Navigate, Route, Routes } from 'react-router'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { namePageRoutes } from '#kit/pageLinks.ts'
import { useAuth } from '#service/session.tsx'
import { StudentOnly } from './guards.tsx'
import { routeOf } from './routeOf.tsx'
import { SHELL_ROUTES } from './routeTable.ts'

namePageRoutes(SHELL_ROUTES)

/** The pages inside the pupil and parent shell's content area. */
export function ShellRoutes() {
  return (
    <Suspense fallback={<LoadingState />}>
      <Routes>
        {SHELL_ROUTES.map(routeOf)}
        <Route
          path="/portrait"
          element={
            <StudentOnly>
              <Navigate to="/" replace />
            </StudentOnly>
          }
        />
        <Route path="*" element={<HomeRedirect />} />
      </Routes>
    </Suspense>
  )
}

function HomeRedirect() {
  return <Navigate to={useAuth().isParent ? '/parent' : '/'} replace />
}
