/*
 * Small pieces shared by the publishing cards: a two-tone badge, a row that opens a log, and a
 * bump level picker. They keep no state of their own; what they show and call comes in through
 * props.
 */
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { BUMP_OPTIONS, type BumpLevel } from '../../shared/versions.ts'
import type { PublishTask } from '../protocol.ts'
import styles from '../publish.module.css'
import type { Publisher } from '../usePublisher.ts'

export type CardProps = { publisher: Publisher }

/**
 * `good` is judged by truthiness, so an undefined flag from a status not yet read shows as a
 * warning.
 */
export const Badge = ({ good, children }: { good: unknown; children: ReactNode }) => (
  <Chip tone={good ? 'ok' : 'warn'} className={styles.wraps}>
    {children}
  </Chip>
)

interface LogRowProps {
  label: string
  task: PublishTask | null
  empty: string
  onOpen: () => void
}

/**
 * A null task and a task with an empty log both show `empty`. The running mark is separate, so a
 * task that has just begun can carry the mark beside the `empty` text.
 */
export function LogRow({ label, task, empty, onOpen }: LogRowProps) {
  return (
    <div className="row">
      <Button small onClick={onOpen}>
        {label}
        {task?.running && '(进行中)'}
      </Button>
      <span className="small">{task?.log.length ? `共 ${task.log.length} 行,弹窗实时滚动` : empty}</span>
    </div>
  )
}

interface BumpProps {
  title: string
  value: BumpLevel
  disabled: boolean
  onChange: (level: BumpLevel) => void
}

export function BumpSelect({ title, ...select }: BumpProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the select is one
    <label className="row" title={title}>
      定版段位
      <ChoiceSelect {...select} className={styles.short} options={BUMP_OPTIONS} />
    </label>
  )
}
