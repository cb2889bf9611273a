import { BookOpen, ChevronDown } from 'lucide'
import { useLayoutEffect, useMemo, useRef, useState } from 'react'
import { twoDigits } from '#domain/numbers.ts'
import { questionAnalysisHtml, SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import styles from './SixLayerCard.module.css'
import { layersIn, READING_BAND } from './sixLayers.ts'

const numberOf = (position: number) => twoDigits(position + 1)

const SIX_LAYER_OPTIONS = SIX_LAYER_SECTIONS.map(({ key, label }, position) => ({
  key,
  label: `${numberOf(position)} ${label}`,
}))

/** Longer than the browser takes to scroll smoothly to a layer. */
const JUMP_MS = 1000

const BAND_MARGIN = `-${100 * READING_BAND.top}% 0px -${100 * (1 - READING_BAND.bottom)}% 0px`

interface SixLayerCardProps {
  question: PracticeQuestion
  /** Only at first; from then on the reader decides. */
  open?: boolean
  /** Stands inside another card. */
  embedded?: boolean
}

/** The teacher's explanation of a question in six layers. */
export function SixLayerCard({ question, open = false, embedded = false }: SixLayerCardProps) {
  const html = useMemo(() => questionAnalysisHtml(question), [question])
  const [isOpen, setOpen] = useState(open)
  const body = useRef<HTMLDivElement>(null)
  const [active, choose] = useReadingPosition(body, isOpen, html)
  if (!html) return null

  const goTo = (position: number) => {
    choose(position)
    layersIn(body.current)
      .find((layer) => layer.position === position)
      ?.element.scrollIntoView({
        behavior: 'smooth',
        block: 'center',
      })
  }
  return (
    <details
      className={classes(styles.layers, embedded ? styles.embedded : 'card')}
      open={isOpen}
      onToggle={(event) => setOpen(event.currentTarget.open)}
    >
      <summary>
        <Icon of={BookOpen} size={15} />
        <b>答题解析</b>
        <Chip tone="on">六层讲解</Chip>
        <AiGeneratedBadge />
        <Icon of={ChevronDown} size={14} className={styles.chevron} />
      </summary>
      <nav className={styles.chips} aria-label="六层讲解导航">
        {SIX_LAYER_OPTIONS.map(({ key, label }, position) => (
          <ChipButton
            key={key}
            on={position === active}
            disabled={!question.sixLayerAnalysis?.[key]?.trim()}
            onClick={() => goTo(position)}
          >
            {label}
          </ChipButton>
        ))}
      </nav>
      <div ref={body} className={styles.body}>
        <RichHtml html={html} className="rich-text vl-sixlayer-body" noSelect />
      </div>
    </details>
  )
}

/** Which layer is being read, followed while the card is open. */
function useReadingPosition(body: { current: HTMLElement | null }, isOpen: boolean, html: string | null) {
  const [active, setActive] = useState(0)
  const chosenAt = useRef(Number.NEGATIVE_INFINITY)
  useLayoutEffect(() => {
    for (const { element, position } of layersIn(body.current)) {
      element.querySelector('h3')?.setAttribute('data-number', numberOf(position))
    }
    if (!isOpen || !html) return
    const inBand = new Set<Element>()
    const observer = new IntersectionObserver(
      (changes) => {
        for (const { target, isIntersecting } of changes) {
          if (isIntersecting) inBand.add(target)
          else inBand.delete(target)
        }
        // On the way to a chosen layer others pass by, and at its end a short one stands below the band.
        if (performance.now() - chosenAt.current < JUMP_MS) return
        // Layers stand one below the other, so the first in the band is the highest.
        const highest = layersIn(body.current).find(({ element }) => inBand.has(element))
        if (highest) setActive(highest.position)
      },
      { rootMargin: BAND_MARGIN },
    )
    for (const { element } of layersIn(body.current)) observer.observe(element)
    return () => observer.disconnect()
  }, [body, isOpen, html])
  const choose = (position: number) => {
    chosenAt.current = performance.now()
    setActive(position)
  }
  return [active, choose] as const
}
