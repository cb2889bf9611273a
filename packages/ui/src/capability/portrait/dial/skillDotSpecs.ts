/*
 * Chooses which skills become dots on the dial and where they rest. Marks are grouped by the
 * segment of their dominant dimension, cut to the best few, and spread evenly about the segment's
 * middle. The result is plain data; skillDots draws and moves it.
 */
import { listUnder } from '#domain/lists.ts'
import { rarityOfFactor, type SkillRarity } from '#domain/skills.ts'
import type { SkillMark } from '#service/api/skillsApi.ts'
import { type DimensionView, toneOf } from '../dimensionView.ts'
import { byText } from '../tiles/portraitTiles.ts'
import { segmentWidth } from './dialShapes.ts'

export const SKILL_RARITY_COLOURS: Readonly<Record<SkillRarity, string>> = {
  common: '#868e96',
  uncommon: '#185fa5',
  rare: '#7b5bd6',
  legendary: '#e8590c',
}

const DOTS_MAX = 6
const SPACING_MAX = 5
/** Free degrees at both ends of a segment, together. */
const MARGIN = 8

export interface SkillDotSpec {
  /** The skill's id. */
  key: string
  name: string
  /** Its angle while the ring is at rest. */
  home: number
  segIdx: number
  level: number
  /**
   * The colour of the segment; the rarity is given as a colour too.
   */
  tone: string
  rarity: string
}

/** The pupil's best skills, each over the dimension that it draws on most. */
export function skillDotSpecs(
  items: readonly SkillMark[] | null | undefined,
  views: readonly DimensionView[],
): SkillDotSpec[] {
  const groups = new Map<number, SkillMark[]>()
  for (const item of items ?? []) {
    const segment = views.findIndex(({ dimensionId }) => dimensionId === item.dominantDimensionId)
    // A mark whose dimension isn't among the views has no segment and gets no dot.
    if (segment >= 0) listUnder(groups, segment, item)
  }
  const width = segmentWidth(views.length)
  return [...groups].flatMap(([segIdx, skills]) => {
    const best = [...skills]
      .sort((a, b) => b.level - a.level || byText(a.obtainedAt ?? '', b.obtainedAt ?? ''))
      .slice(0, DOTS_MAX)
    // Six dots in a segment of 32.73 degrees stand (32.73 - 8) / 5 = 4.95 apart; two would get
    // 24.73 and are held to 5. A single dot needs no spacing, and the check avoids dividing by
    // zero.
    const spacing = best.length > 1 ? Math.min(SPACING_MAX, (width - MARGIN) / (best.length - 1)) : 0
    // Places are counted from the middle, from -2.5 to 2.5 for six dots. When some were cut off,
    // the first dot's name also tells the full number.
    return best.map(({ skillId, name, level, difficulty }, place) => ({
      key: skillId,
      name: place === 0 && skills.length > DOTS_MAX ? `${name}(本段共 ${skills.length} 项)` : name,
      home: (segIdx + 0.5) * width + (place - (best.length - 1) / 2) * spacing,
      segIdx,
      level,
      tone: toneOf(segIdx),
      rarity: SKILL_RARITY_COLOURS[rarityOfFactor(difficulty)],
    }))
  })
}
