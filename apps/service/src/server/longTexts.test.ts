import { expect, test } from 'vitest'
import type { AttemptResult } from '#api/attemptsApi.ts'
import type { SentenceRound } from '#api/sentenceApi.ts'
import type { WordformRoundStart } from '#api/wordformApi.ts'
import { HOMEWORK_TASK_TEXT_MAX } from '#domain/examPapers.ts'
import { OPEN_BOOK } from '#model/work/reading/classics.ts'
import { PHRASES } from '#seed/cnPhrases.ts'
import { serviceForTests } from './testing.ts'

const { newcomer, pupil, operator, designer } = await serviceForTests()
const studentId = 's-xiaomiao'
const AT = `/students/${studentId}`
const CARDS = `${AT}/writing/workspaces`
const LENGTH = 50_000
/** Its patterns can read a repeated 在 in very many ways. */
const MANY_WAYS = PHRASES.find(({ text }) => text === '不刊之论')!

const attempt = (questionId: string) => (text: string) =>
  newcomer.send('POST', '/attempts', { studentId, questionId, answer: text, reasoning: text, verification: text })

const { attemptId } = await newcomer.post<AttemptResult>('/attempts', {
  studentId,
  questionId: 'q-chinese-passage',
  answer: '因为这盏灯用了很多年，已经像家里的一个人一样了。',
  reasoning: '从最后一句话想到的',
})
await newcomer.put('/_control/homework-tasks/pace', { ms: 0 })
const sentence = await newcomer.post<SentenceRound>(`${AT}/sentence/start`, {})
const reading = await newcomer.post<{ sessionId: string }>(`/reading${AT}/sessions`, { passageId: 'pugongying' })
const card = await newcomer.post<{ workspaceId: string }>(`${CARDS}/import`, {
  text: '天已经黑了，我走进院子，看见爷爷坐在门口等我。'.repeat(5),
  genreId: 'narrative',
  stage: 'junior',
})
const CARD = `${CARDS}/${card.workspaceId}`
const article = `${CARD}/article`
const {
  items: [species],
} = await designer.get<{ items: { speciesId: string }[] }>('/designer/pet/species')
const CHAPTER = `/classics${AT}/books/${OPEN_BOOK.id}/chapters/1`

const ROUTES: Record<string, (text: string) => Promise<Response>> = {
  'an answer that is a number': attempt('q-math-books'),
  'an answer in words': attempt('q-chinese-passage'),
  'a reason in English grammar': attempt('q-grammar-running'),
  'digits for an English word': (text) => attempt('q-grammar-running')(text.replace(/\D/g, '1')),
  'an answer to a follow-up': (answer) => newcomer.send('POST', `${AT}/defect-mining/probe`, { attemptId, answer }),
  'a phrase explained': (answer) =>
    newcomer.send('POST', `${AT}/cn-phrases/review-evaluate`, { phraseId: MANY_WAYS.phraseId, answer }),
  'a classical word explained': (answer) =>
    newcomer.send('POST', `${AT}/classical-words/recall-evaluate`, { wordId: 'qu', usageIndex: 0, answer }),
  'an English sentence': (text) => newcomer.send('POST', `${AT}/sentence/submit`, { roundNo: sentence.roundNo, text }),
  'a form of a word': async (input) => {
    const { sessionId } = await newcomer.post<WordformRoundStart>(`${AT}/wordform/session/start`, { mode: 'zh' })
    return newcomer.send('POST', `${AT}/wordform/session/${sessionId}/answer`, { idx: 0, input, giveUp: false })
  },
  'a thought on a passage': (thought) =>
    newcomer.send('POST', `/reading${AT}/sessions/${reading.sessionId}/submit/stream`, { sentenceIndex: 1, thought }),
  'a translation': (text) => newcomer.send('POST', `${CHAPTER}/sentences/1/review`, { text }),
  'a composition': async (text) => {
    await newcomer.send('PUT', article, { paragraphs: [{ id: 'p1', text }] })
    return newcomer.send('POST', `${CARD}/grade`, { force: true })
  },
  'a note for directions': async (text) => {
    const items = [{ id: 'm1', kind: 'event', text, purpose: text, nodeRef: null }]
    await newcomer.send('PATCH', `${CARD}/steps/materials`, { items })
    return newcomer.send('POST', `${CARD}/suggest`, { stepKey: 'theme' })
  },
  'a paragraph to check': (text) =>
    newcomer.send('POST', `${article}/check`, { paraId: 'p1', text, before: '', isLast: false }),
  'a paragraph to mend': (text) => newcomer.send('POST', `${article}/fix`, { text, quote: text.slice(0, 5) }),
  'a word to the pet': (message) => pupil.send('POST', '/students/s-xiaohe/pet/chat/stream', { message }),
  'a text with phrases': (text) => newcomer.send('POST', `${AT}/collocations/scan`, { text }),
  'a list of homework': async (lines) => {
    // Each line is a task of its own.
    const text = lines.replace(/\n/g, (end, at) => `背${at}${end}`).slice(-HOMEWORK_TASK_TEXT_MAX)
    await newcomer.send('POST', `${AT}/homework-tasks/batches`, { dateKey: '2026-01-05', text })
    // It is read when somebody next looks.
    return newcomer.send('GET', `${AT}/homework-tasks?dateKey=2026-01-05`)
  },
  'a question for a template': (question) => operator.send('POST', '/admin/templates/derive', { question }),
  'a drawing': (text) =>
    designer.send('PUT', `/designer/pet/species/${species.speciesId}/svg`, {
      svgSource: `<svg viewBox="0 0 1 1"><g fill="url(${text}"/></svg>`,
    }),
}

/** What makes rules try again and again, with an end at which they just fail. */
const PIECES = [
  ' ',
  '\n',
  '.',
  '1+1=',
  '不是',
  '的和',
  '在',
  'a.',
  '3,,哦!',
  '我说：“',
  '家长们语文、',
  '/科学',
  '+1所以',
]

test.each(Object.entries(ROUTES))(
  '%s of 50,000 characters keeps nobody waiting for a second',
  async (_, send) => {
    const slow: string[] = []
    for (const piece of PIECES) {
      // The work counts, since time passes quickly where others are at work too.
      const before = process.cpuUsage()
      const answer = await send(`不${piece.repeat(LENGTH / piece.length)}好x`)
      await answer.text()
      const { user } = process.cpuUsage(before)
      expect([200, 400]).toContain(answer.status)
      if (user > 1_000_000) slow.push(`"${piece}" ${(user / 1_000_000).toFixed(1)} s`)
    }
    expect(slow).toEqual([])
  },
  120_000,
)
