/*
 * Remembers which grammar points are open and what has been loaded for them, in two separate
 * states. Closing a point takes it off the first list and leaves its detail in the second, so
 * opening it again shows the old detail at once while load asks for a fresh one.
 */
import { useState } from 'react'
import { ensureExamModes } from '#capability/examModes.loader.ts'
import { errorText } from '#kit/data/errorText.ts'
import { type GrammarPointDetail, specialTrainingApi } from '#service/api/specialTrainingApi.ts'

export type DetailState =
  { status: 'loading' } | { status: 'ok'; detail: GrammarPointDetail } | { status: 'error'; message: string }

export type OpenPoints = ReturnType<typeof useOpenPoints>

/** Kept above the rows, since a detail outlives its row: closed, searched away or in another branch. */
export function useOpenPoints(studentId: string | null) {
  const [opened, setOpened] = useState<readonly string[]>([])
  const [details, setDetails] = useState<Partial<Record<string, DetailState>>>({})

  function load(reqId: string) {
    // Builds on the latest state, since answers for several points may arrive in any order and
    // must not wipe each other out.
    const put = (state: DetailState) => setDetails((before) => ({ ...before, [reqId]: state }))
    if (details[reqId]?.status !== 'ok') put({ status: 'loading' })
    // Not waited for: the detail is shown without the modes until they are ready.
    ensureExamModes([reqId])
    specialTrainingApi.englishGrammarPoint(reqId, studentId).then(
      (detail) => put({ status: 'ok', detail }),
      (failure) => put({ status: 'error', message: errorText(failure, '网络错误') }),
    )
  }

  function toggle(reqId: string) {
    if (opened.includes(reqId)) return setOpened(opened.filter((other) => other !== reqId))
    setOpened([...opened, reqId])
    load(reqId)
  }

  return { load, toggle, stateOf: (reqId: string) => (opened.includes(reqId) ? details[reqId] : undefined) }
}
