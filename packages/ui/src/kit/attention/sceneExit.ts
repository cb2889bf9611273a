let allowed = false

/** Call it just before a page leaves a learning scene on its own: that one exit costs the pupil nothing. */
export function allowNextSceneExit(): void {
  allowed = true
}

/** Whether the exit that is happening was allowed; the allowance is used up. */
export function takeSceneExit(): boolean {
  const taken = allowed
  allowed = false
  return taken
}
