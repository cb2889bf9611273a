import type { ReactNode } from 'react'
import type { QuestTestRecord } from '#service/api/questTestApi.ts'
import entries from '../shared/entries.module.css'
import { placeText, reviewEvalText, shortId, shown, stepTexts } from './runTexts.ts'
import styles from './testRuns.module.css'

export const DetailSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <h4>{title}</h4>
    {children}
  </section>
)

export const ErrorLines = ({ errors }: { errors: string[] | undefined }) =>
  errors?.map((error, place) => (
    <p key={place} className={entries.bad}>
      • {error}
    </p>
  ))

const Labelled = ({ label, text }: { label: string; text: string | undefined }) => (
  <p>
    <b>{label}</b> {shown(text)}
  </p>
)

export function QuestTestDetail({ record }: { record: QuestTestRecord }) {
  const { question, student, judge, analyze, errors } = record
  const steps = stepTexts(record.steps)
  return (
    <div className={entries.stack}>
      <h3>
        测试详情 #{shortId(record.id)} <span className="small">{placeText(record)}</span>
      </h3>
      {question && (
        <DetailSection title={`题目(${question.type?.toUpperCase() ?? ''})·真实答案:【${question.realAnswer ?? ''}】`}>
          <p className="keep-lines">{question.content}</p>
          {Array.isArray(question.options) &&
            question.options.map((option, place) => (
              <p key={place}>{`${String.fromCharCode(65 + place)}. ${option}`}</p>
            ))}
        </DetailSection>
      )}
      {student && (
        <DetailSection title="模拟学生(无答案独立作答)">
          <Labelled label="审题选区:" text={student.selectionText} />
          <Labelled label="审题说明:" text={student.reviewText} />
          <Labelled label="答案:" text={student.answer} />
          <Labelled label="思路:" text={student.reasoning} />
        </DetailSection>
      )}
      {judge && (
        <DetailSection title="审题评判">
          <p>
            coverage: <b>{shown(judge.coverage)}</b>
            {` · score: ${shown(judge.coverageScore)} · 命中索引: ${JSON.stringify(judge.coveredKeyIndices ?? [])}`}
          </p>
          <p>reason: {shown(judge.reason)}</p>
          {judge.guidance && <p>guidance: {judge.guidance}</p>}
        </DetailSection>
      )}
      {analyze && (
        <DetailSection title="答题分析">
          <p>
            答对: <b>{shown(analyze.isCorrect)}</b>
            {` · 思路: ${shown(analyze.reasoningLevel)} (${shown(analyze.reasoningScore)}) · 完美: ${shown(analyze.isPerfect)}`}
          </p>
          <p>审题聚合: {reviewEvalText(analyze.reviewEval) || '-'}</p>
          <p className="small">AI 解析:</p>
          <p className="keep-lines">{shown(analyze.recommendation)}</p>
        </DetailSection>
      )}
      {steps.length > 0 && (
        <DetailSection title="各步耗时">
          <p className="row">
            {steps.map((step) => (
              <code key={step}>{step}</code>
            ))}
          </p>
        </DetailSection>
      )}
      {errors?.length > 0 && (
        <DetailSection title="错误">
          <ErrorLines errors={errors} />
        </DetailSection>
      )}
    </div>
  )
}
