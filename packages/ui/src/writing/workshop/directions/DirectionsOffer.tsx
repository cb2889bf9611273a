import { Sparkles } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { WritingStepDef } from '../../genres.ts'
import { WRITING_LIMITS } from '../../limits.ts'
import type { NodeOption } from '../nodeOptions.ts'
import styles from './directions.module.css'
import { hasStepContent } from './previewLines.ts'
import { StepDirectionsDialog } from './StepDirectionsDialog.tsx'
import type { StepDirections } from './useStepDirections.ts'

const COST = WRITING_LIMITS.stepSuggestSugarCost

interface OfferProps {
  step: WritingStepDef
  content: object
  nodeOptions: NodeOption[]
  directions: StepDirections
  disabled: boolean
}

export function DirectionsOffer({ step, content, nodeOptions, directions, disabled }: OfferProps) {
  const { dialog, result, error, running, close, requestStepDirections } = directions
  const choice = (label: string) => (
    <>
      <Button onClick={close}>先不用</Button>
      <Button tone="primary" onClick={firstClick(requestStepDirections)}>
        {label}
      </Button>
    </>
  )
  return (
    <div className="row">
      <Button
        small
        icon={Sparkles}
        className={styles.offer}
        title={`根据前面几步已经保存的内容，让 AI 给 3 个不同方向（${COST} 糖豆一次）`}
        aria-label={`让 AI 给这一步三个方向，${COST} 糖豆一次`}
        disabled={disabled}
        onClick={directions.offer}
      >
        {`让 AI 给三个方向 · ${COST} 糖豆`}
      </Button>
      <span className="small">点开会先确认</span>

      <Dialog
        open={dialog === 'confirm'}
        escapes={false}
        label={`确认用 ${COST} 糖豆换三个方向`}
        title={`用 ${COST} 糖豆换三个方向？`}
        footer={choice(`用 ${COST} 糖豆`)}
        onClose={close}
      >
        <p>
          AI 会读你前面几步已经保存的内容，给这一步 <b>3 个不同的方向</b>。它不替你写、也不打分 ——
          挑一个之后，还要改成你自己的话再保存。
        </p>
        <p className="small">{`这次会用掉 ${COST} 个糖豆。同一份内容再看一次，不重复扣。`}</p>
      </Dialog>

      <Dialog
        open={dialog === 'directions' && (running || Boolean(error))}
        escapes={false}
        label={`给「${step.name}」的 AI 建议`}
        title={`AI 建议 · ${step.name}`}
        footer={!running && choice('再点一次')}
        onClose={close}
      >
        {running ? (
          <p className={styles.waiting} role="status">
            <span className="spinner" aria-hidden />
            {`正在按你前面几步写的内容想三个方向…（${COST} 个糖豆 / 次，三个方向一起给你）`}
          </p>
        ) : (
          <Notice tone="bad">{error}</Notice>
        )}
      </Dialog>

      {dialog === 'directions' && result && !running && (
        <StepDirectionsDialog
          stepKey={step.key}
          stepName={step.name}
          result={result}
          nodeLabel={(id) => nodeOptions.find(({ value }) => value === id)?.label ?? id}
          hasContent={hasStepContent(step.key, content)}
          onPick={directions.pick}
          onClose={close}
        />
      )}
    </div>
  )
}
