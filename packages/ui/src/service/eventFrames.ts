/** One event of a stream; its kind is `type`. */
export type StreamEvent = { type?: unknown } & Record<string, unknown>

/**
 * Turns the text of an event stream into events, whatever way it was cut. Only the new chunk is ever looked through: the
 * unfinished line just grows, so the cost follows the length of the stream alone.
 */
export function createFrameReader(): (chunk: string) => StreamEvent[] {
  let line = ''
  let data = ''

  return (chunk) => {
    const events: StreamEvent[] = []
    let start = 0
    for (let end = chunk.indexOf('\n'); end !== -1; end = chunk.indexOf('\n', start)) {
      line += chunk.slice(start, end)
      start = end + 1
      if (line === '' || line === '\r') {
        const event = parseEvent(data)
        if (event) events.push(event)
        data = ''
      } else {
        const text = line.trim()
        if (text.startsWith('data:')) data += text.slice(5).trim()
      }
      line = ''
    }
    line += chunk.slice(start)
    return events
  }
}

function parseEvent(text: string): StreamEvent | null {
  if (!text) return null
  try {
    const event: unknown = JSON.parse(text)
    return typeof event === 'object' ? (event as StreamEvent | null) : null
  } catch {
    return null
  }
}
