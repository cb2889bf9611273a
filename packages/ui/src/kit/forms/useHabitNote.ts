import { useCallback, useEffect, useRef, useState } from 'react'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { errorText } from '../data/errorText.ts'

const SAVE_DELAY_MS = 800
const DEFAULT_MAX = 500

export interface HabitState {
  habit: string
  /** The most characters a note may have. */
  max: number
  savedAt: string | null
  phase: 'idle' | 'loading' | 'saving' | 'saved' | 'error'
  error: string | null
}

const EMPTY: HabitState = { habit: '', max: DEFAULT_MAX, savedAt: null, phase: 'idle', error: null }

/** `saving` settles with the last save; who waits for the note waits for it too. */
const noteOf = (studentId: string | null) => ({ studentId, text: '', saved: '', saves: 0, saving: Promise.resolve() })

/** A pupil's note on how they upload papers, saved while it is typed. */
export function useHabitNote(studentId: string | null, enabled = true) {
  const [state, setState] = useState(EMPTY)
  const change = useCallback((part: Partial<HabitState>) => setState((now) => ({ ...now, ...part })), [])
  /** What is shown and what the backend has, for the pupil in view. */
  const note = useRef(noteOf(studentId))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  /** Saves a note for the pupil it was typed for, even when another one is in view by now. */
  const save = useCallback((): Promise<void> => {
    clearTimeout(timer.current)
    const target = note.current
    const { studentId: owner, text, saved: before } = target
    if (!owner || text.trim() === before.trim()) return target.saving
    const run = ++target.saves
    const isShown = () => note.current === target && run === target.saves
    // Already now: who takes the change back while it is under way has something to save again.
    target.saved = text
    change({ phase: 'saving', error: null })
    target.saving = examPapersApi.saveHabit(owner, text).then(
      (answer) => {
        if (!isShown()) return
        target.saved = answer.habit
        change({ phase: 'saved', savedAt: answer.savedAt ?? null })
      },
      (failure) => {
        if (!isShown()) return
        target.saved = before
        change({ phase: 'error', error: errorText(failure, '没能记住，稍后再试') })
      },
    )
    return target.saving
  }, [change])

  useEffect(() => {
    void save()
    const target = noteOf(studentId)
    note.current = target
    setState(EMPTY)
    if (!enabled || !studentId) return
    change({ phase: 'loading' })
    examPapersApi.habit(studentId).then(
      ({ habit, savedAt, max }) => {
        if (note.current !== target) return
        target.saved = habit
        // Who types faster than the note arrives keeps what was typed.
        const typed = target.text !== ''
        if (!typed) target.text = habit
        setState((now) => ({
          ...now,
          habit: target.text,
          savedAt: savedAt ?? null,
          max: max && max > 0 ? max : DEFAULT_MAX,
          phase: typed ? now.phase : 'idle',
        }))
      },
      () => {
        if (note.current === target) change({ phase: 'idle' })
      },
    )
  }, [studentId, enabled, change, save])
  useEffect(() => () => void save(), [save])

  const onChange = (text: string) => {
    const kept = text.slice(0, state.max)
    note.current.text = kept
    change({ habit: kept, phase: 'idle', error: null })
    clearTimeout(timer.current)
    timer.current = setTimeout(save, SAVE_DELAY_MS)
  }

  return { ...state, onChange, flush: save }
}
