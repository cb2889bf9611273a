import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { Draft } from '#kit/forms/useDraft.ts'
import type { AiModelConfig } from '#service/api/aiModelConfigApi.ts'
import { WithCode } from '../WithCode.tsx'
import { CollapsibleNote } from './CollapsibleNote.tsx'
import styles from './config.module.css'
import {
  DEPTH_OPTIONS,
  type ModelEdits,
  type ModelOption,
  type SectionAnchor,
  supportsReasoningDepth,
} from './modelConfig.ts'

export interface Editing {
  /** As it was last loaded or saved. */
  record: AiModelConfig
  form: Draft<ModelEdits>
  /** While a save runs: its answer will replace every field. */
  locked: boolean
}

interface SectionProps {
  anchor: SectionAnchor
  title: string
  chip: string
  isSet: boolean
  children: ReactNode
}

export function Section({ anchor, title, chip, isSet, children }: SectionProps) {
  return (
    <Card
      id={anchor}
      className={styles.section}
      title={title}
      actions={<Chip tone={isSet ? 'on' : 'plain'}>{chip}</Chip>}
    >
      {children}
    </Card>
  )
}

export function Note({ lines }: { lines: readonly string[] }) {
  return (
    <CollapsibleNote>
      {lines.map((line) => (
        <p key={line}>
          <WithCode text={line} code={['EXAM_FILE_PARSE_REUSE=0']} />
        </p>
      ))}
    </CollapsibleNote>
  )
}

interface SettingRowProps {
  title: string
  subtitle: string
  /** Stands under the controls. */
  remark?: string
  highlighted?: boolean
  locked?: boolean
  children: ReactNode
}

export function SettingRow({ title, subtitle, remark, highlighted, locked, children }: SettingRowProps) {
  return (
    <div className={classes(styles.row, highlighted && styles.highlighted)}>
      <div>
        <h3>{title}</h3>
        <p className="small">{subtitle}</p>
      </div>
      <fieldset className={styles.controls} disabled={locked}>
        {children}
        {remark && <p className="small">{remark}</p>}
      </fieldset>
    </div>
  )
}

interface ModelSelectProps {
  label: string
  /** What choosing no model means. */
  unset: string
  options: ModelOption[]
  value: string
  onChange: (model: string) => void
}

/** A saved model that is no longer offered stays in view; the list would otherwise claim that none is set. */
export function ModelSelect({ label, unset, options, value, onChange }: ModelSelectProps) {
  const isGone = value !== '' && !options.some((option) => option.value === value)
  return (
    <ChoiceSelect
      aria-label={label}
      options={[{ value: '', label: unset }, ...options, ...(isGone ? [{ value, label: value, disabled: true }] : [])]}
      value={value}
      onChange={onChange}
    />
  )
}

interface DepthSelectProps {
  /** Nothing is shown without a model, or for one that knows no depths. */
  model: string
  title: string
  /** The depth may be left unspecified. */
  optional?: boolean
  value: string
  onChange: (depth: string) => void
}

export function DepthSelect({ model, optional, ...rest }: DepthSelectProps) {
  if (!model || !supportsReasoningDepth(model)) return null
  const options = optional ? [{ value: '', label: '深度·不指定' }, ...DEPTH_OPTIONS] : DEPTH_OPTIONS
  return <ChoiceSelect className={styles.depth} aria-label={rest.title} options={options} {...rest} />
}
