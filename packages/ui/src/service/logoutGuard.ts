import { ListenerSlot } from './listenerSlot.ts'

/** Answers true when it takes the sign-out over, for example to ask first. */
export const logoutGuard = new ListenerSlot<() => boolean>()

let passOnce = false

/** Lets the next sign-out through without asking the guard. */
export function allowNextLogout(): void {
  passOnce = true
}

/** Whether a sign-out has to stop here. */
export function logoutGuarded(): boolean {
  if (passOnce) {
    passOnce = false
    return false
  }
  return logoutGuard.current?.() ?? false
}
