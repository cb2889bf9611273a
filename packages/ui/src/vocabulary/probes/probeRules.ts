/*
 * Holds the limits for the two checks and decides when an adaptive probe is over.
 */
import type { AdaptiveProbeStep } from '#service/api/vocabularyApi.ts'

export const SELF_CHECK_SIZE = 40
export const PROBE_MIN_ITEMS = 8
export const PROBE_MAX_ITEMS = 40
export const PROBE_TARGET_SE = 0.08

/**
 * A step without an item ends the probe at once, even below `minItems`. Otherwise both conditions
 * must hold: with a minimum of 8, an error of 0.05 does not stop it after 7 answers but does after
 * 8.
 */
export const isProbeFinished = ({ state, item }: AdaptiveProbeStep, minItems: number): boolean =>
  !item || (state.answered >= minItems && state.se <= PROBE_TARGET_SE)
