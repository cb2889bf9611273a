/*
 * Starts the app: makes its one-time settings, then mounts the component tree into the page and
 * calls for the splash to go. The settings come before the first render, so that the components
 * start after the session was cleared and the stored skin applied.
 */
import { createRoot } from 'react-dom/client'
import '#kit/look/look.css'
import { returnLostFocus } from '#kit/returningFocus.ts'
import { restoreSkinDeltas } from '#kit/skins/deltas.ts'
import '#kit/text/noCopy.tsx'
import { clearSession } from '#service/session.tsx'
import { keepOwnSignIn } from '#service/signedIn.ts'
import { applySkinAttribute, readStoredSkin } from '#service/skinAttribute.ts'
import { AppRoot } from './frame/AppRoot.tsx'
import { ErrorBoundary } from './frame/incidents/ErrorBoundary.tsx'
import { IncidentReporter } from './frame/incidents/IncidentReporter.tsx'
import { markLowEndDevice, setUpPhoneStatusBar } from './frame/start/device.ts'
import { turnPrefetchOn } from './frame/start/prefetchSwitches.ts'
import { dismissWhenPainted } from './frame/start/splash.ts'
import { ignoreStrayClicks } from './frame/start/strayClicks.ts'

turnPrefetchOn()
ignoreStrayClicks()
returnLostFocus()
// Not awaited, so the first render doesn't wait for it.
void setUpPhoneStatusBar()
// Every start begins at the sign-in screen; a remembered account only fills in the form.
clearSession()
keepOwnSignIn()
applySkinAttribute(readStoredSkin())
markLowEndDevice()
restoreSkinDeltas()

/**
 * Without this element nothing is mounted, but the set-up above has run all the same.
 */
const root = document.getElementById('root')
if (root) {
  createRoot(root).render(
    <IncidentReporter>
      <ErrorBoundary>
        <AppRoot />
      </ErrorBoundary>
    </IncidentReporter>,
  )
}
// Stands outside the `if`, so it is called even when there was nothing to mount into.
dismissWhenPainted()
