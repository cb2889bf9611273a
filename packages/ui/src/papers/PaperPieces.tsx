import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { SCENARIO_FLAG_LABELS } from './resultLabels.ts'
import { type TextChip, withChipText } from './uploadTexts.ts'

/** The warnings about a paper's material. */
export function ScenarioFlagRow({ flags }: { flags: unknown }) {
  const known: string[] = Array.isArray(flags) ? flags.filter((flag) => entryOf(SCENARIO_FLAG_LABELS, flag)) : []
  if (known.length === 0) return null
  return (
    <div className="exam-flagrow row">
      {[...new Set(known)].map((flag) => (
        <Chip key={flag} tone="warn" className={`exam-flag is-${flag.replaceAll('_', '-')}`}>
          {SCENARIO_FLAG_LABELS[flag]}
        </Chip>
      ))}
    </div>
  )
}

interface RequirementStartProps {
  canPractice: boolean
  shortName: string
  onStart: () => void
}

export function RequirementStartButton({ canPractice, shortName, onStart }: RequirementStartProps) {
  if (!canPractice) return <b>{shortName}</b>
  return (
    <Button
      tone="soft"
      small
      className="exam-req-start"
      style={{ whiteSpace: 'normal', textAlign: 'left' }}
      title={`开始学「${shortName}」——进入这一条的课标项练习`}
      onClick={onStart}
    >
      <b>{shortName}</b>
      <span style={{ flex: 'none' }}>开始学 →</span>
    </Button>
  )
}

export function MutedNote({ text }: { text: string }) {
  return (
    <p className="muted" style={{ fontSize: 12.5 }}>
      {text}
    </p>
  )
}

interface InsertChipsProps {
  lead: string
  chips: readonly TextChip[]
  /** The text of the field that the chips write into, and its limit. */
  value: string
  max: number
  disabled: boolean
  onChange: (text: string) => void
}

export function InsertChips({ lead, chips, value, max, disabled, onChange }: InsertChipsProps) {
  return (
    <div className="row">
      <span className="small">{lead}</span>
      {chips.map(({ label, text }) => (
        <button
          key={label}
          type="button"
          className="chip"
          disabled={disabled}
          onClick={() => onChange(withChipText(value, text, max))}
        >
          {label}
        </button>
      ))}
    </div>
  )
}
