import { entryOf } from '#domain/lookup.ts'
import type { CurriculumItem, CurriculumStandard } from '../../curriculumStandard.ts'

export const STAGE_FILTERS = [
  { value: 'junior', label: '义教' },
  { value: 'senior', label: '高中' },
  { value: 'all', label: '全部' },
] as const

export type StageFilter = (typeof STAGE_FILTERS)[number]['value']

export interface PlacedItem {
  item: CurriculumItem
  theme: string
  group: string
  themeIdx: number
  groupIdx: number
}

/** A theme and a group of it by their places; −1 is all of them. */
export interface Branch {
  themeIdx: number
  groupIdx: number
}

export const WHOLE_TREE: Branch = { themeIdx: -1, groupIdx: -1 }

export const isSeniorCode = (code: string): boolean => /^[GS]/.test(code)

export const stageFilterOf = (stage: string | null | undefined): StageFilter =>
  !stage ? 'all' : stage === 'senior' ? 'senior' : 'junior'

export const flattenCurriculum = ({ themes }: CurriculumStandard): PlacedItem[] =>
  themes.flatMap(({ title: theme, groups }, themeIdx) =>
    groups.flatMap(({ name: group, items }, groupIdx) =>
      items.map((item) => ({ item, theme, group, themeIdx, groupIdx })),
    ),
  )

export function curriculumItemMatches({ lecture }: CurriculumStandard, item: CurriculumItem, words: string): boolean {
  const entry = entryOf(lecture, item.code)
  const explained = entry ? `${entry.points.join(' ')} ${entry.figcap ?? ''}` : ''
  return [item.code, item.name, item.text, explained].some((text) => text.includes(words))
}

export const liesIn = (branch: Branch, { themeIdx, groupIdx }: PlacedItem): boolean =>
  branch.themeIdx < 0 || (branch.themeIdx === themeIdx && (branch.groupIdx < 0 || branch.groupIdx === groupIdx))

/** A group without a preamble shows that of its theme. */
export const preambleOf = ({ themes }: CurriculumStandard, { themeIdx, groupIdx }: Branch): string | undefined =>
  themes[themeIdx]?.groups[groupIdx]?.pre || themes[themeIdx]?.pre

export interface CurriculumIndex {
  standard: CurriculumStandard
  byStage: Record<StageFilter, PlacedItem[]>
  /** In the order of their first use. */
  tags: string[]
}

export function indexCurriculum(standard: CurriculumStandard): CurriculumIndex {
  const all = flattenCurriculum(standard)
  const ofStage = (isSenior: boolean) => all.filter(({ item }) => isSeniorCode(item.code) === isSenior)
  const tags = [...new Set(all.flatMap(({ item }) => item.verbs))]
  return { standard, byStage: { junior: ofStage(false), senior: ofStage(true), all }, tags }
}

const TAGS_BY_TONE = {
  mute: '了解 四基知识',
  blue: '知道 语言运用 语言能力 化学观念',
  green: '认识 文化自信 文化意识 科学态度与责任 生命观念 人地协调观',
  amber: '理解 问题解决 态度责任 唯物史观',
  red: '探究 家国情怀',
  violet: '会 思维能力 数学思维 思维品质 科学思维 历史解释 综合思维',
  cyan: '能 学习能力 时空观念 区域认知',
  orange: '经历/体会',
  pink: '必做实验 审美创造',
  teal: '跨学科实践 实践综合 应用与创新 科学探究与实践 探究实践 史料实证 地理实践力',
}

export const VERB_TONES: Record<string, string> = Object.fromEntries(
  Object.entries(TAGS_BY_TONE).flatMap(([tone, tags]) => tags.split(' ').map((tag) => [tag, `tone-${tone}`])),
)

export const verbTone = (tag: string): string => entryOf(VERB_TONES, tag) ?? 'tone-mute'
