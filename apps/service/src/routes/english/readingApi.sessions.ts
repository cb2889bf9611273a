import type { ReadingAnswer, ReadingAnswerSlot, readingApi } from '#api/readingApi.ts'
import { DAY_MS } from '#domain/dateKeys.ts'
import { clamp } from '#domain/numbers.ts'
import { requireCredits } from '#model/family/credits.ts'
import { requirePracticeAllowed } from '#model/family/dailyLimits.ts'
import { findPupil } from '#model/family/pupils.ts'
import { requireAiChat } from '#model/family/switches.ts'
import { isTranslated, openPassages, passageView, requirePassage } from '#model/practice/readingPassages.ts'
import { isRead, RIGHT_SENTENCE, readingsOf, scoreOf } from '#model/practice/readings.ts'
import { bookSentence, feedbackOf, gradingOf, isReadable, readingPinsOf } from '#model/work/reading/sentenceGradings.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { chatted, streamed } from '#server/eventStream.ts'
import { countOf } from '#server/sums.ts'

const READING = '/reading/students/:id'
const SESSION = `${READING}/sessions/:sessionId`
const SLICE_LENGTH = 6
const STAGES = ['judge', 'domain', 'capability', 'teach']

/** How many school years a passage lies beside the pupil's own. */
const yearsOff = ({ gradeRange }: Passage, grade: number) =>
  Math.max(0, gradeRange[0] - grade, grade - gradeRange.at(-1)!)

answer<typeof readingApi.passages>('GET /reading/passages', ({ person, query: { subject, stage, grade } }) => {
  const { stage: school, grade: year = 0 } = person.studentId ? findPupil(person.studentId) : {}
  const own = school === 'university' ? 12 : year
  return openPassages()
    .filter((passage) => (!subject || passage.subject === subject) && (!stage || passage.stage === stage))
    .filter((passage) => !grade || yearsOff(passage, Number(grade)) === 0)
    .sort((one, other) => (own ? yearsOff(one, own) - yearsOff(other, own) : 0))
    .map(passageView)
})

answer<typeof readingApi.passage>('GET /reading/passages/:passageId', ({ params }) => {
  const passage = requirePassage(params.passageId, openPassages())
  const paragraphs: string[][] = []
  for (const { text, paragraphIndex } of passage.sentences) {
    paragraphs[paragraphIndex - 1] = [...(paragraphs[paragraphIndex - 1] ?? []), text]
  }
  const between = passage.subject === '英语' ? ' ' : ''
  return { ...passageView(passage), paragraphs: paragraphs.map((texts) => texts.join(between)) }
})

/** The slice in which a sentence lies. */
function sliceAround(passage: Passage, index: number) {
  const from = index - ((index - 1) % SLICE_LENGTH)
  return { from, to: Math.min(passage.sentences.length, from + SLICE_LENGTH - 1) }
}

answer<typeof readingApi.progress>(`GET ${READING}/progress`, ({ pupil }) =>
  Object.entries(readingsOf(pupil._id))
    .filter(([id, { answers }]) => answers.length > 0 && isReadable(pupil._id, requirePassage(id)))
    .map(([passageId, { answers }]) => {
      const passage = requirePassage(passageId)
      const answered = answers.length
      const finished = isRead(pupil._id, passage)
      const { from, to } = sliceAround(passage, finished ? answered : answered + 1)
      return {
        passageId,
        title: passage.title,
        finished,
        answered,
        total: passage.sentences.length,
        resumeFrom: finished ? null : answered + 1,
        sliceFrom: from,
        sliceTo: to,
        sliceAnswered: answered - from + 1,
        lastPracticedAt: answers[answered - 1].at,
      }
    })
    .sort((one, other) => other.lastPracticedAt.localeCompare(one.lastPracticedAt)),
)

answer<typeof readingApi.pinToPlan, { date?: string }>(
  `POST ${READING}/passages/:passageId/pin-plan`,
  { date: 'day' },
  ({ pupil, params, body: { date = today() } }) => {
    const { id } = requirePassage(params.passageId, openPassages())
    const duplicate = readingPinsOf(pupil._id).some(({ day, passageId }) => day === date && passageId === id)
    if (!duplicate) readingPinsOf(pupil._id).push({ day: date, passageId: id })
    return { duplicate }
  },
)

/** A session is named after its passage and the first sentence of its slice. */
answer<typeof readingApi.createSession, { passageId?: string }>(`POST ${READING}/sessions`, ({ pupil, body }) => {
  const passage = requirePassage(body.passageId, openPassages())
  if (isRead(pupil._id, passage)) throw badRequest('这篇已经读完了，逐句精读每篇只做一遍')
  const { answers = [] } = readingsOf(pupil._id)[passage.id] ?? {}
  const { from } = sliceAround(passage, answers.length + 1)
  // A slice that was begun may be finished.
  if (answers.length < from) requirePracticeAllowed(pupil._id)
  readingsOf(pupil._id)[passage.id] ??= { answers }
  return { sessionId: `${passage.id}_${from}` }
})

function sessionOf(studentId: string, sessionId = '') {
  const [passageId, first] = sessionId.split('_')
  const passage = requirePassage(passageId)
  const reading = readingsOf(studentId)[passage.id]
  const { from, to } = sliceAround(passage, Number(first))
  if (!reading || String(from) !== first || from < 1 || from > Math.min(to, reading.answers.length + 1)) {
    throw notFound('会话')
  }
  const answers = reading.answers.slice(from - 1, to)
  const reward = to === passage.sentences.length ? reading.reward : undefined
  return { passage, from, to, answers, reward, currentIndex: from - 1 + answers.length }
}

function slotsOf(passage: Passage, index: number): ReadingAnswerSlot[] {
  const questions = passage.questions
    .filter(({ sentenceIndex }) => sentenceIndex === index)
    .map((each) => each.question)
  if (!isTranslated(passage)) return [{ key: 'thought', label: '我的理解', prompt: '用自己的话说一说', questions }]
  return [
    { key: 'thought', label: '思路', prompt: '先说说你是怎么读懂这句的', questions },
    {
      key: 'translation',
      label: '译文',
      prompt: passage.subject === '英语' ? '译成通顺的中文' : '译成现代汉语，逐字落实',
    },
  ]
}

answer<typeof readingApi.session>(`GET ${SESSION}`, ({ pupil, params }) => {
  const { passage, from, to, answers, currentIndex } = sessionOf(pupil._id, params.sessionId)
  const items = passage.sentences.slice(from - 1, to).map(({ index, text }, at) => {
    const given = answers.at(at)
    const { grading = 'none' as const, message, result } = given ? gradingOf(given) : {}
    return {
      sentenceIndex: index,
      sentenceText: text,
      answerSlots: slotsOf(passage, index),
      submitted: Boolean(given),
      myAnswers: given && { thought: given.thought, translation: given.translation },
      grading,
      gradingMessage: message,
      correctnessScore: result?.correctnessScore,
      sentenceReward: result?.sentenceReward,
    }
  })
  return {
    passageId: passage.id,
    passageTitle: passage.title,
    passage: { ...passageView(passage), sentences: passage.sentences },
    items,
    sentenceFrom: from,
    sentenceTo: to,
    currentIndex,
    nextIndex: currentIndex + 1,
    finished: currentIndex === to,
  }
})

answer<typeof readingApi.submitStream, Partial<ReadingAnswer>>(
  `POST ${SESSION}/submit/stream`,
  { sentenceIndex: 'number', durationMs: 'number' },
  ({ pupil, params, body }) => {
    const { passage, to, answers, currentIndex } = sessionOf(pupil._id, params.sessionId)
    const { sentenceIndex, thought, translation, durationMs = 0 } = body
    const startAfter = (index: number) => ({
      type: 'start',
      sentenceIndex,
      nextIndex: index + 1,
      finished: index === to,
    })
    const earlier = answers.find((each) => each.sentenceIndex === sentenceIndex)
    if (earlier) return streamed([startAfter(currentIndex)], { ...gradingOf(earlier, true), replayed: true })
    if (sentenceIndex !== currentIndex + 1 || sentenceIndex > to) throw badRequest('请按顺序作答')

    const given = bookSentence(pupil._id, passage, { thought, translation }, clamp(durationMs, 0, DAY_MS))
    const stages = (given.outcome.result ? STAGES : []).flatMap((name) => [
      { type: 'phase', name },
      { type: name, data: {} },
    ])
    return streamed([startAfter(sentenceIndex), ...stages], gradingOf(given, true))
  },
)

function answeredSentence(studentId: string, { sessionId, index }: Partial<Record<string, string>>) {
  const session = sessionOf(studentId, sessionId)
  const given = session.answers.find(({ sentenceIndex }) => sentenceIndex === Number(index))
  if (!given) throw notFound('作答')
  return { ...session, given }
}

answer<typeof readingApi.grading>(`GET ${SESSION}/grading/:index`, ({ pupil, params }) => {
  const { given, reward } = answeredSentence(pupil._id, params)
  return { ...gradingOf(given), reward }
})

answer<typeof readingApi.feedback>(`GET ${SESSION}/feedback/:index`, ({ pupil, params }) => {
  const { passage, given } = answeredSentence(pupil._id, params)
  return feedbackOf(passage, given)
})

answer<typeof readingApi.summary>(`GET ${SESSION}/summary`, ({ pupil, params }) => {
  const { from, to, answers, reward } = sessionOf(pupil._id, params.sessionId)
  const scores = answers.flatMap((given) => scoreOf(given) ?? [])
  const correct = countOf(scores, (score) => score >= RIGHT_SENTENCE)
  const wrong = countOf(scores, (score) => score < 0.5)
  return { correct, partial: scores.length - correct - wrong, wrong, unfinished: to - from + 1 - scores.length, reward }
})

/** The tutor helps to think and never gives an answer away. */
answer<typeof readingApi.chatStream, { message?: string }>(
  `POST ${SESSION}/chat/stream`,
  { message: 'text' },
  ({ pupil, params, body: { message = '' } }) => {
    requireAiChat()
    requireCredits(pupil)
    sessionOf(pupil._id, params.sessionId)
    const blocked = /答案|翻译给我/.test(message)
    const reply = blocked
      ? '我不能直接给出译文。先找出这句话里谁在做什么，再把你的想法告诉我。'
      : '好问题。把这句话和它前面的一句连起来读，作者的语气有什么变化？'
    return chatted({ reply, blocked })
  },
)
