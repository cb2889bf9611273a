/** Choosing a file takes no longer than this; a later blur has another reason. */
const PICKER_MS = 60_000

let openedAt = Number.NEGATIVE_INFINITY

/** The window of the system's file chooser takes the focus; notes the click that opens it. */
export function noteFilePicker(target: Element): void {
  const control = target.closest('label')?.control ?? target
  if (control instanceof HTMLInputElement && control.type === 'file') openedAt = performance.now()
}

/** Whether the window lost its focus to a file chooser; each opened chooser excuses one blur. */
export function takeFilePicker(): boolean {
  const recent = performance.now() - openedAt <= PICKER_MS
  openedAt = Number.NEGATIVE_INFINITY
  return recent
}
