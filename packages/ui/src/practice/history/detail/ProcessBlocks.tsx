import { Fragment } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatNumber, formatPercent } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import type { AttemptDetail } from '#service/api/attemptsApi.ts'
import { filterKeyPoints } from '../../keyPoints.ts'
import {
  formatTimeOfDay,
  HISTORY_REVIEW_LEVEL_LABELS,
  joined,
  labelOf,
  REVIEW_COVERAGE_LABELS,
} from '../attemptTexts.ts'
import { Block } from '../RecordRow.tsx'
import styles from './detail.module.css'
import type { QuestionSnapshot } from './QuestionBlocks.tsx'

const COVERAGE_TONES = { full: 'ok', partial: 'plain', none: 'warn' } as const

export function ReviewRecord({ attempt, question }: { attempt: AttemptDetail; question: QuestionSnapshot }) {
  const { reviewEval } = attempt
  const marks = attempt.reviewAttempts ?? []
  const { options, content, answer } = question
  const keyPoints = filterKeyPoints(question.keyPoints, { options, content, answer })
  if (marks.length === 0 && keyPoints.length === 0) return null
  const rating =
    reviewEval &&
    joined([
      labelOf(HISTORY_REVIEW_LEVEL_LABELS, reviewEval.reviewLevel),
      `s_review ${formatPercent(reviewEval.sReview)}`,
      `证据调节 h ${formatNumber(reviewEval.hPositive, 2)}/${formatNumber(reviewEval.hNegative, 2)}`,
    ])

  return (
    <Block title="审题记录" aside={rating && <span className="small">{rating}</span>}>
      {marks.length === 0 && <p className="muted">本题未进行审题标注(审题调节系数取最低档,ADR-006/025)。</p>}
      {marks.map(({ selectionText, text, judge }, index) => (
        <div key={index} className={styles.mark}>
          <p className="row">
            <span className="small">#{index + 1}</span>
            <Chip tone={judge ? entryOf(COVERAGE_TONES, judge.coverage) : 'warn'}>
              {judge ? labelOf(REVIEW_COVERAGE_LABELS, judge.coverage) : '未评判'}
            </Chip>
            <span className="muted">选区: 「{renderMathText(selectionText)}」</span>
          </p>
          <p className="keep-lines">{text}</p>
          {judge?.reason && <p className="small">AI 评判: {judge.reason}</p>}
        </div>
      ))}
      <details className={styles.more}>
        <summary>查看本题标准关键信息清单({keyPoints.length} 条)</summary>
        <ul className={withNoCopy()}>
          {keyPoints.map(({ item, index }) => (
            <li key={index}>
              <b>{renderMathText(item.text)}</b> — {item.expectation}
            </li>
          ))}
        </ul>
      </details>
    </Block>
  )
}

const SNAPSHOT_LENGTH = 40

function timeBefore(submitted: string, time: unknown): string {
  const seconds = typeof time === 'number' ? Math.round((Date.parse(submitted) - time) / 1000) : Number.NaN
  return Number.isNaN(seconds) ? '' : `${Math.max(1, seconds)}s前`
}

/** What was noted while the pupil was answering. */
export function AnswerProcessBlock({ attempt }: { attempt: AttemptDetail }) {
  const { createdAt, helpViewed, reviewSkipped, waitSeconds = 0, reasoningPromptShown } = attempt
  // Older records kept the answers alone, without their times.
  const answers = (attempt.answerChanges ?? []).map((change) =>
    typeof change === 'string' ? { v: change, t: undefined } : change,
  )
  const drafts = attempt.reasoningChanges ?? []
  const helps = [
    helpViewed?.figure && '查看了题干图',
    helpViewed?.keyPointsRevealed && '公布过全题审题答案',
    helpViewed?.segmentRevealed && '单段公布过语段答案',
  ].filter((help) => typeof help === 'string')
  const hasBadges = helps.length > 0 || reviewSkipped
  const lastLine = joined([
    waitSeconds > 0 && `出题等待 ${waitSeconds}s`,
    reasoningPromptShown && '提交前弹出过「思路为空」引导',
  ])
  if (!answers.length && !drafts.length && !hasBadges && !lastLine) return null

  return (
    <Block title="答题过程">
      {answers.length > 0 && (
        <p className="row small">
          答案变化轨迹(距提交):
          {answers.map(({ v, t }, index) => (
            <Fragment key={index}>
              {index > 0 && <span>→</span>}
              <Chip className={styles.wraps}>{v || '(空)'}</Chip>
              {timeBefore(createdAt, t)}
            </Fragment>
          ))}
        </p>
      )}
      {hasBadges && (
        <p className="row">
          {helps.map((help) => (
            <Chip key={help} tone="warn">
              {help}
            </Chip>
          ))}
          {reviewSkipped && <Chip>主动跳过了审题</Chip>}
        </p>
      )}
      {drafts.length > 0 && (
        <details className={styles.more}>
          <summary>思路草稿变化轨迹(最近 {drafts.length} 次)</summary>
          <p className="small">仅保留最近 6 条改动快照(更早的不入库),每条只显示前 40 字</p>
          {drafts.map(({ v, t }, index) => {
            const when = timeBefore(createdAt, t)
            const letters = [...(v ?? '')]
            return (
              <p key={index}>
                <span className="small">{joined([`#${index + 1}`, when && `(${when})`], ' ')}</span>{' '}
                {letters.length > SNAPSHOT_LENGTH ? `${letters.slice(0, SNAPSHOT_LENGTH).join('')}…` : v || '(清空)'}
              </p>
            )
          })}
        </details>
      )}
      {lastLine && <p className="small">{lastLine}</p>}
    </Block>
  )
}

export function ChatRecord({ messages }: { messages: NonNullable<AttemptDetail['chatMessages']> }) {
  if (messages.length === 0) return null
  return (
    <Block title="答题时的 AI 对话">
      <details className={styles.more} open>
        <summary>共 {messages.length} 条(截至本题提交)</summary>
        <div className={styles.chat}>
          {messages.map(({ role, content, at }, index) => (
            <p key={index}>
              <Chip tone={role === 'student' ? 'on' : 'violet'}>{role === 'student' ? '孩子' : 'AI'}</Chip>
              <span className={role === 'student' ? 'keep-lines' : withNoCopy('keep-lines')}>{content}</span>
              <span className="small">{formatTimeOfDay(at)}</span>
            </p>
          ))}
        </div>
      </details>
    </Block>
  )
}
