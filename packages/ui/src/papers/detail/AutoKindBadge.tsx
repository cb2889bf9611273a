import { EXAM_PAPER_KIND_LABELS, type ExamPaperKind } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { paperKindOf } from '../paperKinds.ts'

const SURE_ENOUGH = 0.75

interface AutoKindBadgeProps {
  paper: ExamPaper
  onPick?: (kind: ExamPaperKind) => void
  busy?: boolean
}

/** Asks to confirm a kind that the system chose without being sure of it. */
export function AutoKindBadge({ paper, onPick, busy }: AutoKindBadgeProps) {
  const { kindSource, kindLocked, kindConfidence } = paper
  const isMeasured = typeof kindConfidence === 'number'
  if (kindSource !== 'auto' || kindLocked === true || (isMeasured && kindConfidence >= SURE_ENOUGH)) return null
  const kind = paperKindOf(paper)
  const other = kind === 'exam' ? 'homework' : 'exam'
  const confidence = isMeasured ? `（把握 ${Math.round(100 * kindConfidence)}%）` : ''
  return (
    <span className="row">
      <Chip tone="warn">{`自动判定为${EXAM_PAPER_KIND_LABELS[kind]}${confidence} · 建议确认`}</Chip>
      {onPick && (
        <Button
          small
          title="改类别会按新口径重新分析；改 3 次后不再自动判定"
          disabled={busy}
          onClick={() => onPick(other)}
        >
          其实是{EXAM_PAPER_KIND_LABELS[other]}
        </Button>
      )}
    </span>
  )
}
