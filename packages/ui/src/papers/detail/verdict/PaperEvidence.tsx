// How far the verdicts of a whole paper can be trusted.
import {
  EVIDENCE_LEVEL_LABELS,
  EVIDENCE_LEVELS,
  type EvidenceLevel,
  evidenceTotal,
  isMostlyInferred,
} from '#domain/examPapers.ts'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { formatPercent } from '#kit/format.ts'
import type { EvidenceMix, OrphanAnswer, PaperCoverage } from '#service/api/examPapersApi.ts'
import { Fold, ShareBar } from '../pieces.tsx'
import styles from './verdict.module.css'

export const EVIDENCE_LEVEL_COLORS: Record<EvidenceLevel, string> = {
  strong: 'var(--ok)',
  medium: 'var(--primary)',
  weak: 'var(--warn)',
  none: 'var(--muted-2)',
}

export function EvidenceMixBar({ mix, questionCount }: { mix: EvidenceMix; questionCount: number }) {
  const total = evidenceTotal(mix)
  if (total === 0) return null
  const shares = EVIDENCE_LEVELS.flatMap((level) => {
    const count = Number(mix[level])
    const share = { label: EVIDENCE_LEVEL_LABELS[level], color: EVIDENCE_LEVEL_COLORS[level], count }
    return count > 0 ? { ...share, width: (count / total) * 100 } : []
  })
  return (
    <div className={styles.part}>
      <ShareBar title="判定依据从哪来" note={`${total} 题`} shares={shares} />
      {isMostlyInferred(mix, questionCount) && (
        <p className="small">
          多数结论是系统推断出来的，不是老师判的。补上参考答案、或让老师批改后重新分析，结论会更可信。
        </p>
      )}
    </div>
  )
}

export function CoverageBar({ coverage }: { coverage: PaperCoverage | null | undefined }) {
  if (!coverage || coverage.level === 'ok') return null
  const isLow = coverage.level === 'low'
  const [pages, questions, anchors] = [coverage.pageCoverage, coverage.questionCoverage, coverage.anchorCoverage].map(
    formatPercent,
  )
  return (
    <Notice tone={isLow ? 'warn' : 'info'} className={classes('exam-coverage', isLow && 'is-low')}>
      <b>{isLow ? '页或题没收全，比率不成立' : '有一部分页或题没识别出来'}</b>
      <p>
        {`页覆盖 ${pages} · 题覆盖 ${questions} · 有题号锚点 ${anchors}`}
        {coverage.source === 'derived' && '（历史估算，非实测）'}
      </p>
      <p>
        {isLow
          ? '所以这次只给逐题结论，不写正确率/得分率。补拍缺的那几页后重新分析，比率才会出来。'
          : '比率照常给，但请当作下限看 —— 缺的那些题可能正好都是错的。'}
      </p>
    </Notice>
  )
}

export function OrphanAnswersList({ items }: { items: OrphanAnswer[] | null | undefined }) {
  if (!Array.isArray(items) || items.length === 0) return null
  return (
    <Card className={styles.orphans}>
      <Fold summary={`另有 ${items.length} 条作答无法对应到题（不计入题量与正确率）`}>
        {items.map(({ pageIndex, no, text }, place) => (
          <p key={place}>{`第 ${pageIndex + 1} 页${no ? ` · 题号 ${no}` : ' · 无题号'}：${text || '（内容为空）'}`}</p>
        ))}
        <p className="small">常见于「题号没拍全」或「答题卡与题目分开拍」。把它们拼回去要重新分析这张图。</p>
      </Fold>
    </Card>
  )
}
