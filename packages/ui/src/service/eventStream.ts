import { throwApiError } from './apiError.ts'
import { createFrameReader, type StreamEvent } from './eventFrames.ts'
import { currentSession } from './identity.ts'
import { forgetPortraits } from './prefetchKeys.ts'
import { clientHeaders, fetchSignedIn } from './signedIn.ts'

/**
 * The events of a stream, in the groups in which they arrived. Leaving the loop closes the connection, and so does a
 * sign-out: nobody is there any more to be told. `onOpen` is called once the backend has taken the request.
 */
export async function* postEventGroups(
  url: string,
  body: unknown,
  onOpen?: () => void,
): AsyncGenerator<StreamEvent[], void, undefined> {
  const session = currentSession()
  const isOver = () => session !== currentSession()
  let reader: ReadableStreamDefaultReader<Uint8Array> | undefined
  try {
    const request = { method: 'POST', headers: clientHeaders(), body: JSON.stringify(body) }
    const answer = await fetchSignedIn(url, request)
    if (!isOver() && (!answer.ok || !answer.body)) throwApiError(answer.status, await answer.json().catch(() => null))
    onOpen?.()
    reader = answer.body?.getReader()
    if (!reader) return
    const decoder = new TextDecoder()
    const readFrames = createFrameReader()
    for (let part = await reader.read(); !part.done && !isOver(); part = await reader.read()) {
      const events = readFrames(decoder.decode(part.value, { stream: true }))
      if (events.length > 0) yield events
    }
  } finally {
    reader?.cancel().catch(() => {})
    forgetPortraits()
  }
}

/** The events of a stream one by one; the request is sent with the first pull. */
export async function* postEventStream(
  url: string,
  body: unknown,
  onOpen?: () => void,
): AsyncGenerator<StreamEvent, void, undefined> {
  for await (const events of postEventGroups(url, body, onOpen)) yield* events
}
