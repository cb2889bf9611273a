// Forms the groups, rows and mode ids of a requirement, in the same way for every subject.
import type { ExamModeGroup, ExamModeKind, ExamModeRow } from '@vellora/ui/src/domain/examModes.ts'
import { digest, MIX_JOINER, rowHash } from './modeIds.ts'
import {
  type Item,
  type Pair,
  type Requirement,
  type Step,
  type SubjectSource,
  schoolOf,
  sortedElements,
  type Topic,
} from './modeRecords.ts'

const SHORT_FORM_LENGTH = 14

function shortForm(canDo: string): string {
  const signs = [...canDo.replace(/^能/, '')]
  return signs.length > SHORT_FORM_LENGTH ? `${signs.slice(0, SHORT_FORM_LENGTH).join('')}…` : signs.join('')
}

function row(
  idHead: string,
  [题型, 任务功能]: Step,
  [情境, 核心素养]: Pair,
  难度: number,
  mixed: string[],
): ExamModeRow {
  const values = { 题型, 任务功能, 情境, 核心素养, 难度, ...(mixed.length ? { 混合对象: mixed.join(MIX_JOINER) } : {}) }
  return { ...values, modeId: `${idHead}#${rowHash(values)}` }
}

/** The ten rows of axis B; `mixedAt` is asked for each, counted from 0. */
const mixingRows = (source: SubjectSource, idHead: string, pair: Pair, mixedAt: (index: number) => string[]) =>
  source.rules.ladderB.map((step, index) => row(idHead, step, pair, index + 1, mixedAt(index)))

type Anchor = Partial<Pick<ExamModeGroup, 'dirIndex' | 'elIndex' | 'canDoText' | 'elementText'>>

const group = (
  { subject }: SubjectSource,
  { id, stage }: Requirement,
  kind: ExamModeKind,
  rows: ExamModeRow[],
  { dirIndex = null, elIndex = null, canDoText = '', elementText = '' }: Anchor = {},
): ExamModeGroup => ({
  kind,
  reqId: id,
  dirIndex,
  elIndex,
  canDoText,
  elementText,
  axis: kind === 'pt' ? 'A' : 'B',
  rows,
  stage: schoolOf(stage),
  subject,
})

/** A group for each element, then for each direction, then for the item. */
export function itemGroups(source: SubjectSource, item: Item): ExamModeGroup[] {
  const elementGroups = sortedElements(item).map(({ direction: { canDo, pair }, dirIndex, element, elIndex }) => {
    const idHead = `${item.id}#pt#e${digest(element.text)}`
    const rows = [
      ...element.ladder.map((step, index) => row(idHead, step, pair, index + 1, [])),
      ...element.extras.map(({ step, difficulty, mixed }) => row(idHead, step, pair, difficulty, mixed)),
    ]
    return group(source, item, 'pt', rows, { dirIndex, elIndex, canDoText: canDo, elementText: element.text })
  })

  const directionGroups = item.directions.map(({ canDo, pair, elements }, dirIndex) => {
    const neighbours = (index: number) => [index, index + 1].map((at) => elements[at % elements.length].text)
    const rows = elements.length < 2 ? [] : mixingRows(source, `${item.id}#dir#c${digest(canDo)}`, pair, neighbours)
    return group(source, item, 'dir', rows, { dirIndex, canDoText: canDo })
  })

  const firstTwo = item.directions.slice(0, 2).map(({ canDo }, index) => `方向${'①②'[index]}${shortForm(canDo)}`)
  const rows = firstTwo.length < 2 ? [] : mixingRows(source, `${item.id}#item#-`, item.pair, () => firstTwo)
  return [...elementGroups, ...directionGroups, group(source, item, 'item', rows)]
}

/** The topic's one group, if it mixes two items. Its modes are filed under the first of them. */
export function topicGroups(source: SubjectSource, topic: Topic): ExamModeGroup[] {
  if (!topic.mixed) return []
  const mixed = topic.mixed.map(({ digits }) => `「${digits}」学习项`)
  const rows = mixingRows(source, `${topic.mixed[0].id}#topic#-`, topic.pair, () => mixed)
  return [group(source, topic, 'topic', rows)]
}

/** The rows of an item's groups and of its topic's, counted without the hashing that forming them costs. */
export function countModes(source: SubjectSource, topic: Topic, { directions }: Item): number {
  const elements = directions.flatMap((direction) => direction.elements)
  const mixing = [...directions.map((one) => one.elements.length > 1), directions.length > 1, topic.mixed]
  return elements.reduce(
    (sum, { ladder, extras }) => sum + ladder.length + extras.length,
    mixing.filter(Boolean).length * source.rules.ladderB.length,
  )
}
