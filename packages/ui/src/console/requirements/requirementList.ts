/*
 * Holds the rules for reading, filtering and counting learning items, with no state but a cache of
 * search texts. The readers turn missing fields into fixed fallbacks, and the filters and
 * statistics build on them, so an unknown count means the same in each place. Filtering and
 * searching are separate steps, which lets the caller repeat the search alone.
 */
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import type { RequirementItem } from '#service/api/requirementsAdminApi.ts'

export const COVERING_TEMPLATE_STATUS_LABELS = { active: '可用', offline: '已下线', suspended: '已暂停' }

/** What the drill-down window shows: a whole item, or one way of examining it. */
export interface DrillScope {
  reqId: string
  /**
   * Null asks for the whole item, as `wholeItemScope` does.
   */
  modeId: string | null
  title: string
  subtitle: string
}

/**
 * A stage without a label is shown as it came, and a missing one as blank.
 */
export const stageLabelOf = (stage: string | undefined): string => entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage ?? ''

/** −1 for unknown, which must never pass for 0. */
export const questionCountOf = ({ questionCount: count }: { questionCount?: number | null }): number =>
  typeof count === 'number' && Number.isFinite(count) ? count : -1

/**
 * The defaults come first so that the item's own counts replace them. Spreading missing layers
 * adds nothing, which leaves −1 for all three.
 */
export const layerCountsOf = ({ layers }: RequirementItem) => ({ l2Count: -1, l3Count: -1, l4Count: -1, ...layers })

export const shortNameOf = ({ shortName }: RequirementItem): string => shortName || '(无简称)'
/**
 * Falls back to the full wording, because this name goes into titles and prompts, where a
 * placeholder would say nothing.
 */
export const itemNameOf = ({ shortName, text }: RequirementItem): string => shortName || text
/**
 * Any kind but `academic` reads as content.
 */
export const kindLabelOf = ({ kind }: RequirementItem): string => (kind === 'academic' ? '学业' : '内容')

export const wholeItemScope = (item: RequirementItem): DrillScope => ({
  reqId: item.reqId,
  modeId: null,
  title: itemNameOf(item),
  subtitle: '整条学习项(自报 testedReqIds ∪ 题锚 modeId)',
})

type RequirementFilters = Record<'subject' | 'domain' | 'stage' | 'kind' | 'scope' | 'questions', string> & {
  onlyGaps: boolean
}

/**
 * Compares two booleans: `special` wants the flag to be true, any other scope wants it not to be.
 * An item without the flag therefore belongs to the curriculum.
 */
const inScope = ({ isSpecial }: RequirementItem, scope: string) =>
  !scope || (scope === 'special') === (isSpecial === true)

/**
 * Subjects come from all items, so they stay on offer whatever is chosen. Stages follow the scope,
 * and domains follow both scope and subject.
 */
export function filterOptionsOf(items: RequirementItem[], subject: string, scope: string) {
  const distinct = (some: RequirementItem[], key: 'subject' | 'domain' | 'stage') =>
    [...new Set(some.map((item) => item[key]))].filter(Boolean).sort()
  const scoped = items.filter((item) => inScope(item, scope))
  const ofSubject = scoped.filter((item) => !subject || item.subject === subject)
  return {
    subjects: distinct(items, 'subject'),
    domains: distinct(ofSubject, 'domain'),
    stages: distinct(scoped, 'stage'),
  }
}

/** Every filter but the search. */
export const filterItems = (items: RequirementItem[], by: RequirementFilters): RequirementItem[] =>
  items.filter(
    (item) =>
      (['subject', 'domain', 'stage', 'kind'] as const).every((key) => !by[key] || item[key] === by[key]) &&
      !(by.onlyGaps && item.templateCount > 0) &&
      inScope(item, by.scope) &&
      (by.questions !== 'has' || questionCountOf(item) > 0) &&
      (by.questions !== 'none' || questionCountOf(item) === 0),
  )

/**
 * Keyed by the item object, so the text is built once per object. A reload brings new objects, and
 * the entries of the old ones can be garbage collected with them.
 */
const searchedTexts = new WeakMap<RequirementItem, string>()

export function searchItems(items: RequirementItem[], typed: string): RequirementItem[] {
  const wanted = typed.trim().toLowerCase()
  if (!wanted) return items
  return items.filter((item) => {
    if (!searchedTexts.has(item)) {
      // Name, wording and the joined fields are set apart by line breaks, so one search can't
      // match across them. Within the last line the fields are joined by spaces, and 一 b finds
      // stage 一 followed by id b.
      const { shortName, text, subject, topic, domain, stage, reqId } = item
      const line = [subject, topic, domain, stage, reqId].join(' ')
      searchedTexts.set(item, [shortName, text, line].join('\n').toLowerCase())
    }
    return searchedTexts.get(item)?.includes(wanted)
  })
}

/**
 * `countingFailed` asks for at least one item, since `every` is true for an empty list. One known
 * count, even 0, is enough to make it false.
 */
export function statisticsOf(items: RequirementItem[]) {
  const gaps = items.filter(({ templateCount }) => templateCount === 0).length
  return {
    total: items.length,
    special: items.filter(({ isSpecial }) => isSpecial === true).length,
    gaps,
    covered: items.length - gaps,
    withQuestions: items.filter((item) => questionCountOf(item) > 0).length,
    countingFailed: items.length > 0 && items.every((item) => questionCountOf(item) < 0),
  }
}
