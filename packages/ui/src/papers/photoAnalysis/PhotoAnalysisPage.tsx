import { useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { failureMessage, inPlainWords, isReplyLost } from '#kit/data/errorText.ts'
import { useActiveKid } from '#kit/data/pupil.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import { homeworkPhotosApi } from '#service/api/homeworkPhotosApi.ts'
import { useAuth } from '#service/session.tsx'
import { readable } from '#service/unreadable.ts'
import { unsentQuestion } from '../uploadTexts.ts'
import { HistoryCard } from './HistoryCard.tsx'
import styles from './PhotoAnalysis.module.css'
import { forgetRetry, noteRetry } from './retryTime.ts'
import { PhotoTaskView } from './task/PhotoTaskView.tsx'
import type { PendingPhoto } from './tray.ts'
import { UploadCard } from './UploadCard.tsx'
import { useOpenTask } from './useOpenTask.ts'

export { hwMarkClass } from './vocabulary.ts'

type Role = 'student' | 'parent'

const RECOGNISED = '识别完成（整页题目已全部识别）。界面默认只列出错题，请逐块校对文字（校对后才判定）'

export function PhotoAnalysisPage({ role }: { role: Role }) {
  const { isParent, studentId: ownId } = useAuth()
  const { kid, loading, error, reload } = useActiveKid()
  const studentId = isParent ? kid?._id : ownId
  if (studentId) return <PhotoAnalysis key={studentId} role={role} studentId={studentId} />
  if (loading) return <LoadingState />
  return error ? <LoadErrorState message={error} onRetry={reload} /> : <LoadErrorState message="请先选择学生" />
}

async function loadOverview(studentId: string) {
  const [availability, tasks] = await Promise.all([
    homeworkPhotosApi.availability(studentId),
    homeworkPhotosApi.listTasks(studentId, 30).then(readable),
  ]).catch((failure) => Promise.reject(new Error(failureMessage(failure, '加载失败'))))
  return { availability, tasks: tasks ?? [] }
}

function PhotoAnalysis({ role, studentId }: { role: Role; studentId: string }) {
  const overview = useAsyncData(() => loadOverview(studentId), [studentId])
  const action = useAction(studentId)
  const task = useOpenTask(studentId, action)
  const [confirm, confirmation] = useConfirm(studentId)
  const [tray, setTray] = useState<PendingPhoto[]>([])
  useUnsaved({
    record: null,
    dirty: tray.length > 0,
    draft: tray.map(({ id }) => id),
    question: unsentQuestion(tray.length),
  })
  /** The band's text for a task whose photos arrived but weren't recognised; while it stands, it offers the retry. */
  const [unread, setUnread] = useState<{ taskId: string; text: string } | null>(null)

  const refresh = async (taskId: string) => {
    const isLoaded = await task.refresh(taskId)
    overview.refresh()
    return isLoaded
  }

  const read = (taskId: string) => homeworkPhotosApi.analyze(studentId, taskId)
  const readAgain = (taskId: string) => {
    noteRetry(taskId)
    return read(taskId)
  }
  const recognise = (taskId: string, id: 'analyze' | 'retry', reading?: ReturnType<typeof read>) =>
    action.run(() => reading ?? readAgain(taskId), {
      id,
      fallback: id === 'retry' ? '重试失败' : '识别失败',
      failed: (reason) => {
        const text = id === 'retry' ? reason : `照片已上传，但识别没有完成：${reason}`
        setUnread({ taskId, text })
        return text
      },
      onDone: ({ failedPages }) => {
        if (failedPages?.length) action.tell(`仍有 ${failedPages.length} 页识别失败,可再试`, 'warn')
        else action.tell(id === 'retry' ? '识别完成' : RECOGNISED)
      },
      onFailed: (failure) => isReplyLost(failure) || forgetRetry(taskId),
      onSettled: () => refresh(taskId),
    })

  /** Photos that were sent without a reply, and the tasks that there were before. */
  const unanswered = useRef<{ photos: PendingPhoto[]; known: string[] }>(null)
  /** The task that they have become all the same. */
  const findUnanswered = async () => {
    if (!unanswered.current) return
    const { photos, known } = unanswered.current
    const tasks = (await homeworkPhotosApi.listTasks(studentId, 30)) ?? []
    const task = tasks.find(
      ({ id, status, pageCount }) => status === 'pending' && pageCount === photos.length && !known.includes(id),
    )
    return task && { photos, taskId: task.id, pageCount: task.pageCount, ocrModel: undefined }
  }
  const send = async () => {
    const known = overview.current?.tasks.map(({ id }) => id) ?? []
    try {
      const pages = tray.map(({ dataUrl }) => dataUrl)
      return { photos: tray, ...(await homeworkPhotosApi.createTask(studentId, pages)) }
    } catch (failure) {
      if (!isReplyLost(failure)) throw failure
      unanswered.current = { photos: tray, known }
      const found = await findUnanswered().catch(() => null)
      if (!found) throw failure
      return found
    }
  }
  // Once the task exists the photos have left the tray, whatever follows: sent again they would be paid twice.
  const upload = async () => {
    const { photos, ...created } = (await findUnanswered()) ?? (await send())
    unanswered.current = null
    setTray((before) => before.filter((photo) => !photos.includes(photo)))
    // Begun here, since nobody else begins it when the page was left or another child chosen meanwhile.
    const reading = read(created.taskId)
    reading.catch(() => {})
    return { ...created, reading }
  }
  const start = () =>
    action.run(upload, {
      id: 'upload',
      fallback: '上传失败',
      onDone: ({ taskId, pageCount, ocrModel, reading }) => {
        task.open(taskId)
        recognise(taskId, 'analyze', reading)
        action.tell(`已上传 ${pageCount} 张，正在识别…${ocrModel ? `（识别模型：${ocrModel}）` : ''}`, 'info')
      },
      onSettled: overview.reload,
    })

  const remove = async (taskId: string) => {
    if (!(await confirm('确定删除这次拍照分析?\n照片会被物理清除;分析结论仍保留在「错题本」中。'))) return
    action.run(() => homeworkPhotosApi.removeTask(studentId, taskId), {
      id: taskId,
      fallback: '删除失败',
      onDone: () => {
        task.close(taskId)
        overview.reload()
      },
      onFailed: overview.refresh,
    })
  }

  if (overview.initialLoading) return <LoadingState />
  if (overview.error && !overview.current) return <LoadErrorState message={overview.error} onRetry={overview.reload} />

  const { notice } = action
  const { shown } = task
  const loadError = task.refreshError ?? overview.error

  return (
    <div className={`page ${styles.page}`}>
      <PageHead
        title={
          <>
            拍照错题分析 <Chip>M56</Chip> <AiGeneratedBadge />
          </>
        }
        note="拍照上传已批改的作业，逐块校对识别文字后才开始判定。判定结果只进「错题本」，不计入掌握度与能力维度。"
      />
      {loadError && <Notice tone="bad">{inPlainWords(loadError)}</Notice>}
      {notice && (
        <Notice key={notice.text} tone={notice.tone} reveal={notice.tone === 'bad'}>
          <span className="row spread">
            {notice.text}
            {notice.text === unread?.text && (
              <Button small disabled={action.busy()} onClick={() => recognise(unread.taskId, 'retry')}>
                重试识别
              </Button>
            )}
          </span>
        </Notice>
      )}
      <UploadCard
        availability={overview.current?.availability}
        tray={tray}
        setTray={setTray}
        action={action}
        onStart={start}
      />
      {shown && (
        <PhotoTaskView
          key={shown.detail.task.id}
          role={role}
          studentId={studentId}
          detail={shown.detail}
          pageIds={shown.pageIds}
          busy={action.busy()}
          onRetry={() => recognise(shown.detail.task.id, 'retry')}
          onRefresh={() => refresh(shown.detail.task.id)}
          onClose={() => task.close(shown.detail.task.id)}
        />
      )}
      {overview.current ? (
        <HistoryCard
          tasks={overview.current.tasks}
          onOpen={(id) => task.open(id, (detail) => detail.task.status === 'awaiting_confirm' && overview.refresh())}
          onRemove={remove}
        />
      ) : (
        <LoadingState />
      )}
      {confirmation}
    </div>
  )
}
