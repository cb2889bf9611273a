import { type ReactNode, Suspense, useState } from 'react'
import { Navigate, Route, Routes } from 'react-router'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { namePageRoutes } from '#kit/pageLinks.ts'
import { useAuth } from '#service/session.tsx'
import { LoginPage } from '../login/LoginPage.tsx'
import { AdminShell } from '../shells/AdminShell.tsx'
import { AppShell } from '../shells/AppShell.tsx'
import { DesignerShell } from '../shells/DesignerShell.tsx'
import { ParentOnly, PupilKnown, StudentOnly } from './guards.tsx'
import { LazyPage } from './pages.ts'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, type PageRoute, SHELL_ROUTES } from './routeTable.ts'

namePageRoutes(SHELL_ROUTES)

export function AppRoutes() {
  return (
    <Suspense fallback={<LoadingState />}>
      <Routes>
        <Route path="/login" element={<LoginEntry />} />
        <Route path="/admin" element={<AdminShell />}>
          {CONSOLE_ROUTES.map(routeOf)}
          <Route path="*" element={<Navigate to="/admin" replace />} />
        </Route>
        <Route path="/designer" element={<DesignerShell />}>
          <Route index element={<Navigate to="/designer/pet" replace />} />
          {DESIGNER_ROUTES.map(routeOf)}
          <Route path="*" element={<Navigate to="/designer" replace />} />
        </Route>
        <Route
          path="/*"
          element={
            <AppShell>
              <ShellRoutes />
            </AppShell>
          }
        />
      </Routes>
    </Suspense>
  )
}

/** The pages inside the pupil and parent shell's content area. */
function ShellRoutes() {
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

/** Decides once, on entry: a sign-in made here must not cut off the page's own farewell. */
function LoginEntry() {
  const { token } = useAuth()
  const [wasSignedIn] = useState(token !== null)
  return wasSignedIn ? <Navigate to="/" replace /> : <LoginPage />
}

function routeOf({ path, page, audience, role, ofPupil }: PageRoute) {
  let element: ReactNode = <LazyPage name={page} role={role} />
  if (ofPupil) element = <PupilKnown>{element}</PupilKnown>
  if (audience === 'student') element = <StudentOnly>{element}</StudentOnly>
  if (audience === 'parent') element = <ParentOnly>{element}</ParentOnly>
  return <Route key={path} path={path} element={element} />
}
