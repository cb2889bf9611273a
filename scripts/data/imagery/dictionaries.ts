// How a composed entry names, lists and cites its four sources.
import { CLASS_ABBREVIATIONS, type Facts, FIELD_CLASSES, type SenseFacts, type SenseList } from './facts.ts'
import { range, upperFirst } from './wording.ts'

/** The definitions are our own, and the footer of every entry says so before it names a dictionary. */
export const SOURCE_OPENING = '释义为自拟，未逐条核对下列词典：'

const COMPARED = '，按 MW/AHD 用法对照'

export const fieldClass = ({ field }: Facts) => FIELD_CLASSES[field ?? ''] ?? '名词'
export const classOf = (facts: Facts, sense: SenseFacts) => sense.class ?? facts.class ?? fieldClass(facts)
const senseClasses = (facts: Facts) => [...new Set(facts.senses.map((sense) => classOf(facts, sense)))]

const cited = (list: SenseList, number: number) => [list[number - 1] ?? ''].flat()[0] ?? ''
const listed = (list: SenseList) => list.map((item) => (typeof item === 'string' ? item : item[1]))

export const keywordOf = (facts: Facts, sense: SenseFacts) => sense.keyword ?? cited(facts.mw, sense.cites[0])

/** A noun's keyword is a short label beside the definition; for other words the keyword is the definition. */
export const mwText = (facts: Facts, sense: SenseFacts) =>
  facts.form === 'noun' ? cited(facts.mw, sense.cites[0]) : keywordOf(facts, sense)

/** A sense that a dictionary doesn't list stands under its number 1, but in the sense's own words. */
function numberAndText(facts: Facts, sense: SenseFacts, list: SenseList, number?: number, own?: string) {
  return [number ?? 1, own ?? (number ? cited(list, number) : keywordOf(facts, sense))] as const
}

export const ahdSense = (facts: Facts, sense: SenseFacts) =>
  numberAndText(facts, sense, facts.ahd, sense.cites[1], sense.wording?.ahd)

/** The etymology as the quiz gives it, without the word and its classes. */
export const etymologySentence = ({ etymology, sound }: Facts) =>
  sound ? `${etymology}，Etymonline 无独立条目。` : `${etymology}。`

export function etymologyLine(facts: Facts): string {
  const classes = (facts.lineClasses ?? senseClasses(facts)).map((name) => CLASS_ABBREVIATIONS[name])
  return `${facts.word} (${classes.join('/')}) ${etymologySentence(facts)}`
}

/** The chain of forms alone, without glosses and notes. */
const shortEtymology = ({ etymology }: Facts) =>
  etymology
    .replace(/（[^）]*）|「[^」]*」/g, ' ')
    .replace(/ +/g, ' ')
    .replace(/ (?=[，；])| $/g, '')

const originOf = (facts: Facts) => facts.origin ?? shortEtymology(facts).replace(/^← /, '').split(/ ←|，/)[0]

/** "MW 名词 2 / AHD 2 / Britannica 1" */
export function citation(facts: Facts, sense: SenseFacts, withClass = true): string {
  const [mw, ahd, britannica] = sense.cites
  const learner = Array.isArray(facts.britannica) ? britannica : '例外'
  return [
    `MW ${withClass ? `${classOf(facts, sense)} ` : ''}${mw}`,
    ahd && `AHD ${ahd}`,
    learner && `Britannica ${learner}`,
  ]
    .filter(Boolean)
    .join(' / ')
}

/** What MW, AHD, Britannica and Etymonline each contribute to a sense's gloss. */
export function glossClauses(facts: Facts, sense: SenseFacts): string[] {
  const mw = `${classOf(facts, sense)} ${sense.cites[0]}`
  const [ahd, ahdText] = ahdSense(facts, sense)
  return [
    `${mw} ${mwText(facts, sense)}（${sense.cue}）（MW ${mw}）`,
    `${ahd} ${upperFirst(ahdText)}（${sense.cue}）（AHD ${ahd}）`,
    learnerClause(facts, sense),
    etymologyClause(facts, sense),
  ]
}

function learnerClause(facts: Facts, sense: SenseFacts): string {
  const { britannica } = facts
  if (Array.isArray(britannica)) {
    const [number, text] = numberAndText(facts, sense, britannica, sense.cites[2], sense.wording?.britannica)
    return `${number} ${text}（${sense.example}）（Britannica ${number}）`
  }
  const absent = `Britannica 无独立条目（${britannica.reason}）`
  return britannica.comparedInGloss
    ? `${absent}${COMPARED}（${sense.example}）。`
    : `${absent}（${sense.example}）（Britannica 例外）`
}

function etymologyClause(facts: Facts, sense: SenseFacts): string {
  if (facts.sound) return `Etymonline 无独立条目，按拟声构词（${facts.word}）`
  const keyword = sense.wording?.note ?? keywordOf(facts, sense)
  const gap = /\p{Script=Han}$/u.test(keyword) ? '' : ' '
  const note = sense === facts.senses[0] ? originOf(facts) : `${keyword}${gap}义 ${sense.era}`
  return `${note}（Etymonline ${facts.word} ${CLASS_ABBREVIATIONS[classOf(facts, sense)]}）`
}

/** The numbered senses of the three dictionaries. */
export function senseLists(facts: Facts): string {
  const separator = facts.listSeparator ?? '；'
  const ahd = listed(facts.ahd).map((text, at) => `${at + 1} ${facts.form === 'aspect' ? text : upperFirst(text)}`)
  return [
    `Merriam-Webster：${mwItems(facts).join(separator)}。`,
    `American Heritage：${ahd.join(separator)}。`,
    `Britannica Dictionary：${learnerList(facts)}。`,
  ].join(' ')
}

/** A class is named once, before the first of its senses. */
function mwItems(facts: Facts): string[] {
  const classes = facts.mw.map((_, at) =>
    classOf(facts, facts.senses.find(({ cites }) => cites[0] === at + 1) ?? facts.senses[0]),
  )
  return listed(facts.mw).map((text, at) => {
    const isMarked = !facts.unmarkedList && classes.indexOf(classes[at]) === at
    return `${isMarked ? `${classes[at]} ` : ''}${at + 1} ${text}`
  })
}

const usageEntry = (facts: Facts) => `Britannica ${facts.class ?? fieldClass(facts)}用法条目`

function learnerList(facts: Facts): string {
  const { britannica } = facts
  if (!Array.isArray(britannica)) {
    return `Britannica 无独立条目（${britannica.reason}）${COMPARED}${britannica.aside ? `（${britannica.aside}）` : ''}`
  }
  const note = (at: number) => `（${at ? 'Britannica' : usageEntry(facts)} ${at + 1}）`
  return listed(britannica)
    .map((text, at) => `${at + 1} ${text}${facts.form === 'aspect' ? note(at) : ''}`)
    .join('；')
}

const generalRanges = (facts: Facts, classes: string[]) =>
  `MW ${classes.join('/')} ${range(facts.mw.length)}；AHD ${range(facts.ahd.length)}`

/** The evidence under the chain. */
export function proof(facts: Facts): string {
  const etymology = facts.sound ? `无独立条目（${facts.etymology}）` : shortEtymology(facts)
  const ranges = generalRanges(facts, facts.proofClasses ?? facts.lineClasses ?? senseClasses(facts))
  return `Etymonline ${facts.word} ${etymology}；${ranges}；${learnerProof(facts)}`
}

function learnerProof(facts: Facts): string {
  const { britannica, form } = facts
  if (!Array.isArray(britannica)) return `Britannica ${britannica.proof ?? '例外：无独立条目（功能词未单列）'}`
  if (form === 'aspect') return usageEntry(facts)
  return `Britannica ${form === 'character' ? 1 : range(britannica.length)}`
}

/** The evidence in the last answer of the quiz. */
export function quizProof(facts: Facts): string {
  const { britannica } = facts
  const learner = Array.isArray(britannica) ? range(britannica.length) : (britannica.quiz ?? '例外：无独立条目')
  const origin = facts.sound ? '无独立条目' : (facts.quiz?.origin ?? /^(late )?\S+/.exec(originOf(facts))?.[0])
  // An aspect entry names only the classes that its senses have.
  const classes = facts.proofClasses ?? (facts.form === 'aspect' ? undefined : facts.lineClasses) ?? senseClasses(facts)
  return `${generalRanges(facts, classes)}；Britannica ${learner}；Etymonline ${origin}`
}

export function sourceLine(facts: Facts): string {
  const clauses = facts.senses.map((sense) => glossClauses(facts, sense))
  const parts = ['Merriam-Webster', 'American Heritage', 'Britannica Dictionary'].map(
    (name, part) => `${name} ${clauses.map((ofSense, at) => `义${at + 1} ${ofSense[part]}`).join(' ')}`,
  )
  return `${SOURCE_OPENING}Etymonline ${facts.word} ${etymologyLine(facts)}；${parts.join('；')}`
}
