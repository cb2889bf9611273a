import { useRef, useState } from 'react'
import type { ExamPaperKind } from '#domain/examPapers.ts'
import { isReplyLost } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { ApiError } from '#service/apiError.ts'
import { isPreprocessRejection, rejectedPagesOf } from '../photos/pageVerdicts.ts'
import { pagesToSend } from '../photos/pickedPhotos.ts'
import { usePickedPhotos } from '../photos/usePickedPhotos.ts'
import {
  type DuplicateMaterialInfo,
  duplicateOf,
  progressAfterCreation,
  type RememberedRequest,
  uploadRequestId,
} from './uploadRules.ts'

export interface UploadHost {
  studentId: string
  kind: ExamPaperKind
  /** Asks for the list to be loaded again. */
  onCreated: (paperId?: string) => Promise<unknown>
  /** Hands over the paper whose analysis was started. */
  onDone: (paperId: string) => Promise<unknown>
}

interface UploadForm {
  subject: string
  title: string
  note: string
  pageLimit: number
  /** Saves what the marking is to know beforehand. */
  flushHabit: () => Promise<void>
}

const NO_ANSWER =
  '网络中断，这次上传**可能已经成功**。已刷新列表：如果列表里出现一份「待识别」的卷，直接点开它就能继续识别，不要重传。'

/** The road of one upload, from picked photos to the paper whose analysis runs. */
export function usePaperUpload({ studentId, kind, onCreated, onDone }: UploadHost, form: UploadForm) {
  const action = useAction(studentId)
  const setError = (message: string | null) => action.tell(message, 'bad')
  const photos = usePickedPhotos(form.pageLimit, setError)
  const [progress, setProgress] = useState('')
  const [forceAllowed, setForceAllowed] = useState(false)
  const [duplicate, setDuplicate] = useState<DuplicateMaterialInfo | null>(null)
  const request = useRef<RememberedRequest>(null)
  const latest = useLatest()
  const isHomework = kind === 'homework'
  const reloadList = (paperId?: string) => onCreated(paperId).catch(() => {})

  async function startAndHandOver(paperId: string, isShown: () => boolean) {
    const { accepted, alreadyRunning } = await examPapersApi.startAnalyze(studentId, paperId, {
      allowAutoSubject: true,
    })
    setProgress('')
    if (!accepted && !alreadyRunning) setError('没能启动识别，请回到列表点「识别 / 查看」重试。')
    // Who has closed the card meanwhile is at something else, perhaps at the next upload.
    await (isShown() ? onDone(paperId) : reloadList(paperId))
  }

  function submitPaperUpload(force = false, forcePages?: number[], replacePaperId?: string) {
    if (photos.picked.length === 0) return setError(isHomework ? '请先选择作业照片' : '请先选择手写题照片')
    const [subject, title, note] = [form.subject, form.title, form.note].map((text) => text.trim() || undefined)
    const fields = { kind, subject, title, note }
    let unanswered = false

    const work = async () => {
      const isShown = latest()
      setForceAllowed(false)
      setDuplicate(null)
      request.current = uploadRequestId(request.current, photos.picked, fields)
      if (isHomework) await form.flushHabit()
      setProgress('正在上传并检查照片…')
      const pages = await pagesToSend(photos.picked)
      let paperId: string | undefined
      try {
        const created = await examPapersApi.create(studentId, {
          ...fields,
          pages,
          force,
          forcePages,
          clientRequestId: request.current.id,
          ...(replacePaperId ? { replacePaperId } : { duplicatePolicy: 'ask' }),
        })
        paperId = created.paperId
        setProgress(progressAfterCreation(created, isHomework))
        await startAndHandOver(paperId, isShown)
      } catch (failure) {
        unanswered = !(failure instanceof ApiError) || isReplyLost(failure)
        if (unanswered || paperId) reloadList(paperId)
        throw failure
      }
    }

    action.run(work, {
      failed: (reason, failure) => (duplicateOf(failure) ? null : unanswered ? NO_ANSWER : reason),
      onFailed: (failure) => {
        setProgress('')
        setDuplicate(duplicateOf(failure))
        if (!isPreprocessRejection(failure)) return
        photos.setVerdicts(rejectedPagesOf(failure))
        setForceAllowed(failure.details?.canForce === true)
      },
    })
  }

  function reuseUploadedPaper() {
    if (!duplicate?.paperId) return
    setDuplicate(null)
    setProgress(isHomework ? '正在提交判卷：沿用已经上传好的照片…' : '正在提交识别：沿用已经上传好的照片…')
    action.run(() => startAndHandOver(duplicate.paperId, latest()), {
      fallback: '启动识别失败',
      onFailed: () => setProgress(''),
    })
  }

  return {
    photos,
    busy: action.busy(),
    error: action.notice?.text,
    progress,
    forceAllowed,
    duplicate,
    dismissDuplicate: () => setDuplicate(null),
    submitPaperUpload,
    reuseUploadedPaper,
  }
}
