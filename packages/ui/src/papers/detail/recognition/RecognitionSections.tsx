// What the question's own record says about how it was recognised.
import { entryOf } from '#domain/lookup.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { stemContainsText } from '#kit/text/stemMaterial.ts'
import type { ExamPaper, PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { paperKindOf } from '../../paperKinds.ts'
import { OUTCOME_COLORS } from '../../resultLabels.ts'
import { RawText, TintChip } from '../pieces.tsx'
import { outcomeBasisLabel } from '../questions/outcomeBasis.ts'
import { outcomeLabel } from '../questions/questionState.ts'
import { Section } from './QuestionModal.tsx'
import styles from './recognition.module.css'
import { ANSWER_SOURCE_LABELS, BOX_QUALITY_LABELS, BOX_SOURCE_LABELS, usableBoxOf } from './recognitionLabels.ts'

type Of = { q: PaperQuestionRow }

export const percent = (fraction: number): string => `${(Number(fraction) * 100).toFixed(1)}%`

const labelOf = (table: Record<string, string>, code: string | undefined, none = '没有记录') =>
  entryOf(table, code) || code || none

export function StemSection({ q }: Of) {
  const supplement = q.stemSupplement?.trim()
  return (
    <Section title="识别到的题干">
      <RawText>{q.stem?.trim() || '（这一处没有可转录的文字题干）'}</RawText>
      {q.stemPlaceholder && (
        <Notice tone="warn">
          这段题干是<b>系统占位句</b>，不是卷面印的字：那处只有图／表格／答题线。
          「未判定」和「题干未识别」是两种处境，别混着看。
        </Notice>
      )}
      {supplement && !stemContainsText(q.stem, supplement) && (
        <>
          <p className="small">
            {q.stemSupplementSource === 'manual' ? '另有补全的材料（人工补录）：' : '另有补全的材料（从原卷取回）：'}
          </p>
          <blockquote className={styles.quote}>{supplement}</blockquote>
        </>
      )}
    </Section>
  )
}

export function AnswerSection({ q }: Of) {
  const answer = q.studentAnswer?.trim()
  return (
    <Section title="识别到的作答">
      <RawText>{answer || <span className="muted is-empty">（卷面上没读到作答）</span>}</RawText>
      <p className="small">
        来源：{labelOf(ANSWER_SOURCE_LABELS, q.studentAnswerSource, '没有记录（这份卷识别于该字段上线之前）')}
      </p>
      {q.studentAnswerSource === 'segment_review' && (
        <Notice tone="warn">
          这条作答来自<b>逐题图文复核</b>（整题裁图 ＋ 视觉模型），<b>结论也以这次复核为准</b>（ADR-143 决策
          ㉙）：复核同时读出「手写 X／参考答案 Y」时 按字母比对判对错；这一段没有可核对的参考答案时，结论写「未判定」——
          <b>不会再出现「有答案却说未作答」</b>。
        </Notice>
      )}
    </Section>
  )
}

export function PositionSection({ q }: Of) {
  const { bbox } = q
  return (
    <Section title="定位">
      {bbox ? (
        <p
          className={styles.figures}
        >{`x ${percent(bbox.x)} · y ${percent(bbox.y)} · 宽 ${percent(bbox.w)} · 高 ${percent(bbox.h)}`}</p>
      ) : (
        <p>没有坐标。</p>
      )}
      <p className="small">{`来源：${labelOf(BOX_SOURCE_LABELS, q.bboxSource)}\u3000可用性：${labelOf(BOX_QUALITY_LABELS, q.bboxQuality)}`}</p>
      {!usableBoxOf(q) && (
        <p className="small">
          所以原图上不给这道题画框。<b>「没有框」不等于「这题不存在」</b> ——
          结论、题干、作答都不受影响；要更准的位置只能重新识别。
        </p>
      )}
    </Section>
  )
}

export function OutcomeSection({ q, paper }: Of & { paper: ExamPaper }) {
  return (
    <Section title="判定">
      <p>
        <TintChip tint={entryOf(OUTCOME_COLORS, q.outcome) ?? '#7a808a'}>{outcomeLabel(q.outcome)}</TintChip>
        {` · 依据：${outcomeBasisLabel(q.outcomeBasis, paperKindOf(paper))}`}
        {q.outcomeNote && ` · ${q.outcomeNote}`}
      </p>
      <p className="small">
        识别置信度 {Math.round(100 * (q.confidence ?? 0))}%{q.needsReview && ' · 已被标记「可能识别不准」'}
        {q.autoOutcome && ' · 有人工改判痕迹'}
      </p>
      {q.outcome === 'unknown' && (
        <Notice tone="warn">
          「未判定」＝题目齐全、但判不出对错。想再试一次，用行上的「重新分析这一题」 （只重判这一题，不重传照片）。
        </Notice>
      )}
    </Section>
  )
}
