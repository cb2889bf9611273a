/*
 * Shows the verdict on an answered item and the button that leads on. The headline and hint come
 * from the rules in `itemRules`, which weigh the result against what was given up. A wrong answer
 * also gets its solution, either as one expected word or slot by slot. The text sits in a status
 * region, and the button outside it calls `onNext`.
 */
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { TAKES_OVER_FOCUS } from '#kit/forms/keyboard.ts'
import type { WordformAnswerResult, WordformItem } from '#service/api/wordformApi.ts'
import { Tick } from './AnswerControls.tsx'
import { headlineOf, hintOf } from './itemRules.ts'
import styles from './play.module.css'

export const BeanBadge = ({ children }: { children: ReactNode }) => (
  <Chip tone="warn" className={styles.bean}>
    {children}
  </Chip>
)

interface FeedbackProps {
  item: WordformItem
  result: WordformAnswerResult
  /** One flag a text field. */
  givenUp: boolean[]
  onNext: () => void
}

/**
 * The last button reads its label from `nextItem`: without one the round is over and the click
 * leads to the summary.
 */
export function Feedback({ item, result, givenUp, onNext }: FeedbackProps) {
  const { reward, advance } = result
  // A result without a reward counts as 0, which hides the badge.
  const candy = reward?.candy ?? 0
  const hint = hintOf(result, givenUp)
  return (
    <div className={classes(styles.feedback, !result.result && styles.missed)}>
      <div role="status">
        <div className="row">
          <h2>{headlineOf(result, givenUp)}</h2>
          {candy > 0 && <BeanBadge>{`糖豆 +${candy}`}</BeanBadge>}
          {reward?.failed && <small className={styles.amber}>糖豆这次没记上，稍后补发</small>}
        </div>
        {!result.result && <Solution item={item} result={result} givenUp={givenUp} />}
        {hint && <p>{hint}</p>}
        <p>
          怎么变来的：<b>{item.derivation}</b>
        </p>
        {advance ? <p className="small">{`下一次复习：${advance} 天后`}</p> : null}
      </div>
      <Button tone="primary" onClick={firstClick(onNext)} {...TAKES_OVER_FOCUS}>
        {result.nextItem ? '下一题' : '看结果'}
      </Button>
    </div>
  )
}

/**
 * An empty `slotResults` is treated like a missing one and falls back to the single expected
 * answer. Otherwise index `at` ties together the verdict, the slot's label and its give-up flag,
 * so the three lists must share one order.
 */
function Solution({ item, result, givenUp }: Omit<FeedbackProps, 'onNext'>) {
  if (!result.slotResults?.length) {
    return (
      <p>
        正解：<b>{result.expected}</b>
      </p>
    )
  }
  return result.slotResults.map(({ pos, correct, expected }, at) => (
    <p key={at}>
      <Tick isRight={correct} /> {item.slots?.[at]?.posLabel ?? pos} <b>{expected}</b>
      {givenUp[at] && '（你点了不会）'}
    </p>
  ))
}
