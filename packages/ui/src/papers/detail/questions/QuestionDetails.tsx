import type { ReactNode } from 'react'
import type { ExamPaperKind } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { renderMathText } from '#kit/text/renderTex.ts'
import type { PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { Ink } from '../pieces.tsx'
import type { RequirementStart } from '../requirements/CurriculumMatchCard.tsx'
import { DrawingCheckReview, EssayGradingView } from './AnswerEvidence.tsx'
import { outcomeBasisLabel } from './outcomeBasis.ts'
import styles from './questions.module.css'

const LOW_CONFIDENCE = 0.55

const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <p className={styles.fact}>
    <span>{label}</span>
    <span>{children}</span>
  </p>
)

/** All that the analysis found about one question. */
export function QuestionDetails({
  q,
  kind,
  ...start
}: RequirementStart & { q: PaperQuestionRow; kind: ExamPaperKind }) {
  const { earnedScore, maxScore, confidence } = q
  const type = q.questionType?.toLowerCase()
  const furtherErrors = (q.errorTypes ?? []).slice(1)
  const gaps = q.masteryGaps ?? []
  return (
    <>
      <div className={classes(styles.panel, styles.facts)}>
        <Fact label="你的作答：">{q.studentAnswer ? renderMathText(q.studentAnswer) : '（空白）'}</Fact>
        {q.correctAnswer && (
          <Fact label={q.answerSource === 'ai' ? '判卷参考答案（系统现解）：' : '卷面参考答案：'}>
            <Ink tone="ok">{renderMathText(q.correctAnswer)}</Ink>
          </Fact>
        )}
        {typeof earnedScore === 'number' && (
          <Fact label="判卷得分：">{`${earnedScore}${typeof maxScore === 'number' ? ` / ${maxScore}` : ''} 分`}</Fact>
        )}
        {q.outcomeBasis && (
          <Fact label="判定依据：">
            {outcomeBasisLabel(q.outcomeBasis, kind)}
            {q.outcomeNote && <> · {renderMathText(q.outcomeNote)}</>}
          </Fact>
        )}
        {q.stemPlaceholder && (
          <Ink tone="warn">
            这一处卷面只有图／表格／答题线，没能识别出文字题干 —— 题目看不清就判不了对错。
            可以对着这一页重新识别，或补拍一张更清楚的题干。
          </Ink>
        )}
        {q.givenOpening && (
          <Fact label="卷面已给出的开头：">
            <Ink tone="muted">{renderMathText(q.givenOpening)}</Ink>
          </Fact>
        )}
        {q.attributionReason && !q.essay && (
          <Fact label="错因：">
            {renderMathText(q.attributionReason)}
            {furtherErrors.length > 0 && `（同时：${furtherErrors.join('、')}）`}
          </Fact>
        )}
        <Requirement q={q} {...start} />
        {q.reqElements?.length ? (
          <Fact label="考的是：">{q.reqElements.map(({ text }) => text).join('、')}</Fact>
        ) : null}
        {gaps.length > 0 && (
          <Fact label="这题暴露：">
            {gaps.map(({ point }) => point).join('；')}
            {gaps[0].evidence && <Ink tone="muted">（{renderMathText(gaps[0].evidence)}）</Ink>}
          </Fact>
        )}
        {gaps.length === 0 && q.gapKind === 'skill' && (
          <Fact label="这题暴露：">
            <Ink tone="muted">知识本身没问题，错在审题/计算/表达（不计入「知识没掌握」）</Ink>
          </Fact>
        )}
        {typeof confidence === 'number' && confidence < LOW_CONFIDENCE && (
          <Ink tone="warn">{`识别置信度较低（${Math.round(100 * confidence)}%），如果题干明显不对，建议重拍这一页。`}</Ink>
        )}
      </div>
      {type === 'essay' && <EssayGradingView block={q.essay} />}
      {type === 'drawing' && <DrawingCheckReview block={q.drawingCheck} outcome={q.outcome} />}
    </>
  )
}

function Requirement({ q, canPractice, onStart }: RequirementStart & { q: PaperQuestionRow }) {
  const name = q.reqShortNames?.[0]
  const reqId = q.reqIds?.[0]
  if (!name) {
    if (q.outcome === 'correct') return null
    return (
      <Fact label="这题怎么学：">
        盖住参考答案，把当时错的那一步重写一遍；隔两天不看答案再做一次， 能自己说出「上次为什么那么写」就算过。
      </Fact>
    )
  }
  return (
    <Fact label="对应课标：">
      {canPractice && reqId ? (
        <Button
          tone="soft"
          small
          className="exam-req-start"
          title={`开始学「${name}」`}
          onClick={() => onStart(reqId, name)}
        >
          <b>{name}</b>
          <span>开始学 →</span>
        </Button>
      ) : (
        name
      )}
    </Fact>
  )
}
