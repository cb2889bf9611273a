import { useCallback, useState } from 'react'
import { EXAM_PAPER_KIND_LABELS, type ExamPaperKind } from '#domain/examPapers.ts'
import { writeErrorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { hasUnsaved, settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { paperKindOf } from '../paperKinds.ts'
import { leavingMessage, startFailureMessage } from './analysisRun.ts'
import { splitNotice, splitQuestion } from './notices/noticeTexts.ts'
import type { Reload } from './questions/questionState.ts'
import { usePollAnalysis } from './usePollAnalysis.ts'

export interface Leaving {
  /** Back to the list, which shows the message, and the named paper as being analysed. */
  onBack: (message?: string, restartedPaperId?: string) => void
  /** A start that was sent while leaving has failed. */
  onBackgroundFail: (message: string) => void
}

export type PaperActions = ReturnType<typeof usePaperActions>

/** All that is done to a paper as a whole, one thing at a time, and what there is to say about it. */
export function usePaperActions(
  studentId: string,
  paper: ExamPaper,
  refresh: () => Promise<boolean>,
  { onBack, onBackgroundFail }: Leaving,
) {
  const paperId = paper.id
  const isHomework = paperKindOf(paper) === 'homework'
  const [error, setError] = useState('')
  const [notice, setNotice] = useState('')
  const [isOutdated, setOutdated] = useState(false)
  const [hasLeft, setLeft] = useState(false)
  const [confirm, confirmation] = useConfirm()
  const action = useAction()
  const isAnalyzing = paper.status === 'analyzing'
  const run = usePollAnalysis({ studentId, paperId, isAnalyzing, refresh, setNotice, setError })

  /** Never fails: what was done before it stays done, and a failed reload has a notice of its own. */
  const reload = useCallback<Reload>(
    async (how) => {
      const isFresh = await refresh()
      if (isFresh || !how?.quietly) setOutdated(!isFresh)
    },
    [refresh],
  )
  /** After a save in the drawer: beside its success an earlier failure would read like its own. */
  const reloadSaved = () => {
    setError('')
    return reload()
  }

  async function act<T>(fallback: string, work: () => Promise<T>, onDone?: (result: T) => void) {
    setError('')
    const failed = (reason: string) => {
      setError(reason)
      return null
    }
    // It may have been done all the same: an analysis that has begun is then followed.
    const onLost = () => void reload({ quietly: true })
    await action.run(work, { fallback, failed, onDone, onLost })
  }

  async function startPaperAnalysis(options: { reExtract?: boolean; leaveAfterStart?: boolean } = {}) {
    const reExtract = options.reExtract === true
    if (options.leaveAfterStart) {
      setLeft(true)
      if (hasUnsaved() && !(await settleUnsaved())) return setLeft(false)
    }
    const allowAutoSubject = paper.subjectSource === 'pending' || !paper.subject?.trim()
    const send = () => examPapersApi.startAnalyze(studentId, paperId, { reExtract, allowAutoSubject })
    setNotice('')
    run.stop()
    if (options.leaveAfterStart) {
      send().catch((failure) => onBackgroundFail(startFailureMessage(isHomework, writeErrorText(failure, '提交失败'))))
      return onBack(leavingMessage(isHomework, reExtract), paperId)
    }
    await act('启动处理失败', send, (started) => {
      if (started?.alreadyRunning) setNotice('已经有一单在处理中 —— 这里直接接着看进度，不会重复扣识别费。')
      run.follow({ phase: 'extract', running: true, reExtract, elapsedMs: 0, pagesDone: 0, pagesTotal: 0 })
    })
  }

  async function redoEverything() {
    const question = isHomework
      ? '按当前规则，对这份作业重新做所有处理？\n\n会把全部照片重新送识别（会再花一次识别费），再重新解一遍题、重新判一遍对错。\n你之前人工改过的判定会保留。'
      : '按当前规则，对这份手写题重新做所有处理？\n\n会把全部照片重新送识别（会再花一次识别费），再重新判一遍对错。\n你之前人工改过的判定会保留。'
    if (await confirm(question)) startPaperAnalysis({ reExtract: true, leaveAfterStart: true })
  }

  const decideFallback = (decision: 'per_page' | 'abort') =>
    act(
      '操作失败，请刷新页面后重试',
      () => examPapersApi.confirmExtractFallback(studentId, paperId, decision),
      () => {
        if (decision === 'per_page') return run.follow()
        run.dropFallback()
        setError('已放弃这次识别。可以换张更清楚的照片重新上传，或改天再试。')
        reload()
      },
    )

  const changePaperKind = (kind: ExamPaperKind) =>
    act('改类别失败', async () => {
      await examPapersApi.update(studentId, paperId, { kind })
      await reload()
      setNotice(`已改成「${EXAM_PAPER_KIND_LABELS[kind]}」。类别变了，结论要重新分析才按新口径算。`)
    })

  async function splitOtherSubjects() {
    const others = paper.subjectGroups?.others ?? []
    const pageIds = others.flatMap((group) => group.pageIds ?? [])
    if (pageIds.length === 0 || !(await confirm(splitQuestion(others)))) return
    setNotice('')
    await act('拆分失败', async () => {
      setNotice(splitNotice(await examPapersApi.splitPages(studentId, paperId, pageIds)))
      await reload()
    })
  }

  return {
    busy: hasLeft || run.following || action.busy(),
    error,
    notice,
    isOutdated,
    progress: run.progress,
    fallback: run.fallback,
    confirmation,
    reload,
    reloadSaved,
    startPaperAnalysis,
    redoEverything,
    decideFallback,
    changePaperKind,
    splitOtherSubjects,
  }
}
