/*
 * Registers which guide is offered where, as data for the buttons that open them. Guides for steps
 * are tied to genres and are fetched through `stepGuideFor`, which answers null if there is
 * nothing to offer. Guides for fields carry no genres and are read directly by key. That record is
 * checked with `satisfies`, which keeps its exact keys known to the compiler, whereas the step
 * record accepts any string as key.
 */
import type { ComponentType } from 'react'
import type { GuideProps } from './GuideModal.tsx'
import { CharacterDetailsGuide, EmotionLineGuide, NarrativeLineGuide } from './LineGuides.tsx'
import { MaterialsGuide } from './MaterialsGuide.tsx'
import { EndingPatternsGuide, OpeningPatternsGuide } from './PatternGuides.tsx'
import { PromptReadingGuide } from './PromptReadingGuide.tsx'
import { ThemeAndIdeaGuide } from './ThemeAndIdeaGuide.tsx'

export interface Guide {
  label: string
  /** The button's tooltip, and its name unless `ariaLabel` gives one. */
  title: string
  ariaLabel?: string
  /**
   * Gets nothing beyond `GuideProps`, so a guide that needs a further required prop has to be
   * wrapped before it can be listed.
   */
  Component: ComponentType<GuideProps>
}

/**
 * One array shared by the step guides: adding a genre here offers all of them in it, and a guide
 * with a different range needs an array of its own.
 */
const genres = ['narrative']

/** Offered in the head of a step. */
export const STEP_GUIDES: Record<string, Guide & { genres: string[] }> = {
  narrative: {
    label: '叙事线参考',
    title: '叙事线怎么排：六个节点 ＋ 四类情绪曲线 ＋ 转折与高潮的区别（只读参考，不打分）',
    genres,
    Component: NarrativeLineGuide,
  },
  emotion: {
    label: '情感线参考',
    title: '情感线怎么走：七个节点 ＋ 四类情感曲线 ＋ 它与叙事线的关系（只读参考，不打分）',
    genres,
    Component: EmotionLineGuide,
  },
  details: {
    label: '人物细节参考',
    title: '人物细节怎么选：八类描写 ＋ 八个阶段各五例 ＋ 六类人物组合（只读参考，不打分）',
    genres,
    Component: CharacterDetailsGuide,
  },
  opening: {
    label: '开头参考',
    title: '开头常见套路与模板：12 类 ＋ 12 个模板 ＋ 五条公式（只读参考，不打分）',
    genres,
    Component: OpeningPatternsGuide,
  },
  ending: {
    label: '结尾参考',
    title: '结尾常见套路与模板：12 类 ＋ 12 个模板 ＋ 六条公式（只读参考，不打分）',
    genres,
    Component: EndingPatternsGuide,
  },
}

export function stepGuideFor(stepKey: string, genreId: string): Guide | null {
  const guide = STEP_GUIDES[stepKey]
  // An unknown step gives `undefined`, which the optional chaining turns into null like a genre
  // that is not listed. So `opening` with `narrative` returns the guide, and `opening` with
  // `argument` returns null.
  return guide?.genres.includes(genreId) ? guide : null
}

/** Offered beside a field's label, in every genre. */
export const FIELD_GUIDES = {
  prompt: {
    label: '怎么审题',
    title: '六步审题法 ＋ 口诀（只读参考，不改你的构思，也不打分）',
    ariaLabel: '打开「初中记叙文 · 怎么审题」参考',
    Component: PromptReadingGuide,
  },
  theme: {
    label: '怎么立意',
    title: '主题与立意的区别、四步法、五种提炼办法、六步流程卡（只读参考，不打分）',
    ariaLabel: '打开「初中作文 · 主题与立意怎么定」参考',
    Component: ThemeAndIdeaGuide,
  },
  materials: {
    label: '素材参考',
    title: '五类素材各 15 条（只读参考，不打分）',
    ariaLabel: '打开「初中作文素材枚举」参考',
    Component: MaterialsGuide,
  },
} satisfies Record<string, Guide>
