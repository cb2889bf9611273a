/*
 * Turns the layers of a learning item into lists, totals and text. `withLists` fills in missing
 * lists, and the other functions rely on that, as they read the lists without checking. The two
 * prompts share the same parts: numbered lines, a difficulty range and paragraphs set apart by a
 * blank line.
 */
import type {
  LayerDirection,
  LayerElement,
  RequirementLayers,
  RequirementModeEntry,
} from '#service/api/requirementsAdminApi.ts'

export const MODE_TIER_LABELS = { pt: '要素级', dir: '方向级', item: '学习项级', topic: '主题级' }

/** The answer with a list wherever the backend may have left one out. */
export const withLists = (layers: RequirementLayers): RequirementLayers => ({
  ...layers,
  directions: (layers.directions ?? []).map((direction) => ({
    ...direction,
    modes: direction.modes ?? [],
    elements: (direction.elements ?? []).map((element) => ({ ...element, modes: element.modes ?? [] })),
  })),
  itemModes: layers.itemModes ?? [],
  topicModes: layers.topicModes ?? [],
})

/**
 * The direction's own modes come first, then those of its elements in order.
 */
const allModesOf = ({ modes, elements }: LayerDirection) => [...modes, ...elements.flatMap((element) => element.modes)]

/**
 * A direction with a negative index counts with its own modes alone. With one own mode and an
 * element holding two, index 0 gives 3 and index −1 gives 1.
 */
export const modeTotalOf = ({ directions, itemModes, topicModes }: RequirementLayers): number =>
  directions.flatMap((direction) => (direction.index < 0 ? direction.modes : allModesOf(direction))).length +
  itemModes.length +
  topicModes.length

/**
 * The four parts keep their places: join writes a missing one as nothing but still sets its
 * separators.
 */
export const modeSummaryLine = (mode: RequirementModeEntry, joiner = '｜'): string =>
  [mode.题型, mode.任务功能, mode.情境, mode.核心素养].join(joiner)

export function difficultyRangeLine(modes: RequirementModeEntry[]): string | null {
  // Drops missing difficulties, which would turn the range into NaN or 0.
  const levels = modes.map((mode) => mode.难度).filter(Number.isFinite)
  // Needed because Math.min of no numbers is Infinity. The null is taken out again by
  // `paragraphs`.
  if (!levels.length) return null
  const [lowest, highest] = [Math.min(...levels), Math.max(...levels)]
  return lowest === highest ? `难度${lowest}` : `难度${lowest}-${highest}`
}

const numbered = (texts: string[]) => texts.map((text, at) => `${at + 1}. ${text}`)
const modeLines = (modes: RequirementModeEntry[]) => numbered(modes.map((mode) => modeSummaryLine(mode)))
/**
 * An empty block leaves no gap, and a null line inside a block disappears, so callers can pass
 * optional parts without testing them.
 */
const paragraphs = (...blocks: (string | null)[][]) =>
  blocks
    .filter((lines) => lines.length)
    .map((lines) => lines.filter((line) => line !== null).join('\n'))
    .join('\n\n')

export const elementPrompt = (itemName: string, { canDoText }: LayerDirection, { text, modes }: LayerElement): string =>
  paragraphs(
    ['为以下L3生成所有L4的题目', `L1 ${itemName}`, `L2 ${canDoText}`, `L3 ${text}`, difficultyRangeLine(modes)],
    modeLines(modes),
  )

/**
 * The range spans the elements' modes too, though the elements are listed by name alone: own mode
 * 4 with element modes 2 and 3 gives 难度2-4.
 */
export function directionPrompt(itemName: string, direction: LayerDirection): string {
  const { canDoText, elements, modes } = direction
  return paragraphs(
    ['为以下L2生成所有L3的题目', `L1 ${itemName}`, `L2 ${canDoText}`, difficultyRangeLine(allModesOf(direction))],
    numbered(elements.map(({ text }) => text)),
    modes.length ? ['方向级考法(直接挂在该方向,不属于任何 L3)', ...modeLines(modes)] : [],
  )
}
