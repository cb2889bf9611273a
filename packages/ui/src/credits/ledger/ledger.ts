/*
 * Turns ledger entries into what the card shows: titles, groups with merged rows, filtered lists
 * and sums. ledgerList hands the naming and the step order to groupLedgerEntries, which gathers
 * entries by paper or scene and lets rowsOf merge the charges among them. The entries are neither
 * sorted nor changed here. A group takes its latest time and balance from its first entry, so
 * callers must pass the newest first. Grouping and statistics do not look at hidden scenes;
 * visibleEntries has to run before them.
 */
import { EXAM_PAPER_OCR_STEPS } from '#domain/examPapers.ts'
import { groupBy } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import { textOf } from '#domain/values.ts'
import { formatAmount } from '#kit/format.ts'
import { CREDIT_NODE_LABELS } from '#service/api/creditScenes.ts'
import type { CreditLedgerEntry, LedgerDisplaySettings } from '#service/api/creditsApi.ts'

type Labels = Record<string, string> | undefined

const PAPER_TITLE = '手写题'
/**
 * Ranks unlisted steps behind the listed ones, as long as there are fewer than 99 of those.
 */
const UNKNOWN_STEP = 99

/**
 * Serves twice: its numbers order the rows of a paper, and its keys tell whether a sub is a known
 * step.
 */
export const EXAM_PAPER_STEP_ORDER = new Map(EXAM_PAPER_OCR_STEPS.map(({ sub }, at) => [sub as string, at]))

/**
 * A blank override trims to an empty text, which the callers' || passes over in favour of the
 * built-in label.
 */
const overrideOf = (key: string, overrides: Labels): string => textOf(entryOf(overrides ?? {}, key)).trim()

export const ledgerLabel = (key: string, overrides: Labels, fallback = '其他 AI 调用'): string =>
  overrideOf(key, overrides) || (entryOf(CREDIT_NODE_LABELS, key) ?? fallback)

/**
 * A few scenes are named by their sub, looked up in subLabels under a key joined from both.
 * Everything else falls through to the name of the scene itself.
 */
export function ledgerEntryTitle({ scene, meta }: CreditLedgerEntry, sceneLabels: Labels, subLabels: Labels): string {
  const sub = textOf(meta?.sub)
  const node = (key: string, fallback?: string) => ledgerLabel(key, subLabels, fallback)
  if (scene === 'answer_analysis' && sub) return node(`answer_analysis.${sub}`, '答题分析')
  if (scene === 'question_generate' && sub === 'six_layer') {
    // Without a layer the key ends in the word undefined, finds no label and yields the fallback
    // for other layers.
    return `${node('question_generate.six_layer_prefix')}-${node(`question_generate.six_layer.${meta?.layer}`, '其他层')}`
  }
  if (scene === 'question_generate' && sub === 'figure_judge') return node('question_generate_figure_judge')
  if (scene === 'exam_paper' && EXAM_PAPER_STEP_ORDER.has(sub)) return node(`exam_paper.${sub}`)
  return ledgerLabel(scene, sceneLabels)
}

export const paperStepTitle = (sub: string, subLabels: Labels): string =>
  overrideOf(`exam_paper.${sub}`, subLabels) ||
  (EXAM_PAPER_OCR_STEPS.find((step) => step.sub === sub)?.label ?? '手写题分析')

/**
 * Empty for other scenes and for papers without an id; such entries are then grouped by scene.
 */
export const ledgerPaperId = ({ scene, meta }: CreditLedgerEntry): string =>
  scene === 'exam_paper' ? textOf(meta?.paperId) : ''

export interface LedgerGroupRow {
  key: string
  label: string
  /**
   * Taken from the first entry of the row; its step decides where the row stands within a paper.
   */
  sub: string
  count: number
  amount: number
  at: string
  note?: string
  /** One recharge, gift or correction; otherwise merged charges. */
  entry: boolean
}

export interface LedgerGroup {
  kind: 'group'
  key: string
  scope: 'paper' | 'scene'
  title: string
  subject?: string
  latestAt: string
  /**
   * The balance after the group's first entry, which is the newest, and not a sum.
   */
  balanceAfter: number
  count: number
  total: number
  rows: LedgerGroupRow[]
}

type LedgerListItem = LedgerGroup | { kind: 'item'; key: string; entry: CreditLedgerEntry }

/**
 * Each amount goes through sign before it is added: with Math.abs, -1 and -2 make 3, while by
 * default they make -3.
 */
const sumOf = (entries: readonly CreditLedgerEntry[], sign: (amount: number) => number = Number): number =>
  entries.reduce((sum, { amount }) => sum + sign(amount), 0)

/**
 * Merges charges that share a title; any other entry gets a row of its own, with its id as key.
 */
function rowsOf(entries: readonly CreditLedgerEntry[], titleOf: (entry: CreditLedgerEntry) => string) {
  const rows: LedgerGroupRow[] = []
  for (const entry of entries) {
    const { id, amount, createdAt: at, note } = entry
    const label = titleOf(entry)
    const fresh = { label, sub: textOf(entry.meta?.sub), count: 1, amount, at }
    // Rows of single entries are passed over, or a charge would be added to a gift with the same
    // title.
    const charges = rows.find((row) => !row.entry && row.label === label)
    if (entry.type !== 'consume') rows.push({ ...fresh, key: id, note, entry: true })
    else if (!charges) rows.push({ ...fresh, key: label, entry: false })
    else {
      // Changes the row made here, not the entry; its time and sub remain those of the first
      // charge.
      charges.count++
      charges.amount += amount
    }
  }
  return rows
}

/** One group for each photographed paper and each scene, in the order in which they are first met. */
export function groupLedgerEntries(
  entries: readonly CreditLedgerEntry[],
  titleOf: (entry: CreditLedgerEntry) => string,
  sceneName: (scene: string) => string,
  stepOrder: (sub: string) => number,
): LedgerListItem[] {
  // The prefixes keep a paper's id from meeting a scene of the same name.
  const byKey = groupBy(entries, (entry) =>
    ledgerPaperId(entry) ? `paper:${ledgerPaperId(entry)}` : `scene:${entry.scene}`,
  )
  return [...byKey].map(([key, members]): LedgerListItem => {
    const [first] = members
    // A single entry has nothing to fold and stays an item, even if it belongs to a paper.
    if (members.length === 1) return { kind: 'item', key: first.id, entry: first }
    const rows = rowsOf(members, titleOf)
    const { createdAt: latestAt, balanceAfter } = first
    const group = {
      kind: 'group' as const,
      key,
      latestAt,
      balanceAfter,
      count: members.length,
      total: sumOf(members),
      rows,
    }
    if (!ledgerPaperId(first)) return { ...group, scope: 'scene', title: sceneName(first.scene) }

    // Not every entry of a paper need carry these texts, so the first that is not blank is used.
    const firstText = (field: 'paperTitle' | 'paperSubject') =>
      members.map(({ meta }) => textOf(meta?.[field]).trim()).find(Boolean)
    const name = firstText('paperTitle')
    // Sorts in place, which also orders group.rows, as that is the same array. Rows of equal rank
    // keep the order in which they were met.
    rows.sort((one, other) => stepOrder(one.sub) - stepOrder(other.sub))
    return {
      ...group,
      scope: 'paper',
      title: name ? `${PAPER_TITLE} · ${name}` : PAPER_TITLE,
      subject: firstText('paperSubject'),
    }
  })
}

/** Inside its paper's group a step goes by its short name. */
export const ledgerList = (entries: readonly CreditLedgerEntry[], { sceneLabels, subLabels }: LedgerDisplaySettings) =>
  groupLedgerEntries(
    entries,
    (entry) =>
      entry.scene === 'exam_paper'
        ? paperStepTitle(textOf(entry.meta?.sub), subLabels)
        : ledgerEntryTitle(entry, sceneLabels, subLabels),
    (scene) => ledgerLabel(scene, sceneLabels),
    (sub) => EXAM_PAPER_STEP_ORDER.get(sub) ?? UNKNOWN_STEP,
  )

export const visibleEntries = (entries: readonly CreditLedgerEntry[], { hiddenScenes }: LedgerDisplaySettings) =>
  entries.filter(({ scene }) => !hiddenScenes?.includes(scene))

export const entriesOfType = (entries: readonly CreditLedgerEntry[], type: string) =>
  entries.filter((entry) => type === 'all' || entry.type === type)

/**
 * Charges are summed as positive numbers, and without any charge the average is 0 instead of NaN.
 */
export function ledgerStatistics(entries: readonly CreditLedgerEntry[]) {
  // A question that came again for nothing leaves a line, but is no charge.
  const charges = entriesOfType(entries, 'consume').filter(({ amount }) => amount !== 0)
  const recharges = entriesOfType(entries, 'recharge')
  const consumed = sumOf(charges, Math.abs)
  return {
    consumed,
    chargeCount: charges.length,
    recharged: sumOf(recharges),
    rechargeCount: recharges.length,
    average: charges.length ? consumed / charges.length : 0,
  }
}

export const signedAmount = (amount: number): string => `${amount >= 0 ? '+' : ''}${formatAmount(amount)}`

export function durationText(ms: number | undefined): string {
  if (typeof ms !== 'number' || !Number.isFinite(ms) || ms < 0) return ''
  // The unit is chosen before rounding: 2500 gives 2.5s, 999.4 gives 999ms.
  return ms >= 1000 ? `${(ms / 1000).toFixed(1)}s` : `${Math.round(ms)}ms`
}
