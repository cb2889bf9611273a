import { useEffect, useMemo, useRef, useState } from 'react'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { isPaperRunning } from '../paperKinds.ts'

const POLL_MS = 6000
const RELOAD_AFTER_RESTART_MS = 1200
/** An analysis can also end between two polls and leave the paper looking as it did. */
const CONFIRMATION_MS = 60_000

/** An analysis that was started here, with the paper as the list knew it then. */
interface Restart {
  before: ExamPaper
  at: number
}

function awaitsConfirmation({ before, at }: Restart, papers: readonly ExamPaper[]): boolean {
  const now = papers.find(({ id }) => id === before.id)
  if (now === before) return true
  if (!now || isPaperRunning(now.status) || Date.now() - at > CONFIRMATION_MS) return false
  return (
    now.status === 'pending' ||
    (now.status === before.status && now.analysis?.generatedAt === before.analysis?.generatedAt)
  )
}

/** A pupil's papers, followed for as long as one of them is being analysed. */
export function usePaperList(studentId: string) {
  const list = useAsyncData(async () => (await examPapersApi.list(studentId)) ?? [], [studentId])
  const [restarts, setRestarts] = useState<Restart[]>([])
  const answered = list.current
  const waiting = restarts.filter((restart) => awaitsConfirmation(restart, answered ?? []))
  if (waiting.length < restarts.length) setRestarts(waiting)

  const papers = useMemo(
    () =>
      (answered ?? []).map(
        (paper): ExamPaper =>
          restarts.some(({ before }) => before.id === paper.id) ? { ...paper, status: 'analyzing' } : paper,
      ),
    [answered, restarts],
  )
  const anyRunning = papers.some(({ status }) => isPaperRunning(status))
  usePoll(() => document.hidden || list.refresh(), anyRunning ? POLL_MS : null)

  const reloadTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(reloadTimer.current), [])

  return {
    list,
    papers,
    anyRunning,
    /** Shows the paper as running until the service says so itself, or says how it ended. */
    noteRestart(paperId: string) {
      const before = answered?.find(({ id }) => id === paperId)
      if (before) setRestarts((others) => [...others, { before, at: Date.now() }])
      clearTimeout(reloadTimer.current)
      reloadTimer.current = setTimeout(list.refresh, RELOAD_AFTER_RESTART_MS)
    },
    /** For the start that was made last, when it turns out to have failed. */
    forgetRestart: () => setRestarts((all) => all.slice(0, -1)),
  }
}
