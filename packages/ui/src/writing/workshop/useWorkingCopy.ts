import { useEffect, useRef, useState } from 'react'

export interface WorkingCopy {
  /** Names the step and its saved content; what belongs to one version is forgotten with it. */
  version: string
  content: object
  /** Set by any edit, even one that changes nothing in the end: that is how a step is sent to be judged again. */
  dirty: boolean
  edit: (fields: object) => void
  save: () => Promise<boolean>
  /** Goes on at once, or once unsaved edits are stored; not at all if that fails or the pupil has gone elsewhere. */
  saveFirst: (goOn: () => void) => Promise<void>
}

/** The pupil's edits to one step. Another step drops them; a reload of the card never does. */
export function useWorkingCopy(
  stepKey: string,
  saved: object | undefined,
  send: (content: object) => Promise<boolean>,
): WorkingCopy {
  const version = `${stepKey}|${JSON.stringify(saved ?? null)}`
  const fresh = { stepKey, version, content: saved ?? {}, dirty: false }
  const [kept, setKept] = useState(fresh)
  let copy = kept
  if (kept.version !== version) {
    copy = kept.stepKey === stepKey && kept.dirty ? { ...kept, version } : fresh
    setKept(copy)
  }
  const { content, dirty } = copy

  const sending = useRef<Promise<boolean> | null>(null)
  const shownStep = useRef(stepKey)
  useEffect(() => {
    shownStep.current = stepKey
  }, [stepKey])

  function save() {
    sending.current ??= send(content).then((isStored) => {
      sending.current = null
      if (isStored) setKept((now) => (now.content === content ? { ...now, dirty: false } : now))
      return isStored
    })
    return sending.current
  }

  return {
    version,
    content,
    dirty,
    edit: (fields) => setKept((now) => ({ ...now, content: { ...now.content, ...fields }, dirty: true })),
    save,
    async saveFirst(goOn) {
      if (!dirty || ((await save()) && shownStep.current === stepKey)) goOn()
    },
  }
}
