import { SCORE_RECOVERY_MAX_RATIO } from '#domain/limits.ts'
import { formatNumber } from '#kit/format.ts'

/** The most that can be won back of what an answer cost. */
export const recoveryCap = (lost: unknown, decimals = 1): string =>
  typeof lost === 'number' && Number.isFinite(lost)
    ? formatNumber(Math.abs(lost) * SCORE_RECOVERY_MAX_RATIO, decimals)
    : '0'
