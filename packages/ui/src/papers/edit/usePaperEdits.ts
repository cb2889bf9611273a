import { useRef, useState } from 'react'
import { EXAM_PAPER_MAX_PAGES } from '#domain/examPapers.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { isPreprocessRejection, rejectedPagesOf } from '../photos/pageVerdicts.ts'
import { pagesToSend } from '../photos/pickedPhotos.ts'
import { usePickedPhotos } from '../photos/usePickedPhotos.ts'
import { unsentQuestion } from '../uploadTexts.ts'
import { appendedSentence, savedSentence } from './editSentences.ts'

export interface PaperEditHost {
  studentId: string
  paper: ExamPaper
  /** Loads the paper again. */
  onSaved: () => Promise<unknown>
  /** Starts the analysis again and follows it. */
  onReanalyze: () => Promise<unknown>
}

/** Everything that the edit drawer remembers and does; it outlasts the drawer's closing. */
export function usePaperEdits({ studentId, paper, onSaved, onReanalyze }: PaperEditHost) {
  const stored = { note: paper.note ?? '', title: paper.title ?? '', subject: paper.subject ?? '' }
  const drafts = {
    note: useDraft(stored.note, paper.id),
    title: useDraft(stored.title, paper.id),
    subject: useDraft(stored.subject, paper.id),
  }
  const changedFields = (['note', 'title', 'subject'] as const).filter(
    (name) => drafts[name].draft.trim() !== stored[name],
  )
  const action = useAction(paper.id)
  const setError = (text: string | null) => action.tell(text, 'bad')
  const [forceAllowed, setForceAllowed] = useState(false)
  const analysedAt = paper.analysis?.generatedAt ?? ''
  /** What was last done here, and the analysis that it came after: the next one makes what it says to do untrue. */
  const [told, setTold] = useState<{ text: string | null; analysedAt: string }>()
  const setMessage = (text: string | null) => setTold({ text, analysedAt })
  /** The analysis that a change made here came after; the next one takes the change in. */
  const [outdated, setOutdated] = useState<string | null>(null)
  const pageCount = paper.pageCount ?? 0
  const room = Math.max(0, EXAM_PAPER_MAX_PAGES - pageCount)
  const photos = usePickedPhotos(room, setError)
  const newCount = photos.picked.length

  /** What failed may have been done all the same. */
  const readAgain = () => void onSaved().catch(() => {})

  const saving = useRef<Promise<boolean>>(null)
  async function savePaperEdits(): Promise<boolean> {
    // Whoever leaves in the middle of a save waits for that one.
    if (saving.current) return saving.current
    if (changedFields.length === 0) {
      setError(null)
      setMessage('文字没有改动')
      return true
    }
    const fields = Object.fromEntries(changedFields.map((name) => [name, drafts[name].draft.trim()]))
    const work = async () => {
      setMessage(null)
      const answer = await examPapersApi.update(studentId, paper.id, fields)
      setMessage(savedSentence(answer, fields.subject))
      setOutdated(answer.analysisStale ? analysedAt : null)
      const subject = answer.subject || drafts.subject.draft
      drafts.subject.set(subject)
      drafts.subject.markSaved(subject)
      for (const { draft, markSaved } of [drafts.note, drafts.title]) markSaved(draft)
      await onSaved()
    }
    saving.current = action.run(work, { id: 'write', fallback: '保存失败', onLost: readAgain })
    const isSaved = await saving.current
    saving.current = null
    return isSaved
  }

  const texts = { note: drafts.note.draft, title: drafts.title.draft, subject: drafts.subject.draft }
  useUnsaved({
    record: `papers.${studentId}.${paper.id}`,
    dirty: changedFields.length > 0,
    draft: texts,
    stored,
    restore(kept) {
      for (const name of ['note', 'title', 'subject'] as const) drafts[name].set(kept[name])
    },
    save: savePaperEdits,
  })
  useUnsaved({
    record: null,
    dirty: newCount > 0 || photos.preparing,
    draft: photos.picked.map(({ id }) => id),
    question: unsentQuestion(newCount),
  })

  async function appendPickedPages(force = false, forcePages?: number[]): Promise<boolean> {
    if (newCount === 0) return true
    const work = async () => {
      setMessage(null)
      setForceAllowed(false)
      const answer = await examPapersApi.appendPages(
        studentId,
        paper.id,
        await pagesToSend(photos.picked),
        force,
        forcePages,
      )
      photos.clear()
      await afterPageChange(appendedSentence(answer))
    }
    const onFailed = (failure: unknown) => {
      if (!isPreprocessRejection(failure)) return
      setForceAllowed(failure.details?.canForce === true)
      photos.setVerdicts(rejectedPagesOf(failure))
    }
    return action.run(work, { id: 'write', fallback: '追加失败', onFailed, onLost: readAgain })
  }

  async function afterPageChange(sentence: string) {
    setError(null)
    setForceAllowed(false)
    setMessage(sentence)
    setOutdated(analysedAt)
    await onSaved()
  }

  return {
    ...drafts,
    photos,
    pageCount,
    room,
    message: told?.analysedAt === analysedAt ? told.text : null,
    forceAllowed,
    error: action.notice?.text,
    busy: action.busy('write'),
    textsChanged: changedFields.length > 0,
    stale: outdated === analysedAt || Boolean(paper.analysisStale),
    appendPickedPages,
    afterPageChange,
    pageChangeFailed(text: string) {
      setMessage(null)
      setError(text)
      // A page that is gone would refuse every further change.
      readAgain()
    },
    pick(files: File[]) {
      setMessage(null)
      photos.pick(files)
    },
    async saveOnly() {
      if (!(await savePaperEdits()) || newCount === 0) return
      setMessage(
        `文字已保存；但 ${newCount} 张新照片还没上传 —— 点上面「上传这 ${newCount} 张」，或直接点右下「上传 ${newCount} 张并重新分析」。`,
      )
    },
    async saveAndReanalyze() {
      if ((await savePaperEdits()) && (await appendPickedPages())) await action.run(onReanalyze, { id: 'analysis' })
    },
  }
}
