import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { WritingWorkspace } from '#service/api/writingApi.ts'
import { writingResultPath } from '../cards.ts'
import { stepName, type WritingGenre, type WritingStepDef } from '../genres.ts'
import { BoldText, HintNote, MissingItemsBox } from '../pieces.tsx'
import { ReviewPanel, revisionLine, StaleReviewNotice } from '../review/ReviewPanel.tsx'
import type { EvaluationGateIssue } from '../rules/evaluationGate.ts'
import { StepHead } from './StepHead.tsx'
import styles from './workshop.module.css'

interface ClosingProps {
  genre: WritingGenre
  step: WritingStepDef
  card: WritingWorkspace
  onGoToStep: (key: string) => void
}

function MendButton({ genre, stepKey, onGoToStep }: Omit<ClosingProps, 'step' | 'card'> & { stepKey: string }) {
  return (
    <Button small tone="soft" onClick={() => onGoToStep(stepKey)}>
      {`去改「${stepName(genre, stepKey)}」`}
    </Button>
  )
}

export function CheckStep({ genre, step, card, onGoToStep }: ClosingProps) {
  return (
    <Card className={styles.panel}>
      <StepHead genre={genre} step={step} title="整体校验" />
      <p>这一步不用填东西 —— 是把前八步的规则再跑一遍。全过了，才能生成构思评价。</p>
      {card.stepsPassed ? (
        <Notice tone="ok">
          <p>
            <b>结构全通过了 —— 下一步就是「构思评价」：让 AI 读一遍这份构思，指出可改进的地方。</b>
          </p>
          <small>评价看的是构思（立意、素材、叙事线、情感、详略、首尾），不看你有没有写完正文。</small>
        </Notice>
      ) : (
        <>
          <HintNote>
            <BoldText text="规则没过就不给评价：模型读到的是**残缺的**构思，说出来的话只会更含糊。下面列出还差什么。" />
          </HintNote>
          {card.stepFailures?.map(({ stepKey, failed }) => (
            <div key={stepKey} className={styles.section}>
              <MendButton genre={genre} stepKey={stepKey} onGoToStep={onGoToStep} />
              <MissingItemsBox title="这一步没过：" failures={failed ?? []} />
            </div>
          ))}
        </>
      )}
    </Card>
  )
}

interface EvaluateProps extends ClosingProps {
  workspaceId: string
  gate: EvaluationGateIssue[]
}

export function EvaluateStep({ workspaceId, genre, step, card, gate, onGoToStep }: EvaluateProps) {
  const { review } = card
  const stepFailures = card.stepFailures ?? []
  return (
    <Card className={styles.panel}>
      <StepHead genre={genre} step={step} title="构思评价" />
      <HintNote>
        <BoldText text="AI 读一遍这份**构思**，指出可改进的地方、给修改方向和追问。**不给分、不代写、不生成范文**。" />
      </HintNote>
      <section className={styles.section}>
        <h3>一、构思结构（必须）</h3>
        {card.stepsPassed ? (
          <p className={styles.ok}>✓ 十步全部通过</p>
        ) : (
          <>
            <p>{`还有 ${stepFailures.length} 步没通过 —— 评价读不到残缺的构思，先补齐：`}</p>
            <div className="row">
              {stepFailures.map(({ stepKey }) => (
                <MendButton key={stepKey} genre={genre} stepKey={stepKey} onGoToStep={onGoToStep} />
              ))}
            </div>
          </>
        )}
      </section>
      {review && (
        <section className={styles.section}>
          <div className="row">
            <h3>二、评价</h3>
            <span className="small">{`${revisionLine(review)}${review.cached ? ' · 复用了上次结果（构思没改）' : ''}`}</span>
            <ButtonLink small tone="quiet" to={writingResultPath({ workspaceId })}>
              版本对比
            </ButtonLink>
          </div>
          {review.stale && <StaleReviewNotice />}
          <ReviewPanel review={review} />
        </section>
      )}
      <footer className={styles.foot}>
        <HintNote>
          {gate.length === 0
            ? '构思已经完整 —— 点右上角「生成构思评价」就行。'
            : `还有 ${gate.length} 件事：${gate.map(({ message }) => message).join('')}`}
        </HintNote>
      </footer>
    </Card>
  )
}
