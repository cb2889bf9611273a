import { HashRouter } from 'react-router'
import { SkinProvider } from '#kit/skins/SkinProvider.tsx'
import { AuthProvider } from '#service/session.tsx'
import { AppRoutes } from './routes/AppRoutes.tsx'

export function AppRoot() {
  return (
    <AuthProvider>
      <SkinProvider>
        <HashRouter>
          <AppRoutes />
        </HashRouter>
      </SkinProvider>
    </AuthProvider>
  )
}
