import { formatClock } from '#kit/format.ts'
import type { HabitState } from '#kit/forms/useHabitNote.ts'

/** What the line says of the note's use, which is marking in one form and sorting tasks in the other. */
interface HabitWording {
  unwritten: string
  cleared: string
  /** Follows the time of saving. */
  kept: string
}

/** The line under the habit note. */
export function habitStatus({ habit, savedAt, phase, error }: HabitState, wording: HabitWording): string {
  if (phase === 'loading') return '正在读上次写的…'
  if (phase === 'saving') return '正在记…'
  if (phase === 'error') return error || '没能记住，稍后再试'
  if (!habit.trim()) return phase === 'saved' ? wording.cleared : wording.unwritten
  const clock = formatClock(savedAt)
  if (phase === 'saved') return `已记住${clock && ` · ${clock}`} —— ${wording.kept}`
  return clock ? `上次记住 · ${clock}（改完自动更新）` : '改完自动记住'
}
