export interface StepFailure {
  rule: string
  message: string
}

export interface StepCheckResult {
  ok: boolean
  failed: StepFailure[]
  /** What the structure rules leave to the evaluation; it neither passes nor fails a step. */
  notCovered: string[]
}

export const stepFailure = (rule: string, message: string): StepFailure => ({ rule, message })

export const stepResult = (failed: StepFailure[], notCovered: string[] = []): StepCheckResult => ({
  ok: failed.length === 0,
  failed,
  notCovered: [...new Set(notCovered)],
})

export const passResult = (notCovered: string[] = []): StepCheckResult => stepResult([], notCovered)

export const onlyFailure = (rule: string, message: string): StepCheckResult => stepResult([stepFailure(rule, message)])

export const mergeResults = (results: StepCheckResult[]): StepCheckResult =>
  stepResult(
    results.flatMap(({ failed }) => failed),
    results.flatMap(({ notCovered }) => notCovered),
  )

/** A condition, and the failure that it means. */
type Row = [isBreached: unknown, rule: string, message: string]

export const breaches = (...rows: Row[]): StepFailure[] =>
  rows.filter(([isBreached]) => isBreached).map(([, rule, message]) => stepFailure(rule, message))
