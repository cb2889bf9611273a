/*
 * Builds the confetti once, when the module loads, so re-renders of the burst keep every piece's
 * place and timing.
 */
import type { CSSProperties } from 'react'
import { scatter as confettiHash } from '#kit/widgets/resultBurst.ts'

const PIECES = 26
/**
 * piece multiplies by 6, the length of this list; change both together.
 */
const SYMBOLS = ['✨', '⭐', '🎇', '🏆', '🌟', '✨']

function piece(index: number): { symbol: string | undefined; style: CSSProperties } {
  // Channel 2 serves twice: exactly the pieces with a positive drift glow.
  const chance = (channel: number) => confettiHash(index, channel)
  const style = {
    left: `${94 * chance(1) + 2}%`,
    fontSize: `${16 + 14 * chance(7)}px`,
    animationDelay: `${1.2 * chance(3)}s`,
    animationDuration: `${2.2 + 1.8 * chance(4)}s`,
    '--drift': `${220 * (chance(2) - 0.5)}px`,
    '--turn': `${720 * chance(5) - 360}deg`,
    textShadow: chance(2) > 0.5 ? '0 0 12px var(--gold)' : undefined,
  }
  return { symbol: SYMBOLS[Math.floor(6 * chance(6))], style: style as CSSProperties }
}

/** What rains down on a perfect answer: each piece's way and time. */
export const CONFETTI = Array.from({ length: PIECES }, (_, index) => piece(index))
