/*
 * Watches a signed-in pupil's route changes, clicks, window focus and sign-outs, and decides
 * whether leaving a learning scene is free, asked about or charged. Links and sign-outs are caught
 * beforehand and may open the leave dialog; route changes that got past that, such as the
 * browser's back button, are judged afterwards in `followRoute`. The two sides share the one-time
 * exit permission and `confirmedExit`, so an exit settled beforehand is not charged again. A
 * change of pupil restarts the tracker and the training timer.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { behaviorTracker, trackAmbientEvent } from '#kit/attention/behaviorTracker.ts'
import { pathOfAddress, sceneOf } from '#kit/attention/learningScenes.ts'
import { hasOpenWork, openScene } from '#kit/attention/openWork.ts'
import { allowNextSceneExit, takeSceneExit } from '#kit/attention/sceneExit.ts'
import { giveUpUnsaved, hasUnsaved, settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { allowNextLogout, logoutGuard } from '#service/logoutGuard.ts'
import { useAuth } from '#service/session.tsx'
import { hasSignInExpired } from '#service/signedIn.ts'
import { type FocusNews, FocusToast } from './FocusToast.tsx'
import { noteFilePicker } from './filePicker.ts'
import { GOAL_TEXT } from './focusTexts.ts'
import { type Leave, LeaveDialog } from './LeaveDialog.tsx'
import { keepTabInside } from './tabRound.ts'
import { startTrainingFocusTimer, stopTrainingFocusTimer, trainingGoalReached } from './trainingTimer.ts'
import { useFocusLoss } from './useFocusLoss.ts'
import { useFocusPenalty } from './useFocusPenalty.ts'

/** The answer feedback belongs to the practice, though it is no learning scene of its own. */
const staysLearning = (path: string): boolean => sceneOf(path) !== null || path.startsWith('/feedback')

/** Accompanies a pupil through the program: records how time is spent, and guards the focus of learning scenes. */
export function FocusMonitor({ children }: { children: ReactNode }) {
  const { token, isStudent, studentId, logout } = useAuth()
  // Null for a parent or without a sign-in; then neither the tracker nor the training timer is
  // started.
  const pupilId = token && isStudent ? studentId : null
  const { pathname } = useLocation()
  const navigate = useNavigate()
  const [news, setNews] = useState<FocusNews | null>(null)
  const [leave, setLeave] = useState<Leave | null>(null)
  // The time makes each message a new one, so a repeated text gets a fresh toast with its full
  // display time.
  const tell = (text: string, tone: FocusNews['tone']) => setNews({ text, tone, at: performance.now() })
  const { costsFocus, penalise } = useFocusPenalty(pupilId, (text) => tell(text, 'penalty'))
  useFocusLoss(costsFocus, (scene) => void penalise(scene, 1))
  const lastPath = useRef<string | null>(null)
  const confirmedExit = useRef(false)

  // Judges a route change after it has happened. The old page is reported as left before the new
  // one is entered. Only a step from a learning scene to a page outside learning goes further: a
  // permitted or confirmed exit, or one without open work, is free; a reached training goal is
  // praised; anything else costs one point.
  const followRoute = useEffectEvent((path: string) => {
    const previous = lastPath.current
    lastPath.current = path
    if (previous === path) return
    if (previous) behaviorTracker.pageLeave(previous)
    behaviorTracker.pageEnter(path)
    const scene = previous && sceneOf(previous)
    if (!scene || staysLearning(path)) return
    setLeave(null)
    if (takeSceneExit()) return
    // Read and cleared together, so a confirmation covers one exit only. `confirmLeave` has
    // already charged its two points.
    const confirmed = confirmedExit.current
    confirmedExit.current = false
    if (confirmed || !hasOpenWork()) return
    if (trainingGoalReached(scene)) tell(GOAL_TEXT, 'ok')
    else void penalise(scene, 1)
  })
  // The sign-in is no place where a pupil spends time.
  const followFirstRoute = useEffectEvent(() => pathname === '/login' || followRoute(pathname))
  // Both run before the effects of the pages, which report events of their own.
  useLayoutEffect(() => {
    if (!pupilId) return
    behaviorTracker.start(pupilId)
    startTrainingFocusTimer(pupilId)
    // A new pupil may start on the very path where the last one stopped; without the reset that
    // page would pass for unchanged and never be entered.
    lastPath.current = null
    followFirstRoute()
    return () => {
      behaviorTracker.stop()
      stopTrainingFocusTimer()
      setNews(null)
    }
  }, [pupilId])
  // When the effect above has just followed the same path, the comparison in `followRoute` turns
  // this call into nothing.
  useLayoutEffect(() => followRoute(pathname), [pathname])

  useEffect(() => {
    // The controller is passed as the options object itself, since it carries a `signal`; one
    // abort removes both listeners.
    const listening = new AbortController()
    const onVisibility = () => (document.hidden ? behaviorTracker.background() : behaviorTracker.foreground())
    document.addEventListener('visibilitychange', onVisibility, listening)
    window.addEventListener('pagehide', () => void behaviorTracker.flushNow(), listening)
    return () => listening.abort()
  }, [])

  /** Whether the pupil has to be asked before leaving. A reached goal lets everybody go. */
  const holdBack = (to: Leave['to']): boolean => {
    const scene = openScene()
    // Nobody can go on learning with a sign-in that has expired.
    if (!scene || hasSignInExpired()) return false
    if (trainingGoalReached(scene)) {
      tell(GOAL_TEXT, 'ok')
      return false
    }
    // The caller still has to stop the click or the sign-out when this returns true; here only the
    // question is put up.
    setLeave({ scene, to })
    return true
  }

  const onClick = useEffectEvent((event: MouseEvent) => {
    trackAmbientEvent('click')
    const { target } = event
    if (!(target instanceof Element) || !openScene()) return
    // Comes before the search for a link, because a file input or its label is not one.
    noteFilePicker(target)
    const link = target.closest('a[href^="#/"], a[href^="/"]')
    if (!link) return
    // '#/shop?type=hat&from=a' becomes '/shop?type=hat&from=a', query included, which is what
    // `navigate` gets after a confirmation.
    const address = link.getAttribute('href')!.replace(/^#/, '')
    // An exit marked by the page is permitted without asking. A link that stays within learning
    // gets no permission, which would otherwise be left over for a later exit. An exit that needs
    // no question gets one, so that `followRoute` does not judge it again.
    if (link.getAttribute('data-scene-exit') === '1') allowNextSceneExit()
    else if (staysLearning(pathOfAddress(address))) return
    else if (holdBack(address)) event.preventDefault()
    else allowNextSceneExit()
  })
  const signOut = () => {
    // The last events leave while the pupil's token is still there.
    behaviorTracker.stop()
    // `logout` runs into the guard filled below; without this permission the confirmed sign-out
    // would be asked about again.
    allowNextLogout()
    logout()
  }
  // Returning true holds the sign-out back. The leave question comes first, then unsaved work, and
  // `signOut` finishes the job once either is settled.
  const onLogout = useEffectEvent(() => {
    if (isStudent && holdBack(null)) return true
    if (hasUnsaved()) {
      void settleUnsaved().then((may) => may && signOut())
      return true
    }
    behaviorTracker.stop()
    return false
  })
  useEffect(() => logoutGuard.fill(() => onLogout()), [])
  useEffect(() => (isStudent ? keepTabInside() : undefined), [isStudent])
  useEffect(() => {
    if (!isStudent) return
    const listening = new AbortController()
    // Ahead of the router, which takes every click on a link.
    document.addEventListener('click', (event) => onClick(event), { capture: true, signal: listening.signal })
    window.addEventListener('scroll', () => trackAmbientEvent('scroll'), { passive: true, signal: listening.signal })
    return () => listening.abort()
  }, [isStudent])

  const confirmLeave = async ({ scene, to }: Leave) => {
    // Set before `navigate`, whose route change would otherwise cost a further point in
    // `followRoute`.
    confirmedExit.current = true
    // Awaited before the sign-out, while the pupil's session is still there for the request.
    await penalise(scene, 2)
    setLeave(null)
    // The pupil has just said so.
    giveUpUnsaved()
    if (to === null) signOut()
    else navigate(to)
  }

  return (
    <>
      {children}
      {leave && (
        <LeaveDialog
          leave={leave}
          studentId={studentId}
          costsFocus={costsFocus}
          onConfirm={() => confirmLeave(leave)}
          onCancel={() => setLeave(null)}
        />
      )}
      {news && pupilId && <FocusToast key={news.at} news={news} asking={leave !== null} onDone={() => setNews(null)} />}
    </>
  )
}
