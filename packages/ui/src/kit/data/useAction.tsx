import { useCallback, useEffect, useRef, useState } from 'react'
import { Notice } from '../controls/Notice.tsx'
import { errorText, isReplyLost, writeErrorText } from './errorText.ts'
import { useFlash } from './useFlash.ts'

type Id = string | number
type Tone = 'info' | 'ok' | 'warn' | 'bad'

export interface RunOptions<T> {
  /** Which row or button this is; while one of an id runs, another of that id does nothing. */
  id?: Id
  /** The notice of success, if any. */
  done?: string | ((result: T) => string | null | undefined)
  /** What stands before the reason ("保存失败: "), or the whole notice made from it; null for none. */
  failed?: string | ((reason: string, failure: unknown) => string | null)
  /** The reason of a failure that gives none. */
  fallback?: string
  /** After how long the notices vanish; they stay when left out. */
  doneMs?: number
  failedMs?: number
  /** The work changes nothing on the backend, so a lost reply leaves no doubt. */
  reads?: boolean
  /** The notice before stands until this work has one of its own. */
  keepsNotice?: boolean
  /** The place for a reload: its failure is not the action's. */
  onDone?: (result: T) => void
  onFailed?: (failure: unknown) => void
  /** No reply came, so the work may be done all the same: the place to read anew what it changes. */
  onLost?: () => void
  onSettled?: () => void
}

export interface Action {
  /** Never fails; true when the work was done and its outcome still counts. */
  run<T>(work: () => Promise<T>, options?: RunOptions<T>): Promise<boolean>
  /** Whether this id runs; without one, whether anything does. */
  busy(id?: Id): boolean
  notice: { text: string; tone: Tone } | null
  /** A notice without work behind it, such as a refused input; null takes the notice away. */
  tell(text: string | null, tone?: Tone, ms?: number): void
}

interface Run {
  key: unknown
  id?: Id
}

/**
 * What a page does on a click. The outcome is dropped when the page has gone or `resetKey` (the pupil, the day) has
 * changed meanwhile.
 *
 *     const action = useAction(studentId)
 *     action.run(() => walletApi.claimQuest(studentId, id), { id, failed: '领取失败: ', onDone: quests.reload })
 *     <ActionNotice of={action} />
 */
export function useAction(resetKey?: unknown): Action {
  const running = useRef<Run[]>([])
  const shown = useRef<{ key: unknown } | null>(null)
  const [runs, setRuns] = useState<Run[]>([])
  const [notice, flash] = useFlash<{ key: unknown; text: string; tone: Tone }>()

  useEffect(() => {
    shown.current = { key: resetKey }
    return () => {
      shown.current = null
      flash(null)
    }
  }, [resetKey, flash])

  const tell = useCallback<Action['tell']>(
    (text, tone = 'ok', ms = Number.POSITIVE_INFINITY) => flash(text ? { key: resetKey, text, tone } : null, ms),
    [resetKey, flash],
  )

  const run = useCallback<Action['run']>(
    async (work, { id, done, failed = '', ...options } = {}) => {
      if (running.current.some((other) => other.key === resetKey && other.id === id)) return false
      const mine = { key: resetKey, id }
      running.current = [...running.current, mine]
      setRuns(running.current)
      if (!options.keepsNotice) tell(null)
      const outcome = await outcomeOf(work)
      running.current = running.current.filter((other) => other !== mine)
      setRuns(running.current)
      if (!shown.current || shown.current.key !== resetKey) return false

      if (outcome.isDone) {
        const text = typeof done === 'function' ? done(outcome.result) : done
        if (text) tell(text, 'ok', options.doneMs)
        options.onDone?.(outcome.result)
      } else {
        const { failure } = outcome
        const reason = (options.reads ? errorText : writeErrorText)(failure, options.fallback)
        const text = typeof failed === 'function' ? failed(reason, failure) : failed + reason
        if (text) tell(text, 'bad', options.failedMs)
        options.onFailed?.(failure)
        if (isReplyLost(failure)) options.onLost?.()
      }
      options.onSettled?.()
      return outcome.isDone
    },
    [resetKey, tell],
  )

  return {
    run,
    tell,
    busy: (id) => runs.some((other) => other.key === resetKey && (id === undefined || other.id === id)),
    notice: notice && notice.key === resetKey ? notice : null,
  }
}

async function outcomeOf<T>(work: () => Promise<T>) {
  try {
    return { isDone: true, result: await work() } as const
  } catch (failure) {
    return { isDone: false, failure } as const
  }
}

/** How the last action ended; brought into view when it appears. */
export function ActionNotice({ of: { notice, tell }, closable }: { of: Action; closable?: boolean }) {
  return (
    notice && (
      <Notice key={notice.text} tone={notice.tone} reveal onClose={closable ? () => tell(null) : undefined}>
        {notice.text}
      </Notice>
    )
  )
}
