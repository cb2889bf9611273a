import { useEffect, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { useHandler } from '#kit/useHandler.ts'
import styles from './Typewriter.module.css'

interface TypewriterProps {
  text: string
  /** Milliseconds a character. */
  rate?: number
  onDone?: () => void
}

/** Writes a text character by character; a text that grows is typed on, another one begins afresh. */
export function Typewriter({ text, rate = 30, onDone }: TypewriterProps) {
  const [shown, setShown] = useState(0)
  const [typed, setTyped] = useState(text)
  const done = useHandler(() => onDone?.())
  if (typed !== text) {
    setTyped(text)
    if (!text.startsWith(typed)) setShown(0)
  }
  const typing = shown < text.length

  useEffect(() => {
    if (!typing) return
    const timer = setInterval(() => setShown((count) => count + 1), rate)
    return () => clearInterval(timer)
  }, [typing, rate])

  useEffect(() => {
    if (text && !typing) done()
  }, [text, typing, done])

  return (
    <span className={styles.text}>
      {text.slice(0, shown)}
      <TypingCursor active={typing} />
    </span>
  )
}

/** Blinks while something is being typed and fades out after it. */
function TypingCursor({ active }: { active: boolean }) {
  const [wasActive, setWasActive] = useState(active)
  const [fading, setFading] = useState(false)
  if (wasActive !== active) {
    setWasActive(active)
    setFading(!active)
  }
  useEffect(() => {
    if (!fading) return
    const timer = setTimeout(() => setFading(false), 180)
    return () => clearTimeout(timer)
  }, [fading])
  if (!active && !fading) return null
  return <i aria-hidden className={classes(styles.cursor, fading && styles.fading)} />
}
