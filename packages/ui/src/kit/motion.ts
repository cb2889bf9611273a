/** Whether the user asked the system for less motion; then nothing moves that doesn't have to. */
export const prefersReducedMotion = () => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false
