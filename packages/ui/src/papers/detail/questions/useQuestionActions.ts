import { type Action, useAction } from '#kit/data/useAction.tsx'
import { examPapersApi, type PaperQuestionRow } from '#service/api/examPapersApi.ts'
import type { QuestionState, Reload } from './questionState.ts'
import { type Report, reanalyzeReport, rescanReport, skippedMessage } from './rejudgeMessages.ts'

export interface QuestionReport extends Report {
  q: PaperQuestionRow
}

interface Acted {
  studentId: string
  paperId: string
  q: PaperQuestionRow
  state: QuestionState
  /** Loads the paper again. It never fails, so an action is reported by its own answer alone. */
  onRevised: Reload
  /** What was done to the question, told just before the paper shows it. */
  onReport?: (report: QuestionReport) => void
  enterSession: () => void
}

export type QuestionActions = ReturnType<typeof useQuestionActions>

/** Each kind of action has its own message, and stays busy until the paper shows what it did. */
export function useQuestionActions({ studentId, paperId, q, state, onRevised, onReport, enterSession }: Acted) {
  const main = useAction()
  const rescan = useAction()
  const reanalysis = useAction()
  const appeal = useAction()

  /** What was done without our hearing of it has to show, or it would be done and paid a second time. */
  const showIfDone = () => void onRevised({ quietly: true })

  const report = (action: Action, fallback: string, work: () => Promise<Report>) =>
    action.run(
      async () => {
        const done = await work()
        action.tell(done.text, done.bad ? 'bad' : 'info')
        if (!done.recorded) return
        onReport?.({ q, ...done })
        await onRevised()
      },
      { fallback, onLost: showIfDone },
    )

  async function generate(): Promise<boolean> {
    const made = await examPapersApi.generateRemediation(studentId, paperId, { questionIds: [q.id], force: true })
    const skipped = made?.skipped?.find(({ questionId }) => String(questionId) === String(q.id))
    if (skipped) main.tell(skippedMessage(skipped.reason), 'bad')
    await onRevised()
    return !skipped
  }

  function startRemediationPractice() {
    if (state.hasVariant && !state.needsNewVariant) return enterSession()
    main.run(generate, {
      id: 'practice',
      fallback: '生成失败',
      onDone: (isMade) => isMade && enterSession(),
      onLost: showIfDone,
    })
  }

  const reviseQuestionOutcome = (outcome: 'correct' | 'wrong' | 'blank') =>
    report(main, '改判失败', async () => {
      const revised = await examPapersApi.revise(studentId, q.id, { outcome })
      return { text: revised?.reqBackfilled ? '已顺带补上这道题的课标归属' : '', recorded: true }
    })

  function dropMainError() {
    if (main.notice?.tone === 'bad') main.tell(null)
  }

  function rescanQuestionAnswer() {
    dropMainError()
    report(rescan, '重新识别失败', () => examPapersApi.rescanQuestion(studentId, q.id).then(rescanReport))
  }

  function reanalyzeOneQuestion() {
    dropMainError()
    report(reanalysis, '重新分析失败', () => examPapersApi.reanalyzeQuestion(studentId, q.id).then(reanalyzeReport))
  }

  const submitAppeal = (typed: string) =>
    report(appeal, '提交申诉失败', async () => {
      const note = typed.trim()
      const sent = await examPapersApi.appealQuestion(studentId, q.id, note ? { note } : {})
      const text = sent?.alreadyPending
        ? '这条申诉已经在等家长确认了 —— 家长确认后这题会自动算做对。'
        : '已告诉家长。家长确认后这题才算做对；在那之前它仍是错题。'
      return { text, recorded: true }
    })

  const decideQuestionAppeal = (decision: 'approve' | 'reject') =>
    report(appeal, '处理失败', async () => {
      const { outcome } = await examPapersApi.decideAppeal(studentId, q.id, { decision })
      const approved =
        outcome === 'correct'
          ? '已同意 —— 这题现在算做对，整卷统计已重算。'
          : `已同意，但这题最终结论是「${outcome}」。`
      return { text: decision === 'approve' ? approved : '已确认这题还是错的，原判不变。', recorded: true }
    })

  const withdrawAppeal = () =>
    report(appeal, '撤回失败', async () => {
      await examPapersApi.revokeAppeal(studentId, q.id)
      return { text: '已撤回这条申诉，这题仍是错题。', recorded: true }
    })

  return {
    main,
    rescan,
    reanalysis,
    appeal,
    startRemediationPractice,
    reviseQuestionOutcome,
    rescanQuestionAnswer,
    reanalyzeOneQuestion,
    submitAppeal,
    decideQuestionAppeal,
    withdrawAppeal,
  }
}
