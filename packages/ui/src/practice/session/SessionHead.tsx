import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { openTreeAtTextbook } from '#capability/MoreLink.tsx'
import { isWordScopeKey } from '#capability/syncScope.ts'
import { allowNextSceneExit } from '#kit/attention/sceneExit.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { formatOneDecimal } from '#kit/format.ts'
import { Folded } from '#kit/widgets/Folded.tsx'
import { useSeconds } from '../useSeconds.ts'
import styles from './SessionHead.module.css'
import { type ScopeCheck, type ScopeSummary, scopeProblem } from './useScopeSummary.ts'
import { defaultTopic, type Visit } from './visit.ts'

const GOOD_MASTERY = 70
const BEANS = '糖豆按题目复杂度发，答对才有（答错 0 颗）。'

/** What the visit is about; the end of it stands at the right. */
export function SessionHead({ visit, scope, end }: { visit: Visit; scope: ScopeCheck | null; end: ReactNode }) {
  const { query, point } = visit
  const covered = scope?.usable ? scope.summary : null
  const { title, meta, description, hint } = headTexts(visit)
  const score = query.anchor?.kind === 'theorem' || query.anchor?.kind === 'remediation' ? undefined : point?.score
  return (
    <header className={styles.head}>
      <div className={styles.row}>
        <div className={styles.about}>
          {title && <h1>{title}</h1>}
          {meta && <span className="muted">{meta}</span>}
          {score !== undefined && (
            <Bar label="掌握度" value={score} tone={score >= GOOD_MASTERY ? 'ok' : 'warn'} className={styles.mastery} />
          )}
        </div>
        {end}
      </div>
      {covered && <Coverage summary={covered} topic={defaultTopic(query)} />}
      {!covered && description && (
        <p className="small">
          <Folded about="说明">{description}</Folded>
        </p>
      )}
      {hint && <p className={styles.hint}>提示：{hint}</p>}
    </header>
  )
}

function headTexts({ query, point, assignment: { theorem, remediation } }: Visit) {
  const { anchor, name } = query
  if (anchor?.kind === 'theorem') {
    const step = theorem?.step
    const place = step && `第 ${step.index + 1}`
    return {
      title: theorem?.origin?.stem ? `定理练习 · ${theorem.origin.stem}` : '定理练习',
      meta: step ? `${place} / ${step.total} 步 · ${step.label}` : '复习验收',
      description: step
        ? `这道题只考${place} 步「${step.label}」;作答、判分、分析与平时做题同一套，满分通过才把这一步记为完成。${BEANS}`
        : `这道题按这条定理的提示词现出;作答、判分、分析与平时做题同一套。${BEANS}`,
      hint: theorem?.hint,
    }
  }
  if (anchor?.kind === 'remediation') {
    const { questionNo } = remediation?.origin ?? {}
    return {
      title: '错题重练',
      meta: questionNo ? `第 ${questionNo} 题` : '原卷',
      description:
        '这道题按那次错题单独出题(仅提示词不同);作答、判分、分析与平时做题同一套。想问就点右下角宠物 —— 它看得到当前题干与选项。',
      hint: remediation?.hint,
    }
  }
  // Without a knowledge point there is nothing to say about it.
  if (!anchor) return { title: name }
  const mastery = point?.score === undefined ? '未评估' : `${formatOneDecimal(point.score)}%`
  return {
    title: point?.name || name,
    // Nothing tells how well a whole scope is mastered.
    meta: anchor?.kind === 'scope' ? null : mastery,
    description: '本会话绑定该知识点,专注掌握闭环(ADR-018);提升显著时可选择更换。',
  }
}

function Coverage({ summary, topic }: { summary: ScopeSummary; topic: string }) {
  const navigate = useNavigate()
  const goBack = () => {
    openTreeAtTextbook()
    navigate('/capability-tree')
  }
  const others = (summary.items ?? [])
    .filter(({ reqId }) => !isWordScopeKey(reqId))
    .map(({ reqId, shortName }) => shortName || reqId)
    // A plan names its one requirement within a sentence: 练习课标要求「…」.
    .filter((name) => name !== topic && !topic.endsWith(`「${name}」`))
  return (
    <div className={styles.coverage}>
      <Chip tone="on">课标项专项练习</Chip>
      <span>
        {[summary.subject, summary.gradeLabel].filter(Boolean).join(' · ')} · 覆盖 <b>{summary.reqIds.length}</b>{' '}
        条课标要求 / <b>{summary.lessonCount ?? 0}</b> 课时
      </span>
      {others.length > 0 && (
        <span className={styles.others} title={others.join('、')}>
          另 {others.length} 项：{others.slice(0, 3).join('、')}
          {others.length > 3 && ' …'}
        </span>
      )}
      <Button small tone="quiet" onClick={firstClick(goBack)}>
        回教材同步
      </Button>
    </div>
  )
}

/** A scope that isn't confirmed, or that nothing can be practised in. */
export function ScopeLine({ scope }: { scope: ScopeCheck }) {
  const navigate = useNavigate()
  const seconds = useSeconds()
  const unusable = scope.summary !== null
  // Mostly it is confirmed at once, and a line that only flashes up pushes the page about.
  if (!unusable && !scope.error && seconds < 1) return null
  const goBack = () => {
    // The line itself sends the pupil back.
    if (unusable) allowNextSceneExit()
    openTreeAtTextbook()
    navigate('/capability-tree')
  }
  return (
    <Notice tone={unusable ? 'warn' : 'info'} className={styles.scope}>
      <Chip tone="on">课标项专项练习</Chip>
      <span>{scopeProblem(scope)}</span>
      <Button small onClick={firstClick(goBack)}>
        回教材同步
      </Button>
    </Notice>
  )
}
