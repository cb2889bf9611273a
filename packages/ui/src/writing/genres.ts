/*
 * Describes the writing genres as data: the stages they suit, their length targets and their
 * planning steps with what these build on. The narrative genre is written out step by step with
 * guide keys and validator names, while the others come from `planned` as plain chains of steps.
 * The lookups give null, or the raw key, when nothing matches. The tables are shared objects, so
 * callers should read them and not change them.
 */
import type { ConceptionContent } from '#service/api/writingApi.ts'

/**
 * The order from youngest to oldest matters, because `genreStages` returns stages in this order.
 */
export const WRITING_STAGES = ['primary-low', 'primary-high', 'junior', 'senior'] as const
type WritingStage = (typeof WRITING_STAGES)[number]

export const DEFAULT_WRITING_STAGE: WritingStage = 'junior'

export const WRITING_STAGE_LABELS: Record<string, string> = {
  'primary-low': '小学 3—4',
  'primary-high': '小学 5—6',
  junior: '初中 7—9',
  senior: '高中 10—12',
}

/**
 * Serves as `minChars` of every genre below, one object shared by all of them.
 */
export const STAGE_LENGTH_TARGETS: Record<string, number> = {
  'primary-low': 300,
  'primary-high': 400,
  junior: 600,
  senior: 800,
}

/**
 * A stage without a label is shown as its raw key.
 */
export const stageLabel = (stage: string): string => WRITING_STAGE_LABELS[stage] ?? stage

export interface WritingStepDef {
  key: string
  name: string
  /** The steps that this one builds on. */
  requires: string[]
  /**
   * Keys into GUIDE_LINES; a key missing there shows a placeholder sentence.
   */
  guideKeys: string[]
  /**
   * Names of rules, not the rules themselves.
   */
  validators: string[]
  optional: boolean
}

export interface WritingGenre {
  id: string
  name: string
  /** Anything but `live` is in preparation. */
  status: string
  stages: readonly string[]
  minChars: Record<string, number>
  canvas: string
  /** The backend's prompt templates. */
  prompts: { paragraph: string; mirror: string; evaluate: string; grade?: string }
  steps: WritingStepDef[]
}

/** What the structure rules read. */
export interface ConceptionSnapshot {
  genreId: string
  stage: string
  steps: ConceptionContent
}

/**
 * The keys in `requires` are plain strings, so the compiler won't catch a misspelt one.
 */
export const defineStep = (
  key: string,
  name: string,
  requires: string[],
  guideKeys: string[],
  validators: string[] = [],
  optional = false,
): WritingStepDef => ({ key, name, requires, guideKeys, validators, optional })

/**
 * guides('theme', 'change example') gives narrative.theme.change and narrative.theme.example.
 * Topics are parted by single spaces, as a double one would yield an empty topic.
 */
const guides = (step: string, topics: string) => topics.split(' ').map((topic) => `narrative.${step}.${topic}`)

/**
 * Materials and narrative both build on theme, so the path branches there and meets again at
 * check. No other step requires the optional details step.
 */
const NARRATIVE_STEPS = [
  defineStep('prompt', '审题', [], guides('prompt', 'read limits audience words'), ['prompt-basic']),
  defineStep('theme', '立意', ['prompt'], guides('theme', 'change example concrete'), ['theme-not-vague']),
  defineStep('materials', '选材', ['theme'], guides('materials', 'own purpose example'), ['materials-purpose']),
  defineStep('narrative', '叙事线', ['theme'], guides('narrative', 'chain turn example pace insert'), [
    'chain-connected',
    'has-turn-climax',
  ]),
  defineStep('emotion', '情感线', ['narrative'], guides('emotion', 'curve scale example'), ['emotion-not-flat']),
  defineStep('details', '细节', ['narrative'], guides('details', 'show place example'), ['details-bound'], true),
  defineStep('opening', '开头', ['narrative'], guides('opening', 'enter order example'), ['opening-required']),
  defineStep('ending', '结尾', ['narrative', 'opening'], guides('ending', 'echo stop example'), ['ending-echo']),
  defineStep('check', '整体校验', ['materials', 'emotion', 'opening', 'ending'], [], ['check-all']),
  defineStep('evaluate', '构思评价', ['check'], []),
]

const promptsOf = (id: string) => ({
  paragraph: `writing.${id}.paragraph`,
  mirror: `writing.${id}.mirror`,
  evaluate: `writing.${id}.evaluate`,
})

/** A genre in preparation has an outline of steps, but no rules or guide lines yet. */
function planned(
  id: string,
  name: string,
  canvas: string,
  stages: readonly WritingStage[],
  ownSteps: Record<string, string>,
): WritingGenre {
  // The spread puts the genre's own steps between the shared first and last ones, and
  // Object.entries keeps that order because the keys are not integer-like.
  const outline = Object.entries({ prompt: '审题', ...ownSteps, check: '整体校验', evaluate: '构思评价' })
  // Each step requires the one before it: in practical, purpose requires prompt and format
  // requires purpose. The first has index 0, which is falsy, so it requires nothing.
  const steps = outline.map(([key, title], at) => defineStep(key, title, at ? [outline[at - 1][0]] : [], []))
  return { id, name, status: 'planned', stages, minChars: STAGE_LENGTH_TARGETS, canvas, prompts: promptsOf(id), steps }
}

export const WRITING_GENRES: WritingGenre[] = [
  {
    id: 'narrative',
    name: '记叙文',
    status: 'live',
    stages: WRITING_STAGES,
    minChars: STAGE_LENGTH_TARGETS,
    canvas: 'timeline',
    prompts: { ...promptsOf('narrative'), grade: 'writing.narrative.grade' },
    steps: NARRATIVE_STEPS,
  },
  planned('argumentative', '议论文', '论证树', ['junior', 'senior'], {
    claim: '论点',
    reasons: '分论点',
    evidence: '论据',
    rebuttal: '回应反方',
    opening: '开头',
    ending: '结尾',
  }),
  planned('expository', '说明文', '结构图', ['primary-high', 'junior', 'senior'], {
    subject: '对象与特征',
    order: '说明顺序',
    methods: '说明方法',
    opening: '开头',
    ending: '结尾',
  }),
  planned('practical', '应用文', '格式卡', WRITING_STAGES, { purpose: '对象与目的', format: '格式', points: '要点' }),
  planned('reading-response', '读后感', '读感对照', WRITING_STAGES, {
    quote: '引述',
    insight: '感点',
    link: '联系自己',
    ending: '结尾',
  }),
  planned('imaginative', '想象与续写', '情节图', WRITING_STAGES, {
    setting: '设定',
    characters: '人物',
    plot: '情节',
    opening: '开头',
    ending: '结尾',
  }),
]

export const isLiveGenre = (genre: WritingGenre): boolean => genre.status === 'live'

export const LIVE_WRITING_GENRES = WRITING_GENRES.filter(isLiveGenre)

/**
 * Takes unknown input: a value that is no string gives null, and spaces around an id are ignored.
 */
export const findGenre = (id: unknown): WritingGenre | null =>
  (typeof id === 'string' && WRITING_GENRES.find((genre) => genre.id === id.trim())) || null

/**
 * Gives null for a genre in preparation as well as for an unknown one; `findGenre` still returns
 * the former.
 */
export function findLiveGenre(id: unknown): WritingGenre | null {
  const genre = findGenre(id)
  return genre && isLiveGenre(genre) ? genre : null
}

/**
 * Filters the full list instead of copying `genre.stages`, which fixes the order and narrows plain
 * strings to known stages.
 */
export const genreStages = (genre: WritingGenre): WritingStage[] =>
  WRITING_STAGES.filter((stage) => genre.stages.includes(stage))

/**
 * A null genre gives null, so the result of a failed lookup can be passed straight in.
 */
export const findStep = (genre: WritingGenre | null, key: string | null | undefined): WritingStepDef | null =>
  genre?.steps.find((step) => step.key === key) ?? null

export const stepName = (genre: WritingGenre, key: string): string => findStep(genre, key)?.name ?? key

/** The last two steps hold nothing: they look at the others. */
export const isClosingStep = ({ key }: WritingStepDef): boolean => key === 'check' || key === 'evaluate'

/**
 * For narrative this leaves the eight steps from prompt to ending.
 */
export const contentSteps = (genre: WritingGenre): WritingStepDef[] =>
  genre.steps.filter((step) => !isClosingStep(step))

/**
 * The content steps of narrative except prompt.
 */
export const STEP_SUGGEST_KEYS = ['theme', 'materials', 'narrative', 'emotion', 'details', 'opening', 'ending']

export const OPENING_TECHNIQUES = ['场景切入', '悬念切入', '对话切入', '倒叙切入', '物件特写', '对比切入']
export const ENDING_TECHNIQUES = ['呼应开头', '情感收束', '主题升华', '留白', '反转', '细节收束']
