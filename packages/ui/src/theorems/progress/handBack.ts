import { todayKey } from '#domain/dateKeys.ts'
import { theoremStepsOfLevel } from '#domain/theorems.ts'
import type { PupilId } from '#kit/data/progressCopy.ts'
import type { TheoremProgressEntry } from '#service/api/theoremProgressApi.ts'
import { findTheorem } from '../theoremCatalogue.ts'
import { type TheoremPracticeTicket, takeTheoremPracticeResult } from '../theoremPracticeQueue.ts'
import { advanceTheoremReview, type EntryOrNone, newTheoremEntry } from './ladder.ts'
import { openTheoremVisit, saveTheoremEntry } from './storage.ts'

interface Outcome {
  notice: string
  /** Only after a perfect answer. */
  entry?: TheoremProgressEntry
}

function afterReview({ perfect }: TheoremPracticeTicket, before: EntryOrNone): Outcome {
  if (!perfect) return { notice: '这次没到满分 —— 验收没过，下次还是它，可以再练一次。' }
  const entry = advanceTheoremReview(before, todayKey())
  const notice = entry.reviewAt
    ? `验收满分通过 —— 下次复习 ${entry.reviewAt}。`
    : '验收满分通过 —— 这条定理已经练透，不再提醒复习。'
  return { entry, notice }
}

function afterStep(
  { stepKey, stepIndex, perfect }: TheoremPracticeTicket,
  level: string,
  before: EntryOrNone,
): Outcome | null {
  const ladder = theoremStepsOfLevel(level)
  const step = ladder[stepIndex] ?? ladder.find(({ key }) => key === stepKey)
  if (!step) return null
  const named = `第 ${stepIndex + 1} 步「${step.label}」`
  if (!perfect) return { notice: `这次没到满分 —— ${named}还没算完成，可以再练一次。` }

  const today = todayKey()
  const base = before ?? newTheoremEntry(today)
  const passed = base.steps.includes(step.key) ? base : { ...base, steps: [...base.steps, step.key], updatedAt: today }
  if (!ladder.every(({ key }) => passed.steps.includes(key)))
    return { entry: passed, notice: `${named}满分通过 —— 已记为完成。` }
  const entry = advanceTheoremReview(passed, today)
  return { entry, notice: `${named}满分通过 —— 全部步骤练完${entry.reviewAt ? `，下次复习 ${entry.reviewAt}` : ''}。` }
}

/** Takes in how the practice went that was begun on this page. */
export function applyTheoremPracticeResult(
  studentId: PupilId,
  openTheorem: (theoremId: string) => void,
  showNotice: (text: string, isPassed: boolean) => void,
  visit = openTheoremVisit(studentId),
): void {
  const ticket = takeTheoremPracticeResult(studentId)
  const theorem = findTheorem(ticket?.theoremId)
  if (!ticket || !theorem) return
  const before = visit.read()[theorem.id]
  const outcome = ticket.stepKey ? afterStep(ticket, theorem.level, before) : afterReview(ticket, before)
  if (!outcome) return
  openTheorem(theorem.id)
  showNotice(outcome.notice, Boolean(outcome.entry))
  if (outcome.entry) saveTheoremEntry(studentId, theorem.id, outcome.entry, visit)
}
