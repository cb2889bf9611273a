/*
 * Reads the curriculum requirements and what hangs on them for the admin console, with GET
 * requests only. `list` brings the requirements without filters; `templates`, `layers` and
 * `questions` then narrow down by the filters they are given. In the layers, ways of examining are
 * spread over elements, directions, the item and the topic, so a full walk has to visit the four
 * places.
 */
import { get } from './http.ts'
import { path } from './path.ts'
import { type Filters, plainKeyParams } from './query.ts'

export type RequirementItem = {
  reqId: string
  kind: 'content' | 'academic'
  isSpecial?: boolean
  shortName?: string
  text: string
  subject: string
  part?: string
  domain: string
  stage: string
  topic: string
  grades?: string
  templateCount: number
  /** Missing: unknown. */
  questionCount?: number | null
  /** Negative counts are unknown. */
  layers?: { l2Count: number; l3Count: number; l4Count: number }
}

export type CoveringTemplateSummary = {
  templateId: string
  knowledgePoint: string
  type: string
  difficulty: number
  /**
   * `string & {}` keeps the listed words as editor suggestions while accepting any other text, so
   * a switch over the status needs a default branch.
   */
  status: 'active' | 'offline' | 'suspended' | (string & {})
  requirementIds: string[]
  qualityScore?: number
  subject: string
  stage: string
  version?: number
  updatedAt?: string
}

/** A way of examining. */
export type RequirementModeEntry = {
  modeId: string
  tier: 'pt' | 'dir' | 'item' | 'topic'
  /**
   * This and the other Chinese keys are property names of the response. Renaming one here changes
   * only the type, and the field would then read as undefined.
   */
  题型: string
  任务功能: string
  情境: string
  核心素养: string
  难度: number
  questionCount?: number | null
}

export type LayerElement = {
  index: number
  text: string
  modes: RequirementModeEntry[]
  questionCount?: number
}

export type LayerDirection = {
  /** Negative: holds ways of examining that belong to no direction. */
  index: number
  canDoText: string
  elements: LayerElement[]
  modes: RequirementModeEntry[]
  questionCount?: number
}

export type RequirementLayers = {
  contract: { level: string; gradeCap: string } | null
  directions: LayerDirection[]
  itemModes: RequirementModeEntry[]
  topicModes: RequirementModeEntry[]
  /** Negative: unknown. */
  looseQuestionCount: number
}

export type DrillQuestion = {
  id: string
  /**
   * An array because one question can be found in both ways. Adding up a count for each way would
   * count such a question twice.
   */
  via: ('tested' | 'mode')[]
  type?: string
  difficulty?: number
  status?: string
  figureRequirement?: string
  hasFigure?: boolean
  subject?: string
  stage?: string
  content: string
  options?: string[]
  answer?: string
  answers?: string[]
  analysis?: string
  modeId?: string
  testedReqIds: string[]
  createdAt?: string
}

/**
 * `total` and `returned` are kept apart so that a cut list can be recognised: a total of 120 with
 * 50 returned leaves 70 that are not in `items`.
 */
type Found<Item> = { items: Item[]; total: number; returned: number }

export const requirementsAdminApi = {
  list: () => get<{ items: RequirementItem[]; source?: string }>(path`/admin/requirements`),
  templates: (filters: Filters) =>
    get<Found<CoveringTemplateSummary>>(path`/admin/requirements/templates?${plainKeyParams(filters)}`),
  layers: (filters: Filters) => get<RequirementLayers>(path`/admin/requirements/layers?${plainKeyParams(filters)}`),
  questions: (filters: Filters) =>
    get<Found<DrillQuestion> & { limit: number; modeId?: string }>(
      path`/admin/requirements/questions?${plainKeyParams(filters)}`,
    ),
}
