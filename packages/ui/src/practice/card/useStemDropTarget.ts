import { type DragEvent, type RefObject, useLayoutEffect, useRef, useState } from 'react'
import { insertAtCaret } from '#kit/text/insertAtCaret.ts'
import { hasStemDrag, takeStemDrop } from '#kit/text/stemDrag.ts'
import { formulasTyped } from '#kit/text/withoutTex.ts'
import { useHandler } from '#kit/useHandler.ts'

interface StemDropTarget {
  value: string
  onChange: (value: string) => void
  box: RefObject<HTMLTextAreaElement | null>
  maxLength?: number
  afterInsert?: () => void
  disabled?: boolean
}

/** Lets clauses of the stem be put into a text box at the caret, by dropping them or through `insert`; no pupil reads TeX. */
export function useStemDropTarget({ value, onChange, box, maxLength, afterInsert, disabled }: StemDropTarget) {
  const [isOver, setIsOver] = useState(false)
  // What was inserted since the last render, so that several inserts build on each other.
  const pending = useRef<{ text: string; caret: number } | null>(null)

  const putCaret = (caret: number) => {
    box.current?.focus({ preventScroll: true })
    box.current?.setSelectionRange(caret, caret)
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the inserted text has arrived, not before
  useLayoutEffect(() => {
    const inserted = pending.current
    pending.current = null
    if (inserted) putCaret(inserted.caret)
  }, [value])

  const insert = useHandler((clause: string) => {
    if (disabled || !clause) return
    const at = pending.current
    const start = at ? at.caret : box.current?.selectionStart
    const end = at ? at.caret : box.current?.selectionEnd
    const text = at?.text ?? value
    const next = insertAtCaret(text, formulasTyped(clause), start, end, maxLength)
    // A full box takes nothing more, and then no render follows that would place the caret.
    if (next.text === text) return putCaret(next.caret)
    pending.current = next
    onChange(next.text)
    afterInsert?.()
  })

  const accept = (event: DragEvent) => {
    if (disabled || !hasStemDrag(event.dataTransfer)) return false
    event.preventDefault()
    event.dataTransfer.dropEffect = 'copy'
    return true
  }
  const dropProps = {
    'data-stem-drop': '1',
    onDragEnter: (event: DragEvent) => {
      if (accept(event)) setIsOver(true)
    },
    onDragOver: accept,
    onDragLeave: (event: DragEvent) => {
      if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setIsOver(false)
    },
    onDrop: (event: DragEvent) => {
      setIsOver(false)
      const clause = disabled ? null : takeStemDrop(event.dataTransfer)
      if (!clause) return
      event.preventDefault()
      insert(clause)
    },
  }
  return { insert, isOver, dropProps }
}
