import { type ReactNode, useEffect, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { unreadableListener } from '#service/unreadable.ts'
import { recordBreadcrumb } from './breadcrumbs.ts'
import {
  incidentOfDrawing,
  incidentOfError,
  incidentOfNativeCrash,
  incidentOfRejection,
  NATIVE_CRASH_EVENT,
  watchForBlankPage,
} from './captures.ts'
import { IncidentModal } from './IncidentModal.tsx'
import { IncidentToast } from './IncidentToast.tsx'
import { type IncidentInput, incidentFingerprint, type ShownIncident } from './incident.ts'
import { captureIncident, flushIncidentQueue, incidentListener, reportIncident } from './reports.ts'

const TOAST_TIME = 8_000
const REPEAT_WINDOW = 15_000
/** That often, a failure stops being a hiccup. */
const REPEAT_LIMIT = 3

/** Notices every failure of the page: one is mentioned in passing, a repeating one stops the user and is reported. */
export function IncidentReporter({ children }: { children: ReactNode }) {
  const [toast, showToast] = useFlash<ShownIncident>(TOAST_TIME)
  const [blocking, setBlocking] = useState<ShownIncident | null>(null)
  const [repeats] = useState(() => new Map<string, { count: number; firstAt: number }>())

  useEffect(() => {
    const countRepeat = (fingerprint: string): number => {
      const now = Date.now()
      const earlier = repeats.get(fingerprint)
      const isFresh = earlier && now - earlier.firstAt <= REPEAT_WINDOW
      const entry = isFresh ? { ...earlier, count: earlier.count + 1 } : { count: 1, firstAt: now }
      repeats.set(fingerprint, entry)
      return entry.count
    }
    return incidentListener.fill((incident) => {
      const fingerprint = incidentFingerprint(incident)
      const shown = { incident, fingerprint, count: countRepeat(fingerprint) }
      const { source } = incident
      if (source === 'resource') return showToast(shown)
      if (source === 'native') return void reportIncident(incident)
      if (shown.count >= REPEAT_LIMIT) {
        setBlocking(shown)
        void reportIncident(incident)
      } else if (source !== 'render') {
        showToast(shown)
      }
    })
  }, [repeats, showToast])
  useEffect(listenForFailures, [])
  useEffect(listenForUnreadable, [])
  useEffect(() => behaviorTracker.subscribe(({ eventType, payload }) => recordBreadcrumb(eventType, payload)), [])
  useEffect(sendWaitingReports, [])

  const startOver = () => {
    setBlocking(null)
    showToast(null)
    repeats.clear()
  }
  return (
    <>
      {children}
      {toast && !blocking && <IncidentToast shown={toast} onClose={() => showToast(null)} />}
      {blocking && <IncidentModal shown={blocking} onRetry={startOver} />}
    </>
  )
}

function listenForFailures(): () => void {
  const listening = new AbortController()
  const { signal } = listening
  const take = (describe: () => IncidentInput | null) => {
    try {
      const incident = describe()
      if (incident) captureIncident(incident)
    } catch {
      // Raised from here, an error would come straight back.
    }
  }
  const takeNativeCrash = () => take(incidentOfNativeCrash)
  // Failed resources tell only those who listen on the way down.
  window.addEventListener('error', (event) => take(() => incidentOfError(event)), { capture: true, signal })
  window.addEventListener('unhandledrejection', (event) => take(() => incidentOfRejection(event)), { signal })
  window.addEventListener(NATIVE_CRASH_EVENT, takeNativeCrash, { signal })
  takeNativeCrash()
  const endWatch = watchForBlankPage(captureIncident)
  return () => {
    listening.abort()
    endWatch()
  }
}

/** Their pages go on; only one that can't be drawn again and again stops the user. */
const listenForUnreadable = () =>
  unreadableListener.fill((failure, componentStack) => {
    const incident = incidentOfDrawing(failure, componentStack)
    if (componentStack === undefined) void reportIncident(incident)
    else captureIncident(incident)
  })

function sendWaitingReports(): () => void {
  const first = setTimeout(flushIncidentQueue, 5_000)
  const regular = setInterval(flushIncidentQueue, 60_000)
  return () => {
    clearTimeout(first)
    clearInterval(regular)
  }
}
