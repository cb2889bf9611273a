import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { PET_ACTION_LIMITS } from '../../petActions.ts'
import { DesignerNumberInput } from '../kit/fields.tsx'
import { DesignerHint, DesignerSectionLabel } from '../kit/panel.tsx'
import { type FullKeyframe, withAddedFrame } from './actionDraft.ts'
import styles from './actions.module.css'

const [PET_ACTION_MIN_FRAMES, PET_ACTION_MAX_FRAMES] = PET_ACTION_LIMITS.frames

const DIMENSIONS = [
  { key: 'at', title: 'at %', range: [0, 100], step: 5 },
  { key: 'x', title: 'x', range: PET_ACTION_LIMITS.move['%'], step: 0.5 },
  { key: 'y', title: 'y', range: PET_ACTION_LIMITS.move['%'], step: 0.5 },
  { key: 'scale', title: 'scale', range: PET_ACTION_LIMITS.scale, step: 0.01 },
  { key: 'rotate', title: 'rotate', range: PET_ACTION_LIMITS.rotate, step: 1 },
  { key: 'opacity', title: 'opacity', range: PET_ACTION_LIMITS.opacity, step: 0.05 },
] as const

const MEANINGS =
  '维度含义:位移 x(正=右)/ y(正=下,**上跳用负**)、缩放 scale(1 = 原尺寸)、旋转 rotate(度,正 = 顺时针)、不透明度。'

export function KeyframeTable({
  frames,
  onChange,
}: {
  frames: FullKeyframe[]
  onChange: (frames: FullKeyframe[]) => void
}) {
  const numbers = DIMENSIONS.map(
    ({ key, title, range: [min, max], step }): Column<FullKeyframe> => ({
      title,
      cell: (frame, row) => (
        <DesignerNumberInput
          ariaLabel={`第 ${row + 1} 帧 ${key}`}
          width={72}
          min={min}
          max={max}
          step={step}
          value={frame[key]}
          onChange={(value) => onChange(frames.with(row, { ...frame, [key]: value }))}
        />
      ),
    }),
  )
  const removal: Column<FullKeyframe> = {
    title: '',
    right: true,
    cell: (_, row) => (
      <Button
        small
        tone="quiet"
        title="删除该帧"
        disabled={frames.length <= PET_ACTION_MIN_FRAMES}
        onClick={firstClick(() => onChange(frames.toSpliced(row, 1)))}
      >
        ×
      </Button>
    ),
  }
  return (
    <>
      <DesignerSectionLabel>
        关键帧(共 {frames.length} 帧;首帧与末帧建议留中性姿态,动画才会干净地回到静息)
      </DesignerSectionLabel>
      <DesignerHint>{MEANINGS}</DesignerHint>
      <Table className={styles.frames} columns={[...numbers, removal]} rows={frames} rowKey={(_, row) => row} />
      <div>
        <Button
          small
          disabled={frames.length >= PET_ACTION_MAX_FRAMES}
          onClick={() => onChange(withAddedFrame(frames))}
        >
          + 添加帧(上限 {PET_ACTION_MAX_FRAMES})
        </Button>
      </div>
    </>
  )
}
