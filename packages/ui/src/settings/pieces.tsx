// What the cards of the settings page are made of.
import { Check, Copy } from 'lucide'
import type { ReactNode } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import './pieces.css'

interface SettingsSwitchProps {
  on: boolean
  onToggle: () => void
  disabled?: boolean
  /** What a press does. */
  label: string
}

/** The click sounds know it by its class and its pressed state. */
export function SettingsSwitch({ on, onToggle, disabled, label }: SettingsSwitchProps) {
  return (
    <button
      type="button"
      className={classes('st-sw', on && 'st-sw--on')}
      aria-pressed={on}
      aria-label={label}
      title={label}
      disabled={disabled}
      onClick={onToggle}
    >
      <span className="st-sw-knob" />
    </button>
  )
}

export function CopyButton({ text }: { text: string }) {
  const [isCopied, flash] = useFlash<true>(1600)
  const label = isCopied ? '已复制' : '复制'
  const copy = async () => {
    if (text && (await copyText(text))) flash(true)
  }
  return (
    <button
      type="button"
      className="btn btn-quiet btn-sm btn-icon st-copy"
      title={label}
      aria-label={label}
      onClick={copy}
    >
      <Icon of={isCopied ? Check : Copy} size={15} />
    </button>
  )
}

/** How a card's last action ended. */
export function StatusLine({ of: { notice } }: { of: Action }) {
  if (!notice) return null
  const isFailure = notice.tone === 'bad'
  return (
    <p
      key={notice.text}
      ref={reveal}
      className={classes('st-msg', isFailure ? 'st-msg--err' : 'st-msg--ok')}
      role={isFailure ? 'alert' : 'status'}
    >
      {notice.text}
    </p>
  )
}

/** A setting: what it is and does, and opposite that its control. */
export function SettingRow({ name, about, children }: { name: ReactNode; about: ReactNode; children?: ReactNode }) {
  return (
    <div className="st-row">
      <div>
        <b>{name}</b>
        <p className="small">{about}</p>
      </div>
      {children}
    </div>
  )
}

/** Facts side by side. */
export function Cells({ cells }: { cells: { label: string; value: string; isMarked?: boolean }[] }) {
  return (
    <dl className="st-cells">
      {cells.map(({ label, value, isMarked }) => (
        <div key={label} data-marked={isMarked || undefined}>
          <dt>{label}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
  )
}
