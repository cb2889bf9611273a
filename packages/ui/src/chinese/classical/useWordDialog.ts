import { useCallback, useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { useLatest } from '#kit/data/latest.ts'
import type { ProgressVisit } from '#kit/data/progressVisit.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useTimeIsUp } from '#kit/data/useTimeIsUp.ts'
import { pause } from '#kit/pause.ts'
import { RESULT_BURST_MS } from '#kit/widgets/useResultRun.ts'
import {
  type ClassicalRecallJudgement,
  type ClassicalWordEntry,
  classicalWordsApi,
} from '#service/api/classicalWordsApi.ts'
import type { ClassicalWord } from './catalogue.ts'
import {
  type ClassicalAnswerState,
  type ClassicalRecallState,
  EMPTY_RECALL,
  INITIAL_ANSWER,
} from './dialog/cardStates.ts'
import type { WordDialogProps } from './dialog/WordDialog.tsx'
import type { ClassicalProgress } from './entries.ts'
import { noteAfterRightPick } from './notes.ts'
import { buildUsageQuestion } from './question.ts'
import { recordRecallPass, recordRightAnswer, recordWrongAnswer } from './recording.ts'
import { useReviewIntervalFactor } from './useReviewIntervalFactor.ts'
import { isLockedToday, isReviewDue, isUsageRecalled, isWordLit, nextWordToPractise, usageToOpen } from './wordState.ts'

interface OpenWord {
  word: ClassicalWord
  activeUsage: number | null
  answer: ClassicalAnswerState
  litNote: string
  recall: ClassicalRecallState
  /** The progress before a pick whose verdict isn't shown yet: the new one would lock the card too early. */
  held?: ClassicalProgress
}

const FRESH_CARDS = { answer: INITIAL_ANSWER, recall: EMPTY_RECALL }
const NOT_REACHED: ClassicalRecallJudgement = {
  ok: false,
  reason: 'ai_error',
  message: '网络没通，这次没批上 —— 再试一次（不记录）。',
}

/** The open word and all that the pupil does with it. An answer is recorded even if its dialog is gone by then. */
export function useWordDialog(visit: ProgressVisit<ClassicalWordEntry>, progress: ClassicalProgress, today: string) {
  const { studentId, read, save: saveClassicalProgress } = visit
  const factor = useReviewIntervalFactor(studentId)
  const action = useAction(studentId)
  const latest = useLatest()
  const [open, setOpen] = useState<OpenWord | null>(null)
  const isTimeUp = useTimeIsUp(open?.word)

  const openClassicalWord = useCallback(
    (word: ClassicalWord) => {
      latest.cancel()
      setOpen({ word, activeUsage: usageToOpen(word, read()[word.id], todayKey()), litNote: '', ...FRESH_CARDS })
    },
    [read, latest],
  )
  if (!open) return { openClassicalWord, isTimeUp, dialog: null }

  const { word, activeUsage, answer, recall, litNote, held } = open
  const entry = (held ?? progress)[word.id]
  const question = activeUsage === null ? null : buildUsageQuestion(word.id, activeUsage)
  const change = (part: Partial<OpenWord>) => setOpen((now) => now && { ...now, ...part })

  const closeClassicalWord = () => {
    latest.cancel()
    setOpen(null)
  }

  const submitUsageAnswer = async () => {
    const { picked } = answer
    if (!question || picked === null) return
    const isShown = latest()
    const [before, day] = [read(), todayKey()]
    const isRight = picked === question.answerIndex
    const after = isRight
      ? recordRightAnswer(before, word.id, question.usageIndex, day, factor)
      : recordWrongAnswer(before, word.id, day)
    change({ held: progress })
    saveClassicalProgress(after)
    await pause(RESULT_BURST_MS)
    if (!isShown()) return
    change({
      held: undefined,
      answer: { picked, result: isRight ? 'right' : 'wrong', wasDue: isReviewDue(word, before[word.id], day) },
      litNote: isRight ? noteAfterRightPick(word, before[word.id], after[word.id], day) : '',
    })
  }

  const submitRecall = async () => {
    const text = recall.text.trim()
    if (activeUsage === null || !studentId || !text) return
    const isShown = latest()
    const wasPurple = isUsageRecalled(read()[word.id], activeUsage)
    change({ recall: { ...recall, status: 'pending', wasPurple } })
    const result = await classicalWordsApi
      .recallEvaluate(studentId, word.id, activeUsage, text)
      .catch(() => NOT_REACHED)
    if (result?.ok) {
      const [before, day] = [read(), todayKey()]
      saveClassicalProgress(
        result.passed ? recordRecallPass(before, word.id, activeUsage, day) : recordWrongAnswer(before, word.id, day),
      )
    }
    if (isShown()) change({ recall: { text, status: 'done', result, wasPurple } })
  }

  const isPassed = question !== null && Boolean(entry?.passed.includes(question.usageIndex))
  const dialog: WordDialogProps = {
    word,
    entry,
    today,
    activeUsage,
    question,
    answer,
    litNote,
    studentId,
    recall,
    recallMode: isPassed && isWordLit(word, entry, today) && !isLockedToday(entry, today),
    nextLabel: !isTimeUp && nextWordToPractise(progress, today, word.id) ? '下一个字' : '今天先到这里',
    onPickUsage: (usage) => change({ activeUsage: usage, ...FRESH_CARDS }),
    onPickOption: (picked) => answer.result !== 'right' && change({ answer: { ...answer, picked } }),
    onSubmit: () => void action.run(submitUsageAnswer, { id: 'pick' }),
    onRecallText: (text) => change({ recall: { ...recall, text, status: 'idle', result: null } }),
    onRecallSubmit: () => void action.run(submitRecall, { id: 'recall' }),
    onRecallRetry: () => change({ recall: EMPTY_RECALL }),
    onClose: closeClassicalWord,
    onNext: () => {
      const next = !isTimeUp && nextWordToPractise(read(), todayKey(), word.id)
      if (next) openClassicalWord(next)
      else closeClassicalWord()
    },
  }
  return { openClassicalWord, isTimeUp, dialog }
}
