// Which click of a quick row an event belongs to: 2 for the second half of a double click, 0 for the keyboard's.
// The browsers of iPhones and iPads call each of them the first (`detail` 1), so quick taps are counted here as well.
const PAUSE_MS = 400
const REACH_PX = 30

const NONE = { timeStamp: Number.NEGATIVE_INFINITY, clientX: 0, clientY: 0 }

let taps = 0
let latest = NONE

const isNear = ({ timeStamp, clientX, clientY }: PointerEvent) =>
  timeStamp - latest.timeStamp < PAUSE_MS && Math.hypot(clientX - latest.clientX, clientY - latest.clientY) < REACH_PX

if (typeof window !== 'undefined') {
  const onPress = (event: PointerEvent) => {
    taps = event.pointerType === 'touch' ? (isNear(event) ? taps + 1 : 1) : 0
    latest = event
  }
  // The touch has become a scroll.
  const onCancel = () => {
    taps = 0
    latest = NONE
  }
  window.addEventListener('pointerdown', onPress, { capture: true, passive: true })
  window.addEventListener('pointercancel', onCancel, { capture: true, passive: true })
}

export const clickCount = ({ detail }: { detail: number }): number => (detail > 0 ? Math.max(detail, taps) : 0)
