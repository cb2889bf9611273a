export interface Flight {
  keyframes: Keyframe[]
  /** In milliseconds. */
  duration: number
}

const PIXELS_PER_MS = 0.9

/** The orb's way from the middle of the window to a point `dx`, `dy` away from it. */
export function flightTo(dx: number, dy: number, levelUp: boolean): Flight {
  const duration = Math.min(900, Math.max(380, Math.hypot(dx, dy) / PIXELS_PER_MS)) * (levelUp ? 1.15 : 1)
  const at = (x: number, y: number, scale: number) => `translate(${x}px, ${y}px) scale(${scale})`
  return {
    duration,
    keyframes: [
      { offset: 0, transform: at(0, 0, 0.86) },
      { offset: 0.16, transform: at(10, 0, 1) },
      { offset: 0.52, transform: at(dx / 2, dy / 2 - 26, 0.72) },
      { offset: 1, transform: at(dx, dy, 0.24) },
    ],
  }
}

/** Where the pet's button stands, seen from the middle of the window; null when none is on the screen. */
export function wayToPet(): { dx: number; dy: number } | null {
  const button = document.querySelector('[data-pet-fab]')?.getBoundingClientRect()
  if (!button?.width || !button.height) return null
  return {
    dx: button.left + button.width / 2 - innerWidth / 2,
    dy: button.top + button.height / 2 - innerHeight / 2,
  }
}
