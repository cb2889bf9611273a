/*
 * Lets the pupil pick one section of the text and two of its versions, and shows both texts side
 * by side. The button sends the section and range through the shared action, whose callbacks fill
 * or clear the result. Each result is stored with the key of the section it was asked for, and is
 * drawn only while that section is the selected one. So a slow reply can't appear under another
 * section.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { type SegmentDiff, type WritingSegment, writingApi } from '#service/api/writingApi.ts'
import { HintNote } from '../pieces.tsx'
import styles from './review.module.css'

/**
 * Several segments can share the kind node, so refId is part of the key: node|n2, or opening| when
 * there is none.
 */
const keyOf = ({ kind, refId }: WritingSegment) => `${kind}|${refId ?? ''}`

const SECTION_NAMES: Record<string, string> = { opening: '开头', ending: '结尾' }

interface ComparisonProps {
  studentId: string
  workspaceId: string
  segments: WritingSegment[]
}

export function VersionComparison({ studentId, workspaceId, segments }: ComparisonProps) {
  const [chosen, setChosen] = useState('')
  // Kept when the section changes, so the numbers can exceed the new section's revision until they
  // are edited.
  const [range, setRange] = useState({ from: 1, to: 2 })
  const [shown, setShown] = useState<{ section: string; diff: SegmentDiff } | null>(null)
  const action = useAction()
  // Falls back to the first segment before any choice, or when the chosen one has left the list;
  // undefined only for an empty list.
  const segment = segments.find((other) => keyOf(other) === chosen) ?? segments[0]

  // The section is a parameter so that onDone labels the reply with what was requested, even if
  // the selection has moved on by then.
  const compare = (section: WritingSegment) =>
    action.run(() => writingApi.diff(studentId, workspaceId, { kind: section.kind, refId: section.refId, ...range }), {
      reads: true,
      onDone: (diff) => setShown({ section: keyOf(section), diff }),
      // An older comparison must not stay beside the message of a failed one.
      onFailed: () => setShown(null),
    })
  // An emptied field is stored as 0, below the minimum, and is sent like that; the backend's
  // refusal then becomes the notice.
  const versionField = (label: string, end: 'from' | 'to') => (
    <span className={styles.version}>
      {label}
      <NumberInput
        aria-label={label}
        min={1}
        max={segment?.revision}
        value={range[end]}
        onChange={(revision) => setRange({ ...range, [end]: revision ?? 0 })}
      />
    </span>
  )

  return (
    <Card title="版本对比">
      <HintNote>比的是同一段的前后两版 —— 改了什么，自己看得见。</HintNote>
      {segment ? (
        <div className="row">
          <Select
            className={styles.section}
            aria-label="哪一段"
            value={keyOf(segment)}
            onChange={({ target }) => {
              setChosen(target.value)
              // Without this, going back to a section would bring its earlier comparison up again.
              setShown(null)
            }}
          >
            {segments.map((other) => (
              <option key={keyOf(other)} value={keyOf(other)}>
                {`${SECTION_NAMES[other.kind] ?? `节点 ${other.refId ?? ''}`}（共 ${other.revision} 版）`}
              </option>
            ))}
          </Select>
          {versionField('从', 'from')}
          {versionField('到', 'to')}
          <Button tone="soft" busy={action.busy()} onClick={() => compare(segment)}>
            {action.busy() ? '读版本中…' : '对比'}
          </Button>
        </div>
      ) : (
        <HintNote>还没有写过段落。</HintNote>
      )}
      <ActionNotice of={action} />
      {segment && shown?.section === keyOf(segment) && (
        <div className="grid">
          {[shown.diff.from, shown.diff.to].map(({ revision, text }, at) => (
            <section key={at} className={styles.pane}>
              <h3>{`第 ${revision} 版`}</h3>
              {/* biome-ignore lint/a11y/noNoninteractiveTabindex: a long text is scrolled with the keyboard too */}
              <p tabIndex={0}>{text}</p>
            </section>
          ))}
        </div>
      )}
    </Card>
  )
}
