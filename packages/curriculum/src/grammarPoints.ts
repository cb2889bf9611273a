// Reads the English grammar points. Each becomes an ordinary item of five directions and eight elements.
import {
  canDoSentence,
  contentDigits,
  cycleOf,
  idSegment,
  type Line,
  linesOf,
  noting,
  optionsOf,
  pairOf,
  plainText,
  refuse,
  shardMarks,
} from './modeLines.ts'
import { refuseDoubleTexts } from './modeOutline.ts'
import { contentId, type Item, type Rules, type Topic, topicId } from './modeRecords.ts'

const CATALOGUE = 'LM2026'
/**
 * The keys are also the accepted stages, so a new stage needs just an entry here. The number picks
 * the ladder of steps and is kept as the item's cap.
 */
const CAPS = new Map([
  ['小学', 4],
  ['初中', 6],
  ['高中', 8],
])
const GRAMMAR_STAGES = [...CAPS.keys()]
const GRAMMAR_BRANCHES = ['词法', '语法', '句法', '时态']

/**
 * Each entry holds the can-do sentence, the pair and then one or more element texts. The second
 * takes the point's own sentence without its first and last character, so 能…。 leaves the part
 * between.
 */
const directionsOf = (name: string, sentence: string): [canDo: string, pair: string, ...elements: string[]][] => [
  [
    `能识别与「${name}」相关的语言现象，说出其基本特征。`,
    '校园生活/语言能力',
    `识别「${name}」相关语言现象`,
    `说出「${name}」基本特征`,
  ],
  [sentence, '日常生活/语言能力', sentence.slice(1, -1)],
  [`能在句子中正确运用「${name}」。`, '校园生活/学习能力', `在句中正确运用「${name}」`],
  [
    `能辨析「${name}」中容易混淆的情形并作出正确选择。`,
    '科技生活/思维品质',
    `辨析「${name}」的易混用法`,
    '选择恰当形式',
  ],
  [
    `能在语篇语境中综合运用「${name}」完成理解与表达。`,
    '中外文化/文化意识',
    `语篇中综合运用「${name}」`,
    '完成理解与表达',
  ],
]

function readPoint({ place, fields }: Line, rules: Rules): Item {
  const [stage, branch, topic, name, sentence, ...rest] = fields
  // Relies on refuse not returning, because the lines below use the cap as a number.
  const cap = CAPS.get(stage) ?? refuse(`malformed id: the stage is one of ${GRAMMAR_STAGES.join(', ')}`)
  if (!GRAMMAR_BRANCHES.includes(branch)) refuse(`malformed id: the branch is one of ${GRAMMAR_BRANCHES.join(', ')}`)
  const options = optionsOf(rest, ['digits', 'opens', 'pinned'])
  const digits = contentDigits(options.digits, canDoSentence(sentence))
  const [ladder] = cycleOf(rules, cap)
  // The elements of a point share one ladder array, so changing it for one would change it for the
  // others.
  const directions = directionsOf(plainText('the name', name), sentence).map(([canDo, pair, ...texts]) => ({
    canDo,
    pair: pairOf(rules, pair),
    elements: texts.map((text) => ({ text, ladder, extras: [] })),
  }))
  // Mode ids are later formed from digests of these texts, so equal element texts within an item
  // would share the head of their ids.
  refuseDoubleTexts(directions)
  return {
    id: contentId(CATALOGUE, stage, branch, idSegment('the topic', topic), digits),
    place,
    name,
    stage,
    branch,
    topic,
    digits,
    clause: sentence,
    cap,
    level: '运用',
    notYet: [],
    pair: directions[0].pair,
    directions,
    ...shardMarks(options),
  }
}

/** Grammar topics only gather their points: they mix nothing and so have no group. */
export function readGrammarPoints(file: string, text: string, rules: Rules, problems: string[]): Topic[] {
  const topics = new Map<string, Topic>()
  for (const line of linesOf(file, text)) {
    // Each line is read within its own call, so a refused line becomes a noted problem and the
    // following ones are still read.
    noting(problems, line.place, () => {
      const point = readPoint(line, rules)
      const { place, stage, branch, pair, topic: name } = point
      const id = topicId(CATALOGUE, stage, branch, name)
      // The first point of a topic settles its place and pair; later points just join its items.
      const topic = topics.get(id) ?? { id, place, name, stage, branch, pair, pinned: false, items: [] }
      topic.items.push(point)
      topics.set(id, topic)
    })
  }
  // A Map keeps the order of insertion, so topics come out in the order in which the file first
  // names them.
  return [...topics.values()]
}
