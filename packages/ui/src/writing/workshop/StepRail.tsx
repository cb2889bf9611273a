import { Bar } from '#kit/controls/Bar.tsx'
import { classes } from '#kit/controls/classes.ts'
import { revealInRow } from '#kit/controls/reveal.ts'
import type { WritingWorkspace } from '#service/api/writingApi.ts'
import { knownStepState, stepStateBadge } from '../badges.ts'
import { stepName, type WritingGenre, type WritingStepDef } from '../genres.ts'
import { HintNote, StepStateBadge } from '../pieces.tsx'
import styles from './workshop.module.css'

const EVALUATION_LABELS: Record<string, string> = { missing: '未生成', stale: '已过期' }

interface RailProps {
  genre: WritingGenre
  card: WritingWorkspace
  current: WritingStepDef
  onGoToStep: (key: string) => void
}

export function StepRail({ genre, card, current, onGoToStep }: RailProps) {
  const { steps } = genre
  const passed = steps.filter(({ key }) => card.stepStates[key] === 'passed').length
  const isDone = passed === steps.length
  const progress = isDone ? `${steps.length} 步全部通过` : `${passed} / ${steps.length} 步通过`
  const staleHint = (source: string | undefined) =>
    source
      ? `需重看：你在「${stepName(genre, source)}」改过内容，这一步的判断作废了`
      : '需重看：前面某一步改过内容，这一步的判断作废了'

  return (
    <nav className={classes('card', styles.rail)} aria-label="构思十步">
      <div className="row spread">
        <b>构思十步</b>
        <span className={isDone ? styles.ok : 'small'}>{progress}</span>
      </div>
      <Bar label={progress} value={passed} max={steps.length} tone={isDone ? 'ok' : 'primary'} />
      <div className={styles.steps}>
        {steps.map(({ key, name, optional }, at) => {
          const state = knownStepState(card.stepStates[key])
          const { background, color } = stepStateBadge(state)
          const override = key === 'evaluate' ? (EVALUATION_LABELS[state] ?? '已生成') : undefined
          return (
            <button
              key={key}
              ref={key === current.key ? revealInRow : undefined}
              type="button"
              className={classes(styles.step, at > steps.indexOf(current) && styles.later)}
              aria-current={key === current.key ? 'step' : undefined}
              title={state === 'stale' ? staleHint(card.staleBy[key]) : undefined}
              onClick={() => onGoToStep(key)}
            >
              <span className={styles.number} style={{ background, color }}>
                {at + 1}
              </span>
              <span className={styles.name}>
                {name}
                {optional && <small>可选</small>}
              </span>
              {(override || state !== 'passed') && <StepStateBadge state={state} override={override} size="sm" />}
            </button>
          )
        })}
      </div>
      <details className={styles.fold}>
        <summary>回改会影响后面的标记</summary>
        <HintNote>
          回改前面的步骤，后面已通过的会变回「需重看」。数据都留着，作废的只是那次判断 —— 因为它当时是照着旧内容做的。
        </HintNote>
      </details>
    </nav>
  )
}
