import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLatest } from '#kit/data/latest.ts'
import { examPapersApi, type PaperAnalysisStatus } from '#service/api/examPapersApi.ts'
import { type Progress, resultNotice } from './analysisRun.ts'

const POLL_MS = 2000
const RETRY_MS = 5000
const RETRIES = 6

interface Watched {
  studentId: string
  paperId: string
  isAnalyzing: boolean
  /** Loads the paper again and tells whether that went well. */
  refresh: () => Promise<boolean>
  setNotice: (text: string) => void
  setError: (text: string) => void
}

/** Follows a paper's analysis to its end. Each answer decides when to ask next, which a steady beat could not. */
export function usePollAnalysis({ studentId, paperId, isAnalyzing, refresh, setNotice, setError }: Watched) {
  const [following, setFollowing] = useState(false)
  const [progress, setProgress] = useState<Progress | null>(null)
  const [fallback, setFallback] = useState<string | null>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useLatest()

  function takeEnd({ awaitingFallback, error, result, status }: PaperAnalysisStatus) {
    setFollowing(false)
    setFallback(awaitingFallback ? error || '整卷识别没有成功' : null)
    if (awaitingFallback) return
    if (error) return setError(error)
    const notice = resultNotice(result)
    if (notice) setNotice(notice)
    if (status === 'failed') setError('识别失败，可以稍后重试。')
  }

  async function pollAnalysisStatus(failures = 0): Promise<void> {
    clearTimeout(timer.current)
    const isLatest = latest()
    const askAgain = (ms: number, failed: number) => {
      timer.current = setTimeout(() => pollAnalysisStatus(failed), ms)
    }
    const status = await examPapersApi.analyzeStatus(studentId, paperId).catch(() => null)
    if (!isLatest()) return
    if (status) {
      setProgress(status)
      if (status.running) return askAgain(POLL_MS, 0)
      takeEnd(status)
      // The step has only succeeded once the paper's conclusions are here too.
      if (status.awaitingFallback || (await refresh()) || !isLatest()) return
    }
    if (failures < RETRIES) return askAgain(RETRY_MS, failures + 1)
    setFollowing(false)
    // The paper may be finished by now; a turning spinner would say otherwise.
    setProgress(null)
    setError('查不到处理进度（网络或服务异常）。任务可能仍在后台跑，稍后刷新页面看看结果是否已经出来。')
  }

  /** From now on, showing `first` until the first answer comes. */
  function follow(first?: Progress) {
    setFollowing(true)
    setFallback(null)
    if (first) setProgress(first)
    pollAnalysisStatus()
  }

  function stop() {
    clearTimeout(timer.current)
    latest.cancel()
    setFollowing(false)
    setProgress(null)
  }

  const followLoaded = useEffectEvent(() => follow())
  useEffect(() => {
    if (isAnalyzing) followLoaded()
  }, [isAnalyzing])
  useEffect(() => () => clearTimeout(timer.current), [])

  return { following, progress, fallback, follow, stop, dropFallback: () => setFallback(null) }
}
