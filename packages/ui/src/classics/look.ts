import type { CSSProperties } from 'react'
import './classics.css'

/** Hands a volume's colour to the style sheets. */
export const accentStyle = (accent: string | undefined) => ({ '--cl-accent': accent }) as CSSProperties
