import { Suspense, useState } from 'react'
import { Navigate, Route, Routes } from 'react-router'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAuth } from '#service/session.tsx'
import { LoginPage } from '../login/LoginPage.tsx'
import { AdminShell } from '../shells/AdminShell.tsx'
import { AppShell } from '../shells/AppShell.tsx'
import { DesignerShell } from '../shells/DesignerShell.tsx'
import { routeOf } from './routeOf.tsx'
import { CONSOLE_ROUTES, DESIGNER_ROUTES } from './routeTable.ts'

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
        <Route path="/*" element={<AppShell />} />
      </Routes>
    </Suspense>
  )
}

/** Decides once, on entry: a sign-in made here must not cut off the page's own farewell. */
function LoginEntry() {
  const { token } = useAuth()
  const [wasSignedIn] = useState(token !== null)
  return wasSignedIn ? <Navigate to="/" replace /> : <LoginPage />
}
