const REACH = 92
const STEPS = 500

/** How much an entry grows, 0 to 1, by its distance from the pointer. */
export function dockMagnification(distance: number): number {
  const falloff = distance < REACH ? (1 - distance / REACH) ** 2 : 0
  return Math.round(STEPS * falloff) / STEPS
}

interface RailSizes {
  icon: number
  entry: number
  /** Room for a grown icon beside the entries. */
  beside: number
  track: number
}

/** What the icons of a rail can grow to without being cut off, and where the light lies, in pixels. */
export function dockGeometry({ icon, entry, beside, track }: RailSizes) {
  const available = entry + beside - 0.5
  const left = (entry - icon) / 2
  const peak = Math.min(2.4, available / icon)
  const out = Math.max(0, Math.min(14, available - (left + icon * peak)))
  const glowX = left + out + (icon * peak) / 2
  const glowRadius = Math.max(12, Math.min(34, (track + 33 - glowX - 1) / 0.74))
  return { peak, out, glowX, glowRadius }
}
