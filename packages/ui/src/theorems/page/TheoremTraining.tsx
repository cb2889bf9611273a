import { nextTheoremStep, theoremStepsOfLevel } from '#domain/theorems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { isTheoremReviewDue, passedStepCount } from '../progress/ladder.ts'
import type { TheoremStanding } from './chips.tsx'
import styles from './detail.module.css'

export interface TrainingProps extends TheoremStanding {
  onPractice: (step: { stepKey: string; stepIndex: number }) => void
}

function placeOf({ theorem: { level }, entry, today }: TheoremStanding) {
  const ladder = theoremStepsOfLevel(level)
  const next = nextTheoremStep(level, entry?.steps ?? [])
  return { ladder, next, passed: passedStepCount(entry, ladder.length), isDue: isTheoremReviewDue(entry, today) }
}

export function PracticeSection({ onPractice, ...standing }: TrainingProps) {
  const { ladder, next, passed, isDue } = placeOf(standing)
  const { theorem, entry } = standing
  const progress = `训练进度 ${passed} / ${ladder.length} 步`
  const forLevelC = theorem.level === 'C' && ' C 类只需了解：出的题只问「该不该用」，不考证明。'
  return (
    <Card title="练一练" note="按训练进度出题，跳进学习会话作答">
      {next ? (
        <>
          <p className={styles.place}>{`${progress} · 现在该练第 ${next.index + 1} 步「${next.step.label}」`}</p>
          <p className={styles.lede}>
            这一步练的是：{next.step.practice}。系统按这条定理的<b>条件、触发词、易错点</b>
            {'现出一道只考这一步的题，跳到学习会话里作答 —— 判分、错因分析与糖豆跟平时做题完全一样。'}
          </p>
          <Button tone="primary" onClick={() => onPractice({ stepKey: next.step.key, stepIndex: next.index })}>
            {passed === 0 ? '开始练习 →' : `练第 ${next.index + 1} 步 →`}
          </Button>
          <p className="small">
            {`满分作答才会把第 ${next.index + 1} 步记为完成；没到满分不计，可以再练一次。出的题难度不高于这条定理的定位。`}
            {forLevelC}
          </p>
        </>
      ) : (
        <>
          <p className={styles.place}>
            {progress} · 全部练完{isDue ? <em>，今天该复习</em> : entry?.reviewAt && `，下次复习 ${entry.reviewAt}`}
          </p>
          <p className={styles.lede}>
            步骤已经走完。这一题是<b>{isDue ? '复习验收题' : '巩固题'}</b>
            {'，考「该不该用」—— 满分通过就顺延下次复习，没通过则原地不动、下次仍是它。'}
          </p>
          <Button tone="primary" onClick={() => onPractice({ stepKey: '', stepIndex: -1 })}>
            {isDue ? '复习验收 →' : '巩固练一道 →'}
          </Button>
          <p className="small">
            这一题不推进步骤，只用来看看隔了这些天还认不认得出来；满分通过才会顺延下次复习。
            {forLevelC}
          </p>
        </>
      )}
    </Card>
  )
}

export function LadderSection(standing: TheoremStanding) {
  const { ladder, next, passed, isDue } = placeOf(standing)
  const { steps = [], reviewAt, reviews = 0 } = standing.entry ?? {}
  return (
    <Card title="训练进度" note="每一步都要在上面「练一练」里满分通过才算完成">
      <p className={styles.lede}>
        已通过 {passed} / {ladder.length} 步
        {next ? (
          <>
            {' '}
            · 下一步：<b>{next.step.label}</b>
          </>
        ) : (
          ' · 全部练完'
        )}
        {reviewAt && <> · {isDue ? <em>今天该复习（排期 {reviewAt}）</em> : `下次复习 ${reviewAt}`}</>}
      </p>
      <ol className={styles.ladder}>
        {ladder.map(({ key, label, hint }) => {
          const [isPassed, isNext] = [steps.includes(key), key === next?.step.key]
          return (
            <li key={key} aria-current={isNext ? 'step' : undefined} data-passed={isPassed || undefined}>
              <i aria-hidden>{isPassed && '✓'}</i>
              <div className="row">
                <b>{label}</b>
                {isNext && <Chip tone="on">下一步</Chip>}
                {isPassed && <Chip tone="ok">已通过</Chip>}
              </div>
              <p className="small">{hint}</p>
            </li>
          )
        })}
      </ol>
      <p className="small">{'这一步算不算完成，只看上面「练一练」那一道题有没有满分通过 —— 卡片上不设勾选框。'}</p>
      {reviewAt && reviews > 0 && (
        <p className="small">{`已通过 ${reviews} 轮；排期 1→3→7→14→30→60 天，每轮满分通过顺延一格，走完就不再提醒。 逾期没来，下次仍按「通过当天」重算，不累计欠账。`}</p>
      )}
    </Card>
  )
}
