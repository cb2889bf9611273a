import { useMemo } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import type { RowActions } from './PaperRows.tsx'

/** What is done is shown at once; the reload that follows tells its own failure. */
export function useRowActions(
  studentId: string,
  { setData, reload, refresh }: AsyncData<ExamPaper[]>,
  open: RowActions['open'],
) {
  const action = useAction(studentId)
  const [confirm, confirmation] = useConfirm(studentId)
  const { run } = action

  const actions = useMemo((): RowActions => {
    const show = (change: (papers: ExamPaper[]) => ExamPaper[]) => {
      setData(change)
      reload()
    }
    const update = async ({ id }: ExamPaper, fields: Pick<ExamPaper, 'title' | 'kind'>) => {
      await examPapersApi.update(studentId, id, fields)
      show((papers) => papers.map((paper) => (paper.id === id ? { ...paper, ...fields } : paper)))
    }
    // What failed without an answer may have been done all the same.
    const onFailed = () => void refresh()
    return {
      open,
      rename: (paper, title) => update(paper, { title }),
      changeKind: (paper, kind) =>
        run(() => update(paper, { kind }), { id: paper.id, fallback: '改类别失败', onFailed }),
      async remove({ id, title = '' }) {
        if (!(await confirm(`删除「${title}」？照片会被清除，分析结论也不再保留。`))) return
        const onDone = () => show((papers) => papers.filter((paper) => paper.id !== id))
        run(() => examPapersApi.remove(studentId, id), { id, fallback: '删除失败', onDone, onFailed })
      },
    }
  }, [studentId, setData, reload, refresh, run, confirm, open])

  return { actions, action, confirmation }
}
