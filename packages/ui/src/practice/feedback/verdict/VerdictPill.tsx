import { ArrowUp } from 'lucide'
import { Icon } from '#kit/controls/Icon.tsx'
import { CORRECTNESS_TONE_TITLES, type CorrectnessTone } from '../../feedback-tone.tsx'
import { toneLook } from './VerdictCard.tsx'
import styles from './VerdictPill.module.css'

/** Tells the verdict to somebody who is reading further down, and leads there. */
export function VerdictPill({ tone }: { tone: CorrectnessTone }) {
  return (
    <button
      type="button"
      className={`above-foot ${styles.pill}`}
      data-tone={toneLook(tone)}
      onClick={() => scrollTo({ top: 0, behavior: 'smooth' })}
    >
      {CORRECTNESS_TONE_TITLES[tone]}
      <Icon of={ArrowUp} size={16} />
    </button>
  )
}
