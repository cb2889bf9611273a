// The English tree with its leaves tied to the syllabus and the word list, and how far a pupil has made it grow.
import type { EnglishTreeGrowth, TreeLeaf } from '#api/englishTreeApi.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { elementsOf, type Requirement, requirementsOf } from '#model/school/syllabus.ts'
import { GRAMMAR_FIELDS } from '#seed/englishTree/grammar.ts'
import { growTree } from '#seed/englishTree/growTree.ts'
import { OWN_POINTS, REQUIREMENT_CODES } from '#seed/englishTree/requirements.ts'
import { findWord, WORD_LIST } from '#seed/wordList.ts'
import { dice } from '#server/random.ts'
import { memory, perPupil } from '#server/store.ts'
import { countOf, rounded, sumOf } from '#server/sums.ts'
import { MASTERED_SCORE, measuredWordsOf, wordsOf } from './vocabulary.ts'

const GROWN = 4
/** From this stage on an element leaf counts as learned. */
const COVERED = 3

/** The grammar points under each name of the tree: a field, a topic, or a point itself. */
const pointsUnder = new Map<string, string[]>(
  GRAMMAR_FIELDS.flatMap(({ name, topics }) => [
    [name, topics.flatMap(({ points }) => points)],
    ...topics.map((topic): [string, string[]] => [topic.name, topic.points]),
    ...topics.flatMap(({ points }) => points.map((point): [string, string[]] => [point, [point]])),
  ]),
)

const byCode = new Map(requirementsOf('英语').map((requirement) => [requirement.id.split('.').at(-1), requirement]))

function requirementAt(name: string): Requirement | undefined {
  const codes = pointsUnder.get(name)!.flatMap((point) => REQUIREMENT_CODES.get(point) ?? [])
  return byCode.get(codes[0])
}

/** What the syllabus lacks is practised under a name of the tree's, as all points once were. */
const treeIdOf = (name: string) => `etree.${name}`

/** Whether practice under this id was practice on the leaf's grammar point. */
export const isAbout = ({ reqId, shortName }: TreeLeaf, practised: string | undefined): boolean =>
  practised === reqId || practised === treeIdOf(shortName!)

/** What a leaf asks at a point that the syllabus lacks. */
const ownElements = (point: string) => [
  `识别「${point}」相关语言现象`,
  OWN_POINTS[point]!.slice(1),
  `在句中正确运用「${point}」`,
  `辨析「${point}」的易混用法`,
  `语篇中综合运用「${point}」`,
]

/** An element that only says that the point is to be recognised says nothing about the point itself. */
const isTemplate = (element: string) => element.startsWith('识别')

function elementAt(point: string, requirement: Requirement | undefined, direction: number, element: number) {
  if (!requirement) return { elementText: ownElements(point)[direction]!, canDoText: OWN_POINTS[point] }
  const { canDoText, elements } = elementsOf(requirement).directions[direction]!
  return { elementText: elements[element]!, canDoText }
}

export const englishTree = memory(() => {
  const tree = growTree()
  const leaves = tree.leaves.map((leaf): TreeLeaf => {
    const requirement = requirementAt(leaf.shortName!)
    const reqId = requirement?.id ?? treeIdOf(leaf.shortName!)
    if ('words' in leaf) {
      const words = leaf.words.map((word) => findWord(word)!)
      return {
        ...leaf,
        reqId,
        words: words.map(({ vocabId, word, pos }) => ({ vocabId, word, pos, carrierProof: [] })),
      }
    }
    const element = elementAt(leaf.shortName!, requirement, leaf.directionIndex, leaf.elementIndex)
    return { ...leaf, reqId, ...element, isTemplate: isTemplate(element.elementText) }
  })
  const twigs = tree.nodes
    .filter(({ kind }) => kind === 'twig')
    .map((twig) => ({ ...twig, leaves: leaves.filter(({ leafId }) => leafId === twig.id) }))
  return { ...tree, leaves, twigs }
})

/** The word slots that were answered rightly, by leaf. */
export const solvedSlotsOf = perPupil('treeSlots', 1, (): Record<string, string[]> => ({}))

/** What the pupil brought along, by twig: most of primary school, and some of the rest. */
const schoolingOf = perPupil('treeSchooling', 1, (studentId): Record<string, number> => {
  if (!hasHistory(studentId)) return {}
  const { whole } = dice(47)
  const ranges: Record<string, [number, number]> = { primary: [3, 6], junior: [1, 4], senior: [0, 1] }
  return Object.fromEntries(englishTree().twigs.map(({ id, stage }) => [id, whole(...ranges[stage])]))
})

/** A word leaf greens with each slot that is solved, an element leaf with each right answer at its grammar point. */
export function leafStagesOf(studentId: string): Record<string, number> {
  const right = attemptsOf(studentId, {}, '英语').filter(({ result }) => result.isCorrect)
  const stageOf = (leaf: TreeLeaf) =>
    leaf.kind === 'word'
      ? (solvedSlotsOf(studentId)[leaf.leafKey]?.length ?? 0)
      : (schoolingOf(studentId)[leaf.leafId] ?? 0) +
        countOf(right, ({ reqId }) => isAbout(leaf, reqId)) -
        ((leaf.directionIndex ?? 0) >> 1)
  return Object.fromEntries(
    englishTree().leaves.map((leaf) => [leaf.leafKey, Math.max(0, Math.min(GROWN, stageOf(leaf)))]),
  )
}

export function growthOf(studentId: string): EnglishTreeGrowth {
  const { twigs } = englishTree()
  const stages = leafStagesOf(studentId)
  const isCovered = ({ leafKey }: TreeLeaf) => stages[leafKey] >= COVERED
  const elements = twigs.flatMap(({ leaves }) => leaves)
  const mature = twigs.filter(({ leaves }) => leaves.every(isCovered))
  const leafPower = sumOf(elements, ({ leafKey }) => stages[leafKey]) / (GROWN * elements.length)

  const weightOf = ({ difficulty }: { difficulty: number }) => 1 + 0.15 * (difficulty - 1)
  const isOnTree = ({ word }: { word: string }) => findWord(word)
  const measured = measuredWordsOf(studentId).filter(isOnTree)
  const mastered = measured.filter(({ masteryScore }) => masteryScore >= MASTERED_SCORE)
  const rootPower = sumOf(measured, (word) => (weightOf(word) * word.masteryScore) / 100) / sumOf(WORD_LIST, weightOf)

  const coupling = 0.75 + 0.25 * (Math.min(rootPower, leafPower) / (Math.max(rootPower, leafPower) || 1))
  const isRed = (stage: string) =>
    countOf(mastered, ({ level }) => level === stage) >= 0.4 * countOf(WORD_LIST, ({ level }) => level === stage)
  const red = countOf(mature, ({ stage }) => isRed(stage))
  return {
    enabled: true,
    growth: rounded(0.15 + (0.85 * coupling * (rootPower + leafPower)) / 2, 4),
    root: {
      power: rootPower,
      mastered: mastered.length,
      words: WORD_LIST.length,
      touched: countOf(wordsOf(studentId), isOnTree),
    },
    leaf: {
      power: leafPower,
      reqMature: mature.length,
      reqIds: twigs.length,
      leavesCovered: countOf(elements, isCovered),
      leaves: elements.length,
    },
    coupling,
    fruitCounts: { green: mature.length - red, red },
    fruits: Object.fromEntries(mature.map(({ id, stage }) => [id, isRed(stage) ? 'red' : 'green'])),
  }
}
