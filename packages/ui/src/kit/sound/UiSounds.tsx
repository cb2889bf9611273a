import { useEffect, useRef } from 'react'
import { useLocation } from 'react-router'
import { isAdminPath, soundForElement, soundingElement } from './elementSounds.ts'
import { ensureAudio, isAudioLive, isAudioSupported } from './engine.ts'
import { playSound } from './playSound.ts'
import { applySoundSettings } from './soundSettings.ts'

/** A route change this soon after a click belongs to the click and makes no sound of its own. */
const CLICK_COVERS_MS = 420

/** Gives clicks, toggles, tabs, select boxes and route changes their sounds. Mounted once, beside the routes. */
export function UiSounds() {
  const { pathname } = useLocation()
  const path = useRef(pathname)
  const lastClick = useRef(Number.NEGATIVE_INFINITY)

  useEffect(unlockAudio, [])

  useEffect(() => {
    const onClick = (event: MouseEvent) => {
      if (event.button !== 0 || event.shiftKey || event.ctrlKey || event.altKey || event.metaKey) return
      const element = event.target instanceof Element ? soundingElement(event.target) : null
      if (!element) return
      lastClick.current = performance.now()
      // Once the click has been handled, a toggle shows its new state.
      setTimeout(() => {
        const name = isAdminPath(path.current) ? null : soundForElement(element)
        if (name) playSound(name)
      })
    }
    const onChange = (event: Event) => {
      if (event.target instanceof HTMLSelectElement && !isAdminPath(path.current)) playSound('select')
    }
    document.addEventListener('click', onClick, true)
    document.addEventListener('change', onChange, true)
    return () => {
      document.removeEventListener('click', onClick, true)
      document.removeEventListener('change', onChange, true)
    }
  }, [])

  useEffect(() => {
    const left = path.current
    path.current = pathname
    if (left === pathname || isAdminPath(left) || isAdminPath(pathname)) return
    if (performance.now() - lastClick.current >= CLICK_COVERS_MS) playSound('page')
  }, [pathname])

  return null
}

/** Audio may only begin with a gesture, and sleeps while the page is hidden. */
function unlockAudio(): (() => void) | undefined {
  if (!isAudioSupported()) return
  const onGesture = () => {
    if (isAudioLive()) return
    ensureAudio()
    applySoundSettings()
  }
  const onVisible = () => {
    if (document.visibilityState === 'visible' && isAudioLive()) ensureAudio()
  }
  const gestures = ['pointerdown', 'touchstart', 'keydown']
  for (const gesture of gestures) window.addEventListener(gesture, onGesture, { capture: true, passive: true })
  document.addEventListener('visibilitychange', onVisible)
  return () => {
    for (const gesture of gestures) window.removeEventListener(gesture, onGesture, { capture: true })
    document.removeEventListener('visibilitychange', onVisible)
  }
}
