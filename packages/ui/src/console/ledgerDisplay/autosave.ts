export interface Autosave<T> {
  /** Saves the value once no other has followed for the pause. */
  change(value: T): void
  /** Saves what waits without the pause. */
  flush(): void
}

/** One save is under way at a time, so an older value can't arrive after a newer one. `save` must not fail. */
export function createAutosave<T>(save: (value: T) => Promise<unknown>, pauseMs: number): Autosave<T> {
  let waiting: { value: T; isDue: boolean } | null = null
  let timer: ReturnType<typeof setTimeout> | undefined
  let isSaving = false

  async function sendIfDue() {
    if (isSaving || !waiting?.isDue) return
    const { value } = waiting
    waiting = null
    isSaving = true
    await save(value)
    isSaving = false
    sendIfDue()
  }
  function flush() {
    clearTimeout(timer)
    if (waiting) waiting.isDue = true
    sendIfDue()
  }
  return {
    change(value) {
      clearTimeout(timer)
      waiting = { value, isDue: false }
      timer = setTimeout(flush, pauseMs)
    },
    flush,
  }
}
