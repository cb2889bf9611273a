import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { StepSuggestOption, StepSuggestResult } from '#service/api/writingApi.ts'
import { WRITING_LIMITS } from '../../limits.ts'
import styles from './directions.module.css'
import { previewLines } from './previewLines.ts'

interface PreviewProps {
  stepKey: string
  payload: object
  nodeLabel: (id: string) => string
}

export function StepDirectionPreview({ stepKey, payload, nodeLabel }: PreviewProps) {
  return (
    <div className={styles.preview}>
      {previewLines(stepKey, payload, nodeLabel).map(({ text, tag }, at) => (
        <p key={at} className={tag && 'small'}>
          {tag && <b className={styles.tag}>{tag}</b>}
          {text}
        </p>
      ))}
    </div>
  )
}

interface DialogProps extends Omit<PreviewProps, 'payload'> {
  stepName: string
  result: StepSuggestResult
  hasContent: boolean
  onPick: (option: StepSuggestOption, index: number) => void
  onClose: () => void
}

export function StepDirectionsDialog({
  stepKey,
  stepName,
  result,
  nodeLabel,
  hasContent,
  onPick,
  onClose,
}: DialogProps) {
  const { cost, balance } = result
  const options = result.options ?? []
  const dropped = WRITING_LIMITS.stepSuggestOptionCount - options.length
  return (
    <Dialog
      open
      escapes={false}
      width={680}
      label={`给「${stepName}」的三个方向`}
      title={`AI 给的 ${options.length} 个方向 · ${stepName}`}
      note={`这是「方向」，不是替你想好了 —— 挑一个最像你自己那件事的，改几句再保存。${hasContent ? '（这一步已经有内容：选一个会把它换掉，不保存就还在。）' : ''}`}
      onClose={onClose}
      footer={
        <div className={styles.foot}>
          <p className="small">
            {cost > 0
              ? `本次已扣 ${cost} 个糖豆，剩 ${balance} 个。`
              : `这次没重复扣（同一份内容之前付过），剩 ${balance} 个。`}
            {dropped > 0 && ` 另外 ${dropped} 个方向没通过结构检查，已经丢掉了 —— 没让你将就着选。`}
          </p>
          <Button onClick={firstClick(onClose)}>
            {cost > 0 ? '先不用（糖豆已扣，稍后还能选）' : '先不用（这次没扣糖豆）'}
          </Button>
        </div>
      }
    >
      {options.map((option, at) => (
        <article key={at} className={styles.option}>
          <div className="row">
            <Chip tone="violet">{`方向 ${at + 1}`}</Chip>
            <b>{option.label}</b>
            {option.note && <span className="small">{option.note}</span>}
          </div>
          <StepDirectionPreview stepKey={stepKey} payload={option.payload} nodeLabel={nodeLabel} />
          <Button small tone="soft" onClick={firstClick(() => onPick(option, at))}>
            用这个方向
          </Button>
        </article>
      ))}
    </Dialog>
  )
}
