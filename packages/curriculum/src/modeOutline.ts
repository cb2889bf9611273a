// Reads the outline form of the exam-mode source: topics (#), items (-), directions and element lines (+).
import { fold } from './modeIds.ts'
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
  stepOf,
  wholeNumber,
} from './modeLines.ts'
import { contentId, type Direction, type Item, type Rules, sortedElements, type Topic, topicId } from './modeRecords.ts'
import { fittingStart, handOutLadders } from './questionFit.ts'

/**
 * The catalogue opens every id of the file, and a topic's stage must be one of these.
 */
export interface Standard {
  catalogue: string
  stages: string[]
}

/**
 * A line with the lines that hang under it: items under a topic, directions under an item, element
 * lines under a direction.
 */
interface Branching extends Line {
  under: Branching[]
}

/**
 * Indexed by depth, so that a refusal can name a line's kind and the kind that it must stand
 * under.
 */
const SIGNS = ['a topic (#)', 'an item (-)', 'a direction', 'an element line (+)']

/** Hangs each line under the one that it belongs to, and takes the sign off its first field. */
function outlineOf(lines: Line[], problems: string[]): Branching[] {
  const topics: Branching[] = []
  // At each depth, the list that the next line of that depth joins. After a topic it holds two
  // lists, after an item three, and a depth without a list has no parent yet.
  const open = [topics]
  for (const line of lines) {
    const [head, ...rest] = line.fields
    const depth = line.indented ? (head.startsWith('+') ? 3 : 2) : ['#', '-'].indexOf(head[0])
    noting(problems, line.place, () => {
      if (depth < 0) refuse('a line begins with # or -, or is indented')
      if (!open[depth]) refuse(`${SIGNS[depth]} must stand under ${SIGNS[depth - 1]}`)
      const under: Branching[] = []
      open[depth].push({ ...line, fields: [depth === 2 ? head : head.slice(1).trim(), ...rest], under })
      // Opens the list under this line and closes all deeper ones. After a new topic, a direction
      // is refused until an item follows, instead of joining the last item of the topic before.
      open.splice(depth + 1, open.length, under)
    })
  }
  return topics
}

/** Texts that fold alike would share their mode ids. */
export function refuseDoubleTexts(directions: Direction[]): void {
  // Compares folded texts, as rowHash does: "a，b" and "a、b" both fold to "a,b" and are refused as
  // one text.
  const seen = new Set<string>()
  for (const text of directions.flatMap(({ canDo, elements }) => [canDo, ...elements.map(({ text }) => text)])) {
    const folded = fold(text)
    if (seen.has(folded)) refuse(`this text is double within its item: ${text}`)
    seen.add(folded)
  }
}

export function readOutline(file: string, text: string, standard: Standard, rules: Rules, problems: string[]): Topic[] {
  /** Reads each line by itself; a broken one is noted and left out. */
  function each<Read>(lines: Branching[], read: (line: Branching) => Read): Read[] {
    const records: Read[] = []
    // A refusal inside read skips the push. Where calls are nested, the inner one notes its own
    // broken line, so the outer record survives with one entry fewer.
    for (const line of lines) noting(problems, line.place, () => records.push(read(line)))
    return records
  }

  function readTopic({ place, fields, under }: Branching): Topic {
    const [stage, branch, name, ...rest] = fields
    if (!standard.stages.includes(stage)) refuse(`malformed id: the stage is one of ${standard.stages.join(', ')}`)
    if (branch) idSegment('the branch', branch)
    const id = topicId(standard.catalogue, stage, branch, idSegment('the topic', name))
    const options = optionsOf(rest, ['pair', 'mix', 'opens', 'pinned'])
    const marks = shardMarks(options)
    const topic: Topic = { id, place, name, stage, branch, ...marks, pair: pairOf(rules, options.pair), items: [] }
    // The items are read after the topic is built, because readItem takes the stage, the branch,
    // the name and the default pair from it.
    topic.items = each(under, (line) => readItem(line, topic))
    // Places would be miscounted behind a broken item, which has been named already.
    if (topic.items.length < under.length) return topic
    // Noted here instead of thrown on, so that a wrong mix= doesn't cost the topic its items.
    noting(problems, place, () => {
      if (!under.length) refuse('this topic has no item')
      if (options.mix !== undefined) topic.mixed = mixedItems(topic.items, options.mix)
      else if (marks.pinned || marks.opens !== undefined) refuse('without mix= a topic has no id to open or pin')
    })
    return topic
  }

  function readItem({ place, fields, under }: Branching, topic: Topic): Item {
    const [name, clause, ...rest] = fields
    const known = ['cap', 'start', 'level', 'notYet', 'pair', 'digits', 'branch', 'order', 'opens', 'pinned'] as const
    const options = optionsOf(rest, [...known])
    if (options.branch !== undefined && topic.branch) refuse('branch= is for a topic whose own branch is empty')
    const branch = options.branch === undefined ? topic.branch : idSegment('the branch', options.branch)
    // The clause is checked before its digest is taken, so a missing clause is refused and never
    // hashed.
    const digits = contentDigits(options.digits, plainText('the clause', clause))
    const item: Item = {
      id: contentId(standard.catalogue, topic.stage, branch, topic.name, digits),
      place,
      name: plainText('the name', name),
      stage: topic.stage,
      branch,
      topic: topic.name,
      digits,
      clause,
      cap: wholeNumber('cap', options.cap),
      level: plainText('level=', options.level),
      notYet: options.notYet?.split('；').map((part) => plainText('notYet=', part.trim())) ?? [],
      pair: options.pair === undefined ? topic.pair : pairOf(rules, options.pair),
      directions: [],
      ...shardMarks(options),
    }
    // Refuses a cap without ladders before the directions are read; element lines look up the same
    // cycle.
    const cycle = cycleOf(rules, item.cap)
    if (!under.length) refuse('this item has no direction')

    item.directions = each(under, (line) => {
      const [canDo, pair, ...texts] = line.fields
      const direction: Direction = {
        canDo: canDoSentence(canDo),
        pair: pairOf(rules, pair),
        elements: texts.map((text) => ({ text: plainText('an element', text), ladder: [], extras: [] })),
      }
      if (!texts.length) refuse('this direction has no element')
      // Element lines must be applied before the ladders are handed out, since handOutLadders
      // fills only those that are still empty. A broken element line is noted alone and leaves its
      // direction standing.
      each(line.under, ({ fields }) => amendElement(direction, item.cap, fields))
      return direction
    })
    refuseDoubleTexts(item.directions)
    // Without start= the start with the fewest misfits is taken. That weighs the item's own
    // wording and skips elements with a ladder of their own, so the directions must be complete by
    // now.
    const start = options.start === undefined ? fittingStart(rules, item, cycle) : wholeNumber('start', options.start)
    // Starts count from 0: a cap with three ladders allows 0, 1 and 2.
    if (start >= cycle.length) refuse(`start= is at most ${cycle.length - 1} for cap ${item.cap}`)
    handOutLadders(item, cycle, start)
    const { order } = options
    // A differing order is noted without dropping the item, so the places that mix= counts stay
    // right.
    if (order !== undefined) noting(problems, place, () => refuseOtherOrder(item, order))
    return item
  }

  // Changes one element of the direction above, found by its exact text. "extra=3" adds a row of
  // difficulty 3 with its step and either two mixed points or none, "ladder=1" takes the second
  // ladder of the cap's cycle, and a bare "ladder" is followed by one pair for each difficulty up
  // to the cap.
  function amendElement({ elements }: Direction, cap: number, [text, option = '', ...rest]: string[]): void {
    const element = elements.find((one) => one.text === text) ?? refuse(`the direction above has no element "${text}"`)
    const { ladder, extra } = optionsOf([option], ['ladder', 'extra'])
    if (extra !== undefined) {
      const [step, ...mixed] = rest
      const difficulty = wholeNumber('extra', extra)
      if (difficulty < 1 || difficulty > cap) refuse(`an extra row has a difficulty from 1 to the cap, ${cap}`)
      if (mixed.length !== 0 && mixed.length !== 2) refuse('an extra row mixes two points or none')
      // Extras pile up over several lines, whereas a later ladder replaces an earlier one.
      element.extras.push({
        difficulty,
        step: stepOf(rules, step),
        mixed: mixed.map((one) => plainText('a point', one)),
      })
    } else if (ladder) {
      if (rest.length) refuse('nothing follows the number of a ladder')
      element.ladder =
        cycleOf(rules, cap)[wholeNumber('ladder', ladder)] ?? refuse(`cap ${cap} has no ladder ${ladder}`)
    } else {
      if (rest.length !== cap) refuse(`this ladder needs ${cap} pairs and has ${rest.length}`)
      element.ladder = rest.map((step) => stepOf(rules, step))
    }
  }

  return each(outlineOf(linesOf(file, text), problems), readTopic)
}

function mixedItems(items: Item[], mix: string): [Item, Item] {
  // A name of eight characters is looked up among the digits; any other is a place counted from 1.
  // So "1,3" names the first and the third item, while "0" or a word finds nothing and is refused.
  const named = mix.split(',').map((part) => {
    const name = part.trim()
    const item = name.length === 8 ? items.find(({ digits }) => digits === name) : items[Number(name) - 1]
    return item ?? refuse(`the mixed item ${name} is missing`)
  })
  // Compares the items themselves, so one item named once by place and once by digits is refused
  // too.
  if (named.length !== 2 || named[0] === named[1]) refuse('mix= names two different items')
  return [named[0], named[1]]
}

/**
 * Checks the sorting that sortedElements gives against the one written down. Each part is a
 * direction and an element, both counted from 0: "0.1,0.0" says that the second element of the
 * first direction sorts before its first. Only the parts that are named get compared.
 */
function refuseOtherOrder(item: Item, order: string): void {
  const wanted = order.split(',').map((part) => part.trim())
  const found = sortedElements(item).map(({ dirIndex, elIndex }) => `${dirIndex}.${elIndex}`)
  if (wanted.some((element, index) => element !== found[index])) {
    refuse(`the element texts sort as ${found.join(',')}, not as ${order}`)
  }
}
