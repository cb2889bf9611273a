import { useEffect, useRef, useState } from 'react'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { hasStepContent } from './directions/previewLines.ts'

export interface WorkingCopy {
  /** Names the step and its saved content; what belongs to one version is forgotten with it. */
  version: string
  content: object
  /** Set by any edit, even one that changes nothing in the end: that is how a step is sent to be judged again. */
  dirty: boolean
  edit: (fields: object) => void
  /**
   * Shows other words in place of the pupil's, which stay theirs until these are edited or saved. Where the pupil had
   * written nothing, they are taken like typed ones.
   */
  tryOut: (fields: object) => void
  /** Goes back to how the step was before, saved or not. */
  putBack: () => void
  save: () => Promise<boolean>
  /** Goes on at once, or once unsaved edits are stored; not at all if that fails or the pupil has gone elsewhere. */
  saveFirst: (goOn: () => void) => Promise<void>
}

type Words = Pick<WorkingCopy, 'content' | 'dirty'>

interface Kept extends Words {
  stepKey: string
  version: string
  base: object
  /** What `tryOut` has replaced. */
  before?: Words
  isTried?: boolean
}

const writtenIn = ({ content, dirty, before, isTried }: Kept): Words => (isTried && before) || { content, dirty }

/** What leaving the step saves. */
function ownOf(copy: Kept): Words {
  const written = writtenIn(copy)
  return hasStepContent(copy.stepKey, written.content) ? written : copy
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
  const fresh: Kept = { stepKey, version, content: saved ?? {}, base: saved ?? {}, dirty: false }
  const [kept, setKept] = useState(fresh)
  let copy = kept
  if (kept.version !== version) {
    copy = kept.stepKey === stepKey && kept.dirty ? { ...kept, version } : fresh
    setKept(copy)
  }
  const { content, base, dirty } = copy
  const own = ownOf(copy)

  const sending = useRef<Promise<boolean> | null>(null)
  const shownStep = useRef(stepKey)
  useEffect(() => {
    shownStep.current = stepKey
  }, [stepKey])

  function store(words: object) {
    sending.current ??= send(words, base).then((stored) => {
      sending.current = null
      if (!stored) return false
      // One without edits may be left while it is saved.
      if (shownStep.current !== stepKey) return true
      settled({ content: words, base })
      const clean = { content: stored, dirty: false }
      setKept((now) => {
        if (now.content === words) return { ...now, ...clean, base: stored }
        return { ...now, base: words, before: now.before?.content === words ? clean : now.before }
      })
      return true
    })
    return sending.current
  }

  const edit = (fields: object) =>
    setKept((now) => ({ ...now, content: { ...now.content, ...fields }, dirty: true, isTried: false }))
  const settled = useUnsaved({
    record: `${record}.${stepKey}`,
    dirty: own.dirty,
    draft: { content: own.content, base },
    restore: (draft) => setKept((now) => ({ ...now, ...draft, dirty: true })),
    save: () => store(own.content),
  })

  return {
    version,
    content,
    dirty,
    edit,
    tryOut: (fields) =>
      setKept((now) => ({
        ...now,
        content: { ...now.content, ...fields },
        dirty: true,
        before: writtenIn(now),
        isTried: true,
      })),
    putBack: () => setKept((now) => ({ ...now, ...now.before, isTried: false })),
    save() {
      setKept((now) => ({ ...now, isTried: false }))
      return store(content)
    },
    async saveFirst(goOn) {
      if (!own.dirty || ((await store(own.content)) && shownStep.current === stepKey)) goOn()
    },
  }
}
