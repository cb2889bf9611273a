import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { prefersReducedMotion } from '#kit/motion.ts'
import { Folded } from '#kit/widgets/Folded.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { Callout } from '../pieces.tsx'
import styles from './notices.module.css'

const completion = ({ done, total }: { done: number; total: number }) =>
  `${total > 0 ? Math.round((done / total) * 100) : 0}% · ${done}/${total}`

function goToQuestions() {
  const behavior = prefersReducedMotion() ? 'auto' : 'smooth'
  document.getElementById('exam-wronglist')?.scrollIntoView({ behavior, block: 'start' })
}

/** How much of what the paper showed to be wrong has been practised. */
export function LoopBanner({ paper }: { paper: ExamPaper }) {
  const { wrong, knowledge } = paper.remediation ?? {}
  if (!paper.analysis || !wrong || !knowledge || !(wrong.total > 0)) return null
  const isClear = wrong.pending === 0 && knowledge.pending === 0
  const hasKnowledge = knowledge.total > 0
  const withoutAlike = (paper.summary?.wrong ?? 0) - wrong.total
  const notGenerated = wrong.notGenerated > 0 ? `，还有 ${wrong.notGenerated} 道没出类似题` : ''

  return (
    <Callout
      tone={isClear ? 'ok' : 'info'}
      className={isClear ? 'is-clear' : undefined}
      actions={<Button onClick={goToQuestions}>去完成</Button>}
    >
      <p className={styles.figures}>
        <span>
          <b>{wrong.pending}</b>道错题待练
        </span>
        {hasKnowledge && (
          <>
            <i className={styles.divider} />
            <span>
              <b>{knowledge.pending}</b>个知识点待练
            </span>
          </>
        )}
        <Chip title="错题练习完成度：错题练到满分的比例">错题练习 {completion(wrong)}</Chip>
        {hasKnowledge && <Chip title="掌握完成度：未掌握学习项里通过升级考的比例">掌握 {completion(knowledge)}</Chip>}
      </p>
      <p>
        <Folded about="说明">
          {isClear
            ? '错题都练到满分了 —— 这份卷子没有待办。'
            : `共 ${wrong.total} 道错题，已练到满分 ${wrong.done} 道${notGenerated}。 每道错题要把同类题答到满分才算完成。`}
          {wrong.blockedByStem > 0 &&
            wrong.pending > 0 &&
            `其中 ${wrong.blockedByStem} 道题干不完整（缺原文段落/表格），要先补全材料才能出题 —— 点那几行的「补全题干」。`}
          {withoutAlike > 0 && `另有 ${withoutAlike} 道没有同类题可练，不算在内。`}
          {hasKnowledge &&
            knowledge.promotionEnabled === false &&
            '升级考还没开放：掌握完成度暂时判不出「通过」，这一栏会一直停在未完成。'}
        </Folded>
      </p>
    </Callout>
  )
}
