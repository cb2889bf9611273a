/*
 * Judges a written answer about one sentence and streams the outcome. The verdict rests on the
 * lengths of the two texts; it appears in short form among the events and in full in the closing
 * result.
 */
import { sendEvents } from '../eventStream.ts'
import type { Area } from '../service.ts'

interface ReadingAnswer {
  sentenceIndex?: number
  thought?: string
  translation?: string
}

/** Two written answers of some length count as understood, one as half. */
function judgeReading({ thought = '', translation = '' }: ReadingAnswer) {
  // Spaces at the ends do not count: a thought of 7 characters misses, one of 8 hits.
  const points = [
    { slot: 'thought', text: '说出这句话的意思和作用', hit: thought.trim().length >= 8 },
    { slot: 'translation', text: '译文完整通顺', hit: translation.trim().length >= 6 },
  ]
  return {
    correctnessScore: points.filter(({ hit }) => hit).length / points.length,
    correctnessReason: points.every(({ hit }) => hit) ? '理解到位，表达完整。' : '再多写一点：你是从哪个词看出来的？',
    correctnessKeyPoints: points,
  }
}

const readingStream: Area = ({ app, person }) => {
  app.post('/reading/students/:id/sessions/:session/submit/stream', async (request, reply) => {
    person(request)
    // A missing body becomes an empty answer, which scores 0 and counts as sentence 1.
    const answer = (request.body ?? {}) as ReadingAnswer
    const result = judgeReading(answer)
    const sentenceIndex = answer.sentenceIndex ?? 1
    const events = [
      { type: 'start', sentenceIndex, nextIndex: sentenceIndex + 1, finished: false },
      { type: 'phase', name: 'judge' },
      { type: 'judge', data: { correctness: { is_correct: result.correctnessScore === 1 } } },
    ]
    return sendEvents(request, reply, events, { type: 'result', data: { grading: 'ready', result } })
  })
}

export default readingStream
