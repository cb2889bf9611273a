import type { ErrorAnalysis } from '#service/api/attemptsApi.ts'
import { errorCauseOf } from '../verdict/verdictTexts.ts'

const MOST_SECONDARY_CAUSES = 2

/** The error analysis after the pupil has named another cause; it keeps what was said before. */
export function correctedAnalysis(
  previous: ErrorAnalysis | undefined,
  cause: string,
  now: Date = new Date(),
): ErrorAnalysis {
  return {
    ...previous,
    hasError: true,
    errorType: cause,
    primaryErrorType: cause,
    errorTypes: (previous?.errorTypes ?? []).filter((type) => type !== cause).slice(0, MOST_SECONDARY_CAUSES),
    arbitrated: {
      from: previous?.arbitrated?.to || errorCauseOf(previous) || '',
      to: cause,
      by: 'student',
      at: now.toISOString(),
    },
  }
}
