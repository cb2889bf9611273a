/*
 * Draws one question of the list with its tier badge, its facts, the start of its text and the
 * grounds of its tag. It holds no state: ticking the box and pressing the button only report the
 * question's id, and the page does the rest. While a change is running the button is blocked, but
 * the box is not.
 */
import { memo } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { RightsQuestion } from '#service/api/copyrightAdminApi.ts'
import entries from '../shared/entries.module.css'
import styles from './rights.module.css'
import { RIGHTS_TIER_LABELS } from './rightsTiers.ts'

export const RIGHTS_TIER_BADGE_STYLES = {
  R0: 'ok',
  R1: 'ok',
  R2: 'on',
  R3: 'warn',
  R4: 'bad',
  unknown: 'plain',
} as const

/**
 * A tier that has no label is shown by its own raw text.
 */
export const RightsTierBadge = ({ tier }: { tier: string }) => (
  <Chip tone={entryOf(RIGHTS_TIER_BADGE_STYLES, tier)}>{entryOf(RIGHTS_TIER_LABELS, tier) ?? tier}</Chip>
)

/**
 * The facts keep their places even when missing, since join writes undefined as nothing. Parts of
 * the origin drop out instead: with a passageId and batch b1 alone the line ends in "逐句题·批次b1".
 */
function factsLine({ subject, stage, type, difficulty, status, source, passageId, copyright }: RightsQuestion) {
  const { sourceBook, batch } = copyright?.originRef ?? {}
  const origin = [
    passageId && '逐句题',
    copyright?.originKind,
    sourceBook && `《${sourceBook}》`,
    batch && `批次${batch}`,
  ]
  const facts = [subject, stage, type, `难度${difficulty ?? ''}`, status, `source=${source || '—'}`]
  return [...facts, ...origin.filter(Boolean)].join('·')
}

interface EntryProps {
  question: RightsQuestion
  selected: boolean
  busy: boolean
  onSelect: (id: string, on: boolean) => void
  onTag: (ids: string[]) => void
}

/**
 * The memo compares props by identity, so a row is skipped only while onSelect and onTag stay the
 * same functions; the page wraps both in useHandler.
 */
export const RightsQuestionEntry = memo(function RightsQuestionEntry(props: EntryProps) {
  const { question, selected, busy, onSelect, onTag } = props
  const id = String(question._id)
  const { tier, locked, reviewedBy, reviewedAt, basis, evidence } = question.copyright ?? {}
  const stem = (question.content ?? '').slice(0, 160)
  return (
    <li className={entries.entry}>
      <div className="row">
        <Checkbox
          aria-label={`选择:${stem.slice(0, 20)}`}
          checked={selected}
          onChange={({ target }) => onSelect(id, target.checked)}
        >
          <RightsTierBadge tier={tier || 'unknown'} />
        </Checkbox>
        {locked && <Chip title={`定档人 ${reviewedBy || '—'} @ ${reviewedAt || '—'}`}>🔒 终审</Chip>}
        <span className={styles.facts}>{factsLine(question)}</span>
        <Button
          small
          className={entries.end}
          disabled={busy}
          title="仅将该题按上方表单置档(单题终审)"
          onClick={firstClick(() => onTag([id]))}
        >
          单题打档
        </Button>
      </div>
      <p className={styles.stem}>{stem}</p>
      {basis && (
        <p className={styles.grounds}>{`依据: ${basis}${evidence ? ` · 凭证: ${evidence.slice(0, 80)}` : ''}`}</p>
      )}
    </li>
  )
})
