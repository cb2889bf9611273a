/** Whether the user asked the system for less motion; then nothing moves that doesn't have to. */
export const prefersReducedMotion = () => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false

/** One to four hardware threads: costly effects are left out. A device that doesn't tell counts as fast. */
export const isLowDevice = (): boolean => navigator.hardwareConcurrency >= 1 && navigator.hardwareConcurrency <= 4
