import { Check, X } from 'lucide'
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { SCORE_RECOVERY_MAX_RATIO, SELF_REVIEW_MAX_LENGTH, SELF_REVIEW_MIN_LENGTH } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Field, TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { formatNumber, formatOneDecimal, formatPercent } from '#kit/format.ts'
import { attemptsApi, type ScoreRecoveryResult } from '#service/api/attemptsApi.ts'
import { useAuth } from '#service/session.tsx'
import { renewMastery } from '../../subjectTree.ts'
import styles from './ScoreRecoveryDialog.module.css'

interface ScoreRecoveryDialogProps {
  attemptId: string
  /** The most that can be won back. */
  caps: { mastery: string; evidence: string }
  /** Kept outside, so that it is still there when the dialog is opened again. */
  text: string
  onText: (text: string) => void
  onRecovered: (result: ScoreRecoveryResult) => void
  onClose: () => void
}

/** The pupil writes what was missing; the answer tells how much of it was right and what that brings back. */
export function ScoreRecoveryDialog(props: ScoreRecoveryDialogProps) {
  const { attemptId, caps, text, onText, onRecovered, onClose } = props
  const { studentId } = useAuth()
  const action = useAction()
  const busy = action.busy()
  const error = action.notice?.text ?? null
  const [result, setResult] = useState<ScoreRecoveryResult | null>(null)
  useInertPage()

  const submit = () =>
    studentId &&
    action.run(() => attemptsApi.recoverScore(attemptId, { studentId, selfAnalysis: text.trim() }), {
      fallback: '追回失败,请稍后重试',
      onDone: (answer) => {
        setResult(answer)
        onRecovered(answer)
        renewMastery(studentId)
      },
    })
  const title = result ? '追回得分 · 评估结果' : '追回得分 · 自我分析'
  return (
    <Modal label={title} width={560} onEscape={busy ? undefined : onClose}>
      <header className="modal-head">
        <h2>{title}</h2>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" disabled={busy} onClick={onClose}>
          <Icon of={X} />
        </button>
      </header>
      {result ? (
        <Evaluation of={result} onClose={onClose} />
      ) : busy ? (
        <Waiting />
      ) : (
        <SelfAnalysis text={text} onText={onText} caps={caps} error={error} onSubmit={submit} onClose={onClose} />
      )}
    </Modal>
  )
}

/** Neither the keyboard nor a screen reader gets at the page under the dialog. */
function useInertPage() {
  useLayoutEffect(() => {
    const page = document.getElementById('root')
    if (!page) return
    page.inert = true
    return () => {
      page.inert = false
    }
  }, [])
}

interface SelfAnalysisProps extends Pick<ScoreRecoveryDialogProps, 'caps' | 'text' | 'onText' | 'onClose'> {
  error: string | null
  onSubmit: () => void
}

function SelfAnalysis({ text, onText, caps, error, onSubmit, onClose }: SelfAnalysisProps) {
  const isShort = text.trim().length < SELF_REVIEW_MIN_LENGTH
  return (
    <>
      <div className="modal-body">
        <p>
          覆盖度按关键点命中比例评估;最多追回本题扣分的 {formatPercent(SCORE_RECOVERY_MAX_RATIO)}(掌握度 +{caps.mastery}
          、证据分 +{caps.evidence})。
        </p>
        <Field label="自我分析知识结构缺陷">
          <TextArea
            autoFocus
            rows={5}
            value={text}
            maxLength={SELF_REVIEW_MAX_LENGTH}
            placeholder="写下你认为这次答错暴露出的知识结构缺陷…"
            onChange={(event) => onText(event.target.value)}
          />
        </Field>
        <p className={`small ${styles.counter}`}>
          {text.length} / {SELF_REVIEW_MAX_LENGTH}
        </p>
        <div className={styles.guide}>
          <b>写清这三点,更容易被判定为「有效覆盖」</b>
          <p>1. 具体到哪个知识点没吃透,不要只写「没掌握」</p>
          <p>2. 是概念混淆、方法缺失,还是做题习惯问题</p>
          <p>3. 下次用什么方法避免</p>
        </div>
        <p className="small">对照基准:本次 AI 学习建议的关键点 —— 提交后展开「命中 / 未命中」对照</p>
        {error && <Notice tone="bad">{error}</Notice>}
      </div>
      <Foot note="提交后不可修改 · 本题仅可追回一次">
        <Button onClick={onClose}>取消</Button>
        <Button
          tone="primary"
          disabled={isShort}
          title={isShort ? `自我分析至少 ${SELF_REVIEW_MIN_LENGTH} 字才能提交` : undefined}
          onClick={onSubmit}
        >
          提交并评估
        </Button>
      </Foot>
    </>
  )
}

function Waiting() {
  return (
    <div className={styles.waiting} role="status">
      <p>AI 正在把你的分析与本次学习建议的关键点逐条对照…</p>
      <div className={styles.running} />
      <p className="small">通常 3 至 8 秒,请勿关闭弹窗</p>
    </div>
  )
}

function Evaluation({ of: result, onClose }: { of: ScoreRecoveryResult; onClose: () => void }) {
  const { mastery, evidence, coverage, keyPointCount, hitCount, keyPoints, metacognitionPoints, sugarBeans } = result
  return (
    <>
      <div className="modal-body">
        {result.alreadyRecovered && <Notice>本题此前已追回过,以下为上次的评估结果(未重复发奖)。</Notice>}
        <div className={styles.coverage}>
          <b>{formatPercent(coverage)}</b>
          <span>
            关键点覆盖度({keyPointCount} 项命中 {hitCount} 项)
          </span>
          <span>
            本次追回 {formatPercent(result.recoverRatio)} 扣分
            <br />
            元认知 +{metacognitionPoints} 点 · 糖豆 +{sugarBeans} 颗
          </span>
        </div>
        <div className={styles.scale}>
          <i style={{ width: formatPercent(Math.min(1, Math.max(0, coverage))) }} />
        </div>
        <p className="small">
          刻度 80% / 90% 为元认知分数门槛:≥80% 得 1 点、≥90% 得 2 点;本次 {formatPercent(coverage)} →{' '}
          {metacognitionPoints} 点。
        </p>
        <h3>回补明细</h3>
        <dl className={styles.gains}>
          <div>
            <dt>考点掌握度</dt>
            <dd>
              {formatOneDecimal(mastery.old)}% → {formatOneDecimal(mastery.new)}%
            </dd>
            <dd>+{formatOneDecimal(mastery.recovered)}</dd>
          </div>
          <div>
            <dt>证据分</dt>
            <dd>
              {formatNumber(evidence.old, 2)} → {formatNumber(evidence.new, 2)}
            </dd>
            <dd>+{formatNumber(evidence.recovered, 2)}</dd>
          </div>
        </dl>
        <h3>
          关键点对照({keyPointCount} 项命中 {hitCount} 项)
        </h3>
        <ul className={styles.points}>
          {keyPoints.map(({ text, hit, reason }, index) => (
            <li key={index} data-hit={hit ? '1' : '0'}>
              <Icon of={hit ? Check : X} size={16} stroke={2.5} label={hit ? '命中' : '未命中'} />
              <div>
                {text}
                {reason && <p className="small">{reason}</p>}
              </div>
            </li>
          ))}
        </ul>
        {result.aiSummary && <p>{result.aiSummary}</p>}
      </div>
      <Foot note="追回已生效 · 本题不可再次追回">
        <Button onClick={onClose}>关闭</Button>
      </Foot>
    </>
  )
}

function Foot({ note, children }: { note: string; children: ReactNode }) {
  return (
    <footer className="modal-foot">
      <span className={`small ${styles.footNote}`}>{note}</span>
      {children}
    </footer>
  )
}
