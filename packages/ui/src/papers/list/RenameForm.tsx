/*
 * Edits a paper's name in place. The draft lives here until it is submitted; then useAction runs
 * the caller's onRename, and onClose follows through onDone. While that runs, the field and both
 * buttons are locked, and a notice from the action appears below them.
 */
import { type SubmitEvent, useState } from 'react'
import { EXAM_PAPER_TITLE_MAX } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import styles from './PaperListItem.module.css'

interface RenameFormProps {
  title: string
  onRename: (title: string) => Promise<unknown>
  onClose: () => void
}

export function RenameForm({ title, onRename, onClose }: RenameFormProps) {
  // The title only seeds the draft, so a list refresh during editing doesn't overwrite what was
  // typed.
  const [text, setText] = useState(title)
  const action = useAction()
  const saving = action.busy()
  const save = (event: SubmitEvent) => {
    // Keeps the browser from submitting the form itself and reloading the page.
    event.preventDefault()
    const name = text.trim()
    // A blank or unchanged name closes the form without a request: 期中 with a space typed after it
    // is trimmed back to 期中 and counts as unchanged.
    if (!name || name === title) onClose()
    else action.run(() => onRename(name), { fallback: '改名失败', onDone: onClose })
  }
  // Text over the limit is cut as it is typed or pasted. Escape closes the form except during
  // input method composition, where the key belongs to the candidate window and would otherwise
  // throw the draft away.
  return (
    <form className={styles.rename} onSubmit={save}>
      <Input
        autoFocus
        aria-label="手写题名称"
        placeholder="给这份手写题起个名字"
        value={text}
        disabled={saving}
        onChange={(event) => setText(event.target.value.slice(0, EXAM_PAPER_TITLE_MAX))}
        onKeyDown={({ key, nativeEvent }) => key === 'Escape' && !nativeEvent.isComposing && onClose()}
      />
      <Button type="submit" tone="soft" disabled={saving}>
        {saving ? '保存中…' : '保存'}
      </Button>
      <Button tone="quiet" disabled={saving} onClick={onClose}>
        取消
      </Button>
      {action.notice && (
        <p className="field-error" role="alert">
          {action.notice.text}
        </p>
      )}
    </form>
  )
}
