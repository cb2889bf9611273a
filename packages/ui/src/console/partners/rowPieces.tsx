/*
 * Small building blocks shared by the partner rows: the status chip, the list of named values, and
 * the buttons and reason form of a review. The interactive ones take the whole reviews object, so
 * that its single busy flag governs them and the texts typed into a panel are kept there rather
 * than here. What a click does is handed in by the row.
 */
import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { TextField } from '../shared/EditForm.tsx'
import styles from './partners.module.css'
import type { StatusTable } from './partnerTexts.ts'
import type { Reviews } from './useReviews.ts'

export function StatusChip({ of, status }: { of: StatusTable; status: string }) {
  const known = entryOf(of, status)
  // A status that the table doesn't know shows its raw value in the chip's default tone instead of
  // failing.
  return <Chip tone={known?.tone}>{known?.label ?? status}</Chip>
}

/** Names over their values; a pair without a value is left out. */
export function Pairs({ of }: { of: Record<string, ReactNode> }) {
  // Falsy values go, so a 0 or an empty string takes its name with it. A caller that wants the
  // name kept passes a dash.
  const pairs = Object.entries(of).filter(([, value]) => value)
  return (
    <dl className={styles.pairs}>
      {pairs.map(([name, value]) => (
        <div key={name}>
          <dt className="small">{name}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
  )
}

interface RowButtonProps {
  reviews: Reviews
  /** The step that most rows take. */
  main?: boolean
  onClick: () => void
  children: ReactNode
}

/** A reviewed row may leave the list, and the next one's button slide under the pointer. */
export function RowButton({ reviews, main, onClick, children }: RowButtonProps) {
  return (
    <Button small tone={main ? 'soft' : 'plain'} disabled={reviews.isBusy} onClick={firstClick(onClick)}>
      {children}
    </Button>
  )
}

interface PanelProps {
  reviews: Reviews
  confirmText: string
  onConfirm: () => void
}

export function PanelButtons({ reviews, confirmText, onConfirm }: PanelProps) {
  // Cancel stays usable during a request: it closes the panel but doesn't call back what was sent.
  return (
    <div className="row">
      <Button small tone="primary" busy={reviews.isBusy} onClick={firstClick(onConfirm)}>
        {reviews.isBusy ? '提交中…' : confirmText}
      </Button>
      <Button small onClick={reviews.close}>
        取消
      </Button>
    </div>
  )
}

/**
 * The rest of the props goes on to PanelButtons unchanged. The text is bound to the reason of the
 * open panel, so this may only be drawn while one is open.
 */
export function ReasonPanel({ title, placeholder, ...panel }: PanelProps & { title: string; placeholder: string }) {
  return (
    <>
      <TextField label={title} placeholder={placeholder} maxLength={200} {...panel.reviews.field('reason')} />
      <PanelButtons {...panel} />
    </>
  )
}
