import type { VocabBankDetail, VocabBankPatch, vocabularyAdminApi } from '#api/vocabularyAdminApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { PART_OF_SPEECH_LABELS, tokenizeEnglishWords } from '#domain/words.ts'
import { pupils } from '#model/family/pupils.ts'
import { questionsOfNode } from '#model/practice/questions.ts'
import { POINTS } from '#model/school/knowledge.ts'
import {
  checksOf,
  MASTERED_SCORE,
  portraitsOf,
  probedCountOf,
  seenWordsOf,
  wordsOf,
} from '#model/work/english/vocabulary.ts'
import { type BankWord, bankWords, correctWord, findBankWord } from '#model/work/english/wordBank.ts'
import { definitions, partsOf } from '#seed/englishLibrary.ts'
import { VOCAB_LEVELS } from '#seed/wordList.ts'
import { answer } from '#server/answer.ts'
import { dayOf, daysOf, lastDays, now, within } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { sortedPage } from '#server/paging.ts'
import { countOf, groupsOf, meanOf, sumOf } from '#server/sums.ts'

/** A word belongs to the knowledge points in whose questions it, or one of its forms, stands. */
function pointFinder() {
  const points = POINTS.filter(({ subject }) => subject === '英语').map(({ id, name }) => {
    const stems = questionsOfNode(id).map(({ content }) => content)
    return { id, name, words: new Set(tokenizeEnglishWords(stems.join(' ')).map(({ word }) => word.toLowerCase())) }
  })
  return ({ word, forms }: BankWord) =>
    points.filter(({ words }) => [word, ...forms].some((form) => words.has(form))).map(({ id, name }) => ({ id, name }))
}

function rows() {
  const pointsOf = pointFinder()
  return bankWords().map((entry) => ({
    ...entry,
    id: entry.vocabId,
    formsCount: entry.forms.length,
    morphemeCount: partsOf(entry.word).length,
    kpCount: pointsOf(entry).length,
  }))
}
type Row = ReturnType<typeof rows>[number]

const HAS: Record<string, (row: Row) => unknown> = {
  phonetic: (row) => row.phonetic,
  meaning: (row) => row.meaning,
  morphemes: (row) => row.morphemeCount,
  kp: (row) => row.kpCount,
}

answer<typeof vocabularyAdminApi.items>('GET /admin/vocabulary/items', ({ query }) => {
  const { q = '', wordbook, missing = '', hasMorphemes, hasKp, frequencyMax = '8', difficultyMax = '5' } = query
  const hits = rows().filter(
    (row) =>
      [row.word, row.meaning].some((text) => text.toLowerCase().includes(q.toLowerCase())) &&
      (['level', 'pos', 'source', 'status'] as const).every((key) => !query[key] || row[key] === query[key]) &&
      (!wordbook || row.wordbooks.includes(wordbook)) &&
      !(Object.hasOwn(HAS, missing) && HAS[missing](row)) &&
      (!hasMorphemes || row.morphemeCount) &&
      (!hasKp || row.kpCount) &&
      row.frequency <= Number(frequencyMax) &&
      row.difficulty <= Number(difficultyMax),
  )
  return sortedPage(hits, query, ['word', 'frequency', 'difficulty', 'updatedAt', 'createdAt'])
})

const portraits = (read = wordsOf) =>
  pupils().flatMap(({ _id }) => read(_id).map((word) => ({ ...word, studentId: _id })))
type Portrait = ReturnType<typeof portraits>[number]

const BANDS = { excellent: 85, good: MASTERED_SCORE, pass: 60, needs_improvement: 0 }
const bandOf = ({ masteryScore }: Portrait) => Object.entries(BANDS).find(([, from]) => masteryScore >= from)?.[0]

function masteryIn(list: Portrait[]) {
  const assessed = list.filter(({ reviewCount }) => reviewCount > 0)
  return {
    rows: list.length,
    students: new Set(list.map(({ studentId }) => studentId)).size,
    avgScore: meanOf(assessed, ({ masteryScore }) => masteryScore),
    assessed: assessed.length,
    mastered: countOf(assessed, ({ masteryScore }) => masteryScore >= MASTERED_SCORE),
    readingLookups: countOf(list, ({ lookedUp }) => lookedUp),
    radar: Object.keys(BANDS).map((label) => ({ label, count: countOf(list, (row) => bandOf(row) === label) })),
  }
}

function detailOf(entry: BankWord): VocabBankDetail {
  const morphemes = partsOf(entry.word)
  return {
    item: { ...entry, id: entry.vocabId, morphemes, morphemeQuality: morphemes.length ? 'manual' : undefined },
    morphemeCards: definitions.filter(({ key }) => morphemes.some((part) => part.key === key)),
    knowledgePoints: pointFinder()(entry),
    // The list holds every spelling once.
    sameWordOtherLevels: [],
    mastery: masteryIn(portraits(portraitsOf).filter(({ word }) => word === entry.word)),
  }
}

function entryAt(id: string): BankWord {
  const entry = findBankWord(id)
  if (!entry) throw notFound('词条')
  return entry
}

answer<typeof vocabularyAdminApi.detail>('GET /admin/vocabulary/items/:wordId', ({ params }) =>
  detailOf(entryAt(params.wordId)),
)

const isStep = (value: number, most: number) => Number.isInteger(value) && value >= 1 && value <= most

answer<typeof vocabularyAdminApi.update, VocabBankPatch>(
  'PATCH /admin/vocabulary/items/:wordId',
  { frequency: 'number', difficulty: 'number' },
  ({ params, body }) => {
    const entry = entryAt(params.wordId)
    const { meaning, phonetic, pos, level, frequency, difficulty, wordbooks, forms, status } = { ...entry, ...body }
    const known = VOCAB_LEVELS.find((each) => each === level)
    if (!known || !Object.hasOwn(PART_OF_SPEECH_LABELS, pos)) throw badRequest('学段或词性不正确')
    if (!isOneOf(['active', 'disabled'], status)) throw badRequest('状态不正确')
    if (!isStep(frequency, 8)) throw badRequest('词频须为 1 到 8 的整数')
    if (!isStep(difficulty, 5)) throw badRequest('难度须为 1 到 5 的整数')
    if (wordbooks.length > 20 || forms.length > 40) throw badRequest('词书最多 20 本，变形最多 40 个')
    return detailOf(
      correctWord(entry, { meaning, phonetic, pos, level: known, frequency, difficulty, wordbooks, forms, status }),
    )
  },
)

answer<typeof vocabularyAdminApi.wordbooks>('GET /admin/vocabulary/wordbooks', () =>
  groupsOf(
    bankWords().flatMap(({ wordbooks }) => wordbooks),
    (name) => name,
  ).map(([name, { length }]) => ({ name, total: length })),
)

function siteMastery() {
  const all = portraits()
  const { assessed, mastered, readingLookups, ...sums } = masteryIn(all)
  const seen = pupils().flatMap(({ _id }) => seenWordsOf(_id))
  const byWord = (list: Portrait[]) =>
    groupsOf(list, ({ word }) => word).map(([word, learners]) => ({
      word,
      level: learners[0].level,
      learners: learners.length,
      avgScore: masteryIn(learners).avgScore ?? 0,
    }))
  return {
    ...sums,
    seenWords: seen.length,
    assessedWords: assessed,
    probedWords: sumOf(
      pupils().flatMap(({ _id }) => Object.values(checksOf(_id))),
      probedCountOf,
    ),
    masteredWords: mastered,
    readingWords: readingLookups,
    byLevel: VOCAB_LEVELS.map((level) => {
      const { rows, mastered } = masteryIn(all.filter((row) => row.level === level))
      return { level, rows, mastered, seen: countOf(seen, (word) => word.level === level) }
    }),
    topLookups: byWord(all.filter(({ lookedUp }) => lookedUp)).slice(0, 20),
    weakest: byWord(all.filter(({ reviewCount }) => reviewCount > 0))
      .filter(({ learners }) => learners >= 2)
      .sort((one, other) => one.avgScore - other.avgScore)
      .slice(0, 20),
  }
}

answer<typeof vocabularyAdminApi.stats>('GET /admin/vocabulary/stats', () => {
  const all = rows()
  const isActive = ({ status }: Row) => status === 'active'
  const totalsBy = <Key>(keyOf: (row: Row) => Key) =>
    groupsOf(all, keyOf).map(([key, { length }]) => [key, length] as const)
  const rising = (keyOf: (row: Row) => number) => totalsBy(keyOf).sort(([one], [other]) => one - other)
  const added = (days: number) => all.filter(({ createdAt }) => within(lastDays(days), dayOf(createdAt)))
  const lately = added(14)
  const byDay = daysOf(lastDays(14)).map((date) => ({
    date,
    total: countOf(lately, ({ createdAt }) => dayOf(createdAt) === date),
    dynamic: 0,
  }))
  const morphTagged = countOf(all, HAS.morphemes)
  return {
    generatedAt: now(),
    totals: {
      total: all.length,
      active: countOf(all, isActive),
      disabled: all.length - countOf(all, isActive),
      lemmaKeys: all.length,
    },
    quality: {
      morphTagged,
      morphExact: 0,
      morphRule: 0,
      morphManual: morphTagged,
      crossLevelDupGroups: 0,
      crossLevelDupSamples: [],
      withKp: countOf(all, HAS.kp),
      withPhonetic: countOf(all, HAS.phonetic),
      withForms: countOf(all, ({ formsCount }) => formsCount),
      withWordbooks: countOf(all, ({ wordbooks }) => wordbooks.length),
      noMeaning: all.length - countOf(all, HAS.meaning),
    },
    recent: {
      days7: added(7).length,
      days30: added(30).length,
      byDay: byDay.some(({ total }) => total > 0) ? byDay : [],
    },
    byLevel: VOCAB_LEVELS.map((level) => {
      const ofLevel = all.filter((row) => row.level === level)
      return { level, total: ofLevel.length, active: countOf(ofLevel, isActive) }
    }),
    byPos: totalsBy((row) => row.pos).map(([pos, total]) => ({ pos, total })),
    bySource: totalsBy((row) => row.source).map(([source, total]) => ({ source, total })),
    byFrequency: rising((row) => row.frequency).map(([frequency, total]) => ({ frequency, total })),
    byDifficulty: rising((row) => row.difficulty).map(([difficulty, total]) => ({ difficulty, total })),
    byLength: rising((row) => row.word.length).map(([length, total]) => ({ length, total })),
    mastery: siteMastery(),
  }
})
