import { useEffect, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import {
  llmPromptLogsApi,
  type PromptLogSummary,
  type QuestionPromptGroup,
  type ScenePromptGroup,
} from '#service/api/llmPromptLogsApi.ts'
import { sceneFailureText } from './promptLogs.ts'

const REFRESH_MS = 10_000

interface Snapshot {
  questions: QuestionPromptGroup[]
  scenes: ScenePromptGroup[]
  /** Of the questions' request, without which nothing is listed. */
  failure?: string
  sceneFailure?: string
  summary?: PromptLogSummary | null
  at?: number
}

/** Never fails: a failure is part of what the page shows, after a quiet refresh too. */
async function readSnapshot(count: number): Promise<Snapshot> {
  const [recent, summary, unscoped] = await Promise.allSettled([
    llmPromptLogsApi.recent(count, 30),
    llmPromptLogsApi.summary(),
    llmPromptLogsApi.unscoped(30, 10, false),
  ])
  if (recent.status === 'rejected') return { questions: [], scenes: [], failure: errorText(recent.reason, '读取失败') }
  return {
    questions: recent.value?.groups ?? [],
    scenes: unscoped.status === 'fulfilled' ? (unscoped.value?.groups ?? []) : [],
    sceneFailure: unscoped.status === 'rejected' ? sceneFailureText(unscoped.reason) : undefined,
    summary: summary.status === 'fulfilled' ? summary.value : null,
    at: Date.now(),
  }
}

/** The log with its newest `count` questions. The summary outlives a failure of these. */
export function usePromptLog(count: number) {
  const { data: snapshot, loading, reload, refresh } = useAsyncData(() => readSnapshot(count), [count])
  const [summary, setSummary] = useState<Snapshot['summary']>(null)
  if (snapshot && !snapshot.failure && snapshot.summary !== summary) setSummary(snapshot.summary)
  return { snapshot, summary, loading, reload, refresh }
}

/** While it is mounted, refreshes at every beat and whenever the operator comes back to the window. */
export function AutoRefresh({ refresh }: { refresh: () => unknown }) {
  usePoll(refresh, REFRESH_MS)
  useEffect(() => {
    const onFocus = () => refresh()
    const onVisibility = () => document.visibilityState === 'visible' && refresh()
    window.addEventListener('focus', onFocus)
    document.addEventListener('visibilitychange', onVisibility)
    return () => {
      window.removeEventListener('focus', onFocus)
      document.removeEventListener('visibilitychange', onVisibility)
    }
  }, [refresh])
  return null
}
