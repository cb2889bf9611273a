import { clamp } from '#domain/numbers.ts'
import { clampSkillSlots, SKILL_CATEGORIES, SKILL_SLOTS_MAX } from '#domain/skills.ts'
import { formatOneDecimal } from '#kit/format.ts'
import type { SkillGateDimension, StudentSkillItem } from '#service/api/skillsApi.ts'

export type SkillState = 'owned' | 'unevaluable' | 'blocked' | 'unlockable' | 'locked'

export const firstRequirementOf = ({ skill }: StudentSkillItem): number => skill.levels?.[0]?.requiredAvg ?? 5

export const levelEntryOf = ({ skill: { levels }, level }: StudentSkillItem) =>
  levels?.find((entry) => entry.level === level) ?? levels?.[0]

const isWithinReach = (item: StudentSkillItem) => !item.gateBlocked && item.effective >= firstRequirementOf(item)

export function skillStateOf(item: StudentSkillItem): SkillState {
  if (item.owned) return 'owned'
  if (item.unevaluable) return 'unevaluable'
  if (item.gateBlocked) return 'blocked'
  return isWithinReach(item) ? 'unlockable' : 'locked'
}

/** Percent of the way to the next level, or to the skill itself. */
export function skillProgressOf(item: StudentSkillItem): number {
  if (item.gateBlocked) return 0
  const base = item.owned ? (levelEntryOf(item)?.requiredAvg ?? firstRequirementOf(item)) : 0
  const step = (item.owned ? (item.nextRequiredAvg ?? base) : firstRequirementOf(item)) - base
  return step > 0 ? clamp(((item.effective - base) / step) * 100, 0, 100) : 100
}

export const dimensionsText = (dimensions: readonly SkillGateDimension[]): string =>
  dimensions
    .map(({ dimension, score, weight }) => {
      const share = typeof weight === 'number' ? `（占 ${Math.round(weight * 100)}%）` : ''
      return `${dimension} ${formatOneDecimal(score)} 分${share}`
    })
    .join('、')

export const withEquipped = (items: readonly StudentSkillItem[], skillId: string, equipped: boolean) =>
  items.map((item) => (item.skill.id === skillId ? { ...item, equipped } : item))

export const equippedOf = (items: readonly StudentSkillItem[]) =>
  items
    .filter(({ owned, equipped }) => owned && equipped)
    .sort((one, other) => (one.equippedAt ?? '').localeCompare(other.equippedAt ?? ''))

/** Skills that are worn beyond the slots still get their cell. */
export const unlockedCellsOf = (slots: number, equippedCount: number): number =>
  Math.max(clampSkillSlots(slots), Math.min(equippedCount, SKILL_SLOTS_MAX))

export function skillCountsOf(items: readonly StudentSkillItem[]) {
  const unowned = items.filter(({ owned }) => !owned)
  const unlockable = unowned.filter(isWithinReach).length
  const total = items.length
  return {
    total,
    owned: total - unowned.length,
    unowned: unowned.length,
    unlockable,
    locked: unowned.length - unlockable,
  }
}

export function domainGroupsOf(items: readonly StudentSkillItem[], view: string, showsUnowned: boolean) {
  const passes = ({ owned }: StudentSkillItem) => (owned ? view !== 'unowned' : showsUnowned && view !== 'owned')
  return SKILL_CATEGORIES.map((domain) => {
    const all = items.filter(({ skill }) => skill.domain === domain)
    const ownedInDomain = all.filter(({ owned }) => owned).length
    return { domain, items: all.filter(passes), ownedInDomain, totalInDomain: all.length }
  }).filter((group) => group.items.length > 0)
}
