/*
 * Builds the frame of the program by nesting providers, router and gates around the routes; the
 * order of nesting decides which component can use which context.
 */
import { SkinProvider } from '#kit/skins/SkinProvider.tsx'
import { UiSounds } from '#kit/sound/UiSounds.tsx'
import { UnsavedRouter } from '#kit/unsaved/UnsavedRouter.tsx'
import { AuthProvider } from '#service/session.tsx'
import { FocusMonitor } from './focus/FocusMonitor.tsx'
import { CaptureGuard } from './gates/CaptureGuard.tsx'
import { CreditsGate } from './gates/CreditsGate.tsx'
import { ServerHealthGuard } from './gates/ServerHealthGuard.tsx'
import { UpdateGate } from './gates/UpdateGate.tsx'
import { AppRoutes } from './routes/AppRoutes.tsx'
import { ContentBootstrap } from './start/ContentBootstrap.tsx'

/**
 * `FocusMonitor` reads the session and the current location, so it has to stay below both
 * `AuthProvider` and `UnsavedRouter`. It renders its children first and its own dialog and toast
 * after them.
 */
export function AppRoot() {
  return (
    <AuthProvider>
      <SkinProvider>
        <ContentBootstrap>
          <CaptureGuard />
          <UnsavedRouter>
            <UpdateGate>
              <FocusMonitor>
                <AppRoutes />
                <ServerHealthGuard />
                <UiSounds />
                <CreditsGate />
              </FocusMonitor>
            </UpdateGate>
          </UnsavedRouter>
        </ContentBootstrap>
      </SkinProvider>
    </AuthProvider>
  )
}
