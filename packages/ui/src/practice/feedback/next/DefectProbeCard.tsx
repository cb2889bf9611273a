import { useState } from 'react'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { buildRequirementSessionUrl, type RequirementContext, type SessionFrom } from '#kit/sessionLinks.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import type { DefectProbeStep } from '#service/api/defectMiningApi.ts'
import { Fold } from '../Fold.tsx'
import styles from './DefectProbeCard.module.css'
import { useDefectProbe } from './useDefectProbe.ts'

interface DefectProbeCardProps {
  attemptId: string
  /** It is decided whether the answer counts. */
  onEnd?: () => void
  requirementContext?: RequirementContext | null
  sessionFrom?: SessionFrom
}

/** Questions that find out whether the pupil really masters a point, before the answer counts. */
export function DefectProbeCard({ attemptId, onEnd, requirementContext, sessionFrom }: DefectProbeCardProps) {
  const { round, chat, outcome, action, isInDoubt, start, reply } = useDefectProbe(attemptId, onEnd)
  const busy = action.busy()
  const [text, setText] = useState('')
  useUnsaved({
    record: `probe.${attemptId}`,
    dirty: !outcome && text.trim() !== '',
    draft: text,
    restore: setText,
  })
  if (outcome) {
    const target = buildRequirementSessionUrl(requirementContext, { from: sessionFrom }) ?? '/session'
    return <Outcome of={outcome} target={target} />
  }

  const answer = async () => {
    const given = text.trim()
    if (!given) return 'wrong'
    setText('')
    if (await reply(given)) return
    // Nobody should have to write it twice.
    setText((newer) => newer || given)
    throw new Error('追问没有得到回答')
  }
  return (
    <section className="card">
      <h2>缺陷挖掘(苏格拉底追问)</h2>
      <p className="muted">第 {round}/3 轮 —— AI 通过提问确认你是否真正掌握,请认真回答:</p>
      <div className={styles.chat} role="log">
        {chat.map(({ from, text: said }, index) => (
          <p key={index} className={from === 'pupil' ? styles.pupil : withNoCopy(styles.tutor)}>
            {from === 'question' && '🤖 '}
            {from === 'reply' && '💬 '}
            {said}
          </p>
        ))}
        {busy && (
          <p className={styles.tutor}>
            <span className="spinner" aria-hidden />
          </p>
        )}
      </div>
      <TextArea
        aria-label="你的回答"
        rows={3}
        value={text}
        disabled={busy}
        placeholder="输入你的回答(说明你的想法或解题步骤)..."
        onChange={(event) => setText(event.target.value)}
      />
      <div className="row">
        <ResultButton disabled={busy || isInDoubt || !text.trim()} onRun={answer}>
          提交回答
        </ResultButton>
        <Button tone="quiet" disabled={busy} onClick={start}>
          重新提问
        </Button>
      </div>
      {/* Not brought into view: the probe begins by itself, while the verdict is being read. */}
      {action.notice && <Notice tone="bad">{action.notice.text}</Notice>}
      {isInDoubt && <p className="small">刚才的回答可能已经记下。请点「重新提问」，从第一个问题重新回答。</p>}
    </section>
  )
}

function Outcome({ of: step, target }: { of: DefectProbeStep; target: string }) {
  const isMastered = step.verdict === 'mastered'
  return (
    <section className={withNoCopy(`card ${styles.outcome} ${isMastered ? styles.mastered : ''}`)}>
      <h2>{isMastered ? '缺陷挖掘完成(已确认掌握)' : '缺陷挖掘完成(仍未掌握)'}</h2>
      {step.answerFeedback && <p>AI 评价:{step.answerFeedback}</p>}
      {step.feedback && <p>{step.feedback}</p>}
      {step.correctAnswer && (
        <div className={styles.answer}>
          <b>标准答案:</b>
          {step.correctAnswer}
        </div>
      )}
      {step.explanation && (
        <Fold title="查看解析(讲解)">
          <p className={styles.lines}>{step.explanation}</p>
        </Fold>
      )}
      <ButtonLink tone="primary" to={target} className={styles.practise}>
        开始针对性练习
      </ButtonLink>
    </section>
  )
}
