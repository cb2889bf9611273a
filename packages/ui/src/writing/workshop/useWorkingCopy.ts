import { useEffect, useRef, useState } from 'react'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'

export interface WorkingCopy {
  /** Names the step and its saved content; what belongs to one version is forgotten with it. */
  version: string
  content: object
  /** Set by any edit, even one that changes nothing in the end: that is how a step is sent to be judged again. */
  dirty: boolean
  edit: (fields: object) => void
  /** Goes back to how the step was, saved or not. */
  putBack: (before: Pick<WorkingCopy, 'content' | 'dirty'>) => void
  save: () => Promise<boolean>
  /** Goes on at once, or once unsaved edits are stored; not at all if that fails or the pupil has gone elsewhere. */
  saveFirst: (goOn: () => void) => Promise<void>
}

/**
 * The pupil's edits to one step of a card, whose name on this device is `record`. A reload of the card keeps them.
 * `send` is told what they were made from, and answers what was stored, or null.
 */
export function useWorkingCopy(
  record: string,
  stepKey: string,
  saved: object | undefined,
  send: (content: object, base: object) => Promise<object | null>,
): WorkingCopy {
  const version = `${stepKey}|${JSON.stringify(saved ?? null)}`
  const fresh = { stepKey, version, content: saved ?? {}, base: saved ?? {}, dirty: false }
  const [kept, setKept] = useState(fresh)
  let copy = kept
  if (kept.version !== version) {
    copy = kept.stepKey === stepKey && kept.dirty ? { ...kept, version } : fresh
    setKept(copy)
  }
  const { content, base, dirty } = copy

  const sending = useRef<Promise<boolean> | null>(null)
  const shownStep = useRef(stepKey)
  useEffect(() => {
    shownStep.current = stepKey
  }, [stepKey])

  function save() {
    sending.current ??= send(content, base).then((stored) => {
      sending.current = null
      if (!stored) return false
      // One without edits may be left while it is saved.
      if (shownStep.current !== stepKey) return true
      settled({ content, base })
      setKept((now) =>
        now.content === content ? { ...now, content: stored, base: stored, dirty: false } : { ...now, base: content },
      )
      return true
    })
    return sending.current
  }

  const edit = (fields: object) => setKept((now) => ({ ...now, content: { ...now.content, ...fields }, dirty: true }))
  const settled = useUnsaved({
    record: `${record}.${stepKey}`,
    dirty,
    draft: { content, base },
    restore: (draft) => setKept((now) => ({ ...now, ...draft, dirty: true })),
    save,
  })

  return {
    version,
    content,
    dirty,
    edit,
    putBack: (before) => setKept((now) => ({ ...now, ...before })),
    save,
    async saveFirst(goOn) {
      if (!dirty || ((await save()) && shownStep.current === stepKey)) goOn()
    },
  }
}
