/*
 * Fetches the operators' capture settings while somebody is signed in, and applies them in two
 * ways: the desktop window's content protection and a watermark with name and time. One refresh a
 * minute renews both the settings and the stamp.
 */
import { useEffect, useState } from 'react'
import { formatLocalTime } from '#kit/localTime.ts'
import { type CaptureGuard as CaptureSettings, userSettingsApi } from '#service/api/userSettingsApi.ts'
import { desktopWindowBridge } from '#service/identity.ts'
import { useAuth } from '#service/session.tsx'
import { Watermark } from './Watermark.tsx'

const REFRESH_EVERY = 60_000

/** The device's date and time: 2026-03-02 18:05. */
export const watermarkStamp = (now = new Date()): string => formatLocalTime(now, 'YYYY-MM-DD HH:mm')

/** Keeps learning content from being carried off by pictures of the screen, as far as operators switched that on. */
export function CaptureGuard() {
  const { token, user } = useAuth()
  const [settings, setSettings] = useState<Partial<CaptureSettings> | null>(null)
  const [stamp, setStamp] = useState(watermarkStamp)

  useEffect(() => {
    if (!token) return setSettings(null)
    let isCurrent = true
    const refresh = () => {
      setStamp(watermarkStamp())
      userSettingsApi.getCaptureGuard().then(
        (answer) => isCurrent && setSettings(answer),
        () => {}, // What was last known stays in force.
      )
    }
    refresh()
    const timer = setInterval(() => {
      if (!document.hidden) refresh()
    }, REFRESH_EVERY)
    return () => {
      // An answer still under way for an earlier token must not set the settings after a sign-out
      // or a change of user.
      isCurrent = false
      clearInterval(timer)
    }
  }, [token])

  const isProtected = token !== null && settings?.protect === true
  useEffect(() => {
    // Runs with false too, which lifts the protection at sign-out or when operators switch it off.
    void desktopWindowBridge.setContentProtection(isProtected)
  }, [token, isProtected])

  if (!token || settings?.watermark !== true) return null
  // Names are trimmed first, so one made of spaces falls through to the next choice.
  const name = user?.displayName?.trim() || user?.name?.trim() || 'Vellora'
  return <Watermark label={`${name} · ${stamp}`} />
}
