import { useEffect, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import styles from './config.module.css'
import { MODEL_CONFIG_SECTIONS, type SectionAnchor } from './modelConfig.ts'

/** A section counts as reached when its top is this near the top of the window. */
const READING_LINE = 108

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

  useEffect(() => {
    let frame = 0
    const mark = () => {
      frame = 0
      setActive(sectionReached())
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
        <button
          key={anchor}
          type="button"
          aria-current={anchor === active || undefined}
          onClick={() => scrollToSection(anchor)}
        >
          <small>{number}</small> {label}
        </button>
      ))}
    </nav>
  )
}
