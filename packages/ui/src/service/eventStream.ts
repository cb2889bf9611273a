import { throwApiError } from './apiError.ts'
import { createFrameReader, type StreamEvent } from './eventFrames.ts'
import { currentSession, getAccessToken } from './identity.ts'
import { clientHeaders, refreshWithin } from './request.ts'

interface RefreshOptions {
  refresh: () => Promise<boolean>
  getToken: () => string | null
  fetchImpl?: typeof fetch
}

/** A fetch with the bearer; a 401 costs one refresh and one repeat when the body can be sent twice. */
export async function fetchWithRefresh(
  url: string,
  init: RequestInit,
  { refresh, getToken, fetchImpl = fetch }: RefreshOptions,
): Promise<Response> {
  const send = (token: string | null) => {
    const headers = new Headers(init.headers)
    if (token) headers.set('Authorization', `Bearer ${token}`)
    return fetchImpl(url, { ...init, headers })
  }
  const first = await send(getToken())
  const repeatable = init.body === undefined || init.body === null || typeof init.body === 'string'
  if (first.status !== 401 || !repeatable || !(await refresh())) return first
  const token = getToken()
  if (!token) return first
  first.body?.cancel().catch(() => {})
  return send(token)
}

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
  const answer = await fetchWithRefresh(
    url,
    { method: 'POST', headers: clientHeaders(), body: JSON.stringify(body) },
    { refresh: () => refreshWithin(session), getToken: getAccessToken },
  )
  const isOver = () => session !== currentSession()
  if (!isOver() && (!answer.ok || !answer.body)) throwApiError(answer.status, await answer.json().catch(() => null))
  onOpen?.()
  const reader = answer.body?.getReader()
  if (!reader) return
  try {
    const decoder = new TextDecoder()
    const readFrames = createFrameReader()
    for (let part = await reader.read(); !part.done && !isOver(); part = await reader.read()) {
      const events = readFrames(decoder.decode(part.value, { stream: true }))
      if (events.length > 0) yield events
    }
  } finally {
    reader.cancel().catch(() => {})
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
