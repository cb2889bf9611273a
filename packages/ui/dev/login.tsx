// The sign-in page without the rest of the program.
import { MemoryRouter } from 'react-router'
import { AuthProvider } from '#service/session.tsx'
import { LoginPage } from '../src/frame/login/LoginPage.tsx'

export default () => (
  <AuthProvider>
    <MemoryRouter>
      <LoginPage />
    </MemoryRouter>
  </AuthProvider>
)
