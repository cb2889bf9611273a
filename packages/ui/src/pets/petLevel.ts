export const PET_MAX_LEVEL = 100

/** What one level costs, by band: every level after the previous row's last one up to `upTo`. */
export const PET_LEVEL_EXP_TIERS = [
  { upTo: 10, per: 20 },
  { upTo: 20, per: 40 },
  { upTo: 30, per: 60 },
  { upTo: 40, per: 80 },
  { upTo: 50, per: 100 },
  { upTo: 60, per: 120 },
  { upTo: 70, per: 140 },
  { upTo: 80, per: 160 },
  { upTo: 90, per: 180 },
  { upTo: 100, per: 200 },
] as const

/** The food that turns gathered experience into one level. */
export const LEVEL_UP_CANDY_NAME = '元气VC糖'

export interface PetLevelProgress {
  level: number
  maxed: boolean
  /** further levels that the experience already pays for */
  pending: number
  /** experience since the current level's threshold */
  inLevel: number
  /** what the next level costs */
  need: number
  /** fill of the experience bar, 0 to 100 */
  pct: number
  /** experience beyond the next level's cost */
  overflow: number
}

const wholeNumber = (value: unknown) => {
  const number = Math.floor(Number(value ?? 0))
  return Number.isFinite(number) ? Math.max(0, number) : 0
}
const levelOf = (value: unknown) => Math.min(PET_MAX_LEVEL, wholeNumber(value))

/** All the experience that reaching a level takes. */
export function petExpForLevel(level: unknown) {
  const wanted = levelOf(level)
  let total = 0
  let covered = 0
  for (const { upTo, per } of PET_LEVEL_EXP_TIERS) {
    const end = Math.min(wanted, upTo)
    if (end <= covered) break
    total += (end - covered) * per
    covered = end
  }
  return total
}

/** How many levels above this one the experience reaches. */
export function pendingPetLevels(exp: number, level: number) {
  let reached = level
  while (reached < PET_MAX_LEVEL && petExpForLevel(reached + 1) <= exp) reached += 1
  return reached - level
}

/** Level and experience may come as numbers, as text, or not at all. */
export function petLevelProgress(level: unknown, exp: unknown): PetLevelProgress {
  const current = levelOf(level)
  const gathered = wholeNumber(exp)
  const base = petExpForLevel(current)
  const inLevel = Math.max(0, gathered - base)
  if (current === PET_MAX_LEVEL) {
    return { level: current, maxed: true, pending: 0, inLevel, need: 0, pct: 100, overflow: 0 }
  }
  const need = Math.max(1, petExpForLevel(current + 1) - base)
  return {
    level: current,
    maxed: false,
    pending: pendingPetLevels(gathered, current),
    inLevel,
    need,
    pct: Math.min(100, Math.round((inLevel / need) * 100)),
    overflow: Math.max(0, inLevel - need),
  }
}
