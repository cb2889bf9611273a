import { useRef } from 'react'
import { isRightAnswer, itemKeyOf, noteWordOf, type ReciteItem } from '../model/recite.ts'
import type { ReciteProgress } from '../model/useReciteProgress.ts'
import { useDelay, useRun } from '../model/useRun.ts'

const AFTER_RIGHT_MS = 600
const AFTER_WRONG_MS = 3200
/** Too short to have read the next item. */
const UNREAD_MS = 500

interface Miss {
  item: ReciteItem
  typed: string
  reason?: 'peek'
}

export interface Feedback {
  ok: boolean
  typed: string
  /** Right, but too soon after a look at the answer. */
  locked: boolean
}

interface TestState {
  retryList: readonly ReciteItem[] | null
  position: number
  misses: readonly Miss[]
  input: string
  isHintShown: boolean
  feedback: Feedback | null
}

const UNANSWERED = { input: '', isHintShown: false, feedback: null }
const FRESH: TestState = { retryList: null, position: 0, misses: [], ...UNANSWERED }

export type TypingRun = ReturnType<typeof useTypingTest>

export function useTypingTest(shown: readonly ReciteItem[], progress: ReciteProgress) {
  const [state, change] = useRun(shown, FRESH)
  const { position, misses, input, feedback } = state
  const items = state.retryList ?? shown
  const item = items.at(position)
  /** There is something to read, so the pupil says when to go on. */
  const waits = Boolean(item && feedback && (feedback.locked || noteWordOf(item)))

  const next = () => change({ position: position + 1, ...UNANSWERED })
  const pause = feedback?.ok ? AFTER_RIGHT_MS : AFTER_WRONG_MS
  const wentOnAt = useRef(-UNREAD_MS)
  const goOnByItself = () => {
    wentOnAt.current = performance.now()
    next()
  }
  useDelay(goOnByItself, feedback && !waits ? pause : null)

  function fail(missed: ReciteItem, reason?: 'peek') {
    progress.settle(missed, false, reason)
    if (misses.some((miss) => itemKeyOf(miss.item) === itemKeyOf(missed))) return
    change({ misses: [...misses, { item: missed, typed: input, reason }] })
  }

  return {
    ...state,
    items,
    item,
    waits,
    next,
    restart: () => change(FRESH),
    retryMisses: () => change({ ...FRESH, retryList: misses.map((miss) => miss.item) }),
    type: (text: string) => change({ input: text }),
    toggleHint: () => change({ isHintShown: !state.isHintShown }),
    submit() {
      if (!item || feedback) return
      // This Enter was to leave the item before, which went by itself a moment ago.
      if (!input && performance.now() - wentOnAt.current < UNREAD_MS) return
      const ok = isRightAnswer(item, input)
      const locked = ok && progress.lockLeft(item, Date.now()) > 0
      change({ feedback: { ok, typed: input, locked } })
      if (ok && !locked) progress.settle(item, true)
      else fail(item, locked ? 'peek' : undefined)
    },
    skip() {
      if (!item || feedback) return
      fail(item)
      next()
    },
  }
}
