/*
 * Draws the icons of the login page. Line icons go through `LoginIcon`, which fixes their stroke,
 * while `Filled` paints solid shapes in the colour of the surrounding text, with a sign stroked on
 * top. Paths use a box of 24 by 24, so `size` scales them without a change to the coordinates.
 */
import { Mail } from 'lucide'
import type { ReactNode } from 'react'
import { Icon, type IconNode } from '#kit/controls/Icon.tsx'

/** The page's line icons share one stroke. */
export const LoginIcon = ({ of, size = 18 }: { of: IconNode; size?: number }) => (
  <Icon of={of} size={size} stroke={1.6} />
)
export const LargeEnvelope = () => <LoginIcon of={Mail} size={20} />

/**
 * Hidden from screen readers, so the meaning has to come from text or a label nearby.
 */
const Filled = ({ size, children }: { size: number; children: ReactNode }) => (
  <svg className="icon" width={size} height={size} viewBox="0 0 24 24" fill="currentColor" aria-hidden>
    {children}
  </svg>
)
/**
 * The sign is no real hole but a line in the card's colour, so it looks cut out only on a card.
 * `as const` keeps 'round' a literal type, which the SVG props require.
 */
const cutOut = {
  fill: 'none',
  stroke: 'var(--card)',
  strokeWidth: 1.9,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

/**
 * The last stroke is only 0.1 long; its round ends make it the dot of the question mark.
 */
export const QuestionMark = ({ size = 20 }: { size?: number }) => (
  <Filled size={size}>
    <circle cx="12" cy="12" r="11" />
    <path {...cutOut} d="M9 9.2a3 3 0 1 1 4.4 2.7c-.9.5-1.4 1.1-1.4 2.1M12 17.2v.1" />
  </Filled>
)

/**
 * The tick must follow the shield, because later SVG elements are painted over earlier ones.
 */
export const ShieldCheck = ({ size = 16 }: { size?: number }) => (
  <Filled size={size}>
    <path d="M12 1.6c2.7 2 5.6 3 8.8 3.2.5 8.2-2.3 14.3-8.8 17.6C5.5 19.1 2.7 13 3.2 4.8 6.4 4.6 9.3 3.6 12 1.6Z" />
    <path {...cutOut} d="m8.3 12 2.6 2.6 4.8-5" />
  </Filled>
)

/** Two speech bubbles, green wherever the text around them is not. */
export const WechatMark = () => (
  <svg className="icon" width={20} height={20} viewBox="0 0 24 24" fill="var(--ok)" aria-hidden>
    <path d="M9.2 3C4.7 3 1 6 1 9.7c0 2.1 1.2 4 3.1 5.2l-.8 2.4 2.8-1.4c.9.3 1.9.4 3 .4h.5a5.8 5.8 0 0 1-.2-1.5c0-3.5 3.4-6.3 7.5-6.3h.4C16.5 5.3 13.2 3 9.2 3Zm-2.7 3.7a1 1 0 1 1 0 2 1 1 0 0 1 0-2Zm5.4 0a1 1 0 1 1 0 2 1 1 0 0 1 0-2Z" />
    <path d="M23 14.9c0-3-3-5.4-6.6-5.4s-6.6 2.4-6.6 5.4 3 5.4 6.6 5.4c.8 0 1.6-.1 2.3-.3l2.2 1.2-.6-2c1.6-1 2.7-2.6 2.7-4.3Zm-8.8-1a.9.9 0 1 1 0-1.8.9.9 0 0 1 0 1.8Zm4.4 0a.9.9 0 1 1 0-1.8.9.9 0 0 1 0 1.8Z" />
  </svg>
)
