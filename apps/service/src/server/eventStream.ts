import { Readable } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import type { FastifyReply } from 'fastify'
import { thinkingTime } from './thinking.ts'

export type StreamEvent = { type: string } & Record<string, unknown>

/** Milliseconds between two events, the same in every run. */
const PAUSES = [50, 120, 80, 200, 60]

/** An answer that comes as an event stream. */
export class Streamed<Result> {
  /** It is sent when the request's work has ended, and no service is at hand to ask. */
  readonly pauses = PAUSES.map(thinkingTime)

  constructor(
    readonly events: readonly StreamEvent[],
    readonly result: Result,
    readonly last: StreamEvent,
  ) {}
}

/** The events, and then the result as `{ type: 'result', data }`. */
export const streamed = <Result>(events: readonly StreamEvent[], result: Result): Streamed<Result> =>
  new Streamed(events, result, { type: 'result', data: result })

/** A chat's reply token by token, and then all of it as `{ type: 'done', … }`. */
export const chatted = <Result extends { reply: string }>(result: Result): Streamed<Result> =>
  new Streamed(
    tokensOf(result.reply).map((content) => ({ type: 'token', content })),
    result,
    { type: 'done', ...result },
  )

/** A text in the pieces in which a model would write it. */
export const tokensOf = (text: string, length = 4): string[] => text.match(new RegExp(`[^]{1,${length}}`, 'gu')) ?? []

/** What a fault of the switchboard puts in place of the last event. */
const ENDINGS: Partial<Record<string, StreamEvent[]>> = {
  'stream-error': [{ type: 'error', code: 'AI_UNAVAILABLE', message: 'AI 服务繁忙，请稍后再试' }],
  'stream-end': [],
}

/** Sends it as over a real line: in pieces that are cut in the middle of frames and characters. */
export function sendEvents(reply: FastifyReply, { events, last, pauses }: Streamed<unknown>, fault = ''): FastifyReply {
  const frames = [...events, ...(ENDINGS[fault] ?? [last])].map((event) => `data: ${JSON.stringify(event)}\n\n`)
  async function* pieces() {
    let left = Buffer.alloc(0)
    for (const [turn, frame] of frames.entries()) {
      const bytes = Buffer.concat([left, Buffer.from(frame)])
      const cut = Math.ceil(bytes.length * 0.7)
      yield bytes.subarray(0, cut)
      left = bytes.subarray(cut)
      await wait(pauses[turn % pauses.length])
    }
    yield left
  }
  return reply
    .header('content-type', 'text/event-stream; charset=utf-8')
    .header('cache-control', 'no-cache')
    .send(Readable.from(pieces()))
}
