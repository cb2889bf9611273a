import { Readable } from 'node:stream'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { brokenStreamOf } from './switchboard.ts'

export type StreamEvent = { type: string } & Record<string, unknown>

/** 50 to 200 ms, the same in every run. */
const pauses = [50, 120, 80, 200, 60]
const pause = (turn: number) => new Promise((resolve) => setTimeout(resolve, pauses[turn % pauses.length]))

/**
 * Answers with an event stream that ends with `last`. It arrives as it would over a real line: in pieces that are cut in
 * the middle of frames and characters. The switchboard can make it end with an error, or before its last event.
 */
export function sendEvents(
  request: FastifyRequest,
  reply: FastifyReply,
  events: readonly StreamEvent[],
  last: StreamEvent,
): FastifyReply {
  const broken = brokenStreamOf(request)
  const ending =
    broken === 'stream-error'
      ? [{ type: 'error', code: 'AI_UNAVAILABLE', message: 'AI 服务繁忙，请稍后再试' }]
      : broken === 'stream-end'
        ? []
        : [last]

  async function* pieces() {
    let left = Buffer.alloc(0)
    let turn = 0
    for (const event of [...events, ...ending]) {
      const bytes = Buffer.concat([left, Buffer.from(`data: ${JSON.stringify(event)}\n\n`)])
      const cut = Math.ceil(bytes.length * 0.7)
      yield bytes.subarray(0, cut)
      left = bytes.subarray(cut)
      await pause(turn)
      turn += 1
    }
    yield left
  }
  return reply
    .header('content-type', 'text/event-stream; charset=utf-8')
    .header('cache-control', 'no-cache')
    .send(Readable.from(pieces()))
}

/** A text in the pieces in which a model would write it. */
export const tokensOf = (text: string, length = 4): string[] => text.match(new RegExp(`[^]{1,${length}}`, 'gu')) ?? []
