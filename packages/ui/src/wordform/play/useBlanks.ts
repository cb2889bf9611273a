import { useEffect, useRef, useState } from 'react'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import type { WordformItem } from '#service/api/wordformApi.ts'
import { soleFormOf } from './itemRules.ts'

/** So that the second half of a double click on the undo control doesn't give up again. */
const UNDO_GUARD_MS = 300

export type Blank = ReturnType<typeof useBlanks>[number]

/** The text fields of one item: one a slot, or the single one. Giving up shows the answer over what was typed. */
export function useBlanks(item: WordformItem, record: string, isAnswered: boolean) {
  const positions = item.kind === 'T6' ? (item.slots ?? []).map(({ pos }) => pos) : [item.targetPos]
  const [entries, setEntries] = useState(() => positions.map(() => ({ typed: '', gaveUp: false })))
  const fields = useRef<(HTMLInputElement | null)[]>([])
  const undoneAt = useRef(Number.NEGATIVE_INFINITY)
  useEffect(() => fields.current[0]?.focus(), [])
  // A round that was cut off goes on at the same item.
  const isBegun = entries.some(({ typed, gaveUp }) => gaveUp || typed.trim() !== '')
  useUnsaved({ record, dirty: isBegun && !isAnswered, draft: entries, restore: setEntries })

  return entries.map(({ typed, gaveUp }, at) => {
    const answer = soleFormOf(item, positions[at])
    const change = (part: Partial<(typeof entries)[number]>) =>
      setEntries((all) => all.with(at, { ...all[at], ...part }))
    const focus = () => fields.current[at]?.focus()
    return {
      text: (gaveUp && answer) || typed,
      gaveUp,
      canGiveUp: answer !== null,
      focus,
      attach: (field: HTMLInputElement | null) => {
        fields.current[at] = field
      },
      type: (text: string) => change({ typed: text }),
      giveUp: () => {
        if (performance.now() - undoneAt.current >= UNDO_GUARD_MS) change({ gaveUp: true })
      },
      undo: () => {
        undoneAt.current = performance.now()
        change({ gaveUp: false })
        requestAnimationFrame(focus)
      },
    }
  })
}
