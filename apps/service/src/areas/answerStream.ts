/*
 * Tells the result of a submitted answer as a series of events, in the order of an analysis. The
 * route passes the submission on to the plain route, waits for the complete verdict, turns it into
 * events and closes with the whole result. Nothing is judged or stored here.
 */
import { ServiceError } from '../errors.ts'
import { type StreamEvent, sendEvents, tokensOf } from '../eventStream.ts'
import type { Area } from '../service.ts'

/** What the stream reads of a judged answer. */
interface Verdict {
  isCorrect?: boolean | null
  reasoningLevel?: string
  reasoningScore?: number
  requirementMastery?: { newScore: number; gaps?: string[] }[]
  capabilityDeltas?: object[]
  recommendation?: string
}

const partTokens = (tag: string, text: string): StreamEvent[] =>
  tokensOf(text, 8).map((token) => ({ type: 'stream-token', tag, kind: 'text', token }))

/** The verdict in the parts in which an analysis finishes. */
function analysisOf(verdict: Verdict): StreamEvent[] {
  // The same advice goes out twice, first in tokens and then whole in the teach event, so the
  // fallback is settled once for both.
  const advice = verdict.recommendation ?? '把解题的每一步写下来，再对照题目检查一遍。'
  return [
    { type: 'phase', name: 'judge' },
    ...partTokens('judge', verdict.isCorrect ? '答案正确，再看推理。' : '先找出哪一步走偏了。'),
    {
      type: 'judge',
      data: {
        correctness: { is_correct: verdict.isCorrect },
        reasoning_quality: { level: verdict.reasoningLevel, score: verdict.reasoningScore },
      },
    },
    { type: 'phase', name: 'domain' },
    {
      type: 'domain',
      data: {
        requirement_completion: (verdict.requirementMastery ?? []).map(({ newScore, gaps = [] }) => ({
          completion: newScore,
          gaps,
        })),
      },
    },
    { type: 'phase', name: 'capability' },
    { type: 'capability', data: { capability_deltas: verdict.capabilityDeltas ?? [] } },
    ...tokensOf(advice, 8).map((token) => ({ type: 'teach-token', token })),
    { type: 'teach', data: { recommendation: advice } },
    { type: 'phase', name: 'teach' },
  ]
}

const answerStream: Area = ({ app, person }) => {
  /** Answers are judged in one place, the plain submission; the stream only tells it in parts. */
  app.post('/attempts/stream', async (request, reply) => {
    person(request)
    // The inner request runs within the process, without a network connection. It needs the
    // caller's authorization header, because the plain route checks the person again.
    const answer = await app.inject({
      method: 'POST',
      url: '/api/v1/attempts',
      headers: { authorization: request.headers.authorization },
      payload: request.body as object,
    })
    const body = answer.json()
    // A refusal is thrown before any event is sent, so the page gets an ordinary error with the
    // original status, code and details.
    if (answer.statusCode >= 400) throw new ServiceError(answer.statusCode, body.code, body.message, body.details)
    return sendEvents(request, reply, analysisOf(body), { type: 'result', data: body })
  })
}

export default answerStream
