import { useEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import styles from './config.module.css'
import { MODEL_CONFIG_SECTIONS, type SectionAnchor } from './modelConfig.ts'

/** A section counts as reached when its top is this near the top of the window. */
const READING_LINE = 108
/** Longer than the browser takes to scroll smoothly to a section. */
const JUMP_MS = 1000

export function sectionReached(): SectionAnchor {
  const topOf = (anchor: string) => document.getElementById(anchor)?.getBoundingClientRect().top ?? Infinity
  return (MODEL_CONFIG_SECTIONS.findLast(({ anchor }) => topOf(anchor) <= READING_LINE) ?? MODEL_CONFIG_SECTIONS[0])
    .anchor
}

function scrollToSection(anchor: string): void {
  document
    .getElementById(anchor)
    ?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth', block: 'start' })
}

export function SectionNav() {
  const [active, setActive] = useState<SectionAnchor>(MODEL_CONFIG_SECTIONS[0].anchor)
  const chosenAt = useRef(Number.NEGATIVE_INFINITY)
  const choose = (anchor: SectionAnchor) => {
    chosenAt.current = performance.now()
    setActive(anchor)
    scrollToSection(anchor)
  }

  useEffect(() => {
    let frame = 0
    const mark = () => {
      frame = 0
      // The last sections never get up to the line, so the page's own scrolling marks none but the chosen one.
      if (performance.now() - chosenAt.current > JUMP_MS) setActive(sectionReached())
    }
    const onScroll = () => {
      frame ||= requestAnimationFrame(mark)
    }
    mark()
    // Scroll events don't bubble; captured, those of inner boxes count too.
    document.addEventListener('scroll', onScroll, { capture: true, passive: true })
    return () => {
      document.removeEventListener('scroll', onScroll, { capture: true })
      cancelAnimationFrame(frame)
    }
  }, [])

  return (
    <nav className={styles.nav} aria-label="页面分区">
      {MODEL_CONFIG_SECTIONS.map(({ anchor, number, label }) => (
        <button key={anchor} type="button" aria-current={anchor === active || undefined} onClick={() => choose(anchor)}>
          <small>{number}</small> {label}
        </button>
      ))}
    </nav>
  )
}
