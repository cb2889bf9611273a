/*
 * Polls the backend's health address and keeps the state of the connection in a closure. While
 * connected, a check runs every ten seconds; after three failures in a row a countdown takes over
 * and starts the checks, until one succeeds and the restored event goes out.
 */
import { apiBaseUrl, CONNECTION_RESTORED_EVENT } from '#service/identity.ts'

const CHECK_EVERY = 10_000
/**
 * Shorter than the interval, so a regular check has given up before the next is due.
 */
const CHECK_TIMEOUT = 5_000
/** One failed check may be a hiccup. */
const FAILURES_TO_LOSE = 3
const SECONDS_TO_RETRY = 10

async function isServerUp(): Promise<boolean> {
  try {
    const answer = await fetch(`${apiBaseUrl()}/health`, {
      cache: 'no-store',
      signal: AbortSignal.timeout(CHECK_TIMEOUT),
    })
    return answer.ok
  } catch {
    return false
  }
}

/** Watches whether the backend answers. Tells the seconds to the next attempt while it is lost, and null otherwise. */
export function createHealthWatch(onCountdown: (seconds: number | null) => void) {
  let countdown: number | null = null
  let failures = 0
  let isChecking = false
  const setCountdown = (seconds: number | null) => {
    countdown = seconds
    onCountdown(seconds)
  }

  const check = async (): Promise<void> => {
    // A click on retry during a running check adds neither a request nor a failure.
    if (isChecking) return
    isChecking = true
    const isUp = await isServerUp()
    isChecking = false
    failures = isUp ? 0 : failures + 1
    if (failures >= FAILURES_TO_LOSE) return setCountdown(SECONDS_TO_RETRY)
    // One or two failures change nothing on screen, and a success while connected is not
    // announced.
    if (!isUp || countdown === null) return
    setCountdown(null)
    window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT))
  }

  const start = (): (() => void) => {
    const regular = setInterval(() => {
      if (countdown === null) void check()
    }, CHECK_EVERY)
    const second = setInterval(() => {
      if (countdown === null) return
      if (countdown <= 1) void check()
      // Starts over at 10 without waiting for the check just begun.
      setCountdown(countdown <= 1 ? SECONDS_TO_RETRY : countdown - 1)
    }, 1000)
    void check()
    return () => {
      clearInterval(regular)
      clearInterval(second)
    }
  }
  return { check, start }
}
