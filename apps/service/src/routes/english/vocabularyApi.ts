import type { AdaptiveAnswer, VocabLevel, vocabularyApi } from '#api/vocabularyApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { shuffled } from '#domain/random.ts'
import { tokenizeEnglishWords } from '#domain/words.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { questionReports, reportWordCard } from '#model/practice/questionReports.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { bookCard, dueOf, isDue, onceDue } from '#model/work/english/reviews.ts'
import {
  checksOf,
  currentEstimateOf,
  estimatedTotalOf,
  MASTERED_SCORE,
  measuredWordsOf,
  probedCountOf,
  recomputeEstimate,
  reviewWord,
  scheduleWord,
  seenWordsOf,
  shareKnown,
  wordsOf,
} from '#model/work/english/vocabulary.ts'
import { findWord, taughtWords } from '#model/work/english/wordBank.ts'
import { lemmaCandidates } from '#page/english/phrases.ts'
import { isProbeFinished, PROBE_MAX_ITEMS, PROBE_MIN_ITEMS } from '#page/vocabulary/probes/probeRules.ts'
import { lookUp } from '#seed/classics/dictionary.ts'
import { definitions, partsOf, rootMarkOf, treeOf, wordsWith } from '#seed/englishLibrary.ts'
import { beginningOf, PSEUDO_WORDS, VOCAB_LEVELS, type Word } from '#seed/wordList.ts'
import { answer, type Bytes, bytes } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { countOf, rounded } from '#server/sums.ts'
import { waveFile } from '#server/waveFile.ts'

const VOCABULARY = '/students/:id/vocabulary'
const WEAK_BELOW = 60

function levelNamed(name: string | undefined): VocabLevel {
  const level = VOCAB_LEVELS.find((each) => each === name)
  if (!level) throw badRequest('学段不正确')
  return level
}

function levelReport(studentId: string, level: VocabLevel, seen: Word[]) {
  const checks = checksOf(studentId)[level]
  const measured = measuredWordsOf(studentId, level)
  const from = (score: number) => countOf(measured, ({ masteryScore }) => masteryScore >= score)
  const everSeenCount = countOf(seen, (word) => word.level === level)
  return {
    level,
    estimate: currentEstimateOf(studentId, level),
    measuredCount: measured.length,
    masteredCount: from(MASTERED_SCORE),
    radar: {
      needsImprovement: measured.length - from(WEAK_BELOW),
      pass: from(WEAK_BELOW) - from(MASTERED_SCORE),
      good: from(MASTERED_SCORE) - from(85),
      excellent: from(85),
    },
    libraryN: taughtWords(level).length,
    everSeenCount,
    probedCount: probedCountOf(checks),
    incidentalOnlyCount: everSeenCount - measured.length,
  }
}

answer<typeof vocabularyApi.report>(`GET ${VOCABULARY}/report`, ({ pupil: { _id } }) => {
  const seen = seenWordsOf(_id)
  const [scheduled, measured] = [wordsOf(_id), measuredWordsOf(_id)]
  const [N, Nhat] = [taughtWords().length, estimatedTotalOf(_id)]
  const coming = scheduled.filter((word) => !isDue(word)).map(({ nextReviewAt }) => nextReviewAt)
  return {
    overall: {
      N,
      Nhat,
      proportion: Nhat / N,
      measuredCount: measured.length,
      everSeenCount: seen.length,
      everSeenProportion: seen.length / N,
      unassessedSeenCount: seen.length - measured.length,
      scheduledReviewCount: scheduled.length,
      nextDueAt: coming.sort()[0],
    },
    levels: VOCAB_LEVELS.map((level) => levelReport(_id, level, seen)),
    weakWords: measured
      .filter(({ masteryScore }) => masteryScore < WEAK_BELOW)
      .sort((one, other) => one.masteryScore - other.masteryScore)
      .slice(0, 10),
    atRiskWords: dueOf(scheduled).slice(0, 50),
  }
})

answer<typeof vocabularyApi.recomputeEstimate>(`POST ${VOCABULARY}/estimates/:level/recompute`, ({ pupil, params }) => {
  recomputeEstimate(pupil._id, levelNamed(params.level))
})

answer<typeof vocabularyApi.estimateHistory>(
  `GET ${VOCABULARY}/estimates/:level/history`,
  ({ pupil, params, query }) => {
    const { snapshots } = checksOf(pupil._id)[levelNamed(params.level)]
    return snapshots.slice(-Number(query.limit ?? 30)).map(({ updatedAt, Nhat }) => ({ at: updatedAt, Nhat }))
  },
)

answer<typeof vocabularyApi.selfCheckItems>(`POST ${VOCABULARY}/self-check/items`, ({ pupil, query }) => {
  requireTimeLeft(pupil)
  const size = Number(query.size) || 40
  const invented = shuffled(PSEUDO_WORDS).slice(0, Math.round(size / 7))
  const real = shuffled(taughtWords(levelNamed(query.level))).slice(0, size - invented.length)
  return {
    items: shuffled([
      ...real.map(({ vocabId, word }) => ({ vocabId, word, pseudo: false })),
      ...invented.map((word) => ({ vocabId: `v-${word}`, word, pseudo: true })),
    ]),
  }
})

answer<typeof vocabularyApi.selfCheckSubmit, Parameters<typeof vocabularyApi.selfCheckSubmit>[1]>(
  `POST ${VOCABULARY}/self-check/submit`,
  { items: [{}] },
  ({ pupil, body: { items = [], ...body } }) => {
    const level = levelNamed(body.level)
    const [real, invented] = [false, true].map((kind) => items.filter(({ pseudo }) => pseudo === kind))
    if (!real.length) throw badRequest('请先作答')
    const [rawRate, falseAlarmRate] = [real, invented].map(
      (list) => countOf(list, ({ known }) => known) / (list.length || 1),
    )
    const correctedRate = rawRate > falseAlarmRate ? rounded((rawRate - falseAlarmRate) / (1 - falseAlarmRate), 4) : 0
    checksOf(pupil._id)[level].baseline = {
      rawRate,
      falseAlarmRate,
      correctedRate,
      askedReal: real.length,
      askedPseudo: invented.length,
      estimateNhat: Math.round(correctedRate * taughtWords(level).length),
      reliable: falseAlarmRate < 0.4,
    }
    recomputeEstimate(pupil._id, level)
  },
)

answer<typeof vocabularyApi.selfCheckGet>(
  `GET ${VOCABULARY}/self-check/:level`,
  ({ pupil, params }) => checksOf(pupil._id)[levelNamed(params.level)].baseline ?? null,
)

/** By id, whether the word was known. */
type Asked = Record<string, boolean>

/** Words are drawn evenly from the level, so that the share of known ones needs no weighting. */
function probeStep(level: VocabLevel, asked: Asked) {
  const answers = Object.values(asked)
  const state = { ...shareKnown(countOf(answers, Boolean), answers.length), asked, answered: answers.length }
  const { vocabId, word, difficulty } = shuffled(taughtWords(level)).find((each) => !(each.vocabId in asked))!
  const step = { state, item: { vocabId, word, difficulty } }
  return state.answered >= PROBE_MAX_ITEMS || isProbeFinished(step, PROBE_MIN_ITEMS) ? { state, item: null } : step
}

answer<typeof vocabularyApi.adaptiveStart>(`POST ${VOCABULARY}/adaptive/start`, ({ pupil, query }) => {
  requireTimeLeft(pupil)
  return { ...probeStep(levelNamed(query.level), {}), minItems: PROBE_MIN_ITEMS, maxItems: PROBE_MAX_ITEMS }
})

answer<typeof vocabularyApi.adaptiveAnswer, AdaptiveAnswer>(
  `POST ${VOCABULARY}/adaptive/answer`,
  { theta: 'number', se: 'number', round: 'number' },
  ({ pupil, body }) => {
    const level = levelNamed(body.level)
    const asked: Asked = { ...(body.asked as Asked), [String(body.vocabId)]: body.isCorrect === true }
    const step = probeStep(level, asked)
    if (!step.item) {
      checksOf(pupil._id)[level].probe = { asked: step.state.answered, known: countOf(Object.values(asked), Boolean) }
      recomputeEstimate(pupil._id, level)
    }
    return step
  },
)

answer<typeof vocabularyApi.reverseReview>(
  `GET ${VOCABULARY}/reverse-review`,
  ({ pupil, query: { level, limit = '30' } }) => {
    requireTimeLeft(pupil)
    return dueOf(wordsOf(pupil._id).filter((word) => !level || word.level === level))
      .slice(0, Number(limit))
      .map((entry) => ({ ...entry, phonetic: entry.phonetic ?? beginningOf(entry.word) }))
  },
)

/** The words that an English question asks for are reviewed from then on; those of its stem were only met. */
afterAttempt(({ studentId, questionId }) => {
  const { subject, type, content, options, answer: right } = findQuestion(questionId)
  if (subject !== '英语') return
  // Where several are right, the options stand in the stem; imported stems may have them side by side.
  const inStem = () => Array.from(content.matchAll(/(?<=^|\s)[A-F]\. (.*?)(?=\s+[B-F]\. |$)/gm), ([, option]) => option)
  const listed = ANSWER_KINDS[type] === 'letters' ? (options ?? inStem()) : []
  const asked = listed.length ? Array.from(right, (letter) => listed['ABCDEF'.indexOf(letter)]).join(' ') : right
  for (const { word } of tokenizeEnglishWords(asked)) {
    const name = [word, ...lemmaCandidates(word.toLowerCase())].find(findWord)
    if (name) scheduleWord(studentId, name)
  }
})

answer<typeof vocabularyApi.flashcardSubmit, { items?: { vocabId: string; isCorrect: boolean }[] }>(
  `POST ${VOCABULARY}/flashcard-submit`,
  { items: [{ 'vocabId!': 'text' }] },
  ({ pupil: { _id: studentId }, body: { items = [] } }) =>
    items.map(({ vocabId, isCorrect }) => {
      const word = scheduleWord(studentId, vocabId)
      if (!word) return { applied: false }
      const result = onceDue(word, () => {
        bookCard(studentId, '英语', '复习词卡')
        return reviewWord(studentId, vocabId, isCorrect)!
      })
      return { ...result, applied: true }
    }),
)

answer<typeof vocabularyApi.reportCard, Parameters<typeof vocabularyApi.reportCard>[1]>(
  `POST ${VOCABULARY}/report`,
  { vocabId: 'text' },
  ({ pupil: { _id: studentId }, body: { vocabId = '', type = 'other', description = '' } }) => {
    const word = findWord(vocabId)
    if (!word) throw notFound('词条')
    const duplicate = questionReports().some(
      ({ questionId, status }) => questionId === word.vocabId && status === 'open',
    )
    if (!duplicate) reportWordCard(word, { studentId, type, description })
    return { duplicate }
  },
)

answer<typeof vocabularyApi.wordDetail>(`GET ${VOCABULARY}/word`, ({ query: { word = '' } }) => {
  const entry = lookUp(word)
  const segments = partsOf(entry?.word ?? word.toLowerCase())
  return {
    word,
    headword: entry?.word === word.toLowerCase() ? undefined : entry?.word,
    phonetic: entry?.phonetic,
    senses: entry?.senses ?? [],
    segments,
    defs: definitions.filter(({ key }) => segments.some((segment) => segment.key === key)),
  }
})

/** No recordings are kept here: every word is one soft note, a fifth of a second of 8-bit sound at 8 kHz. */
function softNote(): Buffer {
  const samples = Array.from(
    { length: 1600 },
    (_, at) => 128 + 20 * Math.sin(at * 0.41) * Math.sin((Math.PI * at) / 1600),
  )
  return waveFile(Buffer.from(samples), 8000, 8)
}

answer.open<Bytes>('GET /word-audio', () => bytes('audio/wav', softNote()))

answer<typeof vocabularyApi.morphemes, { words?: string[] }>(
  'POST /students/:id/vocabulary/morphemes',
  { words: ['text'] },
  ({ body }) => (body.words ?? []).map((word) => ({ word, segments: partsOf(word), root: rootMarkOf(word) })),
)

answer<typeof vocabularyApi.morphemeDefs, { keys?: string[] }>(
  'POST /students/:id/vocabulary/morpheme-defs',
  { keys: ['text'] },
  ({ body }) => definitions.filter(({ key }) => body.keys?.includes(key)),
)

answer<typeof vocabularyApi.morphemeDefsCore>('GET /students/:id/vocabulary/morpheme-defs/core', ({ query }) =>
  definitions.filter(({ inJuniorSyllabus }) => inJuniorSyllabus).slice(0, Number(query.limit ?? 30)),
)

answer<typeof vocabularyApi.morphemeCards>('GET /students/:id/vocabulary/morpheme-cards', ({ query }) => ({
  segments: partsOf(query.word ?? ''),
}))

answer<typeof vocabularyApi.rootTree>('GET /students/:id/vocabulary/root-tree', ({ query }) => {
  const primary = rootMarkOf(query.word ?? '')
  const tree = primary && treeOf(primary.rootKey)
  return { primary: tree ? { ...primary, meaning: tree.meaning, variants: tree.variants } : undefined }
})

answer<typeof vocabularyApi.rootTreeOfRoot>('GET /students/:id/vocabulary/root-tree/root/:key', ({ params }) =>
  treeOf(params.key),
)

answer<typeof vocabularyApi.morphemeFamily>('GET /students/:id/vocabulary/morpheme-family', ({ query }) => {
  const { key = '', limit = '24' } = query
  const members = wordsWith(key)
  return {
    def: definitions.find((definition) => definition.key === key),
    members: members.slice(0, Number(limit)),
    memberTotal: members.length,
  }
})
