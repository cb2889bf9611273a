// Sets the facts of a word into the sentences that all composed entries share.
import type {
  ImageryContrast,
  ImageryEntry,
  ImageryQuizItem,
  ImagerySense,
} from '../../../packages/ui/src/englishTree/imagery/imageryEntry.ts'
import {
  ahdSense,
  citation,
  classOf,
  etymologyLine,
  etymologySentence,
  fieldClass,
  glossClauses,
  keywordOf,
  mwText,
  proof,
  quizProof,
  senseLists,
  sourceLine,
} from './dictionaries.ts'
import type { Facts, SenseFacts } from './facts.ts'
import { chineseNumber, lowerFirst, quoted, reasoning, signed, upperFirst } from './wording.ts'

/** The word before this one in the series, and how far this one lies from it on the tree. */
export type Predecessor = Exclude<Facts['after'], string>

/**
 * One ending for each sense by position: the first sense of "salt" would get the icon key
 * "saltseal", the fourth "saltnote". FACTS fixes the senses at four, so the list and the senses
 * have to keep the same length.
 */
const ICON_ENDINGS = ['seal', 'gate', 'book', 'note']
/**
 * Matched by position to the history, which FACTS fixes at three periods.
 */
const PERIOD_NAMES = ['出身', '转手', '分身']
/** Nouns count their idx from the first noun of the series. */
const WORDS_BEFORE_NOUNS = 421
/**
 * Taken off the position to number the group in the lead: position 206 gives 21, written 二十一.
 * chineseNumber starts at 1, so positions have to lie above 185.
 */
const WORDS_BEFORE_GROUPS = 185

/**
 * One category for each of the five corrections, by position. A correction that brings a third
 * item of its own overrides the one here, which is why the kind form can leave blanks.
 */
const USUAL_CATEGORIES = ['义域宽', '边界', '词性', '边界', '边界']

/** What each form does where a file doesn't say otherwise. */
export const FORMS = {
  noun: { closing: 'sequence', categories: USUAL_CATEGORIES, family: '一片「_」长出来的', compared: [3, 4] },
  character: {
    closing: 'image',
    categories: ['义域宽', '边界', '词族', '习语', '词源'],
    family: '一个「_」长出来的一片',
    compared: [3],
  },
  kind: { closing: 'reach', categories: ['义域宽', '', '', '词性', ''], family: '_一族长出来的一片', compared: [2] },
  aspect: { closing: 'imageSequence', categories: USUAL_CATEGORIES, family: '一片「_」长出来的', compared: [4] },
} as const

/**
 * Builds the same record that a facts file can spell out under `after`. Differences run from the
 * earlier word to this one, so going from x 4.5 to x 3.0 gives "-1.5". The sign and the single
 * decimal match the pattern that FACTS demands of a written dx or dy.
 */
export const predecessorFrom = (before: Facts, facts: Facts): Predecessor => ({
  word: before.word,
  image: before.image,
  gloss: before.gloss,
  dx: signed(facts.x - before.x),
  dy: signed(facts.y - before.y),
})

/**
 * Pure assembly: every field is a fixed sentence filled from the facts, and a fact that is left
 * out falls back to the form's default or to another fact. The chain gets its fifth step from
 * summingUp, so its numbers run from 01 to 05. The arrays picked by index rely on the lengths that
 * FACTS checks.
 */
export function compose(facts: Facts, before: Predecessor): ImageryEntry {
  const { word, image, gloss, senses, history } = facts
  const line = etymologyLine(facts)
  const form = FORMS[facts.form]
  return {
    word,
    invariant: `凡是 ${word}，都回到同一件事 ——「${image}（${gloss}）」。🔴 这一条是从词的出身与四个来源的分界一起抠出来的：${line} ⇒ ${gloss}：${facts.account}${closing(facts)}。`,
    leadSub: lead(facts, before),
    core: `${image} —— ${labels(facts).join('、')}`,
    etym: `Etymonline ${word}：${line} 同族：${relatedWords(facts).join('、')} 同片。 ${senseLists(facts)}`,
    senses: senses.map((sense, at) => composeSense(facts, sense, word + ICON_ENDINGS[at])),
    chain: [...facts.chain, summingUp(facts)].map(([t, criterion, verdict], at) => ({
      n: `0${at + 1}`,
      t,
      d: reasoning(criterion, verdict),
    })),
    chainTitle: `为什么「${senses.map(({ title }) => title).join('」「')}」是同一个 ${word}`,
    chainNote: `这一条的答案叫${image}（${gloss}）：${word} 的不变量是「${facts.key}」—— 硬证是 ${proof(facts)}。 ⇒ 判断某句 ${word} 是哪一义，看${telling(facts)}。⇒ 🔴 与近义词分界：${nearLine(facts)}。`,
    history: history.map(([period, name, criterion, verdict], at) => ({
      period,
      title: `${PERIOD_NAMES[at]}：${name}`,
      desc: reasoning(criterion, verdict),
    })),
    historyTitle: `附注 · ${word} 的三段：${(facts.stages ?? history.map(([, name]) => name)).join('、')}`,
    corrections: facts.corrections.map(
      ([claim, correction, category], at) =>
        `⇒ 判词：${quoted(claim)}→ ${correction}。⇒ ${category ?? form.categories[at]}。`,
    ),
    familyTitle: `词族 · ${facts.familyTitle ?? form.family.replace('_', facts.theme ?? '')}`,
    family: facts.family.map(([w, meaning, wordClass]) => ({ w, cn: `${meaning} · ${wordClass}` })),
    contrastTitle: `辨析 · ${word} 的${senses.map(summaryLabel).join(' / ')}，和 ${comparedWords(facts).join(' / ')} 差在哪`,
    contrast: senses.map((sense, at) => composeContrast(facts, sense, at)),
    quiz: [linkingQuestion(facts), originQuestion(facts), boundaryQuestion(facts)],
    source: sourceLine(facts),
  }
}

const labels = ({ senses }: Facts) => senses.map(({ label }) => label)
const summaryLabel = (sense: SenseFacts) => sense.wording?.summary ?? sense.label
/**
 * The kind form adds 的 to a label, but wording.name is taken as it stands, so it has to bring its
 * own 的 if it needs one.
 */
const nameLabel = ({ form }: Facts, sense: SenseFacts) =>
  sense.wording?.name ?? (form === 'kind' ? `${sense.label}的` : sense.label)

/**
 * The first boundary word stands in when no partner is named, so the order of a sense's bounds
 * matters: it also decides the contrast title and the quiz.
 */
export const partnerOf = (sense: SenseFacts) => sense.partner ?? sense.bounds[0][0]
export const comparedWords = (facts: Facts) => facts.compare ?? facts.senses.map(partnerOf)

/** How the account of the word's origin arrives at its senses. */
function closing(facts: Facts): string {
  const { word, image, root } = facts
  const [first, ...later] = labels(facts)
  const sequence = `，先是${first}，再是${later.join('、')}`
  // Without `reached`, the origin is said to lead to every label but the first, which the sentence
  // already names as its start. The sprout closing names no first label, so it falls back to all
  // four instead.
  const reached = (facts.reached ?? later).join('、')
  return {
    image: `；${image}，就是 ${word}`,
    reach: `；由${root ?? first}引申到${reached}，就是 ${word}`,
    imageSequence: `；${image}${sequence}`,
    sequence,
    sprout: `，${(facts.reached ?? labels(facts)).join('、')}都从这${root ?? facts.key}长出`,
    extend: `，就是 ${word}，再引申出${reached}`,
    word: `，就是 ${word}`,
    label: `，就是${first}`,
  }[facts.closing ?? FORMS[facts.form].closing]
}

function lead(facts: Facts, before: Predecessor): string {
  const { word, image, position, field, frequency } = facts
  // Only nouns restart their count: a noun at position 430 has idx 9, while a word of another form
  // keeps its position as idx.
  const idx = facts.form === 'noun' ? position - WORDS_BEFORE_NOUNS : position
  // An absent field or frequency leaves no empty tag or stray slash behind: the result may be
  // "s:home / primary / f:0.95" or just "primary".
  const tags = [field && `s:${field}`, facts.stage, frequency && `f:${frequency}`].filter(Boolean).join(' / ')
  const place = `${tags}，树上坐标 ${facts.x} / ${facts.y}，b ${facts.b}，idx ${idx}，第 ${position} 条，第八轮第${chineseNumber(position - WORDS_BEFORE_GROUPS)}班`
  // The predecessor's idx is taken to be one less than this word's, not looked up, so `before` has
  // to be the word directly ahead in the series.
  return (
    `这一批接 ${before.word}，从「${before.image}（${before.gloss}）」翻到「${image}（${facts.gloss}）」—— ${word} 属核心${fieldClass(facts)}（${place}）。` +
    `⇒ 与上一批 ${before.word} 分界（idx ${idx - 1}）：${before.word} 是${before.image}，${word} 是${image}（x 差 ${before.dx}、y 差 ${before.dy}）。` +
    ` ⇒ 四义的区别只在：${telling(facts)}。`
  )
}

/** The question that tells the senses apart, with its four answers. */
function telling({ form, question, senses }: Facts): string {
  // The cue in brackets is the sense's label unless pieceCue replaces it for this sentence alone.
  const pieces = senses.map(({ piece, label, wording }) => `${piece}（${wording?.pieceCue ?? label}）`)
  return `${question} —— ${pieces.join(form === 'noun' ? ' / ' : '/ ')}`
}

function relatedWords(facts: Facts): string[] {
  // Cuts from the first opening bracket, and only if the chip ends with a closing one: "salt（n.）"
  // becomes "salt", while a bracket in the middle stays.
  const bare = (chip: string) => chip.replace(/（.*）$/, '')
  const [etymon, meaning, kind] = facts.family[0]
  // The first family row is the etymon, and each form shows it differently. For a character the
  // meaning moves inside the existing bracket, so "X（a）" with meaning "b" becomes "X（a b）"; an
  // etymon without a closing bracket at its end stays unchanged.
  const heads = {
    noun: bare(etymon),
    aspect: bare(etymon),
    character: etymon.replace(/）$/, ` ${meaning}）`),
    kind: facts.sound ? etymon : `${etymon}（${kind}）`,
  }
  return [facts.relatedHead ?? heads[facts.form], ...(facts.related ?? facts.family.slice(1).map(([w]) => bare(w)))]
}

/** A near word given without its gloss takes it from the family or the boundary words. */
export function nearWords(facts: Facts): [word: string, gloss: string | undefined][] {
  // The family's first row is skipped because it holds the etymon. Family rows come before the
  // bounds, so a word found in both takes its family gloss. A near word given alone has to match
  // one of these entries exactly to get a gloss.
  const known = [...facts.family.slice(1), ...facts.senses.flatMap(({ bounds }) => bounds)]
  // By default the near words are the third to fifth rows of the family, so reordering the family
  // changes the boundary line too.
  return (facts.near ?? facts.family.slice(2, 5).map(([w]) => w)).map((near) =>
    typeof near === 'string' ? [near, known.find(([w]) => w === near)?.[1]] : near,
  )
}

const nearLine = (facts: Facts) =>
  [[facts.word, facts.self ?? labels(facts).join('/')], ...nearWords(facts)]
    .map(([word, gloss]) => `${word} 是${gloss}`)
    .join('，')

function composeSense(facts: Facts, sense: SenseFacts, icon: string): ImagerySense {
  const label = nameLabel(facts, sense)
  const keyword = keywordOf(facts, sense)
  // In an aspect entry the word itself is the cue in the criterion; the sense's own cue still
  // appears in its gloss.
  const cue = facts.form === 'aspect' ? facts.word : sense.cue
  const bounds = sense.bounds.map(([word, gloss]) => `⇒ 与 ${word} 分界：${word} 是${gloss}`)
  return {
    name: `${label} · ${sense.short}`,
    when: `${sense.era}${sense.era === '拟声' ? '' : ' '}起（${sense.wording?.when ?? keyword}）· ${citation(facts, sense)}`,
    icon,
    example: sense.example,
    exampleCn: sense.translation,
    gloss: glossClauses(facts, sense).join('；'),
    why: `${icon} 意象（${sense.scene}） ⇒ 🔴 判据：句子里是「${label}」？是（${cue} / ${sense.wording?.why ?? keyword}） ${bounds.join('；')}。`,
  }
}

/** The four senses in a row, each with its citation. */
function tally(facts: Facts, label: (sense: SenseFacts) => string, dated: boolean): string {
  // 拟声 names a kind of origin and not a period, so it isn't printed as a date.
  const era = (sense: SenseFacts) => (dated && sense.era !== '拟声' ? ` / ${sense.era}` : '')
  return facts.senses
    .map((sense) => `${label(sense)}（${citation(facts, sense, facts.form !== 'kind')}${era(sense)}）`)
    .join('、')
}

/**
 * Has the shape of a written chain step so that compose can append it to the four from the file.
 * The dates disappear here only with undated "both"; "quiz" drops them in the linking question
 * alone.
 */
const summingUp = (facts: Facts): Facts['chain'][number] => [
  `判据落点：四${facts.measure ?? '样'}`,
  `四笔账合起来：${tally(facts, summaryLabel, facts.undated !== 'both')}`,
  facts.image,
]

function composeContrast(facts: Facts, sense: SenseFacts, at: number): ImageryContrast {
  const { wording = {} } = sense
  const partner = partnerOf(sense)
  const partnerGloss = wording.partnerGloss ?? sense.bounds.find(([word]) => word === partner)?.[1]
  // Which senses cite AHD by default: in the kind form the third and fourth if the word is an
  // adjective, otherwise only the fourth. contrastCites on the sense overrides this either way.
  const ahdByForm = facts.form === 'kind' && at >= (fieldClass(facts) === '形容词' ? 2 : 3)
  const [ahd, ahdText] = ahdSense(facts, sense)
  const cited = (sense.contrastCites ? sense.contrastCites === 'ahd' : ahdByForm)
    ? `AHD ${ahd} ${wording.contrast ?? ahdText}`
    : `MW ${classOf(facts, sense)} ${sense.cites[0]} ${wording.contrast ?? mwText(facts, sense)}`
  // null and undefined differ here: null leaves the bracket out altogether, while an absent
  // contrastCue falls back to the sense's cue.
  const cue = wording.contrastCue === null ? '' : `（${wording.contrastCue ?? sense.cue}）`
  // A versus text that already holds "; " is taken as the complete pair. Otherwise the sense's
  // example follows as the second half, with a small first letter unless it opens with the pronoun
  // I.
  const sentence = sense.versus.includes('; ') ? sense.versus : `${sense.versus}; ${lowerFirst(sense.example)}`
  return [
    `${facts.word}（${nameLabel(facts, sense)}）vs ${partner}（${partnerGloss}）`,
    `${cited}${cue}。⇒ 一句：${sentence}`,
    sentence,
  ]
}

function linkingQuestion(facts: Facts): ImageryQuizItem {
  const { form, question } = facts
  const examples = facts.senses.map(({ example, wording }) => wording?.quizExample ?? example)
  // The axis is the question itself, shortened for two forms by removing the first occurrence of a
  // fixed phrase; a question without that phrase stays whole.
  const shortened = {
    noun: question,
    aspect: question,
    character: question.replace('的是', ''),
    kind: question.replace('说的是', ''),
  }
  // The kind form gives neither dates nor word classes here, and either value of `undated` drops
  // the dates for the other forms.
  const senses = tally(facts, (sense) => nameLabel(facts, sense), form !== 'kind' && !facts.undated)
  return {
    q: `${examples.join(' / ')} 四句都是 ${facts.word}，一句串起来？`,
    a: `一句：${facts.image} —— 变的是「${facts.quiz?.axis ?? shortened[form]}」。四句依次是${senses}。`,
  }
}

function originQuestion(facts: Facts): ImageryQuizItem {
  const { word, sound, quiz = {} } = facts
  const evidence = sound ? ` 无独立条目，按拟声构词说明（${sound}）。` : `：${etymologySentence(facts)}`
  // `start` wins over `verdict` and changes the sentence's ending as well; with neither, the image
  // is the verdict.
  const verdict = quiz.start ? `${quiz.start}，才是 ${word} 的起点` : `${quiz.verdict ?? facts.image}，才是 ${word}`
  return {
    q: `🔴 迁移题：${word} 的${quiz.topic ?? (sound ? '词源' : '字面')}是什么？`,
    a: `Etymonline${evidence}⇒ 判词：${verdict}。`,
  }
}

function boundaryQuestion(facts: Facts): ImageryQuizItem {
  const { word, senses } = facts
  // Only nouns let `compare` decide the words; the other forms go by the partners of the senses
  // even if `compare` is set.
  const usual = facts.form === 'noun' ? comparedWords(facts) : senses.map(partnerOf)
  // A number in quiz.words is a sense number counted from 1 and stands for that sense's keyword: 2
  // gives the keyword of senses[1].
  const words = (facts.quiz?.words ?? usual.slice(0, 3)).map((other) =>
    typeof other === 'string' ? other : keywordOf(facts, senses[other - 1]),
  )
  return {
    q: `🔴 迁移题：${[word, ...words].join(' / ')} 怎么一句对切？`,
    a: `${quizProof(facts)}。⇒ 一句对切：${upperFirst([...words, word].join(', '))}. ⇒ 判词：${word} 的入口是「${facts.image}」。`,
  }
}
